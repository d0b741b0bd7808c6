using System.Text.Json;
using Zoqa.Board;
using Zoqa.Engine;
using Zoqa.Level;
using Zoqa.LevelUI;
using Zoqa.MainMenu;

namespace Zoqa.Play.People;

/// <summary>Plays as well as a skill allows, taps as fast as people do, and notes how a city went.</summary>
sealed class Person(Player player, string skillName)
{
    /// <summary>The longest that nothing changes while new cards are on the way.</summary>
    const float PatienceInSeconds = 900;

    const float LongestCityInSeconds = 4 * 3600;

    /// <summary>Two tight moments so close to each other are one.</summary>
    const float OneMoment = 45;

    /// <summary>What pop-ups want to hear: help first, then whatever goes on.</summary>
    static readonly string[] answers = ["UseBtnAD", "clearBtn", "AddFoodBtn", "reveiveCityBtn", "reveiveMilkBtn", "texDesc", "startGameBtn"];

    /// <summary>They cost a short break.</summary>
    static readonly string[] breaks = ["GetCoinMul", "receiveMoreCoin", "UseBtnAD", "clearBtn", "AddFoodBtn"];

    readonly Random random = new(player.Seed);
    readonly Dictionary<Deed, int> deeds = Enum.GetValues<Deed>().ToDictionary(static deed => deed, static _ => 0);
    readonly List<double> tight = [], grades = [], places = [];
    int losses, breaksTaken;
    double begun, lastTight = double.MinValue;

    static CharacterInfoControl Self => CharacterInfoControl.I;

    static BoxInfo[] Boxes => BoxControl.I.boxInfos;

    static int OpenPlaces => Boxes.Count(static box => box.IsUnlock);

    /// <summary>In percent, how often he takes a break for more coins.</summary>
    int Greed => skillName switch { "expert" => 80, "careless" => 30, "hints" => 0, _ => 50 };

    /// <summary>Since the city began.</summary>
    double Minutes => Math.Round((Time.RealNow - begun) / 60, 2);

    /// <summary>Plays one city to its end and prints how it went, as a line of JSON. Null, or what went wrong.</summary>
    public string? PlayCity()
    {
        var skill = Skill.Of(skillName, random);
        var (city, coins, earned, grade, open) = (Self.ChaLevel, Self.ChaCoin, 0L, Self.ChaGrade, OpenPlaces);
        begun = Time.RealNow;
        for (var (before, lastChange) = (default((long, int, int)), begun); Self.ChaLevel == city && !LevelControl.I.IsPassAllLevel;)
        {
            if (Time.RealNow - begun > LongestCityInSeconds)
                return "the city was not cleared in time";
            if (!Act(skill))
                player.Live(0.1f);
            if ((Self.ChaCoin, LevelControl.I.WaitCardNum, Boxes.Sum(static box => box.CardIDs.Count)) is var standing && standing != before)
                (before, lastChange) = (standing, Time.RealNow);
            if (Time.RealNow - lastChange > PatienceInSeconds)
                return "nothing can be done any more";
            earned += Math.Max(0, Self.ChaCoin - coins);
            if (Self.ChaGrade != grade)
                grades.Add(Minutes);
            if (OpenPlaces > open)
                places.Add(Minutes);
            (coins, grade, open) = (Self.ChaCoin, Self.ChaGrade, OpenPlaces);
        }
        Console.WriteLine(JsonSerializer.Serialize(new
        {
            city, skill = skillName, seed = player.Seed, minutes = Minutes, losses, tight, breaks = breaksTaken, magnets = deeds[Deed.Magnet],
            sorters = deeds[Deed.Arrange], thrown = deeds[Deed.Throw], deals = deeds[Deed.Deal], earned, coins, places, grades,
        }));
        return null;
    }

    /// <summary>One thing that he would do now; false when there is none.</summary>
    bool Act(Skill skill)
    {
        if (StartUICtrl.I.CheckComPop)
            return Tap("StartGameBtn");
        if (!MainLevelPlayUICtrl.I.popUITool.CheckComPop())
            return Answer();
        if (GameControl.I is not { } board || !board.CheckCanOperaCards())
            return false;
        var (deed, from, to) = skill.Choose();
        if (deed is Deed.Deal or Deed.Throw or Deed.Magnet or Deed.Arrange && Skill.IsTight)
            NoteTight();
        var isDone = deed switch
        {
            Deed.Move => Tap(board, from) && Tap(board, to),
            Deed.Buy => Tap(board, from),
            Deed.Throw => Tap(board, from) && Tap("gartbage"),
            Deed.Magnet => board.CheckCanUseProp() && Tap("magnetPropBtn"),
            Deed.Arrange => board.CheckCanUseProp() && Tap("arrangePropBtn"),
            Deed.Deal => Tap("foodTransportBtn") || Tap("btnAddWaitCard"),
            // The board is full, and only another order, or help, can go on.
            _ => Tap("FreeFreshBtn") || Tap("VideoFreshBtn") || Tap("arrangePropBtn"),
        };
        deeds[deed] += isDone ? 1 : 0;
        return isDone;
    }

    void NoteTight()
    {
        if (Time.RealNow - lastTight > OneMoment)
            tight.Add(Minutes);
        lastTight = Time.RealNow;
    }

    /// <summary>Reads what a pop-up says, and taps.</summary>
    bool Answer()
    {
        player.Live(1.5f);
        string[] coins = random.Next(100) < Greed ? ["GetCoinMul", "receiveMoreCoin"] : ["GetCoinNormal", "reveiveCoinBtn"];
        if (Array.Find([.. coins, .. answers], Tap) is not { } answer)
            return false;
        losses += answer == "UseBtnAD" ? 1 : 0;
        breaksTaken += breaks.Contains(answer) ? 1 : 0;
        return true;
    }

    bool Tap(GameControl board, int box) => player.Tap(board.Boxes[box].GameObject) == null && Pause();

    bool Tap(string name) => player.Tap(name) == null && Pause();

    bool Pause()
    {
        player.Live(0.8f + 0.4f * random.NextSingle());
        return true;
    }
}

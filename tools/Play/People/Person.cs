using System.Numerics;
using GameFrame;
using Zoqa.Ads;
using Zoqa.Board;
using Zoqa.Engine;
using Zoqa.Items;
using Zoqa.Level;
using Zoqa.LevelUI;
using Zoqa.MainMenu;

namespace Zoqa.Play.People;

/// <summary>Plays on the board of the shop through taps only, as well as a skill allows.</summary>
/// <param name="isHasty">Takes no time to look, and does not wait for cards that still fly.</param>
public class Person(Player player, string skill, bool isHasty = false)
{
    /// <summary>As long as nothing else helps he waits; a game that stands still for longer has a fault.</summary>
    const float PatienceInSeconds = 900;

    const float LongestLevelInSeconds = 4 * 3600;

    const string Revive = "UseBtnAD";

    /// <summary>What pop-ups want to hear: help first, then whatever goes on.</summary>
    static readonly string[] answers = [Revive, "shareBtn", "ok", "clearBtn", "AddFoodBtn", "reveiveCityBtn", "reveiveMilkBtn", "texDesc", "startGameBtn"];

    static readonly string[] boldCoins = ["GetCoinMul", "receiveMoreCoin"], modestCoins = ["GetCoinNormal", "reveiveCoinBtn"];

    /// <summary>They cost a short break.</summary>
    static readonly string[] breaks = ["GetCoinMul", "receiveMoreCoin", Revive, "clearBtn", "AddFoodBtn"];

    /// <summary>Where a tap only goes on.</summary>
    protected static readonly Vector2 Beside = new(540, 1880);

    readonly Random random = new(player.Seed);
    CityNotes notes = new(0);
    Skill? mind;

    /// <summary>In percent, how often he takes a break for more coins. Nobody waits for several cups for them.</summary>
    int Greed => skill switch { "expert" => 80, "careless" => 30, "hints" => 0, _ => 50 };

    /// <summary>The last city stays where the player is, but it can be passed too.</summary>
    protected static (int, bool) City => (CharacterInfoControl.I.ChaLevel, LevelControl.I.IsPassAllLevel);

    static LevelModel Level => LevelModelChangeCtrl.I.Current;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    /// <summary>Changes with everything that brings the game forward.</summary>
    static ((int, int) Level, int Cards, int Supply, long Coins, float Experience) Standing =>
        (Level.Standing, Level.Boxes.Sum(static box => box.CardIDs.Count), Level.Supply.WaitCardNum, CharacterInfoControl.I.ChaCoin, CharacterInfoControl.I.ChaEx);

    /// <summary>What he taps in pop-ups, the dearest first.</summary>
    protected virtual IEnumerable<string> Answers => (random.Next(100) < Greed && AdControl.I.CupsOfBreak == 1 ? boldCoins : modestCoins).Concat(answers);

    /// <summary>What he works at: a grade, or whatever else the level counts.</summary>
    protected virtual int Step => CharacterInfoControl.I.ChaGrade;

    /// <summary>Plays one city to its end. Null, or what went wrong.</summary>
    /// <param name="report">Prints how it went, as a line of JSON.</param>
    public string? PlayCity(bool report = false)
    {
        var city = City;
        return PlayUntil(() => City != city, "the city was not cleared in time", report);
    }

    /// <summary>Plays for some seconds. Null, or what went wrong.</summary>
    public virtual string? Play(float seconds) => Play(seconds, static () => false);

    protected string? PlayUntil(Func<bool> isOver, string otherwise, bool report)
    {
        if ((Play(LongestLevelInSeconds, isOver) ?? (isOver() ? null : otherwise)) is { } failure)
            return failure;
        if (report)
            Report(notes);
        return null;
    }

    private protected void Report(CityNotes notes) => Console.WriteLine(notes.Write(skill, player.Seed));

    protected string? Play(float seconds, Func<bool> isOver)
    {
        notes = OpenNotes();
        mind = Skill.Of(skill, random);
        var (end, before, lastMove) = (Time.RealNow + seconds, Standing, Time.RealNow);
        for (; Time.RealNow < end && !isOver(); notes.Watch(Step))
        {
            if (!Act())
                player.Live(0.1f);
            if (before != Standing)
                (before, lastMove) = (Standing, Time.RealNow);
            if (Time.RealNow - lastMove > PatienceInSeconds)
                return "nothing can be done any more";
        }
        return null;
    }

    private protected virtual CityNotes OpenNotes() => new(Step);

    /// <summary>One thing that he would do now; false when there is none.</summary>
    protected virtual bool Act()
    {
        var isHome = Screens.GetUI<StartUI>() != null;
        if (isHome && Screens.GetUI<ForceGuideUI>() != null)
            return Tap("Finger");
        if (StartUICtrl.I.CheckComPop)
            return Tap("StartGameBtn") && (!LevelControl.I.IsPassAllLevel || (player.Live(1) == null && Tap("goOn")));
        // What has opened by itself there is looked at, and closed.
        if (isHome)
            return StartUICtrl.I.HasArrived && player.Press(Key.Escape) == null && player.Live(0.5f) == null;
        if (!MainLevelPlayUICtrl.I.popUITool.CheckComPop())
            return Answer();
        if (GameControl.I is not { } board || !board.CheckCanOperaCards())
            return false;
        if (ITutorial.Current.LeadsPlayer)
            return Tap("Finger");
        // He was too quick for cards that had not come to rest, and holds others now.
        if (board.curSelectBoxIndex is >= 0 and var raised)
            return Tap(board, raised);
        var (deed, from, to) = mind!.Choose();
        if (deed is Deed.Deal or Deed.Throw or Deed.Magnet or Deed.Arrange && Skill.IsTight)
            notes.NoteTight();
        var isTidy = deed == Deed.Deal && Skill.IsTidy;
        var isDone = deed switch
        {
            Deed.Move => Tap(board, from) && Tap(board, to),
            Deed.Buy => MainLevelPlayUICtrl.I.Shown is { } display && Tap(display.PriceOf(from).GameObject),
            Deed.Throw => Tap(board, from) && Tap("gartbage"),
            Deed.Magnet => board.CheckCanUseProp() && Tap("magnetPropBtn"),
            Deed.Arrange => board.CheckCanUseProp() && Tap("arrangePropBtn"),
            Deed.Deal => board.CheckCanUseProp() && Tap("foodTransportBtn") || Tap("btnAddWaitCard"),
            // The board is full, and only another order, or help, can go on.
            _ => Tap("FreeFreshBtn") || Tap("VideoFreshBtn") || Tap("arrangePropBtn") || Tap("magnetPropBtn"),
        };
        if (isDone)
            notes.Note(deed);
        if (isDone && isTidy)
            notes.NoteTidy();
        return isDone;
    }

    /// <summary>Reads what a pop-up says, and taps. Whoever taps without a look taps in vain.</summary>
    bool Answer()
    {
        player.Live(1.5f);
        if (ItemhControl.IsShowing)
            return player.TapAt(Beside) == null;
        if (Answers.FirstOrDefault(Tap) is not { } answer)
            return false;
        if (breaks.Contains(answer))
            notes.NoteBreak(isHelp: !boldCoins.Contains(answer), isLost: answer == Revive);
        return true;
    }

    protected bool Tap(GameControl board, int box) => Tap(board.Boxes[box].GameObject);

    bool Tap(GameObject shown) => player.Tap(shown) == null && Pause();

    protected bool Tap(string name) => player.Tap(name) == null && Pause();

    bool Pause() => Pause(0.8f + 0.4f * random.NextSingle());

    bool Pause(float seconds)
    {
        if (!isHasty)
            player.Live(seconds);
        return true;
    }
}

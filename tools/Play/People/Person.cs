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

/// <summary>Plays on the board of the shop, only through taps.</summary>
/// <param name="skill">How well they play: "hints", "careless", "middling" or "expert".</param>
/// <param name="isHasty">Whether to play without the pauses of a human player, and without waiting for cards in flight.</param>
public class Person(Player player, string skill, bool isHasty = false)
{
    /// <summary>
    /// Number of seconds without progress after which the game counts as stuck. Until then, the player waits for new cards.
    /// </summary>
    const float TimeoutSeconds = 900;

    const float LongestLevelInSeconds = 4 * 3600;

    const string Revive = "UseBtnAD";

    /// <summary>Buttons to tap in pop-ups. Those that bring help come first.</summary>
    static readonly string[] answers =
        [Revive, "shareBtn", "ok", "clearBtn", "AddFoodBtn", "reveiveCityBtn", "reveiveMilkBtn", "texDesc", "startGameBtn"];

    static readonly string[] boldCoins = ["GetCoinMul", "receiveMoreCoin"], modestCoins = ["GetCoinNormal", "reveiveCoinBtn"];

    /// <summary>Buttons that cost a short break.</summary>
    static readonly string[] breaks = ["GetCoinMul", "receiveMoreCoin", Revive, "clearBtn", "AddFoodBtn"];

    /// <summary>A point at the edge of the screen, where a tap only closes or continues what is shown.</summary>
    protected static readonly Vector2 Beside = new(540, 1880);

    readonly Random random = new(player.Seed);
    CityNotes notes = new(0);
    Skill? strategy;

    /// <summary>
    /// How often the player takes a break for more coins, in percent. They do so only while a break takes a single cup.
    /// </summary>
    int CoinBreakPercentage => skill switch { "expert" => 80, "careless" => 30, "hints" => 0, _ => 50 };

    /// <summary>The current city, and whether all cities are passed, since there is no other city after the last one.</summary>
    protected static (int, bool) City => (CharacterInfoControl.I.ChaLevel, LevelControl.I.IsPassAllLevel);

    static LevelModel Level => LevelModelChangeCtrl.I.Current;

    /// <summary>The state of the level. It changes with any progress.</summary>
    static ((int, int) Level, int Cards, int Supply, long Coins, float Experience) Standing =>
        (Level.Standing, Level.Boxes.Sum(static box => box.CardIDs.Count), Level.Supply.WaitCardNum,
         CharacterInfoControl.I.ChaCoin, CharacterInfoControl.I.ChaEx);

    /// <summary>Buttons to tap in pop-ups. The first one that is on the screen is tapped.</summary>
    protected virtual IEnumerable<string> Answers =>
        (random.Next(100) < CoinBreakPercentage && AdControl.I.CupsOfBreak == 1 ? boldCoins : modestCoins).Concat(answers);

    /// <summary>The current step of the level, which is a grade or whatever else the level counts.</summary>
    protected virtual int Step => CharacterInfoControl.I.ChaGrade;

    /// <summary>Plays one city to its end.</summary>
    /// <param name="report">Whether to print statistics, as a line of JSON.</param>
    /// <returns>Null, or what went wrong.</returns>
    public string? PlayCity(bool report = false)
    {
        var city = City;
        return PlayUntil(() => City != city, "the city was not cleared in time", report);
    }

    /// <summary>Plays for a number of seconds.</summary>
    /// <returns>Null, or what went wrong.</returns>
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
        strategy = Skill.Of(skill, random);
        var end = Time.RealNow + seconds;
        var before = Standing;
        var lastProgress = Time.RealNow;
        for (; Time.RealNow < end && !isOver(); notes.Watch(Step))
        {
            if (!Act())
                player.RunFor(0.1f);
            if (before != Standing)
            {
                before = Standing;
                lastProgress = Time.RealNow;
            }
            if (Time.RealNow - lastProgress > TimeoutSeconds)
                return "nothing can be done any more";
        }
        return null;
    }

    private protected virtual CityNotes OpenNotes() => new(Step);

    /// <summary>Takes the next action, whatever is on the screen. Returns false if there is none.</summary>
    protected virtual bool Act()
    {
        var isHome = Screens.GetUI<StartUI>() != null;
        if (isHome && Screens.GetUI<ForceGuideUI>() != null)
            return Tap("Finger");
        if (Home.CheckComPop)
            return Tap("StartGameBtn") && (!LevelControl.I.IsPassAllLevel || (player.RunFor(1) == null && Tap("goOn")));
        // Closes whatever has opened automatically over the start screen.
        if (isHome)
            return Home.HasArrived && player.Press(Key.Escape) == null && player.RunFor(0.5f) == null;
        if (!MainLevelPlayUICtrl.I.popUITool.CheckComPop())
            return AnswerPopUp();
        if (GameControl.I is not { } board || !board.CheckCanOperaCards())
            return false;
        if (ITutorial.Current.LeadsPlayer)
            return Tap("Finger");
        // An earlier tap has raised the wrong cards, because the right ones had not landed yet. This tap puts them down.
        if (board.curSelectBoxIndex is >= 0 and var raised)
            return Tap(board, raised);
        var (action, from, to) = strategy!.Choose();
        if (action is ActionKind.Deal or ActionKind.Throw or ActionKind.Magnet or ActionKind.Arrange && Skill.IsTight)
            notes.NoteTight();
        var isTidy = action == ActionKind.Deal && Skill.IsTidy;
        var isDone = action switch
        {
            ActionKind.Move => Tap(board, from) && Tap(board, to),
            ActionKind.Buy => MainLevelPlayUICtrl.I.Shown is { } display && Tap(display.PriceOf(from).GameObject),
            ActionKind.Throw => Tap(board, from) && Tap("gartbage"),
            ActionKind.Magnet => board.CheckCanUseProp() && Tap("magnetPropBtn"),
            ActionKind.Arrange => board.CheckCanUseProp() && Tap("arrangePropBtn"),
            ActionKind.Deal => board.CheckCanUseProp() && Tap("foodTransportBtn") || Tap("btnAddWaitCard"),
            // The board is full, so only another order or a prop can help.
            _ => Tap("FreeFreshBtn") || Tap("VideoFreshBtn") || Tap("arrangePropBtn") || Tap("magnetPropBtn"),
        };
        if (isDone)
            notes.Note(action);
        if (isDone && isTidy)
            notes.NoteTidy();
        return isDone;
    }

    /// <summary>Answers a pop-up, after the time to read it.</summary>
    bool AnswerPopUp()
    {
        player.RunFor(1.5f);
        if (ItemhControl.IsShowing)
            return player.TapAt(Beside) == null;
        if (Answers.FirstOrDefault(Tap) is not { } answer)
            return false;
        if (breaks.Contains(answer))
            notes.NoteBreak(isHelp: !boldCoins.Contains(answer), isLost: answer == Revive);
        return true;
    }

    protected bool Tap(GameControl board, int box) => Tap(board.Boxes[box].GameObject);

    bool Tap(GameObject target) => player.Tap(target) == null && Pause();

    protected bool Tap(string name) => player.Tap(name) == null && Pause();

    bool Pause() => Pause(0.8f + 0.4f * random.NextSingle());

    bool Pause(float seconds)
    {
        if (!isHasty)
            player.RunFor(seconds);
        return true;
    }
}

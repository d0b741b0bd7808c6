using System.Numerics;
using GameFrame;
using Zoqa.Board;
using Zoqa.Engine;
using Zoqa.Items;
using Zoqa.Level;
using Zoqa.LevelUI;
using Zoqa.MainMenu;
using Zoqa.Party;

namespace Zoqa.Play.People;

/// <summary>Goes to the weekend party and fills the great cup through taps, one move ahead.</summary>
/// <param name="isHasty">Takes no time to look.</param>
public sealed class PartyGuest(Player player, bool isHasty = false)
{
    const float LongestPartyInSeconds = 3 * 3600, PatienceInSeconds = 300;

    /// <summary>What pop-ups, and the screens on the way, want to hear.</summary>
    static readonly string[] answers = ["getStrickerBtn", "UseBtnAD", "clearBtn", "AddFoodBtn", "btnSure"];

    /// <summary>Where a tap only goes on.</summary>
    static readonly Vector2 beside = new(540, 1880);

    readonly Random random = new(player.Seed);

    static PartyLevel Party => WeekLimitChallControl.I.Level;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    static bool IsThere => LevelModelChangeCtrl.I.Current == Party;

    static (int, int, int) Standing => (Party.Standing.Level, Party.Supply.WaitCardNum, Party.Boxes.Sum(static box => box.CardIDs.Count));

    /// <summary>Makes all drinks of a party. Null, or what went wrong.</summary>
    public string? PlayParty()
    {
        var begin = Time.RealNow;
        if ((Play(LongestPartyInSeconds) ?? (IsThere ? "the party does not end" : null)) is { } failure)
            return failure;
        Console.WriteLine($"seed {player.Seed}: {(Time.RealNow - begin) / 60:0.0} minutes");
        return player.Live(2);
    }

    /// <summary>Plays for some seconds, or until the party is over.</summary>
    /// <inheritdoc cref="PlayParty"/>
    public string? Play(float seconds)
    {
        if (!IsThere && GoThere() is { } failure)
            return failure;
        var (end, before, lastMove) = (Time.RealNow + seconds, Standing, Time.RealNow);
        while (Time.RealNow < end && IsThere)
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

    string? GoThere()
    {
        if (Screens.GetUI<WeekChallStartUI>() == null)
            StartUICtrl.I.Open(StartUIPopType.WeekChallStartUI);
        player.Live(3);
        for (var end = Time.RealNow + PatienceInSeconds; !IsThere; player.Live(1))
            if (Time.RealNow > end)
                return "nobody is let in";
            else if (!Listen() && (ItemhControl.IsShowing || !(Tap("btn_sure") || Tap("StartChall"))))
                player.TapAt(beside);
        return player.Live(4);
    }

    /// <summary>Does what the host says.</summary>
    bool Listen() => Screens.GetUI<WeekChallForceGuideUI>() != null && (Tap("Finger") || player.TapAt(beside) == null);

    bool Act()
    {
        if (Listen())
            return true;
        if (Screens.GetUI<WeekChallOverComUI>() != null || Screens.GetUI<WeekChallGameSettleUI>() != null)
            return player.Live(1) == null && (Tap("getStrickerBtn") || player.TapAt(beside) == null);
        if (!MainLevelPlayUICtrl.I.popUITool.CheckComPop())
            return player.Live(1) == null && Array.Exists(answers, Tap);
        if (GameControl.I is not { } board || !board.CheckCanOperaCards())
            return false;
        if (Find(PartyLevel.Cup) is { } full)
            return Tap(board, full) && Tap("objMilkCup");
        if (MoveAdvice.Best() is var (from, to))
            return Tap(board, from) && Tap(board, to);
        if (Find(LevelModel.Bin) is { } useless)
            return Tap(board, useless) && Tap("gartbage");
        return Party.HasRoom() ? Tap("foodTransportBtn") || Tap("btnAddWaitCard") : Tap("arrangePropBtn") || Tap("magnetPropBtn");
    }

    /// <summary>A box whose cards such a place takes.</summary>
    static int? Find(int place) =>
        Enumerable.Range(0, BoxControl.FirstcommitBoxIndex).Where(box => Party.CanMove(box, place)).Select(static box => (int?)box).FirstOrDefault();

    bool Tap(GameControl board, int box) => player.Tap(board.Boxes[box].GameObject) == null && Pause();

    bool Tap(string name) => player.Tap(name) == null && Pause();

    bool Pause()
    {
        if (!isHasty)
            player.Live(0.6f + 0.4f * random.NextSingle());
        return true;
    }
}

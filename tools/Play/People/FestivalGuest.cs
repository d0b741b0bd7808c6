using GameFrame;
using Zoqa.Board;
using Zoqa.Engine;
using Zoqa.Level;
using Zoqa.LevelUI;

namespace Zoqa.Play.People;

/// <summary>Serves the guests of a festival through taps, grade after grade.</summary>
/// <param name="entry">The button that leads into the next level.</param>
/// <param name="isHasty">Takes no time to look.</param>
public sealed class FestivalGuest(Player player, GradedEventLevel level, string entry, bool isHasty = false)
{
    const float LongestLevelInSeconds = 3 * 3600, PatienceInSeconds = 900;

    /// <summary>What pop-ups, and the screens on the way, want to hear.</summary>
    static readonly string[] answers =
    [
        "GetMilkCoinMul", "btnOk_milk", "GetCoinNormal", "btnOk_coin", "GetCoinNormal_PL", "GetCoinNormal_PO", "btnGotoLevel", "btnGet", "btnback", "GetCoinMul",
        "UseBtnAD", "clearBtn", "AddFoodBtn", "startGameBtn", "texDesc",
    ];

    readonly Random random = new(player.Seed);

    bool IsThere => LevelModelChangeCtrl.I.Current == level;

    (int, int, int) Standing => (level.Standing.Progress, level.Supply.WaitCardNum, level.Boxes.Sum(static box => box.CardIDs.Count));

    /// <summary>Passes the next level. Null, or what went wrong.</summary>
    public string? PlayLevel()
    {
        var (begin, number) = (Time.RealNow, level.Standing.Level);
        if ((Play(LongestLevelInSeconds) ?? (IsThere ? "the level does not end" : null)) is { } failure)
            return failure;
        Console.WriteLine($"seed {player.Seed}, level {number}: {(Time.RealNow - begin) / 60:0.0} minutes");
        return player.Live(2);
    }

    /// <summary>Plays for some seconds, or until the level is passed or such a thing is on screen.</summary>
    /// <inheritdoc cref="PlayLevel"/>
    public string? Play(float seconds, string until = "")
    {
        if (!IsThere && GoThere() is { } failure)
            return failure;
        var skill = Skill.Of("hints", random);
        var (end, before, lastMove) = (Time.RealNow + seconds, Standing, Time.RealNow);
        while (Time.RealNow < end && IsThere && (until == "" || player.Wait(until, 0) != null))
        {
            if (!Act(skill, until))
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
        for (var end = Time.RealNow + Player.PatienceInSeconds; !IsThere; player.Live(1))
            if (Time.RealNow > end)
                return "nobody is let in";
            else
                _ = Tap("texSkipBtn") || Tap(entry);
        return player.Live(4);
    }

    bool Act(Skill skill, string until)
    {
        if (!MainLevelPlayUICtrl.I.popUITool.CheckComPop())
            return player.Live(1) == null && Array.Exists(answers, answer => answer != until && Tap(answer));
        if (GameControl.I is not { } board || !board.CheckCanOperaCards())
            return false;
        var (deed, from, to) = skill.Choose();
        return deed switch
        {
            Deed.Move => Tap(board, from) && Tap(board, to),
            Deed.Buy => Tap(board, from),
            Deed.Throw => Tap(board, from) && Tap("gartbage"),
            Deed.Deal => Tap("foodTransportBtn") || Tap("btnAddWaitCard"),
            // The board is full, and only another order, or help, can go on.
            _ => Tap("FreeFreshBtn") || Tap("VideoFreshBtn") || Tap("arrangePropBtn") || Tap("magnetPropBtn"),
        };
    }

    bool Tap(GameControl board, int box) => player.Tap(board.Boxes[box].GameObject) == null && Pause();

    bool Tap(string name) => player.Tap(name) == null && Pause();

    bool Pause()
    {
        if (!isHasty)
            player.Live(0.6f + 0.4f * random.NextSingle());
        return true;
    }
}

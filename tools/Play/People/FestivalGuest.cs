using Zoqa.Engine;
using Zoqa.Level;
using Zoqa.LevelUI;

namespace Zoqa.Play.People;

/// <summary>Serves the guests of a festival through taps, grade after grade.</summary>
/// <param name="entry">The button that leads into the next level.</param>
public sealed class FestivalGuest(Player player, GradedEventLevel level, string entry, bool isHasty = false) : Person(player, "hints", isHasty)
{
    const float LongestLevelInSeconds = 3 * 3600;

    /// <summary>Looks at whatever was earned, and goes on.</summary>
    static readonly string[] answers = ["GetMilkCoinMul", "btnOk_milk", "btnOk_coin", "GetCoinNormal_PL", "GetCoinNormal_PO", "btnGotoLevel", "btnGet", "btnback"];

    readonly Player player = player;

    /// <summary>He stops before this thing, and does not tap it.</summary>
    string goal = "";

    protected override int Step => level.Standing.Progress;

    protected override IEnumerable<string> Answers => answers.Concat(base.Answers).Append("GetCoinMul").Where(answer => answer != goal);

    bool IsThere => LevelModelChangeCtrl.I.Current == level;

    /// <summary>After the last stop of a fair one may stay, though nothing more is to be earned.</summary>
    bool IsDone => !IsThere || (level is { IsComplete: true, IsEnding: false, IsRewardDue: false } && !MainLevelPlayUICtrl.I.IsShowingReward);

    /// <summary>Passes the next level. Null, or what went wrong.</summary>
    public string? PlayLevel()
    {
        var (begin, number) = (Time.RealNow, level.Standing.Level);
        if ((Play(LongestLevelInSeconds) ?? (IsDone ? null : "the level does not end")) is { } failure)
            return failure;
        Console.WriteLine($"seed {player.Seed}, level {number}: {(Time.RealNow - begin) / 60:0.0} minutes");
        return player.Live(2);
    }

    /// <summary>Plays for some seconds, or until the level is passed.</summary>
    /// <inheritdoc cref="PlayLevel"/>
    public override string? Play(float seconds) => GoThere() ?? Play(seconds, () => IsDone);

    /// <summary>Plays for an hour at the most, until such a thing is on screen or the level is passed.</summary>
    /// <inheritdoc cref="PlayLevel"/>
    public string? PlayUntil(string name)
    {
        goal = name;
        return GoThere() ?? Play(3600, () => !IsThere || player.Wait(name, 0) == null);
    }

    string? GoThere()
    {
        if (IsThere)
            return null;
        for (var end = Time.RealNow + Player.PatienceInSeconds; !IsThere; player.Live(1))
            if (Time.RealNow > end)
                return "nobody is let in";
            else
                _ = Tap("texSkipBtn") || Tap(entry);
        return player.Live(4);
    }
}

using Zoqa.Engine;
using Zoqa.Level;
using Zoqa.LevelUI;

namespace Zoqa.Play.People;

/// <summary>Plays the levels of a festival through taps.</summary>
/// <param name="entry">Name of the button that opens the next level.</param>
public sealed class FestivalGuest(Player player, GradedEventLevel level, string entry, bool isHasty = false) : Person(player, "hints", isHasty)
{
    const float LongestLevelInSeconds = 3 * 3600;

    /// <summary>Buttons of the pop-ups that show a reward.</summary>
    static readonly string[] answers =
        ["GetMilkCoinMul", "btnOk_milk", "btnOk_coin", "GetCoinNormal_PL", "GetCoinNormal_PO", "btnGotoLevel", "btnGet", "btnback"];

    readonly Player player = player;

    /// <summary>Name of the object at which the player stops, instead of tapping it.</summary>
    string goal = "";

    protected override int Step => level.Standing.Progress;

    protected override IEnumerable<string> Answers => answers.Concat(base.Answers).Append("GetCoinMul").Where(answer => answer != goal);

    bool IsInLevel => LevelModelChangeCtrl.I.Current == level;

    /// <summary>Whether the level is finished. The player may stay after the last stop of a fair, but earns nothing.</summary>
    bool IsDone => !IsInLevel || (level is { IsComplete: true, IsEnding: false, IsRewardDue: false } && !MainLevelPlayUICtrl.I.IsShowingReward);

    /// <summary>Plays the next level to its end, and prints how long it took.</summary>
    /// <returns>Null, or what went wrong.</returns>
    public string? PlayLevel()
    {
        var begin = Time.RealNow;
        var number = level.Standing.Level;
        if ((Play(LongestLevelInSeconds) ?? (IsDone ? null : "the level does not end")) is { } failure)
            return failure;
        Console.WriteLine($"seed {player.Seed}, level {number}: {(Time.RealNow - begin) / 60:0.0} minutes");
        return player.RunFor(2);
    }

    /// <summary>Plays for some seconds, or until the level is passed.</summary>
    /// <inheritdoc cref="PlayLevel"/>
    public override string? Play(float seconds) => EnterLevel() ?? Play(seconds, () => IsDone);

    /// <summary>Plays until an object with this name is on the screen or the level is passed, for an hour at most.</summary>
    /// <inheritdoc cref="PlayLevel"/>
    public string? PlayUntil(string name)
    {
        goal = name;
        return EnterLevel() ?? Play(3600, () => !IsInLevel || player.Wait(name, 0) == null);
    }

    string? EnterLevel()
    {
        if (IsInLevel)
            return null;
        for (var end = Time.RealNow + Player.TimeoutSeconds; !IsInLevel; player.RunFor(1))
            if (Time.RealNow > end)
                return "the level does not open";
            else
                _ = Tap("texSkipBtn") || Tap(entry);
        return player.RunFor(4);
    }
}

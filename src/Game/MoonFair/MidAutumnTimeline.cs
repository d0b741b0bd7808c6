namespace Zoqa.MoonFair;

public enum MidAutumnState
{
    NotStarted,

    /// <summary>It is announced.</summary>
    Preparing,
    Active,

    /// <summary>Only the shop is open.</summary>
    Ended,
    Closed,
}

/// <summary>When a year's fair is announced, begins, ends and closes, and when its levels open.</summary>
public sealed class MidAutumnTimeline
{
    /// <summary>Levels that are open from the beginning.</summary>
    const int FirstLevels = 2;

    readonly ZoqaMidAutumnParamData times;
    readonly (long Time, int Count)[] unlocks;

    /// <param name="unlocks">Day and hour of the fair, the first day being 1, and how many levels open then.</param>
    public MidAutumnTimeline(ZoqaMidAutumnParamData times, IEnumerable<int[]> unlocks)
    {
        this.times = times;
        var firstDay = TimeHelper.ToDateTime(times.BeginTime).Date;
        this.unlocks = [.. unlocks.Select(part => (TimeHelper.ToTimestampLong(firstDay.AddDays(part[0] - 1).AddHours(part[1])), part[2])).OrderBy(static unlock => unlock.Item1)];
    }

    public bool IsOpen => times.isOpen;

    public long NoticeTime => times.NoticeTime;

    public long EndTime => times.EndTime;

    public MidAutumnState StateAt(long now) => !times.isOpen || now < times.NoticeTime ? MidAutumnState.NotStarted
        : now < times.BeginTime ? MidAutumnState.Preparing
        : now < times.EndTime ? MidAutumnState.Active
        : now < times.EntryCloseTime ? MidAutumnState.Ended
        : MidAutumnState.Closed;

    /// <summary>The end of a state in which there is something to see.</summary>
    public long EndOf(MidAutumnState state) => state switch
    {
        MidAutumnState.Preparing => times.BeginTime,
        MidAutumnState.Active => times.EndTime,
        MidAutumnState.Ended => times.EntryCloseTime,
        _ => 0,
    };

    public long CloseTime => times.EntryCloseTime;

    public int LevelsAt(long now) => FirstLevels + unlocks.Where(unlock => unlock.Time <= now).Sum(static unlock => unlock.Count);

    /// <summary>When the next level opens; 0 when none does.</summary>
    public long NextLevelAfter(long now) => Array.Find(unlocks, unlock => unlock.Time > now).Time;
}

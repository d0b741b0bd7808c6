namespace Zoqa.MoonFair;

public enum MidAutumnState
{
    NotStarted,

    /// <summary>The fair is announced.</summary>
    Preparing,
    Active,

    /// <summary>The fair is over, and only its stall is still open.</summary>
    Ended,
    Closed,
}

/// <summary>The dates of a year's fair: its announcement, beginning, end and closing, and when its levels open.</summary>
public sealed class MidAutumnTimeline
{
    /// <summary>The number of levels that are open from the beginning.</summary>
    const int FirstLevels = 2;

    readonly ZoqaMidAutumnParamData times;
    readonly (long Time, int Count)[] unlocks;

    /// <param name="unlocks">When further levels open: the day of the fair, from 1, the hour, and the number of levels.</param>
    public MidAutumnTimeline(ZoqaMidAutumnParamData times, IEnumerable<int[]> unlocks)
    {
        this.times = times;
        var firstDay = TimeHelper.ToDateTime(times.BeginTime).Date;
        this.unlocks = [.. unlocks.Select(row => (Time: TimeOf(row[0], row[1]), Count: row[2])).OrderBy(static unlock => unlock.Time)];

        long TimeOf(int day, int hour) => TimeHelper.ToTimestampLong(firstDay.AddDays(day - 1).AddHours(hour));
    }

    public long EndTime => times.EndTime;

    public MidAutumnState StateAt(long now) => !times.isOpen || now < times.NoticeTime ? MidAutumnState.NotStarted
        : now < times.BeginTime ? MidAutumnState.Preparing
        : now < times.EndTime ? MidAutumnState.Active
        : now < times.EntryCloseTime ? MidAutumnState.Ended
        : MidAutumnState.Closed;

    /// <summary>The time when a state ends; 0 for the states before and after the fair.</summary>
    public long EndOf(MidAutumnState state) => state switch
    {
        MidAutumnState.Preparing => times.BeginTime,
        MidAutumnState.Active => times.EndTime,
        MidAutumnState.Ended => times.EntryCloseTime,
        _ => 0,
    };

    public long CloseTime => times.EntryCloseTime;

    public int LevelsAt(long now) => FirstLevels + unlocks.Where(unlock => unlock.Time <= now).Sum(static unlock => unlock.Count);

    /// <summary>The time when the next level opens; 0 if none does.</summary>
    public long NextLevelAfter(long now) => Array.Find(unlocks, unlock => unlock.Time > now).Time;
}

namespace Zoqa.Stores;

/// <summary>When a shelf or the limit of a good begins anew, on the player's own clock and calendar.</summary>
/// <param name="times">Seconds, hours of the day, weekdays from Sunday 0 on, or days of the month; the earliest first.</param>
public sealed class Timetable(StoreRefreshTiming period, int[] times)
{
    const int LongestMonth = 31;

    static readonly int[] midnight = [0];

    readonly int[] hours = period == StoreRefreshTiming.Hour ? times : midnight;

    /// <summary>A limit that never ends has no times, or begins with -1.</summary>
    bool IsEmpty => period == StoreRefreshTiming.None || times.Length == 0 || times[0] < 0;

    /// <summary>Whether the time has come, however long ago. The next one follows at once.</summary>
    /// <param name="next">In milliseconds; 0 before the first time.</param>
    public bool IsDue(ref long next, long now)
    {
        if (After(now) is not { } coming)
            return false;
        if (next > now)
        {
            // It lies too far ahead when the clock was wrong and is right now.
            next = Math.Min(next, coming);
            return false;
        }
        next = period == StoreRefreshTiming.Fixed && next > 0 ? coming - (now - next) % (coming - now) : coming;
        return true;
    }

    /// <summary>The first time after a moment, in milliseconds; null for never.</summary>
    public long? After(long now)
    {
        if (IsEmpty)
            return null;
        if (period == StoreRefreshTiming.Fixed)
            return times[0] > 0 ? now + times[0] * 1000L : null;
        var day = TimeHelper.ToDateTime(now).Date;
        for (var i = 0; i <= LongestMonth; i++, day = day.AddDays(1))
            if (IsDay(day))
                foreach (var hour in hours)
                    if (TimeHelper.ToTimestampLong(day.AddHours(hour)) is var moment && moment > now)
                        return moment;
        return null;
    }

    bool IsDay(DateTime day) => period switch
    {
        StoreRefreshTiming.DayOfWeek => times.Contains((int)day.DayOfWeek),
        StoreRefreshTiming.DayOfMonth => times.Contains(day.Day) || day.Day == DateTime.DaysInMonth(day.Year, day.Month) && times[^1] > day.Day,
        _ => true,
    };
}

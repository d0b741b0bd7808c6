namespace Zoqa.Stores;

/// <summary>Calculates when a shelf is restocked, or when the limit of a product is reset. Uses the player's time zone.</summary>
/// <param name="times">Seconds, hours of the day, weekdays (0 is Sunday) or days of the month, in ascending order.</param>
public sealed class Timetable(StoreRefreshTiming period, int[] times)
{
    const int LongestMonth = 31;

    static readonly int[] midnight = [0];

    readonly int[] hours = period == StoreRefreshTiming.Hour ? times : midnight;

    /// <summary>
    /// Whether there are no times. The table contains no values or begins with -1 for a limit that is never reset.
    /// </summary>
    bool IsEmpty => period == StoreRefreshTiming.None || times.Length == 0 || times[0] < 0;

    /// <summary>Whether the time has come. If so, replaces it with the next one.</summary>
    /// <param name="next">The time in milliseconds since 1970; 0 if there was none yet.</param>
    public bool IsDue(ref long next, long now)
    {
        if (After(now) is not { } coming)
            return false;
        if (next > now)
        {
            // The time is too far in the future if the clock was wrong when it was calculated.
            next = Math.Min(next, coming);
            return false;
        }
        next = period == StoreRefreshTiming.Fixed && next > 0 ? coming - (now - next) % (coming - now) : coming;
        return true;
    }

    /// <summary>The next time after a given one, in milliseconds since 1970; null for never.</summary>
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
                {
                    var moment = TimeHelper.ToTimestampLong(day.AddHours(hour));
                    if (moment > now)
                        return moment;
                }
        return null;
    }

    bool IsDay(DateTime day) => period switch
    {
        StoreRefreshTiming.DayOfWeek => times.Contains((int)day.DayOfWeek),
        StoreRefreshTiming.DayOfMonth => times.Contains(day.Day) || day.Day == DateTime.DaysInMonth(day.Year, day.Month) && times[^1] > day.Day,
        _ => true,
    };
}

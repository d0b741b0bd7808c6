namespace Zoqa.Common;

/// <summary>
/// Rules for everything that is limited to a number of times a day. Records store when it last happened (a timestamp, or the
/// number of the day from <see cref="TimeUtil.Today"/>) and how often on that day. Any other date counts as a new day, even an
/// earlier one, so that players do not have to wait after a flight or after the clock was corrected.
/// </summary>
public static class PerDay
{
    /// <summary>Whether a saved day is today.</summary>
    public static bool IsToday(int day) => day == TimeUtil.Today;

    /// <inheritdoc cref="IsToday(int)"/>
    /// <param name="last">A timestamp. Its day is calculated in the time zone where the player is now.</param>
    public static bool IsToday(long last) => IsToday(TimeUtil.DayOf(last));

    /// <summary>How often something has happened today.</summary>
    public static int Count(long last, int count) => IsToday(last) ? count : 0;

    /// <summary>Counts one more time today.</summary>
    public static void Add(ref long last, ref int count)
    {
        count = Count(last, count) + 1;
        last = TimeUtil.Now;
    }

    /// <summary>Converts the day number in an old record into a timestamp: noon of that day.</summary>
    public static void ConvertOldRecord(ref int day, ref long last)
    {
        if (day > 0)
        {
            last = TimeHelper.ToTimestampLong(DateOnly.FromDayNumber(day).ToDateTime(new(12, 0)));
            day = 0;
        }
    }

    /// <summary>
    /// Whether a later date has come. Festivals use this stricter rule, so that players cannot get more gifts by turning the
    /// clock back.
    /// </summary>
    /// <param name="end">
    /// End of the festival. If <paramref name="last"/> is after it, the clock was wrong then, and the player need not wait.
    /// </param>
    public static bool IsLaterDay(long last, long end) =>
        TimeUtil.LocalNow.Date > TimeHelper.ToDateTime(last).Date || last > Math.Max(TimeUtil.Now, end);
}

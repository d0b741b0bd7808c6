namespace Zoqa.Common;

/// <summary>
/// What the player may do, get or be told so many times a day. A record keeps when that was last, as a moment or as the number of
/// the day (<see cref="TimeUtil.Today"/>), and how often it was on that day. The calendar can show a day again: on a flight over the
/// date line, or after the clock was set. What such a day brings is decided here alone.
/// </summary>
public static class PerDay
{
    /// <summary>Any other day is a new one, an earlier one, too: nobody has to wait because he travels or mends his clock.</summary>
    public static bool IsToday(int day) => day == TimeUtil.Today;

    /// <inheritdoc cref="IsToday(int)"/>
    /// <param name="last">The calendar of where the player is now tells its day.</param>
    public static bool IsToday(long last) => IsToday(TimeUtil.DayOf(last));

    /// <summary>How often it was today.</summary>
    public static int Count(long last, int count) => IsToday(last) ? count : 0;

    /// <summary>Counts one more.</summary>
    public static void Add(ref long last, ref int count) => (last, count) = (TimeUtil.Now, Count(last, count) + 1);

    /// <summary>The first records kept the number of a day. Noon stands for it from now on.</summary>
    public static void TakeOver(ref int day, ref long last)
    {
        if (day > 0)
            (last, day) = (TimeHelper.ToTimestampLong(DateOnly.FromDayNumber(day).ToDateTime(new(12, 0))), 0);
    }

    /// <summary>The stricter rule of festivals: only a later day is a new one, so that nobody gains presents by turning the clock back.</summary>
    /// <param name="end">Of the festival. Whoever was there after it had a wrong clock, and need not wait until then.</param>
    public static bool IsLaterDay(long last, long end) =>
        TimeUtil.LocalNow.Date > TimeHelper.ToDateTime(last).Date || last > Math.Max(TimeUtil.Now, end);
}

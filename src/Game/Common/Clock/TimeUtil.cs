using Zoqa.Engine;

namespace Zoqa.Common;

/// <summary>
/// The current time and date. Timestamps are milliseconds since 1970 in UTC. A day begins at midnight in the player's time zone.
/// </summary>
public static class TimeUtil
{
    /// <summary>The current time for all features: the server's, or the device's until the server's is known.</summary>
    public static long Now => TimeControl.I.CurrentUTCTimeMilliSeconds is > 0 and var known ? known : GetLocalUTCTimeStampMilliSecond();

    /// <summary>The current date and time in the player's time zone.</summary>
    public static DateTime LocalNow => TimeHelper.ToDateTime(Now);

    /// <param name="fallbackToDevice">If false, the result is 0 until the server's time is known.</param>
    public static long GetServerTimeStampMilliSeconds(bool fallbackToDevice) => fallbackToDevice ? Now : TimeControl.I.CurrentUTCTimeMilliSeconds;

    public static long GetLocalUTCTimeStampMilliSecond() => TimeHelper.NowTimestamp;

    /// <summary>Number of the current date, which rises by 1 every day.</summary>
    public static int Today => DayOf(Now);

    public static int DayOf(long moment) => DateOnly.FromDateTime(TimeHelper.ToDateTime(moment)).DayNumber;

    public static bool IsSameDay(DateTime a, DateTime b) => a.Date == b.Date;

    public static bool IsSameDay(long msA, long msB) => IsSameDay(TimeHelper.ToDateTime(msA), TimeHelper.ToDateTime(msB));

    /// <summary>
    /// Timestamp of a time in this week. The weekday is 1 for Monday and 7 for Sunday; add 7 for the next week.
    /// </summary>
    public static long GetWeekdayTimeStamp(int weekday, int hour, int minute)
    {
        var now = LocalNow;
        var today = now.DayOfWeek == DayOfWeek.Sunday ? 7 : (int)now.DayOfWeek;
        return TimeHelper.ToTimestampLong(now.Date.AddDays(weekday - today) + new TimeSpan(hour, minute, 0));
    }

    /// <summary>
    /// Timestamp of a time in this year. If the year does not have the day, such as 29 February, the next day is used.
    /// </summary>
    public static long GetServerTimeStampMilliSeconds_MonthDay(int month, int day, int hour, int minute) =>
        TimeHelper.ToTimestampLong(new DateTime(LocalNow.Year, month, 1, hour, minute, 0).AddDays(day - 1));

    public static string GetMMSSBySeconds(int seconds) => $"{seconds / 60:00}:{seconds % 60:00}";
}

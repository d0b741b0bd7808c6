using Zoqa.Engine;

namespace Zoqa.Common;

/// <summary>What time it is. Timestamps are milliseconds since 1970 in UTC; a day begins at the player's midnight.</summary>
public static class TimeUtil
{
    /// <summary>Now, for every feature: the server's time, and the device's while that is unknown.</summary>
    public static long Now => TimeControl.I.CurrentUTCTimeMilliSeconds is > 0 and var known ? known : GetLocalUTCTimeStampMilliSecond();

    /// <summary>The same as the player's clock and calendar show it.</summary>
    public static DateTime LocalNow => TimeHelper.ToDateTime(Now);

    /// <param name="fallbackToDevice">Without it the answer is 0 while the server's time is unknown.</param>
    public static long GetServerTimeStampMilliSeconds(bool fallbackToDevice) => fallbackToDevice ? Now : TimeControl.I.CurrentUTCTimeMilliSeconds;

    public static long GetLocalUTCTimeStampMilliSecond() => TimeHelper.NowTimestamp;

    /// <summary>Counts the days of the player's calendar.</summary>
    public static int Today => DayOf(Now);

    public static int DayOf(long moment) => DateOnly.FromDateTime(TimeHelper.ToDateTime(moment)).DayNumber;

    public static bool IsSameDay(DateTime a, DateTime b) => a.Date == b.Date;

    public static bool IsSameDay(long msA, long msB) => IsSameDay(TimeHelper.ToDateTime(msA), TimeHelper.ToDateTime(msB));

    /// <summary>A time of day in this week or, with 7 days more, the next; 1 is Monday, 7 is Sunday.</summary>
    public static long GetWeekdayTimeStamp(int weekday, int hour, int minute)
    {
        var now = LocalNow;
        var today = now.DayOfWeek == DayOfWeek.Sunday ? 7 : (int)now.DayOfWeek;
        return TimeHelper.ToTimestampLong(now.Date.AddDays(weekday - today) + new TimeSpan(hour, minute, 0));
    }

    /// <summary>A time of day on a day of this year. Where the year has no such day, as on 29 February, it is the next.</summary>
    public static long GetServerTimeStampMilliSeconds_MonthDay(int month, int day, int hour, int minute) =>
        TimeHelper.ToTimestampLong(new DateTime(LocalNow.Year, month, 1, hour, minute, 0).AddDays(day - 1));

    public static string GetMMSSBySeconds(int seconds) => $"{seconds / 60:00}:{seconds % 60:00}";
}

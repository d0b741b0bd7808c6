using Zoqa.Engine;

namespace Zoqa.Common;

/// <summary>What time it is. Timestamps are milliseconds since 1970 in UTC; a day begins at the player's midnight.</summary>
public static class TimeUtil
{
    /// <summary>Now, for every feature.</summary>
    /// <param name="fallbackToDevice">The device's clock answers while the server's time is unknown; without it, 0 does.</param>
    public static long GetServerTimeStampMilliSeconds(bool fallbackToDevice) => TimeControl.I.CurrentUTCTimeMilliSeconds switch
    {
        0 when fallbackToDevice => GetLocalUTCTimeStampMilliSecond(),
        var known => known,
    };

    public static long GetLocalUTCTimeStampMilliSecond() => TimeHelper.NowTimestamp;

    /// <summary>Counts the days of the player's calendar.</summary>
    public static int Today => DateOnly.FromDateTime(TimeHelper.ToDateTime(GetServerTimeStampMilliSeconds(true))).DayNumber;

    public static bool IsSameDay(DateTime a, DateTime b) => a.Date == b.Date;

    public static bool IsSameDay(long msA, long msB) => IsSameDay(TimeHelper.ToDateTime(msA), TimeHelper.ToDateTime(msB));

    /// <summary>A time of day in this week or, with 7 days more, the next; 1 is Monday, 7 is Sunday.</summary>
    public static long GetWeekdayTimeStamp(int weekday, int hour, int minute)
    {
        var now = TimeHelper.ToDateTime(GetServerTimeStampMilliSeconds(true));
        var today = now.DayOfWeek == DayOfWeek.Sunday ? 7 : (int)now.DayOfWeek;
        return TimeHelper.ToTimestampLong(now.Date.AddDays(weekday - today) + new TimeSpan(hour, minute, 0));
    }

    /// <summary>A time of day on a day of this year. Where the year has no such day, as on 29 February, it is the next.</summary>
    public static long GetServerTimeStampMilliSeconds_MonthDay(int month, int day, int hour, int minute)
    {
        var year = TimeHelper.ToDateTime(GetServerTimeStampMilliSeconds(true)).Year;
        return TimeHelper.ToTimestampLong(new DateTime(year, month, 1, hour, minute, 0).AddDays(day - 1));
    }

    public static string GetMMSSBySeconds(int seconds) => $"{seconds / 60:00}:{seconds % 60:00}";
}

using System.Collections;
using System.Globalization;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Converts between timestamps and dates, and formats times as text. Timestamps are Unix time; dates are in the player's time
/// zone, so that a day begins at the player's midnight.
/// </summary>
public static class TimeHelper
{
    /// <summary>The last timestamp that is converted, in milliseconds. Damaged saved data may contain any number.</summary>
    static readonly long LastTimestamp = new DateTimeOffset(9000, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();

    /// <summary>Current time of this computer's clock, which may be wrong. <see cref="TimeModule.Date"/> is corrected.</summary>
    public static DateTime Now => ToDateTime(NowTimestamp);

    /// <summary><see cref="Now"/> as a timestamp in milliseconds.</summary>
    public static long NowTimestamp => (Platform.UtcNow - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;

    /// <summary>Converts a date to a timestamp in seconds.</summary>
    public static int ToTimestamp(DateTime time) => (int)(ToTimestampLong(time) / 1000);

    /// <summary>
    /// Converts a date to a timestamp in milliseconds. If the clock shows this time twice or skips it, as at the change to summer
    /// time, the earliest possible moment is used.
    /// </summary>
    public static long ToTimestampLong(DateTime time)
    {
        time = DateTime.SpecifyKind(time, DateTimeKind.Unspecified);
        var zone = Platform.TimeZone;
        var offset = zone.IsAmbiguousTime(time) ? zone.GetAmbiguousTimeOffsets(time).Max() : zone.GetUtcOffset(time);
        return (time - DateTime.UnixEpoch - offset).Ticks / TimeSpan.TicksPerMillisecond;
    }

    public static DateTime ToDateTime(int seconds) => ToDateTime(seconds * 1000L);

    /// <summary>Converts a timestamp in milliseconds to a date in the player's time zone. Use it for all dates.</summary>
    public static DateTime ToDateTime(long milliseconds)
    {
        var utc = DateTime.UnixEpoch.AddMilliseconds(Math.Clamp(milliseconds, 0, LastTimestamp));
        return TimeZoneInfo.ConvertTimeFromUtc(utc, Platform.TimeZone);
    }

    /// <summary>Formats a timestamp as an English date: "Friday, January 1, 2027".</summary>
    public static string ToDateTimeString(int seconds) => LongDate(ToDateTime(seconds));

    public static string ToDateTimeString(long milliseconds) => LongDate(ToDateTime(milliseconds));

    /// <summary>Formats a timestamp as an English date and time: "Friday, January 1, 2027 6:30:00 PM".</summary>
    public static string ToLongTimeString(int seconds) => LongTime(ToDateTime(seconds));

    public static string ToLongTimeString(long milliseconds) => LongTime(ToDateTime(milliseconds));

    /// <summary>Formats seconds as hours, minutes and seconds. Hours are not limited to a day: "100:00:00".</summary>
    public static string ToHHMMSS(int seconds) => $"{seconds / 3600}:{seconds % 3600 / 60:00}:{seconds % 60:00}";

    /// <summary>Formats seconds with the three largest units, in every language: "05h07m09s", or "2d03h15m".</summary>
    public static string ToDDHHMMSS(int seconds) => ToDDHHMMSSByArray(seconds) switch
    {
        [> 0 and var days, var hours, var minutes, _] => $"{days}d{hours:00}h{minutes:00}m",
        var parts => $"{parts[1]:00}h{parts[2]:00}m{parts[3]:00}s",
    };

    /// <summary>Splits seconds into days, hours, minutes and seconds.</summary>
    public static int[] ToDDHHMMSSByArray(int seconds) =>
        [seconds / 86400, seconds % 86400 / 3600, seconds % 3600 / 60, seconds % 60];

    /// <summary>Formats milliseconds as "59.999", or as "1:00.000" from a minute on.</summary>
    public static string MSecondToString(int ms) => ms < 60000
        ? $"{ms / 1000}.{ms % 1000:000}"
        : $"{ms / 60000}:{ms % 60000 / 1000:00}.{ms % 1000:000}";

    /// <summary>Formats minutes and seconds as "05:07".</summary>
    public static string ToMMSS(int[]? parts) => parts is null or [] ? "" : $"{parts[0]:00}:{parts[1]:00}";

    /// <summary>Formats the time after a delay, for a notification: "2028-01-01 01:00". Negative numbers count as 0.</summary>
    public static string ToSDKNotificationData(float days, float hours, float minutes, float seconds) =>
        NotificationTime(GameNow
            .AddDays(Math.Max(0, days))
            .AddHours(Math.Max(0, hours))
            .AddMinutes(Math.Max(0, minutes))
            .AddSeconds(Math.Max(0, seconds)));

    /// <summary>Formats a time of day some days from today, for a notification.</summary>
    public static string ToSDKNotificationFixedData(int dayOffset, int hour, int minute, int second) =>
        NotificationTime(GameNow.Date.AddDays(Math.Max(0, dayOffset)) + new TimeSpan(hour, minute, second));

    /// <summary>Calls a function after some seconds of game time.</summary>
    public static void Delay(float seconds, Action callback)
    {
        World.Current.Routines.Start(Steps(), callback);

        IEnumerator Steps()
        {
            yield return Wait.Seconds(seconds);
            callback();
        }
    }

    static DateTime GameNow => GameFrameEntry.GetModule<TimeModule>().Date;

    static string NotificationTime(DateTime time) => time.ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);

    static string LongDate(DateTime time) => time.ToString("dddd, MMMM d, yyyy", CultureInfo.InvariantCulture);

    static string LongTime(DateTime time) => time.ToString("dddd, MMMM d, yyyy h:mm:ss tt", CultureInfo.InvariantCulture);
}

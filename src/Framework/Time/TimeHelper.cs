using System.Collections;
using System.Globalization;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Timestamps, dates and lengths of time as texts. Timestamps are Unix time; as dates they read on the player's own clock, so
/// that a day begins at the player's midnight.
/// </summary>
public static class TimeHelper
{
    /// <summary>Damaged records may hold any number.</summary>
    static readonly long LastTimestamp = new DateTimeOffset(9000, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();

    static readonly string[] units = ["d", "h", "m", "s"], unitsInChinese = ["天", "时", "分", "秒"];

    /// <summary>Day, hour, minute and second in the player's language.</summary>
    public static string[] Units => LangModule.LangTypeStatic == ELangType.ZH_CN ? unitsInChinese : units;

    /// <summary>The present on this machine's clock, which may be wrong. The game has a clock of its own.</summary>
    public static DateTime Now => ToDateTime(NowTimestamp);

    /// <summary>The same in milliseconds.</summary>
    public static long NowTimestamp => (Platform.UtcNow - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;

    public static int ToTimestamp(DateTime time) => (int)(ToTimestampLong(time) / 1000);

    /// <summary>Of a time that the clock shows twice or skips, as some do at midnight, the first moment that it can mean.</summary>
    public static long ToTimestampLong(DateTime time)
    {
        time = DateTime.SpecifyKind(time, DateTimeKind.Unspecified);
        var zone = Platform.TimeZone;
        var offset = zone.IsAmbiguousTime(time) ? zone.GetAmbiguousTimeOffsets(time).Max() : zone.GetUtcOffset(time);
        return (time - DateTime.UnixEpoch - offset).Ticks / TimeSpan.TicksPerMillisecond;
    }

    public static DateTime ToDateTime(int seconds) => ToDateTime(seconds * 1000L);

    /// <summary>What the player's clock and calendar show at a moment: every day and date of the game comes from here.</summary>
    public static DateTime ToDateTime(long milliseconds) =>
        TimeZoneInfo.ConvertTimeFromUtc(DateTime.UnixEpoch.AddMilliseconds(Math.Clamp(milliseconds, 0, LastTimestamp)), Platform.TimeZone);

    public static string ToDateTimeString(int seconds) => LongDate(ToDateTime(seconds));

    public static string ToDateTimeString(long milliseconds) => LongDate(ToDateTime(milliseconds));

    public static string ToLongTimeString(int seconds) => LongTime(ToDateTime(seconds));

    public static string ToLongTimeString(long milliseconds) => LongTime(ToDateTime(milliseconds));

    /// <summary>"100:00:00": the hours go on counting.</summary>
    public static string ToHHMMSS(int seconds) => $"{seconds / 3600}:{seconds % 3600 / 60:00}:{seconds % 60:00}";

    /// <summary>The three largest units, in every language: "05h07m09s", from a day on "2d03h15m".</summary>
    public static string ToDDHHMMSS(int seconds) => ToDDHHMMSSByArray(seconds) switch
    {
        [> 0 and var days, var hours, var minutes, _] => $"{days}d{hours:00}h{minutes:00}m",
        var parts => $"{parts[1]:00}h{parts[2]:00}m{parts[3]:00}s",
    };

    /// <summary>Days, hours, minutes, seconds.</summary>
    public static int[] ToDDHHMMSSByArray(int seconds) =>
        [seconds / 86400, seconds % 86400 / 3600, seconds % 3600 / 60, seconds % 60];

    /// <summary>"59.999", from a minute on "1:00.000".</summary>
    public static string MSecondToString(int ms) => ms < 60000
        ? $"{ms / 1000}.{ms % 1000:000}"
        : $"{ms / 60000}:{ms % 60000 / 1000:00}.{ms % 1000:000}";

    public static string ToMMSS(int[]? parts) => parts is null or [] ? "" : $"{parts[0]:00}:{parts[1]:00}";

    /// <summary>When a note is to come, counted from now on the game's clock, by which it is shown. It knows minutes only.</summary>
    public static string ToSDKNotificationData(float days, float hours, float minutes, float seconds) =>
        NoteTime(GameNow.AddDays(Math.Max(0, days)).AddHours(Math.Max(0, hours)).AddMinutes(Math.Max(0, minutes)).AddSeconds(Math.Max(0, seconds)));

    /// <summary>The same for a time of day, so many days from today.</summary>
    public static string ToSDKNotificationFixedData(int dayOffset, int hour, int minute, int second) =>
        NoteTime(GameNow.Date.AddDays(Math.Max(0, dayOffset)) + new TimeSpan(hour, minute, second));

    /// <summary>Calls back after some seconds of game time.</summary>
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

    static string NoteTime(DateTime time) => time.ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);

    static string LongDate(DateTime time) => time.ToString("dddd, MMMM d, yyyy", CultureInfo.InvariantCulture);

    static string LongTime(DateTime time) => time.ToString("dddd, MMMM d, yyyy h:mm:ss tt", CultureInfo.InvariantCulture);
}

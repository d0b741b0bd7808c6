using System.Globalization;
using Zoqa.Engine;

namespace Zoqa.Common;

/// <summary>Developer commands that change the date. After a restart, the game uses the real date again.</summary>
static class TimeCommands
{
    /// <summary>The range of years in which all calculations with dates work.</summary>
    const int FirstYear = 2000, LastYear = 2100;

    const double MaxDays = 366 * (LastYear - FirstYear);

    [Command(CommandGroup.Time, "Go to a date")]
    internal static string? Date(string moment = "2027-01-01T12:00") =>
        DateTime.TryParse(moment, CultureInfo.InvariantCulture, out var date) && GoTo(date) == null
            ? null
            : ToolText.Translate("'{0}' makes no sense here", moment);

    [Command(CommandGroup.Time, "Go to a day of this week (1 is Monday)")]
    static string? Weekday(int day = 6, int hour = 12) => GoTo(TimeHelper.ToDateTime(TimeUtil.GetWeekdayTimeStamp(day, hour, 0)));

    [Command(CommandGroup.Time, "Go to a day of this year (month, day, hour)")]
    static string? DayOfYear(int month = 12, int day = 24, int hour = 12) => month is < 1 or > 12 || day is < 1 or > 31 || hour is < 0 or > 23
        ? ToolText.Translate("'{0}' makes no sense here", $"{month} {day} {hour}")
        : GoTo(TimeHelper.ToDateTime(TimeUtil.GetServerTimeStampMilliSeconds_MonthDay(month, day, hour, 0)));

    [Command(CommandGroup.Time, "Let days pass")]
    internal static string? Days(double days = 1)
    {
        var calendar = Platform.Calendar ?? (static () => DateTime.UtcNow);
        if (!(Math.Abs(days) <= MaxDays) || calendar().AddDays(days).Year is < FirstYear or > LastYear)
            return ToolText.Translate("'{0}' makes no sense here", days);
        Platform.Calendar = () => calendar().AddDays(days);
        // The server's clock does not follow the changed date.
        TimeControl.I.SwitchToLocalTime();
        MsgDispatcher.SendMessage(GlobalEventType.GamePause, false);
        return null;
    }

    [Command(CommandGroup.Time, "Let minutes pass")]
    static string? Minutes(double minutes = 60) => Days(minutes / (24 * 60));

    [Command(CommandGroup.Time, "Pause while another window is focused (1 yes, 0 no)")]
    static void PauseUnwatched(int on = 1) => GlobalData.IsUseApplicationFocus = on == 1;

    [Command(CommandGroup.Time, "Next start: time of this computer (1) or of the server (0)")]
    static void UseOwnTime(int on = 1)
    {
        UserDataPrefs.SetInt(TimeControl.TimeSet, on == 1 ? 1 : 0);
        UserDataPrefs.OnSave();
    }

    internal static string? GoTo(DateTime moment) =>
        Days((DateTime.UnixEpoch.AddMilliseconds(TimeHelper.ToTimestampLong(moment)) - Platform.UtcNow).TotalDays);

    /// <summary>Changes the date to a day of an event.</summary>
    /// <param name="day">1 for the first day, 2 for the second; -1 for the last hour of the event, -2 for a day earlier.</param>
    internal static string? GoTo(long begin, long end, int day) =>
        GoTo(day > 0 ? TimeHelper.ToDateTime(begin).AddDays(day - 1).AddMinutes(1) : TimeHelper.ToDateTime(end).AddDays(day + 1).AddHours(-1));
}

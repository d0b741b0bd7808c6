using System.Globalization;
using Zoqa.Engine;

namespace Zoqa.Common;

/// <summary>Lets developers travel in time. The next start is in the present again.</summary>
static class TimeCommands
{
    [Command(CommandGroup.Time, "Go to a date")]
    internal static string? Date(string moment = "2027-01-01T12:00")
    {
        if (!DateTime.TryParse(moment, CultureInfo.InvariantCulture, out var date))
            return ToolText.Say("'{0}' makes no sense here", moment);
        GoTo(date);
        return null;
    }

    [Command(CommandGroup.Time, "Let days pass")]
    internal static void Days(double days = 1)
    {
        var calendar = Platform.Calendar ?? (static () => DateTime.UtcNow);
        Platform.Calendar = () => calendar().AddDays(days);
        MsgDispatcher.SendMessage(GlobalEventType.GamePause, false);
    }

    [Command(CommandGroup.Time, "Let minutes pass")]
    static void Minutes(double minutes = 60) => Days(minutes / (24 * 60));

    [Command(CommandGroup.Time, "Next start: time of this machine (1) or a server (0)")]
    static void UseOwnTime(int on = 1)
    {
        UserDataPrefs.SetInt("TimeSet_Zoqa", on == 1 ? 1 : 0);
        UserDataPrefs.OnSave();
    }

    internal static void GoTo(DateTime moment) =>
        Days((DateTime.UnixEpoch.AddMilliseconds(TimeHelper.ToTimestampLong(moment)) - Platform.UtcNow).TotalDays);

    /// <summary>Goes to a day of an event.</summary>
    /// <param name="day">1 for the first, -1 for the last hour.</param>
    internal static void GoTo(long begin, long end, int day) =>
        GoTo(day > 0 ? TimeHelper.ToDateTime(begin).AddDays(day - 1).AddMinutes(1) : TimeHelper.ToDateTime(end).AddDays(day + 1).AddHours(-1));
}

namespace Zoqa.Tests;

/// <summary>
/// Time zones with their current rules. Tests do not use those of the operating system, because names and rules differ there.
/// </summary>
static class Zones
{
    static readonly Dictionary<string, TimeZoneInfo> zones = new()
    {
        ["Africa/Cairo"] = Make(2, Switch(4, 5, DayOfWeek.Friday, 0), Switch(10, 5, DayOfWeek.Friday, 0)),
        ["America/Havana"] = Make(-5, Switch(3, 2, DayOfWeek.Sunday, 0), Switch(11, 1, DayOfWeek.Sunday, 1)),
        ["America/New_York"] = Make(-5, Switch(3, 2, DayOfWeek.Sunday, 2), Switch(11, 1, DayOfWeek.Sunday, 2)),
        ["Asia/Shanghai"] = Make(8),
        ["Europe/Berlin"] = Make(1, Switch(3, 5, DayOfWeek.Sunday, 2), Switch(10, 5, DayOfWeek.Sunday, 3)),
        ["Pacific/Auckland"] = Make(12, Switch(9, 5, DayOfWeek.Sunday, 2), Switch(4, 1, DayOfWeek.Sunday, 3)),
        ["Pacific/Honolulu"] = Make(-10),
    };

    public static TimeZoneInfo Find(string name) => zones[name];

    /// <param name="week">The week of the month, from 1; 5 is the last.</param>
    static TimeZoneInfo.TransitionTime Switch(int month, int week, DayOfWeek day, int hour) =>
        TimeZoneInfo.TransitionTime.CreateFloatingDateRule(new(1, 1, 1, hour, 0, 0), month, week, day);

    /// <param name="hours">Difference from UTC in winter.</param>
    /// <param name="summer">Begin and end of summer time; empty if there is none.</param>
    static TimeZoneInfo Make(int hours, params TimeZoneInfo.TransitionTime[] summer)
    {
        TimeZoneInfo.AdjustmentRule[] rules = [];
        if (summer is [var begin, var end])
            rules = [TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(
                DateTime.MinValue.Date, DateTime.MaxValue.Date, TimeSpan.FromHours(1), begin, end)];
        return TimeZoneInfo.CreateCustomTimeZone($"{hours}", TimeSpan.FromHours(hours), "", "", "", rules);
    }
}

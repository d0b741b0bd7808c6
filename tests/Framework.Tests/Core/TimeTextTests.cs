/*
 * Checks how durations are written and where a calendar day begins in the player's time zone. The
 * day test converts both ways, from date to timestamp and back, around days of 23, 24 and 25
 * hours.
 */
using System.Globalization;
using Zoqa.Engine;

namespace Zoqa.Framework.Tests.Core;

public sealed class TimeTextTests
{
    public TimeTextTests() => TestLanguage.Use(ELangType.EN);

    /// <summary>
    /// 18429 is 5 × 3600 + 7 × 60 + 9. From 86400 on, days appear and seconds are dropped: 184500
    /// is two days and 11700 seconds, or 3h15m.
    /// </summary>
    [Theory]
    [InlineData(18429, "05h07m09s")]
    [InlineData(86399, "23h59m59s")]
    [InlineData(86400, "1d00h00m")]
    [InlineData(184500, "2d03h15m")]
    public void ToDDHHMMSS_shows_the_three_largest_units(int seconds, string text) => Assert.Equal(text, TimeHelper.ToDDHHMMSS(seconds));

    [Fact]
    public void Durations_are_formatted_like_on_a_clock()
    {
        // Hours run past 24 here and are not turned into days.
        Assert.Equal("100:00:00", TimeHelper.ToHHMMSS(360000));
        Assert.Equal("59.999", TimeHelper.MSecondToString(59999));
        Assert.Equal("1:00.000", TimeHelper.MSecondToString(60000));
    }

    [Theory]
    [InlineData("Asia/Shanghai", "2026-05-02", "2026-05-01T16:00Z", 24)]
    [InlineData("Europe/Berlin", "2026-03-29", "2026-03-28T23:00Z", 23)] // summer time begins
    [InlineData("Europe/Berlin", "2026-10-25", "2026-10-24T22:00Z", 25)] // summer time ends
    [InlineData("Africa/Cairo", "2025-04-25", "2025-04-24T22:00Z", 23)] // the clock skips midnight
    [InlineData("America/Havana", "2025-11-02", "2025-11-02T04:00Z", 25)] // the clock shows midnight twice
    public void A_day_begins_at_the_players_midnight(string zone, string date, string begins, int hours)
    {
        Platform.TimeZone = Zones.Find(zone);
        try
        {
            var day = DateTime.Parse(date, CultureInfo.InvariantCulture);
            var first = DateTimeOffset.Parse(begins, CultureInfo.InvariantCulture).ToUnixTimeMilliseconds();
            // The last millisecond of the day, so last + 1 must already belong to the next date.
            var last = first + hours * 3_600_000L - 1;

            Assert.Equal(first, TimeHelper.ToTimestampLong(day));
            // Tests the millisecond on each side of both borders, where a wrong offset would give
            // the neighbouring date.
            Assert.Equal(
                [day.AddDays(-1), day, day, day.AddDays(1)],
                ((long[])[first - 1, first, last, last + 1]).Select(static moment => TimeHelper.ToDateTime(moment).Date));
        }
        finally
        {
            // The zone is static, so it is reset even when an assertion fails.
            Platform.TimeZone = TimeZoneInfo.Utc;
        }
    }
}

/*
 * Checks the formats of durations and the conversion between timestamps and dates.
 */
namespace Zoqa.Tests.Framework;

public sealed class TimeTextTests
{
    /// <summary>
    /// 18429 is 5 × 3600 + 7 × 60 + 9. From 86400 on, days come first and seconds are dropped.
    /// </summary>
    [Theory]
    [InlineData(18429, "05h07m09s")]
    [InlineData(86399, "23h59m59s")]
    [InlineData(86400, "1d00h00m")]
    [InlineData(184500, "2d03h15m")]
    public void Long_times_show_three_units(int seconds, string text) => Assert.Equal(text, TimeHelper.ToDDHHMMSS(seconds));

    [Fact]
    public void Short_times_show_as_on_a_clock()
    {
        // Hours run on past a day here: 360000 seconds are 100 hours.
        Assert.Equal("100:00:00", TimeHelper.ToHHMMSS(360000));
        Assert.Equal("59.999", TimeHelper.MSecondToString(59999));
        Assert.Equal("1:00.000", TimeHelper.MSecondToString(60000));
        Assert.Equal("01:05", TimeUtil.GetMMSSBySeconds(65));
        Assert.Equal("120:00", TimeUtil.GetMMSSBySeconds(7200));
    }

    [Fact]
    public void Timestamps_are_unix_time_and_days_turn_at_midnight_of_utc_plus_8()
    {
        // This moment is 16:00 UTC on 1 May, so a conversion by UTC days would fail below.
        var midnight = new DateTimeOffset(2026, 5, 2, 0, 0, 0, TimeSpan.FromHours(8)).ToUnixTimeMilliseconds();

        Assert.Equal(new DateTime(2026, 5, 2), TimeHelper.ToDateTime(midnight));
        Assert.Equal(midnight, TimeHelper.ToTimestampLong(new DateTime(2026, 5, 2)));
        // 86,399,999 ms later is the last millisecond of the same day.
        Assert.True(TimeUtil.IsSameDay(midnight, midnight + 86_399_999));
        Assert.False(TimeUtil.IsSameDay(midnight - 1, midnight));
        Assert.InRange(TimeHelper.ToTimestampLong(TimeHelper.Now) - DateTimeOffset.UtcNow.ToUnixTimeMilliseconds(), -1000, 1000);
    }
}

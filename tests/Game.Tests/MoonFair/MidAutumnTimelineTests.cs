/*
 * Checks on one fixed timeline how a moment decides the state of the fair, the number of open
 * levels and the time of the next opening.
 */
using Zoqa.MoonFair;

namespace Zoqa.Tests.MoonFair;

public sealed class MidAutumnTimelineTests
{
    /// <summary>
    /// The triples give day of the fair, hour and number of new levels, and need not be in order.
    /// Day 1 is the 11th from midnight on. Two levels are open beforehand, so the count goes 2, 3
    /// on the 11th, 5 on the 12th at noon, and 6 on the 19th.
    /// </summary>
    static readonly MidAutumnTimeline timeline = new(
        new()
        {
            isOpen = true,
            NoticeTime = At("08T10:00"),
            BeginTime = At("11T10:00"),
            EndTime = At("21T00:00"),
            EntryCloseTime = At("24T00:00"),
        },
        [[2, 12, 2], [1, 0, 1], [9, 0, 1]]);

    [Theory]
    [InlineData("08T09:59", MidAutumnState.NotStarted, 2, "11T00:00")]
    [InlineData("08T10:00", MidAutumnState.Preparing, 2, "11T00:00")]
    [InlineData("11T10:00", MidAutumnState.Active, 3, "12T12:00")]
    [InlineData("12T12:00", MidAutumnState.Active, 5, "19T00:00")]
    [InlineData("20T23:59", MidAutumnState.Active, 6, "")]
    [InlineData("21T00:00", MidAutumnState.Ended, 6, "")]
    [InlineData("24T00:00", MidAutumnState.Closed, 6, "")]
    public void State_and_levels_follow_the_dates(string now, MidAutumnState state, int levels, string next) =>
        Assert.Equal((state, levels, next == "" ? 0 : At(next)),
            (timeline.StateAt(At(now)), timeline.LevelsAt(At(now)), timeline.NextLevelAfter(At(now))));

    /// <summary>
    /// "08T10:00" becomes 1 September 2027 plus 7 days and 10 hours.
    /// </summary>
    static long At(string text) => TimeHelper.ToTimestampLong(new DateTime(2027, 9, 1).AddDays(int.Parse(text[..2]) - 1) + TimeSpan.Parse(text[3..]));
}

/*
 * Checks when a recurring party is announced, when it is open and which change comes next, for the
 * configured schedule and a handmade midweek one, and that WeekLimitChallManager replaces a level
 * index of zero.
 */
using Zoqa.Party;

namespace Zoqa.Tests.Party;

public sealed class PartyWeekendTests
{
    /// <summary>
    /// Days count from Monday as 1, so the midweek party is announced from Monday 00:00, opens on
    /// Tuesday at 10:00 and closes on Thursday at 10:00.
    /// </summary>
    static readonly ZoqaWeekendChallengeUnlockParamData usual = new ZoqaWeekendChallengeUnlockParam().ReadConfig(), midweek = new()
    {
        preTimeInfo = new(1, 0, 0, 0), startTimeInfo = new(2, 10, 0, 0), endTimeInfo = new(4, 10, 0, 0),
    };

    /// <summary>The 25th is a Friday.</summary>
    [Theory]
    [InlineData(false, "24T23:59:59", "", "25T18:00")]
    [InlineData(false, "25T00:00:00", "soon", "25T18:00")]
    [InlineData(false, "25T17:59:59", "soon", "25T18:00")]
    [InlineData(false, "25T18:00:00", "on", "28T00:00")]
    [InlineData(false, "27T23:59:59", "on", "28T00:00")]
    [InlineData(false, "28T00:00:00", "", "32T18:00")]
    [InlineData(true, "21T09:00:00", "soon", "22T10:00")]
    [InlineData(true, "23T09:00:00", "on", "24T10:00")]
    [InlineData(true, "24T10:00:00", "", "29T10:00")]
    public void Party_opens_and_closes_at_the_same_time_every_week(bool isMidweek, string now, string state, string next)
    {
        var weekend = PartyWeekend.At(Day(now), isMidweek ? midweek : usual);
        // An empty state means neither soon nor on. Next is the opening time until the party opens
        // and the closing time while it is on.
        Assert.Equal((state == "soon", state == "on", Day(next)), (weekend.IsSoon, weekend.IsOn, weekend.Next));
    }

    [Fact]
    public void Invalid_drink_number_starts_a_new_party()
    {
        var manager = new WeekLimitChallManager();
        Assert.True(manager.UpdateDataCallBack("""{"curLevelIndex": 0, "isStartLevel": 0}"""));
        Assert.Equal((1, 1), (manager.data.curLevelIndex, manager.data.isStartLevel));
    }

    /// <summary>
    /// The day is added as a number, so it may run past the end of the month: "32T18:00" becomes 1
    /// January at 18:00.
    /// </summary>
    static DateTime Day(string text) => new DateTime(2026, 12, 1).AddDays(int.Parse(text[..2]) - 1) + TimeSpan.Parse(text[3..]);
}

/*
 * Checks that daily rewards are given once per local date, whatever the clock and time zone do.
 * The tests move Now and Platform.TimeZone, restart with StartAgain, let online time pass through
 * Updata, and compare the stock before and after. Expected amounts come from the same tables that
 * the game uses. Some tests change a row of those shared tables and must empty it again.
 */
using Zoqa.Daily;
using Zoqa.Engine;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Daily;

public sealed class DailyRewardTests : FeatureTest
{
    const int Hour = 3600;

    static SignInActivityControl Control => SignInActivityControl.I;

    /// <summary>The player's time zone, and the number of days by which the clock is wrong, for each of thirty days.</summary>
    public static TheoryData<string, Func<int, (string Zone, double Wrong)>> Months => new()
    {
        { "at home, with a summer time switch", static _ => ("Europe/Berlin", 0) },
        { "to and fro over the date line", static day => (day is > 10 and < 14 or > 20 ? "Pacific/Honolulu" : "Pacific/Auckland", 0) },
        { "with a clock that is a week ahead for some days", static day => ("America/New_York", day is > 8 and < 12 ? 7 : 0) },
        { "with a clock that is a year behind for some days", static day => ("Asia/Shanghai", day is > 8 and < 12 ? -365 : 0) },
    };

    /// <summary>
    /// The player comes every morning and every evening, restarts in between, and tries to take everything twice.
    /// </summary>
    [Theory]
    [MemberData(nameof(Months))]
    public void Each_date_gives_its_rewards_exactly_once(string month, Func<int, (string Zone, double Wrong)> where)
    {
        // The name only labels the case in the test results.
        Assert.NotEmpty(month);
        var (begin, dates, before) = (new DateTime(2027, 3, 10, 7, 0, 0, DateTimeKind.Utc), new HashSet<DateTime>(), new Dictionary<int, long>());
        var gifts = Tables.settingConfig.OnLineRewardData;
        var rewards = Tables.dicSignIn.Values.Select(static row => row.itemid).Union(gifts.Select(static row => row.datas[1])).ToList();
        for (var day = 0; day < 30; day++)
            foreach (var hour in (int[])[0, 13])
            {
                // The visits are at 07:00 and 20:00 UTC, which can be two local dates: in Auckland
                // they are 20:00 on 10 March and 09:00 on 11 March.
                var (zone, wrong) = where(day);
                Platform.TimeZone = Zones.Find(zone);
                Now = begin.AddDays(day + wrong).AddHours(hour);
                StartAgain();
                // True for the first visit only. The stock is counted after the restart but before
                // anything is taken.
                if (day + hour == 0)
                    before = rewards.ToDictionary(static item => item, static item => Stock.GetItemCount(item));
                // A set, because several visits can fall on one date, and a trip over the date
                // line or a wrong clock can bring a date back.
                dates.Add(TimeZoneInfo.ConvertTimeFromUtc(Now, Platform.TimeZone).Date);
                // Sixty-one updates of 60 seconds, a little over an hour in each visit, so that
                // the online gifts can be claimed.
                for (var minute = 0; minute <= 60; minute++)
                    Control.Updata(60, 60);
                TakeAll();
                TakeAll();
            }

        var days = dates.Count;
        // The stamp rows start again after the last one: with seven rows, day 7 gives row 1.
        // Online gifts and pocket money are added for each date. An item can come from several
        // sources, so the loop below sums by item.
        var expected = Enumerable.Range(0, days).Select(day => Tables.dicSignIn[day % Tables.dicSignIn.Count + 1])
            .Select(static row => (row.itemid, (long)row.itemcount))
            .Concat(gifts.Select(row => (row.datas[1], (long)row.datas[2] * days)))
            .Append((Coins, CharacterInfoControl.I.ChaLogReward * days));
        Assert.Equal(days, Control.SignInDayNum);
        foreach (var item in rewards)
        {
            var gained = expected.Where(reward => reward.Item1 == item).Sum(static reward => reward.Item2);
            Assert.Equal((item, before[item] + gained), (item, Stock.GetItemCount(item)));
        }
    }

    [Theory]
    [InlineData("1", false)]
    [InlineData("1", true)]
    [InlineData("0", true)]
    public void Gifts_that_were_not_taken_are_given_the_next_day(string isOpen, bool hasQuit)
    {
        var parameter = Tables.dicOnlineValue[1037];
        parameter.localValueA = isOpen;
        StartAgain();
        for (var minute = 0; minute <= 60; minute++)
            Control.Updata(60, 60);
        var before = Stock.GetItemCount(Coins);
        // The day passes either while the program is closed or while it runs. The second restart
        // must not give the gifts again.
        if (hasQuit)
        {
            Now += TimeSpan.FromDays(1);
            StartAgain();
            StartAgain();
        }
        else
            AdvanceTime(TimeSpan.FromDays(1));
        // Other tests use the same tables.
        parameter.localValueA = "";
        var gifts = Tables.settingConfig.OnLineRewardData.Where(static gift => gift.datas[1] == Coins).Sum(static gift => gift.datas[2]);
        Assert.Equal(isOpen == "1" ? gifts : 0, Stock.GetItemCount(Coins) - before);
    }

    [Theory]
    [InlineData(3, 6.9, false)]
    [InlineData(3, 7, true)]
    [InlineData(3, 365, true)]
    [InlineData(2, 365, false)]
    public void Return_after_a_week_brings_one_gift(int city, double days, bool isGift)
    {
        while (CharacterInfoControl.I.ChaLevel < city)
            CharacterInfoControl.I.UpGrade(100);
        var begin = Now;
        // This visit does not restart the absence. In the case of 7 days, the return is only 6
        // days and 23 hours after it, yet the gift is due.
        Now += TimeSpan.FromHours(1);
        StartAgain();
        Now = begin + TimeSpan.FromDays(days);
        StartAgain();
        StartAgain();
        var before = Stock.GetItemCount(ItemHConst.Item_Magnet);
        // Taking twice, and once more after a restart, must add one magnet at most.
        Control.TakeBackPack();
        Control.TakeBackPack();
        StartAgain();
        Control.TakeBackPack();
        Assert.Equal(before + (isGift ? 1 : 0), Stock.GetItemCount(ItemHConst.Item_Magnet));
        // Days of absence bring no stamps: only the first day and the day of return count.
        Assert.Equal(2, Control.SignInDayNum);
    }

    /// <summary>The operator has set no minimum number of days.</summary>
    [Fact]
    public void Restart_on_the_same_day_brings_no_return_gift()
    {
        var parameter = Tables.dicOnlineValue[1028];
        parameter.localValueA = "1";
        StartAgain();
        parameter.localValueA = "";
        var before = Stock.GetItemCount(ItemHConst.Item_Magnet);
        Control.TakeBackPack();
        Assert.Equal(before, Stock.GetItemCount(ItemHConst.Item_Magnet));
    }

    /// <summary>
    /// Tries every reward without asking whether it is due, and relies on the control to refuse the
    /// others. This makes a second call a test for double payment.
    /// </summary>
    static void TakeAll()
    {
        Control.TakePocketMoney(1);
        for (var slot = 0; slot < SignInActivityControl.OnlineSlots; slot++)
            Control.ClaimOnlineReward(slot);
        for (var place = 0; place < SignInActivityControl.CardDays; place++)
            Control.ReceiveDay(place);
    }
}

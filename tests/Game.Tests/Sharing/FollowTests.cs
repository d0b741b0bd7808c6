/*
 * Checks that the offer to follow the game appears on the third day and pays once. Web stands in
 * for the device and decides whether following succeeds.
 */
using Zoqa.Sharing;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Sharing;

public sealed class FollowTests : FeatureTest
{
    static ShareControl Shares => ShareControl.I;

    [Fact]
    public void Following_the_game_is_rewarded_once()
    {
        var (services, web) = (SdkBridge.Services, new Web());
        SdkBridge.Services = web;
        Shares.OnInit();
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);
        // The clock moves on after each check, so days 1 and 2 expect no entry and day 3 expects
        // one.
        for (var day = 1; day <= 3; day++, AdvanceTime(TimeSpan.FromDays(1)))
            Assert.Equal(day == 3, Shares.GetWeiboEntryShow());

        var coins = Stock.GetItemCount(Coins);
        // Following fails while offline and must change neither the state nor the coins. Of the
        // two calls online, only the first adds 500.
        Shares.Follow();
        Assert.Equal((false, coins), (Shares.IsFollowing, Stock.GetItemCount(Coins)));
        web.IsOnline = true;
        Shares.Follow();
        Shares.Follow();
        Assert.Equal((true, coins + 500), (Shares.IsFollowing, Stock.GetItemCount(Coins)));
        Assert.True(Shares.GetWeiboEntryShow());
        Shares.OnDispose();
        SdkBridge.Services = services;
    }

    sealed class Web : OfflineServices
    {
        public bool IsOnline { get; set; }

        public override bool isShowFollow() => true;

        public bool showFollow() => IsOnline;
    }
}

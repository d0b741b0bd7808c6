using Zoqa.Achievements;
using Zoqa.Counting;
using Zoqa.Daily;
using Zoqa.Engine;
using Zoqa.MainMenu;
using Zoqa.Play;
using Zoqa.Tests.Flow;
using Zoqa.Travel;

namespace Zoqa.Tests.Daily;

/// <summary>Somebody who has come as far as the third city comes back after a week, and takes by taps all that there is.</summary>
public sealed class MorningTests : GameRun
{
    readonly Player player;

    public MorningTests()
    {
        player = new(new() { Data = Platform.UserFolder, Width = 54, Height = 96 });
        Assert.Null(player.Wait("foodTransportBtn", 30));
        while (CharacterInfoControl.I.ChaLevel < 3)
            CharacterInfoControl.I.UpGrade(100);
        ComeBack(8, "btn_buy");
    }

    static ItemhControl Stock => ItemhControl.I;

    public override void Dispose()
    {
        player.Dispose();
        base.Dispose();
        Assert.Empty(Errors);
    }

    [Fact]
    public void Gifts_come_by_themselves_one_after_the_other_and_are_there_when_they_are_taken()
    {
        var (magnets, coins) = (Stock.GetItemCount(ItemHConst.Item_Magnet), Stock.GetItemCount(ItemHConst.ItemId_Gold));
        Tap("btn_buy");
        Look();
        var stickers = Stock.GetItemCount(ItemHConst.Item_Tiezhi);
        Tap("btn_welcome");
        Tap("reveiveCoinBtn");
        Tap("slot_01");
        Tap("btn_sure");
        Tap("slot_02");
        Tap("btn_adget");
        player.Live(8);
        Tap("CloseBtn");
        Assert.Equal((magnets + 1, stickers + 2), (Stock.GetItemCount(ItemHConst.Item_Magnet), Stock.GetItemCount(ItemHConst.Item_Tiezhi)));
        Assert.Equal(coins + CharacterInfoControl.I.ChaLogReward + SignInActivityControl.I.RewardOf(0).itemCount, Stock.GetItemCount(ItemHConst.ItemId_Gold));
        Assert.True(StartUICtrl.I.CheckComPop);

        player.Live(5 * 60);
        Tap("FuncEntryOnLineItem");
        Tap("btn_get");
        Look();
        Tap("btn_close");
        Assert.True(SignInActivityControl.I.IsRewardClaimed(0));

        Tap("FuncEntryTravelFundItem");
        Tap("btn_all");
        while (ItemhControl.IsShowing)
            Look();
        Tap("btn_close");
        Assert.False(TravelFundControl.I.HasOpen);

        Tap("FuncEntryArchieveItem");
        player.TapAt(new(860, 620));
        player.Live(2);
        Look();
        Tap("BackBtn");
        Assert.True(AchieveControl.I.Points > 0);
        Assert.True(StartUICtrl.I.CheckComPop);

        // Who is here at midnight is left in peace, and finds his card when he comes the next time.
        player.Sleep(1);
        player.Live(2);
        Assert.True(StartUICtrl.I.CheckComPop);
        ComeBack(0, "slot_01");
        ComeBack(0, "StartGameBtn");
        Assert.True(StartUICtrl.I.CheckComPop);
    }

    [Fact]
    public void A_full_stamp_card_is_seen_with_its_last_stamp_and_the_next_one_waits_for_another_visit()
    {
        DataManagerPool.Instance.GetModel<SignInActivityManager>()!.data.SignInDayNum = 9;
        for (var place = 0; place < SignInActivityControl.CardDays - 1; place++)
            SignInActivityControl.I.ReceiveDay(place);
        Tap("btn_buy");
        Look();
        Assert.Null(player.Tap("slot_07"));
        Assert.Null(player.Expect("slot_07", "Day 7"));
        player.Live(2);
        Tap("btn_sure");
        // The pocket money still waits on it.
        player.Live(10);
        Tap("btn_welcome");
        player.Live(4);
        Tap("reveiveCoinBtn");
        player.Live(1);
        Assert.Null(GameFrameEntry.GetModule<UIModule>().GetUI<SignInActUI>());
        Assert.True(SignInActivityControl.I.IsWelcomed);
        Assert.True(SignInActivityControl.I.GetHasRewardCanReceive());
        SignInActivityControl.I.ReceiveDay(0);
        SignInActivityControl.I.ReceiveDay(1);
        Assert.False(SignInActivityControl.I.GetHasRewardCanReceive());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_stamps_a_second_day_while_the_first_reward_still_flies_sees_what_it_has_brought(bool isWelcomed)
    {
        Tap("btn_buy");
        Look();
        if (isWelcomed)
        {
            Tap("btn_welcome");
            Tap("reveiveCoinBtn");
        }
        Tap("slot_01");
        Assert.Null(player.Tap("btn_sure"));
        player.Live(0.5f);
        Tap("slot_02");
        player.Live(3);
        Assert.NotNull(GameFrameEntry.GetModule<UIModule>().GetUI<SignInActUI>());
        Tap("btn_sure");
        Assert.Equal(isWelcomed, GameFrameEntry.GetModule<UIModule>().GetUI<SignInActUI>() == null);
    }

    [Fact]
    public void Who_has_counted_today_is_not_invited_to_a_second_game()
    {
        foreach (var button in (string[])["btn_buy", "txt_continue", "slot_01", "btn_sure", "btn_close", "ChallengeBtn", "ChallengeBtn"])
            Tap(button);
        Assert.True(CoinActivityControl.I.Settle() > 0);
        StartUICtrl.I.Show(StartOpenReason.LevelBack);
        player.Live(4);
        Assert.True(StartUICtrl.I.CheckComPop);
    }

    void ComeBack(int days, string until)
    {
        player.ComeBack(TimeUtil.LocalNow.AddDays(days));
        Assert.Null(player.Wait(until, 30));
        player.Live(2);
    }

    void Tap(string name)
    {
        Assert.Null(player.Tap(name));
        player.Live(2);
    }

    /// <summary>Has seen what there is, and goes on.</summary>
    void Look()
    {
        player.TapAt(new(540, 1700));
        player.Live(3);
    }
}

/*
 * Plays the windows that open one after another when the game starts: return gift, pocket money
 * and stamp card, then the online gifts, travel fund and badges. The constructor raises the player
 * to the third city and restarts eight days later, so each test begins with the return gift open.
 * ComeBack restarts at a later date, Tap and CloseReward act and then wait for the animations. The
 * order of taps is part of what is tested, as a window can only be used once it has opened.
 */
using Zoqa.Achievements;
using Zoqa.Counting;
using Zoqa.Daily;
using Zoqa.Engine;
using Zoqa.MainMenu;
using Zoqa.Play;
using Zoqa.Tests.Flow;
using Zoqa.Travel;

namespace Zoqa.Tests.Daily;

/// <summary>A player in the third city returns after a week, and takes all rewards by tapping.</summary>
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
        // Checked after the player is closed, so errors during closing fail the test too.
        Assert.Empty(Errors);
    }

    [Fact]
    public void Rewards_open_in_turn_and_are_given_when_taken()
    {
        var (magnets, coins) = (Stock.GetItemCount(ItemHConst.Item_Magnet), Stock.GetItemCount(ItemHConst.ItemId_Gold));
        Tap("btn_buy");
        CloseReward();
        // Stickers are counted only now, so that the return gift taken above does not enter the
        // sum.
        var stickers = Stock.GetItemCount(ItemHConst.Item_Tiezhi);
        Tap("btn_welcome");
        Tap("reveiveCoinBtn");
        // Tapped without the helper's two seconds of waiting, so that Escape follows immediately.
        Assert.Null(player.Tap("slot_01"));
        player.Press(Key.Escape);
        player.RunFor(1);
        Tap("btn_sure");
        Tap("slot_02");
        Tap("btn_adget");
        player.RunFor(8);
        Tap("CloseBtn");
        Assert.Equal((magnets + 1, stickers + 2), (Stock.GetItemCount(ItemHConst.Item_Magnet), Stock.GetItemCount(ItemHConst.Item_Tiezhi)));
        coins += CharacterInfoControl.I.ChaLogReward + SignInActivityControl.I.RewardOf(0).itemCount;
        Assert.Equal(coins, Stock.GetItemCount(ItemHConst.ItemId_Gold));
        // True when no window is left to open by itself. It is checked again after the rewards,
        // after midnight and after the last restart.
        Assert.True(StartUICtrl.I.CheckComPop);

        player.RunFor(5 * 60);
        Tap("FuncEntryOnLineItem");
        Tap("btn_get");
        CloseReward();
        Tap("btn_close");
        Assert.True(SignInActivityControl.I.IsRewardClaimed(0));

        Tap("FuncEntryTravelFundItem");
        Tap("btn_all");
        // Taking everything can show several rewards in turn, so they are closed until none is
        // showing.
        while (ItemhControl.IsShowing)
            CloseReward();
        Tap("btn_close");
        Assert.False(TravelFundControl.I.HasOpen);

        Tap("FuncEntryArchieveItem");
        // A position in layout units, not in pixels of the 54 by 96 window. It must be adapted if
        // the badge screen changes.
        player.TapAt(new(860, 620));
        player.RunFor(2);
        CloseReward();
        Tap("BackBtn");
        Assert.True(AchieveControl.I.Points > 0);
        Assert.True(StartUICtrl.I.CheckComPop);

        // At midnight nothing opens by itself. The stamp card opens at the next start.
        player.Sleep(1);
        player.RunFor(2);
        Assert.True(StartUICtrl.I.CheckComPop);
        ComeBack(0, "slot_01");
        ComeBack(0, "StartGameBtn");
        Assert.True(StartUICtrl.I.CheckComPop);
    }

    [Fact]
    public void Gifts_given_at_the_start_count_for_badges()
    {
        var coins = Stock.GetItemCount(ItemHConst.ItemId_Gold);
        var earned = AchieveControl.I.GetTaskProgress(AchieveTaskEnum.CumulativeGold);
        // An hour of online time passes and nothing is claimed, so the gifts are handed out by the
        // next day's start.
        for (var minute = 0; minute <= 60; minute++)
            SignInActivityControl.I.Updata(60, 60);
        ComeBack(1, "txt_continue");
        coins = Stock.GetItemCount(ItemHConst.ItemId_Gold) - coins;
        // The variable now holds the gold gained, and the badge progress must have grown by the
        // same amount.
        Assert.Equal((true, earned + coins), (coins > 0, AchieveControl.I.GetTaskProgress(AchieveTaskEnum.CumulativeGold)));
    }

    [Fact]
    public void Next_stamp_card_waits_for_another_visit()
    {
        // Nine days are a full card of seven and two stamps of the next. The loop takes six, and
        // the tap on slot_07 takes the last one.
        DataManagerPool.Instance.GetModel<SignInActivityManager>()!.data.SignInDayNum = 9;
        for (var place = 0; place < SignInActivityControl.CardDays - 1; place++)
            SignInActivityControl.I.ReceiveDay(place);
        Tap("btn_buy");
        CloseReward();
        Assert.Null(player.Tap("slot_07"));
        Assert.Null(player.Expect("slot_07", "Day 7"));
        player.RunFor(2);
        Tap("btn_sure");
        // The card stays open, because the pocket money has not been taken.
        player.RunFor(10);
        Tap("btn_welcome");
        player.RunFor(4);
        Tap("reveiveCoinBtn");
        player.RunFor(1);
        Assert.Null(GameFrameEntry.GetModule<UIModule>().GetUI<SignInActUI>());
        Assert.True(SignInActivityControl.I.HasTakenPocketMoney);
        // The two stamps of the next card are due, but the card closed without showing them.
        // Taking places 0 and 1 leaves nothing.
        Assert.True(SignInActivityControl.I.GetHasRewardCanReceive());
        SignInActivityControl.I.ReceiveDay(0);
        SignInActivityControl.I.ReceiveDay(1);
        Assert.False(SignInActivityControl.I.GetHasRewardCanReceive());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Stamp_during_another_reward_also_shows_its_reward(bool isWelcomed)
    {
        Tap("btn_buy");
        CloseReward();
        if (isWelcomed)
        {
            Tap("btn_welcome");
            Tap("reveiveCoinBtn");
        }
        // The second stamp is tapped half a second after the first reward is confirmed. Its own
        // reward must still appear, and the last tap confirms it. Only then may the card close,
        // and only if the pocket money was taken.
        Tap("slot_01");
        Assert.Null(player.Tap("btn_sure"));
        player.RunFor(0.5f);
        Tap("slot_02");
        player.RunFor(3);
        Assert.NotNull(GameFrameEntry.GetModule<UIModule>().GetUI<SignInActUI>());
        Tap("btn_sure");
        Assert.Equal(isWelcomed, GameFrameEntry.GetModule<UIModule>().GetUI<SignInActUI>() == null);
    }

    [Fact]
    public void After_counting_there_is_no_second_invitation_that_day()
    {
        foreach (var button in (string[])["btn_buy", "txt_continue", "slot_01", "btn_sure", "btn_close", "ChallengeBtn", "ChallengeBtn"])
            Tap(button);
        Assert.True(CoinActivityControl.I.Settle() > 0);
        // Returns to the start screen as after a level. The wait gives an unwanted invitation time
        // to open.
        StartUICtrl.I.Show(StartOpenReason.LevelBack);
        player.RunFor(4);
        Assert.True(StartUICtrl.I.CheckComPop);
    }

    void ComeBack(int days, string until)
    {
        // Zero days restart the program at the same local time, which tests a second start on one
        // date.
        player.RestartAt(TimeUtil.LocalNow.AddDays(days));
        Assert.Null(player.Wait(until, 30));
        player.RunFor(2);
    }

    void Tap(string name)
    {
        Assert.Null(player.Tap(name));
        player.RunFor(2);
    }

    /// <summary>Closes the current reward.</summary>
    void CloseReward()
    {
        player.TapAt(new(540, 1700));
        player.RunFor(3);
    }
}

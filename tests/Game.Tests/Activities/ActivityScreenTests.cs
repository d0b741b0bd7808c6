/*
 * Runs the game with its real screens and checks how rows of the activity table drive pop-ups,
 * entry buttons, stores and countdowns. A test edits a row, sends OnEnterGame so that
 * ActivityControl takes it up, lets time pass with Seconds and then looks at the screens. The
 * table outlives a single test, so changed rows are put back or removed. Errors is checked last to
 * catch failures that no other assertion sees.
 */
using Zoqa.Activities;
using Zoqa.Engine.UI;
using Zoqa.Guide;
using Zoqa.MainMenu;
using Zoqa.Statistics;
using Zoqa.Stores;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Activities;

public sealed class ActivityScreenTests : GameRun
{
    const int Fair = 77;

    static ActivityControl Control => ActivityControl.I;

    /// <summary>The activity is already announced, and is launched when the player gets three more coins.</summary>
    [Fact]
    public void Announcement_and_launch_open_their_screens_once()
    {
        OpenLevel();
        var coins = ItemhControl.I.GetItemCount(ItemHConst.ItemId_Gold);
        // The launch parameter is an item and the amount to own. With 50 coins in stock it asks
        // for 53, so the activity cannot launch before the three coins are added below.
        ConfigMgr.Instance.dicActivity[Fair] = new()
        {
            id = Fair, open = 1, noticeAutoPop = 1, launchPopType = 1, popPriority = 9,
            launchType = [StatisticsEvent.possessItem], launchParams = [$"{ItemHConst.ItemId_Gold}_{coins + 3}"],
        };
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);
        // ActivityUI belongs to the announcement and TabStoreUI to the launch, as the calls of
        // Close below expect.
        Control.BindPopUI(Fair, typeof(ActivityUI), typeof(TabStoreUI));
        StartUICtrl.I.Show(StartOpenReason.LevelBack);
        Seconds(3);
        var button = Screens.GetUI<StartUI>()!.Get("setBtn").Clone(Screens.GetUI<StartUI>()!.transform).GetComponent<Button>()!;
        Control.BindActivity(Fair, button);
        Assert.True(button.GameObject.ActiveSelf);

        Close<ActivityUI>();
        // The announcement does not pop up twice, but the button must still open its screen by
        // hand.
        button.Click();
        Seconds(1);
        Close<ActivityUI>();

        ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, 3);
        Seconds(2);
        Close<TabStoreUI>();
        // Without its row the activity is gone after the next message, and the bound button has to
        // hide.
        ConfigMgr.Instance.dicActivity.Remove(Fair);
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);
        Seconds(2);
        Assert.False(button.GameObject.ActiveSelf);
        Assert.Empty(Errors);
    }

    /// <summary>The notice board opens the market for an activity that opens the sweet shop everywhere else.</summary>
    [Fact]
    public void Closing_a_screen_removes_its_binding_to_an_activity()
    {
        OpenLevel();
        StartUICtrl.I.Show(StartOpenReason.LevelBack);
        Seconds(3);
        Screens.Show<ActivityUI>();
        Seconds(1);
        // Closing must drop the screen's own binding for this activity. If it stayed, the button
        // below could open the other shop, and Close would not find TabStore2UI.
        Close<ActivityUI>();
        var button = Screens.GetUI<StartUI>()!.Get("setBtn").Clone(Screens.GetUI<StartUI>()!.transform).GetComponent<Button>()!;
        Control.BindActivity(ShopControl.Shops, button);
        button.Click();
        Seconds(1);
        Close<TabStore2UI>();
        Assert.Empty(Errors);
    }

    /// <summary>The operator closes the sweet shop.</summary>
    [Fact]
    public void Closed_activity_closes_its_parts()
    {
        OpenLevel();
        // The shared row is changed in place, so it has to be opened again below. That also shows
        // that the stores come back without a restart.
        ConfigMgr.Instance.dicActivity[ShopControl.Shops].open = 0;
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);
        Assert.DoesNotContain(Control.All<Store>(), static store => store.IsLaunched);
        BaseUI[] fairs = [Screens.Show<CityEventHomeUI>(), Screens.Show<CityEventLevelUI>()];
        Seconds(1);
        Assert.All(fairs, static fair => Assert.False(fair.Get("ShopBtn").ActiveSelf));
        ConfigMgr.Instance.dicActivity[ShopControl.Shops].open = 1;
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);
        Assert.True(Control.All<Store>().All(static store => store.IsLaunched));
        Assert.Empty(Errors);
    }

    /// <summary>The operator announces the sweet shop.</summary>
    [Fact]
    public void Buttons_of_an_announced_activity_show_a_countdown()
    {
        OpenLevel();
        var fair = Screens.Show<CityEventHomeUI>();
        Seconds(1);
        // The caption is kept before the countdown replaces it, to compare with at the end.
        var (caption, name) = (fair.Get<Text>("texShop"), fair.Get<Text>("texShop").Value);
        var entry = StartUICtrl.I.Entries.First(static entry => entry.Id == DynamicBtn.StickerShopItem);
        // The start is 23 hours and 30 minutes away. After the few seconds that pass before the
        // check, the time left has dropped just below that and reads 23h29m.
        var (shop, begin) = (ConfigMgr.Instance.dicActivity[ShopControl.Shops], TimeUtil.LocalNow.AddHours(23.5));
        ConfigMgr.Instance.dicActivity[ShopControl.Shops] = new()
        {
            id = ShopControl.Shops, open = 1,
            launchType = [StatisticsEvent.Date], launchParams = [$"{begin:yyyyMMddHHmmss}"],
        };
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);
        Seconds(2);
        Assert.StartsWith("23h29m", caption.Value);
        Assert.StartsWith("23h29m", entry.TimeLeft!());
        // A shop that is only announced must not ask for attention.
        Assert.Equal(0, RedDotSystem.I.GetValue(RedDotPath.WeekChallShopBtn));
        var opening = Lang.Text("ChristmasActivityUI_Tip8", LangConfigHelper.GetMonthLangValue(begin.Month), begin.Day);
        // Both ways into the shop must show the opening day instead of the shop.
        foreach (var tap in (Action[])[fair.Get<Button>("ShopBtn").Click, entry.Open])
        {
            tap();
            Seconds(0.5f);
            Assert.Equal(opening, Screens.GetUI<TipUI>()?.Get<Text>("texTip01").Value);
            // The tip has to be gone before the second tap, or GetUI would find the old one and
            // the second way in would go untested.
            Screens.Close<TipUI>();
            Seconds(0.5f);
        }
        // With the first row back, the countdown must give way to the old caption and an empty
        // time.
        ConfigMgr.Instance.dicActivity[ShopControl.Shops] = shop;
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);
        Seconds(2);
        Assert.Equal((name, ""), (caption.Value, entry.TimeLeft!()));
        Assert.Empty(Errors);
    }

    /// <summary>Closes a screen that has opened, and checks that it does not open again.</summary>
    void Close<T>() where T : BaseUI
    {
        Assert.NotNull(Screens.GetUI<T>());
        Screens.Close<T>();
        // Gives a pop-up that is still waiting the time to open again.
        Seconds(3);
        Assert.Null(Screens.GetUI<T>());
    }

    /// <summary>
    /// Measures the engine's real time instead of counting frames, so the number of frames that run
    /// may differ.
    /// </summary>
    void Seconds(float seconds)
    {
        var end = Zoqa.Engine.Time.RealNow + seconds;
        RunUntil(() => Zoqa.Engine.Time.RealNow >= end);
    }
}

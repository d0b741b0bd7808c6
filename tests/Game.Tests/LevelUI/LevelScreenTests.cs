/*
 * Plays the running game through a Player that taps objects by name, presses keys and lets game
 * time pass, then checks which screens are open and what the game's singletons hold. The
 * constructor starts a game and waits until cards can be dealt, so a test begins on the board;
 * Dispose ends the game and then requires an empty error list. Tests usually arrange a situation
 * directly in the singletons, act through the player, and look at the result after running some
 * seconds. Those pauses are part of the tests, since many of them check what happens during an
 * animation, a break or the first moments of a pop-up.
 */
using System.Numerics;
using Zoqa.Ads;
using Zoqa.Christmas;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;
using Zoqa.Guide;
using Zoqa.LevelUI;
using Zoqa.MainMenu;
using Zoqa.MoonFair;
using Zoqa.Play;
using Zoqa.Profile;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.LevelUI;

/// <summary>The screens over the first level of a new player, after the tutorial.</summary>
public sealed class LevelScreenTests : GameRun
{
    /// <summary>
    /// The slot next to the first guest's tray. It is locked at first and costs 40 coins.
    /// </summary>
    const int SecondSeat = BoxControl.FirstcommitBoxIndex + 1;
    /// <summary>
    /// Seconds to run after accepting a break so that it ends and pays. Tests that interfere with a
    /// running break act within about a second of its start.
    /// </summary>
    const float Break = 7;

    /// <summary>Seconds until a pop-up that has opened automatically accepts a tap.</summary>
    const float TapDelay = 0.9f;

    /// <summary>A part of the first guest's speech bubble.</summary>
    const string Bubble = "milkImage";

    readonly Player player;

    /// <summary>
    /// Waits up to 30 seconds for the deal button and lets the board settle for 3 more. The window
    /// is only 54 by 96, but positions given to TapAt use larger units: (540, 1820) is a point on
    /// the screen.
    /// </summary>
    public LevelScreenTests()
    {
        player = new(new() { Data = Platform.UserFolder, Width = 54, Height = 96 });
        AssertOk(player.Wait("foodTransportBtn", 30));
        player.RunFor(3);
    }

    /// <summary>
    /// The player is disposed first, so that errors raised while the game ends are counted too. The
    /// assertion comes last because a failure there would otherwise skip the clean-up in the base
    /// class.
    /// </summary>
    public override void Dispose()
    {
        player.Dispose();
        base.Dispose();
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The state of the slots. GameControl.I.Boxes holds the displayed slots under the same
    /// indexes. Tests that rewrite CardIDs here call Build afterwards, so that the board matches
    /// the state again.
    /// </summary>
    static BoxInfo[] Boxes => BoxControl.I.boxInfos;

    /// <summary>
    /// The queue that opens automatic pop-ups one after another. The tests take a true
    /// CheckComPop() to mean that nothing is open or waiting, so a pop-up that fails to release its
    /// place is noticed.
    /// </summary>
    static PopUITool<MainFunUIPopType> Queue => MainLevelPlayUICtrl.I.popUITool;

    /// <summary>
    /// The coins the player owns, as opposed to the counter "coinText", which follows later.
    /// </summary>
    static long Coins => CharacterInfoControl.I.ChaCoin;

    /// <summary>Switches to the group of players who can get missing coins for a short break.</summary>
    static void JoinGroupWithCoinOffers()
    {
        // The selection is stored first because InitChannelData applies it. Call this before
        // tapping a price: in the default group, the same tap shows a tip and no offer.
        UserDataPrefs.SetInt("GMForceABSelection", 2);
        ProcessControl.I.InitChannelData();
    }

    /// <summary>
    /// Gives null for a screen that is not open, which is how the tests check that something was
    /// closed, refused or cancelled.
    /// </summary>
    static T? Shown<T>() where T : BaseUI => GameFrameEntry.GetModule<UIModule>().GetUI<T>();

    /// <summary>
    /// The player's methods return null on success and a text about the failure otherwise, so a
    /// failed assertion prints the reason. Steps can therefore be chained with ??, where the next
    /// step runs only if the one before it succeeded.
    /// </summary>
    static void AssertOk(string? failure) => Assert.Null(failure);

    /// <summary>
    /// Fails the test if the object cannot be tapped, then lets the game react for the given time.
    /// Where a tap has to be refused, tests call player.Tap themselves and expect a text instead of
    /// null.
    /// </summary>
    void Tap(string name, float rest = 0.5f)
    {
        AssertOk(player.Tap(name));
        player.RunFor(rest);
    }

    void TapBox(int index)
    {
        AssertOk(player.Tap(GameControl.I!.Boxes[index].GameObject));
        player.RunFor(0.5f);
    }

    /// <summary>
    /// Taps the price tag, which is not the same as tapping the slot: TapBox on a locked slot
    /// explains what it is for but buys nothing, even with enough coins.
    /// </summary>
    void TapPrice(int slot)
    {
        AssertOk(player.Tap(MainLevelPlayUICtrl.I.Shown!.PriceOf(slot).GameObject));
        player.RunFor(0.5f);
    }

    [Fact]
    public void A_slot_tapped_without_enough_coins_shows_a_tip()
    {
        TapPrice(SecondSeat);
        Assert.Null(Shown<CoinLackUI>());
        AssertOk(player.Expect("texTip01", "Not enough coins yet"));
    }

    [Fact]
    public void Only_a_complete_break_pays_coins_for_a_slot()
    {
        JoinGroupWithCoinOffers();
        TapPrice(SecondSeat);
        AssertOk(player.Expect("texAddCoin", "+10"));

        Tap("getCoinADBtn", 1);
        // Closes the break after one second, which must pay nothing. The five seconds that follow
        // would reveal a late payment.
        Tap("close", 5);
        Assert.Equal(0, Coins);

        // The offer is still open after the abandoned break, so it can be accepted again.
        Tap("getCoinADBtn", Break);
        Assert.Equal(10, Coins);
        Assert.Null(Shown<CoinLackUI>());

        // With 10 coins the slot is not marked as affordable. With 10 + 35 = 45 it is, since it
        // costs 40.
        Assert.False(GameControl.I!.Boxes[SecondSeat].affordable.GameObject.ActiveSelf);
        CharacterInfoControl.I.AddCoin(35);
        player.RunFor(2);
        Assert.True(GameControl.I!.Boxes[SecondSeat].affordable.GameObject.ActiveSelf);
        TapBox(SecondSeat);
        AssertOk(player.Expect("texTip01", "One more guest*"));
        Assert.False(Boxes[SecondSeat].IsUnlock);
        player.RunFor(1);
        TapPrice(SecondSeat);
        // 45 - 40 leaves 5 coins at once. The counter on the screen gets two more seconds to catch
        // up.
        Assert.Equal((true, 5), (Boxes[SecondSeat].IsUnlock, Coins));
        AssertOk(player.Expect("texTip01", "Yours in Port Pebble, for good."));
        player.RunFor(2);
        AssertOk(player.Expect("coinText", "5"));
    }

    [Fact]
    public void A_ticket_replaces_the_break_and_pays_once()
    {
        // Two tickets, so that paying twice would be possible and would show: 2 - 1 = 1 must be
        // left.
        ItemhControl.I.AddItem(ItemHConst.Item_SkipAD, 2);
        LevelControl.I.WaitCardNum = 0;
        Tap("btnAddWaitCard");

        // No time passes between the taps, so the second one reaches a pop-up that has already
        // been accepted. It must neither take another ticket nor add the cards again.
        AssertOk(player.Tap("AddFoodBtn"));
        AssertOk(player.Tap("AddFoodBtn"));
        player.RunFor(1);

        Assert.Equal(1, ItemhControl.I.GetItemCount(ItemHConst.Item_SkipAD));
        Assert.Equal(ConfigMgr.Instance.settingConfig.foodRemind_addFoodNum, LevelControl.I.WaitCardNum);
        Assert.True(Queue.CheckComPop());
    }

    [Fact]
    public void A_break_pays_even_if_free_cards_have_arrived()
    {
        LevelControl.I.WaitCardNum = 0;
        Tap("btnAddWaitCard");
        Tap("AddFoodBtn", 1);
        // A free card arrives during the break, and the message lets the screens react to it. The
        // offer was made for an empty supply, but the promised cards must still be added to the
        // new one.
        LevelModelChangeCtrl.I.AddWaitCardNumInGame(1, true);
        MsgDispatcher.SendMessage(GlobalEventType.FreshTimerText);
        player.RunFor(Break);

        Assert.Equal(1 + ConfigMgr.Instance.settingConfig.foodRemind_addFoodNum, LevelControl.I.WaitCardNum);
        Assert.True(Queue.CheckComPop());
    }

    [Fact]
    public void Guests_stay_patient_while_the_settings_are_open()
    {
        var patience = (float)ConfigMgr.Instance.settingConfig.IdleToAngryTime;
        var guest = GameControl.I!.customers.At(0)!;
        // Ten seconds more than the guest's patience. If time counted while the settings are open,
        // the guest would be angry by now.
        Tap("setBtn", patience + 10);
        Assert.EndsWith("_idle", guest.face.Sprite!.Name);
        AssertOk(player.Press(Key.Escape));
        // Once the settings are closed, patience runs out as usual.
        player.RunFor(patience + 1);
        Assert.EndsWith("_angry", guest.face.Sprite!.Name);
    }

    [Fact]
    public void The_settings_stay_closed_while_a_guest_is_served()
    {
        // The first order now takes one group of whatever card comes, so the cards laid below
        // complete it and the guest is served.
        var order = LevelControl.I.milkTeaProParser.dataList[0];
        (order.isAnyMaterial, order.needForNum) = (1, 1);
        Boxes[10].CardIDs.Clear();
        Boxes[10].AddCard(Enumerable.Repeat(ConfigMgr.Instance.dicFormulation.Keys.First(), BoardRules.GroupSize));
        GameControl.I!.Build(GameControl.I.Level);
        player.RunFor(1);
        TapBox(10);
        TapBox(BoxControl.FirstcommitBoxIndex);
        // The button can be tapped while the guest is served, but must not open anything. Six
        // seconds later the same tap works.
        Tap("setBtn");
        Assert.Null(Shown<NewSettingUI>());
        player.RunFor(6);
        Tap("setBtn");
        Assert.NotNull(Shown<NewSettingUI>());
    }

    [Fact]
    public void The_settings_stay_closed_until_a_reward_has_opened()
    {
        // The reward is only requested here and opens a little later. In between, the settings
        // must not slip in before it.
        ILevelScreen.Current.ShowGradeReward(ConfigMgr.Instance.dicGrades[1]);
        Tap("setBtn");
        Assert.Null(Shown<NewSettingUI>());
        // A tip during the wait must not keep the reward from opening.
        ILevelScreen.Current.ShowTip("Tip_NoCard");

        AssertOk(player.Wait("GetCoinNormal", 5));
        player.RunFor(0.5f);
        Tap("GetCoinNormal");
        Tap("setBtn");
        Assert.NotNull(Shown<NewSettingUI>());
    }

    [Theory]
    [InlineData("GetCoinNormal", 1)]
    [InlineData("GetCoinMul", 2)]
    public void The_counter_includes_coins_for_a_grade_when_collected(string button, int times)
    {
        var grade = ConfigMgr.Instance.dicGrades[1];
        // The coins are already booked, but the counter has to stay at 0 until the player collects
        // them. The second button adds the same amount again, hence the factor 2.
        ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, grade.Coins);
        CharacterInfoControl.I.ShowCollectionUI(grade);
        AssertOk(player.Wait(button, 5));
        player.RunFor(1);
        AssertOk(player.Expect("coinText", "0"));

        // No rest after the tap, because the effect is visible only for a while. After
        // "GetCoinMul" a break comes first, so the wait for the effect may last as long as a
        // break.
        Tap(button, 0);
        AssertOk(player.Wait("CoinEffect", Break) ?? player.Expect("CoinEffect", $"+{grade.Coins * times}") ?? player.RunFor(2));
        AssertOk(player.Expect("coinText", (grade.Coins * times).ToString()));
        Assert.Equal(grade.Coins * times, Coins);
    }

    [Fact]
    public void Rewards_for_two_grades_open_one_after_another()
    {
        var (first, second) = (ConfigMgr.Instance.dicGrades[2], ConfigMgr.Instance.dicGrades[4]);
        ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, first.Coins + second.Coins);
        CharacterInfoControl.I.ShowCollectionUI(first);
        CharacterInfoControl.I.ShowCollectionUI(second);
        // Marks the higher grade as not yet seen. Collecting the reward for the lower one must
        // leave this mark alone, and only the second reward may reset it to 0.
        CharacterInfoControl.I.UnseenGrade = second.grade;
        player.RunFor(1);
        // A tip announces the grade, and the reward screen follows later.
        AssertOk(player.Expect("texTip02", "Grade up!"));
        Assert.Null(Shown<collectionUI>());

        AssertOk(player.Wait("reveiveCoinBtn", 5));
        player.RunFor(1);
        AssertOk(player.Expect("coinText", "0"));
        // This button pays the plain amount, while "receiveMoreCoin" below doubles it after a
        // break. The counter therefore ends at first + 2 * second.
        Tap("reveiveCoinBtn", 1);
        AssertOk(player.Expect("coinText", first.Coins.ToString()));
        Assert.Equal(second.grade, CharacterInfoControl.I.UnseenGrade);

        AssertOk(player.Wait("receiveMoreCoin", 5));
        player.RunFor(1);
        Tap("receiveMoreCoin", Break);
        AssertOk(player.Expect("coinText", (first.Coins + 2 * second.Coins).ToString()));
        Assert.Equal(0, CharacterInfoControl.I.UnseenGrade);
        // The settings open only if both rewards have left the queue.
        Tap("setBtn");
        Assert.NotNull(Shown<NewSettingUI>());
    }

    [Fact]
    public void A_new_prop_is_presented_before_the_next_grade()
    {
        foreach (var grade in (int[])[2, 4])
            CharacterInfoControl.I.ShowCollectionUI(ConfigMgr.Instance.dicGrades[grade]);
        AssertOk(player.Wait("reveiveCoinBtn", 5));
        player.RunFor(1);
        // The prop is added last, when grade 4 is already waiting behind the open reward for grade
        // 2. It must still come next. The tip that would announce grade 4 must not appear until
        // the prop's screen is closed.
        ILevelScreen.Current.ShowNewProp(ItemHConst.Item_Magnet);
        Tap("reveiveCoinBtn", 1);
        Assert.Equal((true, false), (Shown<PropUnlockUI>() != null, Shown<TipUI>() != null));
        Shown<PropUnlockUI>()!.CloseSelf();
        AssertOk(player.Wait("texTip02", 1) ?? player.Wait("reveiveCoinBtn", 5));
    }

    [Fact]
    public void A_break_pays_even_if_the_player_leaves_the_level()
    {
        CharacterInfoControl.I.ShowCollectionUI(ConfigMgr.Instance.dicGrades[2]);
        AssertOk(player.Wait("receiveMoreCoin", 5));
        player.RunFor(1);
        // After 0.1 seconds the break has begun but not ended, so the level is left in the middle
        // of it.
        Tap("receiveMoreCoin", 0.1f);
        LevelModelChangeCtrl.I.Current.Leave();
        player.RunFor(Break);
        // No gold was booked beforehand in this test, so only the extra share for the break
        // arrives: the grade's coins once, not twice.
        Assert.Equal(ConfigMgr.Instance.dicGrades[2].Coins, Coins);
    }

    [Fact]
    public void Leaving_the_level_cancels_the_reward_screen()
    {
        CharacterInfoControl.I.ShowCollectionUI(ConfigMgr.Instance.dicGrades[2]);
        // After one second the grade has been announced, but its reward is not open yet. Leaving
        // now must also stop the screen that is still to come, and three more seconds give it the
        // chance to appear.
        player.RunFor(1);
        LevelModelChangeCtrl.I.Current.Leave();
        player.RunFor(3);
        Assert.Null(Shown<TipUI>());
        Assert.Null(Shown<collectionUI>());
    }

    [Fact]
    public void The_start_screen_shows_all_coins_that_the_player_can_spend()
    {
        // Needs a grade that pays coins. With 0 coins, the sum would be 7 whether or not the
        // uncollected reward is counted.
        var grade = ConfigMgr.Instance.dicGrades.Values.First(static grade => grade.Coins > 0);
        ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, 7 + grade.Coins);
        CharacterInfoControl.I.UnseenGrade = grade.grade;
        LevelModelChangeCtrl.I.Current.Leave();
        player.RunFor(3);
        AssertOk(player.Expect("coinText", $"{7 + grade.Coins}"));
    }

    [Fact]
    public void Restarting_the_level_drops_waiting_rewards()
    {
        ILevelScreen.Current.ShowFailRemind();
        player.RunFor(TapDelay);
        // The reward waits behind the open pop-up for a lost board. Had the restart kept the
        // queue, it would open as soon as that pop-up is gone.
        Queue.AddStartUIPopType(MainFunUIPopType.collectionUI, ConfigMgr.Instance.dicGrades[2]);
        Tap("btnRestart", 4);
        Tap("reStart", 3);
        Assert.Equal((null, null), (Shown<collectionUI>(), Shown<NewFailRemindUI>()));
    }

    [Fact]
    public void A_pop_up_hides_the_one_below_until_it_closes()
    {
        Tap("setBtn");
        // Holds on to the panel itself, so that its alpha can be read while another pop-up covers
        // it.
        var panel = Shown<NewSettingUI>()!.Get("set");
        Tap("reStart");
        Assert.Equal(0, panel.GetComponent<CanvasGroup>()!.Alpha);

        // There are two ways back, a tap beside the confirmation and its "goOn" button below. Both
        // must make the settings visible again.
        AssertOk(player.TapAt(new(20, 20)));
        player.RunFor(0.5f);
        Assert.Equal(1, panel.GetComponent<CanvasGroup>()!.Alpha);

        Tap("reStart");
        Tap("goOn");
        Assert.Equal(1, panel.GetComponent<CanvasGroup>()!.Alpha);
    }

    /// <summary>The buttons of the offer must not be visible for a moment after the break.</summary>
    [Fact]
    public void An_offer_does_not_reappear_after_its_break()
    {
        JoinGroupWithCoinOffers();
        TapPrice(SecondSeat);
        var panel = Shown<CoinLackUI>()!.Get("obj").GetComponent<CanvasGroup>()!;
        Tap("getCoinADBtn", 1);
        // Looks at the panel in steps of 0.05 seconds until the offer is gone. A single check at
        // the end would miss a short flash.
        while (Shown<CoinLackUI>() != null)
        {
            Assert.Equal(0, panel.Alpha);
            player.RunFor(0.05f);
        }
    }

    [Fact]
    public void Only_known_cities_can_be_visited_again()
    {
        var screens = GameFrameEntry.GetModule<UIModule>();
        // There is no city 99, so the request must not leave a screen open.
        screens.Show<ReplayLevelUI>(99);
        player.RunFor(0.1f);
        Assert.Null(Shown<ReplayLevelUI>());

        var city = screens.Show<ReplayLevelUI>(2);
        player.RunFor(0.5f);
        AssertOk(player.Expect("HofitReceive", "Rests while you are away"));
        AssertOk(player.Tap(city.Get("StartForHofit")));
        player.RunFor(2);
        // The visit has really begun: the order index is that of city 2, and the screen for
        // choosing it is closed.
        Assert.Equal(2, LevelControl.I.CurOrderIndex);
        Assert.Null(Shown<ReplayLevelUI>());
        Tap("gradeTip", 1);
        AssertOk(player.Expect("texTip01", "*visit*"));

        // A lost board during a visit has its own words as well.
        ILevelScreen.Current.ShowFailRemind();
        player.RunFor(1);
        AssertOk(player.Expect("logoText", "*a visit*"));
    }

    [Fact]
    public void A_lost_board_can_be_revived_or_restarted()
    {
        ILevelScreen.Current.ShowFailRemind();
        player.RunFor(TapDelay);
        Tap("UseBtnAD", Break);
        // Three trays must have been emptied. The count covers the seats too and so includes the
        // empty tray of the first guest, which is subtracted.
        Assert.Equal(3, Boxes.Count(static box => box.IsUnlock && box.CardIDs.Count == 0 && box.canPutCard) - 1);

        CharacterInfoControl.I.UpGrade(2);
        ILevelScreen.Current.ShowFailRemind();
        player.RunFor(TapDelay);
        Tap("btnRestart");
        // Half a second after it opens, the confirmation still refuses the tap, so a hasty double
        // tap does not restart the level. After three more seconds it accepts.
        Assert.NotNull(player.Tap("reStart"));
        player.RunFor(3);
        Tap("reStart", 3);

        // The restarted level has already dealt 25 cards, which are missing from the full supply.
        Assert.Equal((0, ConfigMgr.Instance.settingConfig.addFoolTimerOver - 25), (CharacterInfoControl.I.ChaEx, LevelControl.I.WaitCardNum));
        Assert.True(Queue.CheckComPop());
        Assert.Null(Shown<NewFailRemindUI>());
    }

    [Fact]
    public void Restarting_the_level_empties_a_filling_bar()
    {
        // Completes the first order, which makes the bar grow. After 0.05 seconds it is still
        // moving, so an animation that survived the restart would push the bar above 0% again.
        GameControl.I!.ComOneOrder_GM(0);
        player.RunFor(0.05f);
        LevelModelChangeCtrl.I.RestartLevel();
        player.RunFor(1);
        AssertOk(player.Expect("expText", "0%"));
    }

    [Fact]
    public void The_board_fades_into_the_start_screen()
    {
        var overAll = GameFrameEntry.GetModule<UIModule>()._GetUINode("UIEffect");
        AssertOk(player.SaveScreenshot(Path.Combine(Platform.UserFolder, "board.png")));
        Tap("setBtn");
        // The image of the old screen exists only during the transition. It must be there 0.05
        // seconds after the tap and gone two seconds later.
        Tap("backToMain", 0.05f);
        Assert.NotNull(overAll.Find("afterglow"));

        player.RunFor(2);
        Assert.Null(overAll.Find("afterglow"));
        Assert.NotNull(Shown<StartUI>());
    }

    [Fact]
    public void Pop_ups_open_one_at_a_time_by_priority()
    {
        // The requests are made before time passes, in an order that differs from the expected
        // one. A prop's screen must open before the one for a lost board, and that one before
        // clearRemindUI, although clearRemindUI was requested earlier.
        Queue.AddStartUIPopType(MainFunUIPopType.PropUnlockUI, ItemHConst.Item_Magnet);
        Queue.AddStartUIPopType(MainFunUIPopType.clearRemindUI, true);
        Queue.AddStartUIPopType(MainFunUIPopType.foodRemindUI);
        Queue.AddStartUIPopType(MainFunUIPopType.PropUnlockUI, ItemHConst.Item_Sort);
        Queue.AddStartUIPopType(MainFunUIPopType.FailRemindUI);
        player.RunFor(0.1f);
        Tap("mask", TapDelay);
        Assert.Equal((true, false), (Shown<PropUnlockUI>() != null, Shown<NewFailRemindUI>() != null));

        Tap("mask");
        Assert.Equal((true, false), (Shown<NewFailRemindUI>() != null, Shown<clearRemindUI>() != null));
    }

    [Theory]
    [InlineData("setBtn", typeof(NewSettingUI))]
    [InlineData("btnAddWaitCard", typeof(foodRemindUI))]
    public void Escape_closes_a_pop_up_before_it_opens_the_settings(string opener, Type popUp)
    {
        // With an empty supply, "btnAddWaitCard" has an offer to open.
        LevelControl.I.WaitCardNum = 0;
        Tap(opener);
        // No time passes between the two presses. The first closes the pop-up, and the second must
        // not already open the settings; only a press after the pop-up has gone does that.
        player.Press(Key.Escape);
        player.Press(Key.Escape);
        player.RunFor(0.5f);
        // The type is known only at run time here, so the screen is looked up by its name.
        Assert.Null(GameFrameEntry.GetModule<UIModule>().GetUI(popUp.Name));

        player.Press(Key.Escape);
        player.RunFor(0.5f);
        Assert.NotNull(Shown<NewSettingUI>());
        Assert.False(ConfirmTips.IsAsking);
    }

    [Fact]
    public void A_pause_is_reported_without_an_error()
    {
        Tap("setBtn");
        player.Press(Key.Escape);
        player.RunFor(0.5f);
        // On a lost board, Escape opens the settings and closes them again.
        Queue.AddStartUIPopType(MainFunUIPopType.FailRemindUI);
        for (var i = 0; i < 2; i++)
        {
            player.RunFor(1);
            player.Press(Key.Escape);
        }
        var reports = ((OfflineServices)SdkBridge.Services).Reports.Latest;
        // Ending the pause must leave a report, and that report must not be accompanied by an
        // error.
        Assert.Contains(reports, static report => report.Name == "game_continue");
        Assert.DoesNotContain(reports, static report => report.Name == "login_nethttperror");
    }

    [Fact]
    public void A_cancelled_pop_up_does_not_block_the_next_one()
    {
        // Requested and cancelled at the same moment, before the pop-up can open. If the request
        // kept its place in the queue, the settings would be refused.
        ILevelScreen.Current.ShowClearRemind();
        ILevelScreen.Current.HideClearRemind();
        Tap("setBtn");
        Assert.NotNull(Shown<NewSettingUI>());
    }

    [Fact]
    public void Changing_a_started_order_needs_a_quick_second_tap()
    {
        var order = LevelControl.I.milkTeaProParser.dataList[0];
        // An ingredient that has already been delivered makes this a started order, which "askBtn"
        // protects from an accidental change.
        order.comFormulationIDs.Add(order.Recipe[0]);
        player.RunFor(0.1f);
        // The taps are 4.5 seconds apart, so the second comes too late to confirm the first and
        // merely asks again. The order must be the same object as before.
        for (var tap = 0; tap < 2; tap++)
            Tap("askBtn", 4.5f);
        Assert.Same(order, LevelControl.I.milkTeaProParser.dataList[0]);

        // Half a second after the question, the button that really changes the order can be
        // tapped.
        Tap("askBtn");
        Tap("FreeFreshBtn");
        Assert.NotSame(order, LevelControl.I.milkTeaProParser.dataList[0]);
    }

    [Theory]
    [InlineData("No room! Pile up matching cards or serve a guest")]
    [InlineData("没地方啦，先叠一样的牌，或者招待客人")]
    public void A_tip_stays_long_enough_to_be_read(string text)
    {
        ILevelScreen.Current.ShowTip(text);
        // The tip has to be fully opaque after two seconds and gone after four. The Chinese text
        // has far fewer characters but must stay as long, so the time cannot depend on the length
        // alone.
        player.RunFor(2);
        Assert.Equal(1, Shown<TipUI>()!.gameObject.GetComponent<CanvasGroup>()!.Alpha);
        player.RunFor(2);
        Assert.Null(Shown<TipUI>());
    }

    [Fact]
    public void The_bin_explains_why_it_refuses_cards()
    {
        DataManagerPool.Instance.GetModel<GuideManager>()!.data.knowsEnough = true;
        var needed = LevelControl.I.milkTeaProParser.dataList[0].Recipe[0];
        var useless = ConfigMgr.Instance.dicFormulation.Keys.First(static card => !LevelModelChangeCtrl.I.Current.IsNeeded(card));
        // One case for each reason: nothing is raised; 12 cards would be enough, but an order
        // needs them; nobody needs the cards, but 9 is one too few.
        var cases = new[]
        {
            (0, 0, "Tap 10+ matching cards nobody needs, then the bin"),
            (needed, 12, "An order still needs these"),
            (useless, 9, "The bin takes 10 or more matching cards"),
        };
        foreach (var (card, count, text) in cases)
        {
            Boxes[10].CardIDs.Clear();
            Boxes[10].AddCard(Enumerable.Repeat(card, count));
            GameControl.I!.Build(GameControl.I.Level);
            player.RunFor(3);
            // In the first case the tray is empty and there is nothing to raise, so the bin is
            // tapped on its own.
            if (count > 0)
                TapBox(10);
            Tap("gartbage");
            AssertOk(player.Expect("texTip01", text));
        }
    }

    [Fact]
    public void Only_the_first_change_of_an_order_is_free()
    {
        var order = LevelControl.I.milkTeaProParser.dataList[0];
        // The old order asks for certain cards, so IsAny can be true afterwards only because of
        // the change.
        order.isAnyMaterial = 0;
        Tap("FreeFreshBtn", 3);
        // Arguments are evaluated from left to right: the first is still the old order, and the
        // second stores the new one in the variable. From here on, "order" is the new order.
        Assert.NotSame(order, order = LevelControl.I.milkTeaProParser.dataList[0]);
        Assert.True(order.IsAny);
        AssertOk(player.Expect("anyMaterialTip", order.needForNum == 1 ? "Any set" : $"Any {order.needForNum} sets"));

        // The second change costs a break. While it runs, the tray takes no cards, because the
        // order they would go to is about to be replaced; afterwards the tray must be open again.
        Tap("VideoFreshBtn", 1);
        Assert.False(Boxes[BoxControl.FirstcommitBoxIndex].canPutCard);
        player.RunFor(Break);
        Assert.NotSame(order, LevelControl.I.milkTeaProParser.dataList[0]);
        Assert.True(Boxes[BoxControl.FirstcommitBoxIndex].canPutCard);
    }

    [Fact]
    public void Raised_cards_go_to_the_guest_whose_bubble_is_tapped()
    {
        var order = LevelControl.I.milkTeaProParser.dataList[0];
        GameControl.I!.AddCard_GM(10, order.Recipe[0], BoardRules.GroupSize);
        TapBox(10);
        // The tap lands on the guest's speech bubble instead of the tray, but has to deliver the
        // raised cards just the same.
        Tap(Bubble);
        Assert.Contains(order.Recipe[0], order.comFormulationIDs);
    }

    [Fact]
    public void The_seat_of_a_new_guest_glows_for_raised_cards()
    {
        var tray = GameControl.I!.Boxes[BoxControl.FirstcommitBoxIndex];
        GameControl.I.AddCard_GM(10, LevelControl.I.milkTeaProParser.dataList[0].Recipe[0], 2);
        // With no rest, the cards are raised while the order is still being changed. The tray must
        // not glow yet, although the cards matched the old order.
        Tap("FreeFreshBtn", 0);
        TapBox(10);
        Assert.False(tray.hint.GameObject.ActiveSelf);
        player.RunFor(3);
        // The new order takes cards of whatever kind, so those raised earlier fit now. The glow
        // has to appear without another tap.
        Assert.Equal((true, true), (LevelControl.I.milkTeaProParser.dataList[0].IsAny, tray.hint.GameObject.ActiveSelf));
    }

    [Fact]
    public void The_tip_about_surplus_cards_is_repeated_for_whole_groups()
    {
        // The order of the cases matters. A surplus of 1 is told because it is the first, 9 is
        // less than a whole group of 10, and 10 and 19 each contain one.
        foreach (var (surplus, isTold) in new[] { (1, true), (9, false), (10, true), (19, true) })
        {
            ITutorial.Current.OnSurplus(surplus);
            player.RunFor(0.5f);
            Assert.Equal(isTold, Shown<TipUI>() != null);
            // Long enough for a tip to disappear, so the next check cannot mistake the old tip for
            // a new one.
            player.RunFor(5);
        }
    }

    [Fact]
    public void Automatic_pop_ups_ignore_early_taps()
    {
        // The ticket shows whether a tap was accepted: taking the doubled reward would spend it.
        ItemhControl.I.AddItem(ItemHConst.Item_SkipAD, 1);
        CharacterInfoControl.I.ShowCollectionUI(ConfigMgr.Instance.dicGrades[3]);
        AssertOk(player.Wait("MilkTeabg", 5));
        player.RunFor(0.5f);
        AssertOk(player.TapAt(new(540, 1600)));
        player.RunFor(0.3f);
        // About 0.8 seconds after the screen has appeared, its button still refuses a tap.
        Assert.NotNull(player.Tap("GetCoinMul"));
        AssertOk(player.Wait("GetCoinMul", 0.3f));
        // The button has only just become available. A tap at this moment reaches it but must not
        // count: the ticket is still there and the screen stays open.
        Tap("GetCoinMul", 1);
        Assert.Equal((1, true), (ItemhControl.I.GetItemCount(ItemHConst.Item_SkipAD), Shown<MulCollectionUI>() != null));
        Tap("GetCoinNormal", 3);

        Queue.AddStartUIPopType(MainFunUIPopType.GetItemUI, new List<RewardData> { new(ItemHConst.Item_Magnet, 1) }, "");
        AssertOk(player.Wait("panel", 1));
        player.RunFor(0.3f);
        // The first tap comes 0.3 seconds after the panel appears and is ignored. The second,
        // three seconds later, closes it.
        Tap("panel", 3);
        Assert.NotNull(Shown<GetNormalItemUI>());
        Tap("panel", 3);
        Assert.Null(Shown<GetNormalItemUI>());
    }

    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.Enter)]
    public void Automatic_pop_ups_ignore_early_keys(Key key)
    {
        Queue.AddStartUIPopType(MainFunUIPopType.GetItemUI, new List<RewardData> { new(ItemHConst.Item_Magnet, 1) }, "");
        AssertOk(player.Wait("panel", 1));
        // Pressed as soon as the panel appears, so it must be ignored. The same key works three
        // seconds later.
        AssertOk(player.Press(key));
        player.RunFor(3);
        Assert.NotNull(Shown<GetNormalItemUI>());
        AssertOk(player.Press(key));
        player.RunFor(3);
        Assert.Null(Shown<GetNormalItemUI>());
    }

    [Fact]
    public void An_order_cannot_be_changed_during_a_delivery()
    {
        var card = LevelControl.I.milkTeaProParser.dataList[0].Recipe[0];
        GameControl.I!.AddCard_GM(10, card, BoardRules.GroupSize);
        TapBox(10);
        TapBox(BoxControl.FirstcommitBoxIndex);
        // The cards are on their way to the guest, so the change must be refused. It is accepted
        // after the delivery, and the tray must then be open for cards again.
        Assert.NotNull(player.Tap("FreeFreshBtn"));
        player.RunFor(3);
        Tap("FreeFreshBtn", 3);
        Assert.True(Boxes[BoxControl.FirstcommitBoxIndex].canPutCard);
    }

    /// <summary>Fills the open trays with cards that no order needs. Equal cards never lie on each other.</summary>
    /// <param name="isServing">Whether the first guest is collecting an ingredient, so that the order cannot be changed.</param>
    static void LayUseless(int count, bool isServing = true)
    {
        // Worked out again in each call, because the cards that are needed depend on the current
        // orders.
        int[] useless = [.. ConfigMgr.Instance.dicFormulation.Keys.Where(static card => !LevelModelChangeCtrl.I.Current.IsNeeded(card))];
        // An order for cards of whatever kind would have a use for these too.
        LevelControl.I.milkTeaProParser.dataList[0].isAnyMaterial = 0;
        // Covers only the unlocked trays before the first seat. Here i counts these trays and is
        // not their index on the board.
        foreach (var (i, box) in Boxes.Take(BoxControl.FirstcommitBoxIndex).Where(static box => box.IsUnlock).Index())
        {
            box.CardIDs.Clear();
            // Tray 0 gets kinds 0, 1, 0, 1 and so on, tray 4 gets 4, 0, 4, 0. Neighbours differ,
            // so no group can form. The top cards of five trays in a row differ as well: with 15
            // cards the last one has number 14, which is even, so tray i ends with kind i % 5.
            // This needs at least five useless kinds.
            box.AddCard(Enumerable.Range(0, count).Select(card => useless[(i + card % 2) % 5]));
        }
        if (isServing)
            Boxes[BoxControl.FirstcommitBoxIndex].AddCard([LevelControl.I.milkTeaProParser.dataList[0].Recipe[0]]);
        GameControl.I!.Build(GameControl.I.Level);
    }

    [Theory]
    [InlineData(false, 0, "No room! Tap the round arrows*")]
    [InlineData(true, 500, "No room! One more guest helps: 40")]
    public void On_a_full_board_the_deal_button_suggests_a_solution(bool isServing, int coins, string words)
    {
        // In the first case the order can still be changed, so the tip points at the arrows. In
        // the second it cannot, but 500 coins are enough for another seat at 40. With a way out in
        // both cases, the board must not count as lost.
        CharacterInfoControl.I.AddCoin(coins);
        LayUseless(15, isServing);
        player.RunFor(6);
        Tap("foodTransportBtn");
        AssertOk(player.Expect("texTip01", words));
        Assert.Null(Shown<NewFailRemindUI>());
    }

    [Fact]
    public void Help_is_offered_only_if_no_order_can_be_changed()
    {
        LayUseless(15, isServing: false);
        player.RunFor(8);
        // The trays are full, but a change of the order could still help, so nothing may be
        // offered even after eight seconds.
        Assert.True(Queue.CheckComPop());
        Tap("FreeFreshBtn", 3);

        // Now the first guest has begun to collect, the order is fixed, and the pop-up has to
        // open.
        LayUseless(15);
        player.RunFor(2);
        Assert.NotNull(Shown<NewFailRemindUI>());
        Tap("UseBtnAD", Break + 2);
        // Counts only the trays before the seats, so the result is exactly the three that the help
        // has emptied.
        Assert.Equal(3, Boxes.Take(BoxControl.FirstcommitBoxIndex).Count(static box => box.IsUnlock && box.CardIDs.Count == 0));
    }

    [Fact]
    public void Escape_opens_the_settings_on_a_lost_board()
    {
        LayUseless(15);
        player.RunFor(2);
        // Escape opens and closes the settings on top of the pop-up for the lost board, which must
        // stay open throughout. The last press leaves the settings open for the restart below.
        foreach (var isOpen in (bool[])[true, false, true])
        {
            player.Press(Key.Escape);
            player.RunFor(1);
            Assert.Equal((isOpen, true), (Shown<NewSettingUI>() != null, Shown<NewFailRemindUI>() != null));
        }
        Tap("reStart", 4);
        // The settings have a button of the same name, so this one is taken from the confirmation
        // itself.
        AssertOk(player.Tap(Shown<RestarCertainUI>()!.Get("reStart")));
        player.RunFor(2);
        Assert.Null(Shown<NewFailRemindUI>());
        Assert.False(GameControl.I!.Level.IsLost());
    }

    [Fact]
    public void A_stuck_board_offers_help_once_and_spends_no_props()
    {
        (CharacterInfoControl.I.IsUnlockMagentProp, CharacterInfoControl.I.IsUnlockArrangeProp) = (true, true);
        foreach (var prop in PropControl.I.All)
            ItemhControl.I.AddItem(prop.Item, 1);
        // The number of props before the help. It must be the same at the end, although the player
        // owns one of each and the help does the work of a prop.
        var own = PropControl.I.All.Sum(static prop => prop.Count);
        // The offer is refused in the first round and accepted in the second.
        foreach (var answer in (string[])["rejectBtn", "clearBtn"])
        {
            // One card fewer per tray than on a lost board: the player is stuck, but the game is
            // not over.
            LayUseless(14);
            // While cards are raised the player is still thinking, so ten seconds must pass
            // without an offer.
            TapBox(10);
            player.RunFor(10);
            Assert.Null(Shown<clearRemindUI>());
            // Puts the cards back, which starts the wait anew: nothing after 2 seconds, the offer
            // after 10.
            TapBox(10);
            player.RunFor(2);
            Assert.Null(Shown<clearRemindUI>());
            player.RunFor(8);
            // Forty seconds with an unchanged board after a refusal show that the offer is not
            // repeated.
            Tap(answer, 40);
            Assert.Null(Shown<clearRemindUI>());
        }
        Assert.False(GameControl.I!.Level.IsStuck());
        Assert.Equal(own, PropControl.I.All.Sum(static prop => prop.Count));
    }

    /// <summary>The reward for the break may save the board.</summary>
    [Fact]
    public void A_board_is_not_lost_during_a_short_break()
    {
        LayUseless(15);
        Assert.True(GameControl.I!.Level.IsLost());
        // The callback is the reward and removes cards when the break is over. Until then the lost
        // board must not be announced, because the reward may save it.
        AdsManager.ShowVide(VideFlag.Flag1, static _ => DeleteCarControl.I.FindCar());
        player.RunFor(8);
        Assert.False(GameControl.I.Level.IsLost());
        Assert.Null(Shown<NewFailRemindUI>());
    }

    /// <summary>The player may ask for help while the last cards are still flying.</summary>
    [Fact]
    public void A_board_is_not_lost_while_help_is_open()
    {
        CharacterInfoControl.I.IsUnlockArrangeProp = true;
        LayUseless(15);
        // The help is requested before the lost board can be noticed, so it opens first.
        Queue.AddStartUIPopType(MainFunUIPopType.clearRemindUI, true, PropControl.I.KindOf(PropControl.I.arrangeCardIProp));
        player.RunFor(2);
        // By the rules the board is lost, but the pop-up has to wait while the player can still
        // accept the help.
        Assert.True(GameControl.I!.Level.IsLost());
        Assert.Null(Shown<NewFailRemindUI>());
        Tap("clearBtn", Break + 3);
        Assert.False(GameControl.I.Level.IsLost());
        Assert.Null(Shown<NewFailRemindUI>());
    }

    [Fact]
    public void A_prop_costs_a_break_only_if_the_player_has_none()
    {
        CharacterInfoControl.I.IsUnlockMagentProp = true;
        var button = MainLevelPlayUICtrl.I.Shown!.magnetBtnRect.GameObject;
        // Includes inactive children, because the price is hidden once the player owns a prop.
        var price = button.GetComponentInChildren<UIVideoBtn>(includeInactive: true)!.adImage!.GameObject;
        Assert.True(price.ActiveInHierarchy);
        ItemhControl.I.AddItem(ItemHConst.Item_Magnet, 1);
        // No time has passed since the item was added, so the display must react to the change
        // itself.
        Assert.False(price.ActiveInHierarchy);
    }

    /// <summary>A magnet that finds nothing to pull is not used up, and the first one is free.</summary>
    [Fact]
    public void The_offer_of_a_magnet_says_when_it_is_free()
    {
        CharacterInfoControl.I.IsUnlockMagentProp = true;
        var magnet = PropControl.I.managentCardProp;
        // Before the prop's grade is reached there is no free magnet, so neither text says
        // anything.
        Assert.Equal(("", ""), (magnet.WayToFree, NoteAtOffer()));
        AssertOk(player.Command("SetGrade", $"{magnet.UnlockGrade}") ?? player.RunFor(3) ?? player.Tap("StartGameBtn"));
        Assert.NotEqual("", magnet.WayToFree);
        Assert.Equal(magnet.WayToFree, NoteAtOffer());
        // With only useless cards on the board, the magnet has nothing to pull, and the offer has
        // to say so.
        LayUseless(3, isServing: false);
        Assert.Contains(Lang.Text(magnet.Texts.NoTarget), NoteAtOffer());

        // Opens the offer, reads its note and refuses it, so that the next call finds it closed.
        // The three seconds at the start let earlier changes and animations finish.
        string NoteAtOffer()
        {
            player.RunFor(3);
            Tap("magnetPropBtn", 1);
            var note = Shown<clearRemindUI>()!.Get<Text>("note").Value;
            Tap("rejectBtn", 1);
            return note;
        }
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void Enter_accepts_a_break_but_spends_no_ticket(int tickets, bool isTaken)
    {
        CharacterInfoControl.I.IsUnlockMagentProp = true;
        ItemhControl.I.AddItem(ItemHConst.Item_SkipAD, tickets);
        Tap("magnetPropBtn", 1);
        player.Press(Key.Enter);
        player.RunFor(0.5f);
        // Without a ticket, Enter starts the break. With one, the same key would spend something
        // the player owns, so it must do nothing, and the ticket is still there.
        Assert.Equal((isTaken, tickets), (AdsManager.IsRunning, ItemhControl.I.GetItemCount(ItemHConst.Item_SkipAD)));
    }

    [Fact]
    public void Tips_cover_locked_trays_or_the_waiting_cards()
    {
        var cards = LevelControl.I.WaitCardNum;
        // First, tray 0 is locked and the tip lies over it, so a tap on the waiting cards deals 25
        // and leaves the tip open. Once the tray is unlocked, the tip covers the waiting cards
        // instead: the same tap closes it and deals none.
        foreach (var dealt in (int[])[25, 0])
        {
            cards -= dealt;
            ILevelScreen.Current.ShowTip("Tip_Set", BoardRules.GroupSize);
            player.RunFor(1);
            player.TapAt(new(540, 1820));
            player.RunFor(1);
            Assert.Equal(cards, LevelControl.I.WaitCardNum);
            Assert.Equal(dealt > 0, Shown<TipUI>() != null);
            // Lets the tip from the first round vanish before the tray is unlocked for the second.
            player.RunFor(5);
            Boxes[0].UnlockBox();
        }
    }

    [Fact]
    public void The_first_prop_of_a_kind_is_a_present()
    {
        AssertOk(player.Command("SetGrade", $"{PropControl.I.managentCardProp.UnlockGrade}") ?? player.RunFor(3));
        AssertOk(player.Tap("StartGameBtn") ?? player.RunFor(3));
        foreach (var isFirst in (bool[])[true, false])
        {
            ILevelScreen.Current.ShowNewProp(ItemHConst.Item_Magnet);
            player.RunFor(TapDelay);
            Assert.Equal(isFirst, Shown<PropUnlockUI>()!.Get<Text>("texFirst").Value != "");
            Tap("mask", 1);
            // The count is 1 in both rounds: the first presentation gives a magnet, the second
            // gives none. No separate screen announces the present.
            Assert.Equal((1, null), (ItemhControl.I.GetItemCount(ItemHConst.Item_Magnet), Shown<GetNormalItemUI>()));
        }
    }

    [Fact]
    public void Closing_the_display_closes_pop_ups_and_offers()
    {
        LayUseless(1);
        player.RunFor(2);
        Tap("setBtn");
        GameFrameEntry.GetModule<UIModule>().Close<NewMainLevelPlayUI>();
        // Time for offers and pop-ups that were already on their way when the display closed. None
        // may open without it.
        player.RunFor(8);
        Assert.DoesNotContain(GameFrameEntry.GetModule<UIModule>().UIList.Values, static screen => screen is LevelPopUI);
        // Both lines reach whatever still listens after the display has closed. An error there
        // fails the test in Dispose.
        ItemhControl.I.AddItem(ItemHConst.Item_Magnet, 1);
        MsgDispatcher.SendMessage(GlobalEventType.FreshTimerText);
    }

    [Fact]
    public void A_second_tap_on_the_last_magnet_is_ignored()
    {
        ItemhControl.I.AddItem(ItemHConst.Item_Magnet, 1);
        CharacterInfoControl.I.IsUnlockMagentProp = true;
        // After 0.1 seconds the only magnet is still at work. The next tap finds none left, but
        // must be ignored instead of leading to an offer; that comes only with a tap after the
        // magnet has finished.
        Tap("magnetPropBtn", 0.1f);
        Assert.True(PropControl.I.managentCardProp.isUsing);
        Tap("magnetPropBtn", 3);
        Assert.Null(Shown<clearRemindUI>());
        Tap("magnetPropBtn", 1);
        Assert.NotNull(Shown<clearRemindUI>());
    }

    [Fact]
    public void Cards_cannot_be_cleared_during_a_deal()
    {
        DeleteCarControl.I.StartClearUITimer();
        // The cards are still being dealt after 0.1 seconds, so the tap on the bar below must not
        // open the offer, not even a second later.
        Tap("foodTransportBtn", 0.1f);
        Tap("ClearFWMask", 1);
        Assert.Null(Shown<clearRemindUI>());
        Tap("ClearFWMask");
        // Asks for a check of the board at once, so the offer can open within half a second.
        GameControl.I!.RequestCheck();
        player.RunFor(0.5f);
        Assert.NotNull(Shown<clearRemindUI>());
    }

    [Fact]
    public void The_tutorial_is_notified_of_moves_and_chooses_guests()
    {
        var tutorial = new Tutorial();
        ITutorial.Current = tutorial;
        try
        {
            LayUseless(1);
            player.RunFor(2);
            // The taps on locked tray 0 and on the first seat are not reported. With tray 10
            // raised, the tap on tray 11 only puts the cards back, because the kinds differ, so
            // tray 11 is not reported as raised.
            foreach (var box in (int[])[0, 10, 11, BoxControl.FirstcommitBoxIndex, 12])
                GameControl.I!.ClickBox(box);
            Assert.Equal([(BoardAction.Raise, 10), (BoardAction.PutBack, 10), (BoardAction.Raise, 12)], tutorial.Seen);
            // A new order for the first seat must bring the guest whom the tutorial names.
            LevelControl.I.RandomOrderInfo(0, false);
            Assert.Equal(1003, LevelControl.I.Main.CharacterAt(0));
        }
        finally
        {
            // The current tutorial is shared state, so the finished one is put back even if an
            // assertion above fails.
            ITutorial.Current = new ITutorial.Over();
        }
    }

    /// <summary>
    /// Records the moves it is told about and names a fixed guest, 1003, which the test then looks
    /// for. The rest of ITutorial falls back on the interface's own default methods.
    /// </summary>
    sealed class Tutorial : ITutorial
    {
        public List<(BoardAction Action, int Place)> Seen { get; } = [];

        public void OnAction(BoardAction action, int place) => Seen.Add((action, place));

        public int NextGuest() => 1003;
    }

    [Fact]
    public void Settings_apply_immediately()
    {
        var hints = BoxControl.I.IsOpenUpCardTip;
        Tap("setBtn");
        // A tap in the middle of the slider sets about half the volume, hence the range from 0.4
        // to 0.6. The volume of the sounds must not follow.
        Tap("MusicSlider");
        Tap("btnCardTipSwift");
        Tap("close");

        Assert.InRange(GlobalData.MusicGameVolume, 0.4f, 0.6f);
        Assert.Equal(1, GlobalData.SoundGameVolume);
        Assert.NotEqual(hints, BoxControl.I.IsOpenUpCardTip);
        Assert.True(Queue.checkPopSwift);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_finger_suggests_a_slot_except_before_the_last_grade(bool isLastGrade)
    {
        var (city, end) = (ConfigMgr.Instance.GetCityConfigByLevel(1)!, CharacterInfoControl.EndOfCity(1));
        // Makes the next grade the end of the city, or keeps the real end.
        city.characterLevel = isLastGrade ? CharacterInfoControl.I.ChaGrade + 1 : end;
        // With empty trays there are no cards to move, so the finger is free to suggest buying the
        // slot, for which the coins are just enough.
        foreach (var box in Boxes)
            box.CardIDs.Clear();
        GameControl.I!.Build(LevelModelChangeCtrl.I.Current);
        CharacterInfoControl.I.AddCoin(Boxes[SecondSeat].Price);
        AssertOk(player.Wait("guidFinger", 10));
        Tap("guidFinger", 1);
        // The city belongs to the shared configuration, so its real end is restored before the
        // assertion, which may fail.
        city.characterLevel = end;
        Assert.Equal(!isLastGrade, Boxes[SecondSeat].IsUnlock);
    }

    [Fact]
    public void Festivals_use_their_own_shop_front_and_trays()
    {
        const int beach = 1005, beachItem = 6001;
        var shop = CustomizationControl.I;
        ItemhControl.I.AddItem(beachItem, 1);
        shop.Select(ConfigMgr.Instance.dicPersonalize[beach]);
        // The main level comes last on purpose: the player's choice of shop front must be back
        // after two festivals have shown their own.
        var cases = new (LevelModel, int, int)[]
        {
            (MidAutumnActControl.I.Level, 1010, 2010),
            (ChristmasActControl.I.Level, 1011, 2011),
            (LevelControl.I.Main, beach, 2001),
        };
        foreach (var (level, front, trays) in cases)
        {
            level.Enter();
            player.RunFor(1);
            Assert.Equal((front, trays), (shop.Topic.id, shop.Trays.id));
        }
    }

    /// <summary>Slots of the last city are not lost, because no other city follows.</summary>
    [Theory]
    [InlineData(2, "New city at*")]
    [InlineData(1, "Last city!*")]
    public void Before_the_last_grade_a_city_advises_to_save_coins(int citiesAhead, string words)
    {
        var city = ConfigMgr.Instance.GetAllCityConfigList().Count() - citiesAhead;
        // Puts the player one grade before the end of the city, where the advice is shown.
        AssertOk(player.Command("SetGrade", $"{CharacterInfoControl.EndOfCity(city) - 1}"));
        LevelControl.I.Main.Enter();
        player.RunFor(2);
        AssertOk(player.Expect("cityTipTex", words));
    }

    [Fact]
    public void Complete_groups_glitter_until_the_next_deal()
    {
        var useless = ConfigMgr.Instance.dicFormulation.Keys.First(static card => !LevelModelChangeCtrl.I.Current.IsNeeded(card));
        // A complete group that nobody needs stays on its tray, so the glitter has time to appear.
        GameControl.I!.AddCard_GM(10, useless, BoardRules.GroupSize);
        AssertOk(player.Wait("CardFlash", 10));
        TapBox(10);
        // The tap has raised the cards, and the glitter must have moved along with the top one,
        // which is last in the list.
        Assert.Equal(GameControl.I.Boxes[10].cards[^1].Transform.Position, GameObject.Find("CardFlash")!.Transform.Position);
        Tap("foodTransportBtn", 0.1f);
        Assert.Null(GameObject.Find("CardFlash"));
    }

    [Fact]
    public void On_a_full_board_the_finger_points_at_the_bin()
    {
        var useless = ConfigMgr.Instance.dicFormulation.Keys.Where(static card => !LevelModelChangeCtrl.I.Current.IsNeeded(card)).ToArray();
        // Fills five trays with 15 cards of one useless kind each. A different kind per tray means
        // that nothing can be piled up, and 15 is more than the 10 that the bin asks for.
        foreach (var box in Enumerable.Range(10, 5))
        {
            Boxes[box].CardIDs.Clear();
            Boxes[box].AddCard(Enumerable.Repeat(useless[box], 15));
        }
        GameControl.I!.Build(LevelModelChangeCtrl.I.Current);
        player.RunFor(1);
        // The finger has to lead through two taps, one to raise the cards of a tray and one on the
        // bin. Exactly one of the five trays is empty afterwards.
        for (var tap = 0; tap < 2; tap++)
        {
            AssertOk(player.Wait("guidFinger", 10));
            Tap("guidFinger", 1);
        }
        Assert.Single(Boxes[10..15], static box => box.CardIDs.Count == 0);
    }

    [Fact]
    public void Following_the_finger_serves_the_first_guest()
    {
        // Does only what the finger suggests until the first guest has brought experience. The
        // limit of 60 taps ends the test if the suggestions go round in circles.
        for (var tap = 0; tap < 60 && CharacterInfoControl.I.ChaEx == 0; tap++)
        {
            AssertOk(player.Wait("guidFinger", 10));
            Tap("guidFinger", 1);
        }
        Assert.NotEqual(0, CharacterInfoControl.I.ChaEx);
    }
}

/*
 * Plays the whole game on a clock that the tests set, and checks what the Moon Fair pays, shows
 * and keeps while it is open, after it ends, after its stall closes and a year later. The
 * constructor starts a player on 15 September 2027, unlocks the fair and enters it, so a test
 * begins inside. Tests then tap, let the game run or move the clock, and read the game's
 * singletons and screens. The player's steps return null on success, hence the many assertions
 * that expect null.
 */
using Zoqa.Album;
using Zoqa.Engine;
using Zoqa.Engine.UI;
using Zoqa.MainMenu;
using Zoqa.MoonFair;
using Zoqa.Play;
using Zoqa.Play.People;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.MoonFair;

/// <summary>Visits the Moon Fair in the whole game, through taps.</summary>
public sealed class MoonFairTests : GameRun
{
    static readonly DateTime fullMoon = new(2027, 9, 15, 12, 0, 0);

    Player player;

    public MoonFairTests() => player = StartGameAt(fullMoon);

    static MidAutumnActControl Fair => MidAutumnActControl.I;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    static long Cakes => ItemhControl.I.GetItemCount(ItemHConst.Item_MoonCake);

    static long Stickers => ItemhControl.I.GetItemCount(ItemHConst.Item_Tiezhi);

    /// <summary>
    /// A new guest is made at each access, so a second call goes on with the level as it stands
    /// then.
    /// </summary>
    FestivalGuest Guest => new(player, Fair.Level, "MidAutumnMilkTeaEntry", isHasty: true);

    public override void Dispose()
    {
        // The errors are checked last, so that those reported while the game shuts down also fail
        // the test.
        player.Dispose();
        base.Dispose();
        Assert.Empty(Errors);
    }

    [Fact]
    public void Completed_level_pays_moon_cakes_and_returns_to_the_lake()
    {
        Assert.Null(Guest.PlayLevel());
        Assert.NotNull(Screens.GetUI<MidAutumnActivityUI>());
        Assert.Null(player.Expect("texLevelPro", "Level 2"));
        Assert.Equal((2, 3 + 3 + 5 + 9L), (Fair.Level.Standing.Level, Cakes));
        Assert.Null(player.Expect("MoonCakeText", "20"));
        Assert.True(IllustrateControl.I.IsUnlockMilkTeaById(ConfigMgr.GetIDWithType(MilkType.MidAutumn, 10011004)));
    }

    [Fact]
    public void Level_can_be_completed_after_the_fair_has_ended()
    {
        // The short first call leaves the level unfinished, so that it spans the end of the fair
        // on the 21st. The second call completes it and must still pay all 20 cakes.
        Assert.Null(Guest.Play(3));
        player.SetClock(new(2027, 9, 21));
        Assert.Null(Guest.Play(3000));
        player.RunFor(3);
        Assert.Equal((2, 3 + 3 + 5 + 9L), (Fair.Level.Standing.Level, Cakes));
        Assert.Null(player.Expect("texMilkTeaGray", "See you next year!"));

        Assert.Null(player.Tap("MoonCakeShopBtn"));
        player.RunFor(2);
        // The stall outlasts the fair by three days. When it closes on the 24th, both screens must
        // give way to the start screen.
        player.SetClock(new(2027, 9, 24));
        player.RunFor(3);
        Assert.Null(Screens.GetUI<MidAutumnStoreUI>());
        Assert.Null(Screens.GetUI<MidAutumnActivityUI>());
        Assert.NotNull(Screens.GetUI<StartUI>());
    }

    /// <summary>The coins are useless after the fair.</summary>
    [Fact]
    public void Open_stall_removes_lantern_coins_when_the_fair_ends()
    {
        player.SetClock(new(2027, 9, 20, 23, 59, 50));
        Assert.Null(player.Tap("MoonCakeShopBtn"));
        player.RunFor(2);
        // Counted shortly before midnight. The next ten seconds lead past it, and exactly one
        // item, the lantern coins, must leave the list while it is on screen.
        var before = Goods();
        player.RunFor(10);
        Assert.Equal(before - 1, Goods());

        static int Goods() => Screens.GetUI<MidAutumnStoreUI>()!.Get("content").GetComponentsInChildren<StateComponent>().Count();
    }

    [Fact]
    public void Open_riddle_is_paid_when_the_fair_ends()
    {
        player.SetClock(new(2027, 9, 20, 23, 59, 50));
        Assert.True(Fair.ReceivedLanternCoin() && Fair.BeginAnswerLanternRiddle(4));
        // Read while the riddle is still open, because a paid riddle is gone afterwards. The
        // player starts without cakes, so their number must equal this reward in the end.
        var reward = Fair.RiddleReward;
        Screens.Show<MidAutumnLanternUI>();
        Screens.Show<MidAutumnAnswerUI>();
        player.RunFor(15);
        Assert.Equal((null, null, reward), (Screens.GetUI<MidAutumnAnswerUI>(), Screens.GetUI<MidAutumnLanternUI>(), (int)Cakes));
    }

    /// <summary>The riddle was saved when the tables still had another answer.</summary>
    [Fact]
    public void Riddle_without_a_right_answer_is_paid()
    {
        Assert.True(Fair.ReceivedLanternCoin() && Fair.BeginAnswerLanternRiddle(4));
        // An empty answer matches no option, so the player could never be right. The riddle must
        // be paid and removed all the same.
        Fair.CurLanternRiddle!.answer = new();
        Screens.Show<MidAutumnAnswerUI>();
        player.RunFor(1);
        // Each ?? goes on to the next step only if the one before returned null, that is,
        // succeeded. The first failure ends the chain and appears in the assertion.
        Assert.Null(player.Tap("optionA") ?? player.Tap("btn_commit") ?? player.RunFor(1) ?? player.Tap("btn_getReward") ?? player.RunFor(3));
        Assert.Equal((null, null, true), (Screens.GetUI<MidAutumnAnswerUI>(), Fair.CurLanternRiddle, Cakes > 0));
    }

    [Fact]
    public void Story_closes_when_the_stall_closes()
    {
        // Fifteen seconds from here lead into the 24th, when the stall closes. The story must not
        // stay behind without the fair's screen.
        player.SetClock(new(2027, 9, 23, 23, 59, 50));
        DataManagerPool.Instance.GetModel<MidAutumnActManager>()!.data.isComActivityMilkChat = 0;
        Fair.Level.CheckChat();
        player.RunFor(15);
        Assert.Equal((null, null), (Screens.GetUI<MidAutumnActivityUI>(), Screens.GetUI<CityEventChatUI>()));
    }

    /// <summary>The player has drawn a stick and begun a riddle, but has not collected the rewards.</summary>
    [Fact]
    public void Uncollected_rewards_are_paid_once_after_the_fair()
    {
        Fair.Sign.OpenDay();
        Assert.True(Fair.Sign.SelectSignMilk(Fair.Sign.CurDayMilkList[0], useBest: true));
        Assert.True(Fair.ReceivedLanternCoin() && Fair.BeginAnswerLanternRiddle(4));
        // A level other than 1 makes the reset in the next year visible.
        DataManagerPool.Instance.GetModel<MidAutumnActManager>()!.data.curLevelIndex = 3;
        player.RunFor(1);

        var stickers = Stickers;

        // The stall has closed, so the moon cakes are exchanged for stickers, at twelve for one.
        RestartGameAt(new(2027, 10, 5));
        Assert.Equal((0, stickers + 2), (Cakes, Stickers));
        // A second start a year later must find a fresh fair: no cakes paid again, level 1, no
        // coins, no old riddle, and a new stick to draw.
        RestartGameAt(new(2028, 10, 3));
        Assert.Equal((0, 1, 0L, true, null), (Cakes, Fair.Level.Standing.Level, Fair.LanternCoin, Fair.Sign.HasNews, Fair.CurLanternRiddle));
    }

    [Fact]
    public void Invitation_appears_when_the_fair_is_unlocked()
    {
        Assert.Null(player.Tap("BackBtn"));
        player.RunFor(1);
        Assert.Null(player.GoToStartScreen());
        // StartGameAt has already unlocked the fair, so both flags are taken back before the
        // character reaches the level that unlocks it.
        var record = DataManagerPool.Instance.GetModel<MidAutumnActManager>()!.data;
        (record.isUnlockAct, record.popBegin) = (false, false);
        while (CharacterInfoControl.I.ChaLevel < 2)
            CharacterInfoControl.I.UpGrade(1000);
        player.RunFor(2);
        StartUICtrl.I.StartCheckPopUI();
        player.RunFor(1);
        // The new city has unlocked other things, whose pop-ups can come first.
        for (var others = 0; others < 2 && Screens.GetUI<MidAutumnLaunchUI>() == null; others++, player.RunFor(1))
            player.Press(Key.Escape);
        Assert.NotNull(Screens.GetUI<MidAutumnLaunchUI>());
    }

    [Fact]
    public void Fair_unlocks_while_an_earlier_city_is_replayed()
    {
        while (CharacterInfoControl.I.ChaLevel < 2)
            CharacterInfoControl.I.UpGrade(1000);
        (LevelControl.I.isReplayLevel, LevelControl.I.LastReplayLevel) = (true, 1);
        // Cleared after the upgrades, so that an unlocking during them cannot count. The game must
        // set the flag again in the next two seconds, although city 1 is being replayed.
        DataManagerPool.Instance.GetModel<MidAutumnActManager>()!.data.isUnlockAct = false;
        player.RunFor(2);
        Assert.True(Fair.IsUnlockAct);
    }

    /// <summary>The player is still in the first city, which unlocks no fair.</summary>
    [Fact]
    public void Fair_stays_unlocked_next_year()
    {
        // The new year must reset the level from 3 to 1 but keep the fair unlocked, since a player
        // in the first city could not unlock it again.
        DataManagerPool.Instance.GetModel<MidAutumnActManager>()!.data.curLevelIndex = 3;
        player.SetClock(new(2028, 10, 3));
        player.RunFor(2);
        Assert.Equal((true, 1), (Fair.IsUnlockAct, Fair.Level.Standing.Level));
    }

    [Fact]
    public void Changing_the_clock_brings_no_second_reward()
    {
        Fair.Sign.OpenDay();
        Fair.Sign.SelectSignMilk(Fair.Sign.CurDayMilkList[0], useBest: false);
        Fair.Sign.Collect();
        Assert.True(Fair.ReceivedLanternCoin());
        var cakes = Cakes;
        // The clock goes a day back, returns, goes an hour ahead and returns. None of these
        // moments lies on a day after the first reward, so nothing new may be offered.
        foreach (var hours in (int[])[-24, 24, 1, -1])
        {
            // Sleep counts in days. The divisor is a double because 1 / 24 in whole numbers would
            // be 0 and would not move the clock.
            player.Sleep(hours / 24.0);
            player.RunFor(2);
            Fair.Sign.OpenDay();
            Assert.False(Fair.Sign.HasNews || Fair.ReceivedLanternCoin());
        }
        Assert.Equal((cakes, 1), (Cakes, Fair.LanternCoin));
    }

    [Fact]
    public void Yesterdays_stick_must_be_collected_before_a_new_draw()
    {
        Fair.Sign.OpenDay();
        Fair.Sign.SelectSignMilk(Fair.Sign.CurDayMilkList[0], useBest: true);
        // The stick is drawn but not collected before the day changes. The entry must first offer
        // yesterday's 20 cakes, and then still allow today's draw.
        player.SetClock(fullMoon.AddDays(1));
        player.RunFor(2);
        Assert.Null(player.Tap("LuckyDrawEntry"));
        player.RunFor(2);
        Assert.Null(player.Tap("getBtn"));
        player.RunFor(3);
        Assert.Equal((20, false), (Cakes, Fair.Sign.IsHaveGetSign_curDay));
        Assert.Null(player.Expect("texTip", "Which one smiles at you today?"));
    }

    [Fact]
    public void Grades_bring_up_to_three_lantern_coins_a_day()
    {
        Fair.MarkInvited();
        RaiseGrades();
        Assert.Equal(3, Fair.LanternCoin);
        Assert.Null(player.Tap("BackBtn"));
        player.RunFor(3);
        Assert.True(ItemhControl.IsShowing);

        // The clock is years ahead for a moment.
        player.SetClock(new(2030, 1, 1));
        player.RunFor(2);
        player.SetClock(fullMoon);
        player.RunFor(2);
        // After the jump to 2030 and back, the day must not count as used up: 40 more grades bring
        // three more coins, 6 in all.
        RaiseGrades();
        Assert.Equal(3 + 3, Fair.LanternCoin);
    }

    static void RaiseGrades()
    {
        for (var grade = 0; grade < 40; grade++)
            MsgDispatcher.SendMessage(GlobalEventType.GradeRaised);
    }

    Player StartGameAt(DateTime moment)
    {
        // Works on a local variable, because the constructor calls this before the player field is
        // set. The data folder stays the same, so a restart finds what the last game saved.
        var guest = new Player(new() { Data = Platform.UserFolder, Width = 54, Height = 96, Seed = 3 });
        guest.SetClock(moment);
        Assert.Null(guest.LeaveTitle());
        Fair.Unlock_GM();
        guest.RunFor(2);
        // Out of season there is no fair to enter, and the player stays where the title has led.
        if (Fair.IsActive)
            Assert.Null(guest.VisitMoonFair() ?? guest.Tap("texSkipBtn") ?? guest.RunFor(1));
        return guest;
    }

    void RestartGameAt(DateTime moment)
    {
        // The old game must be closed before a new one opens the same data.
        player.Dispose();
        Close();
        player = StartGameAt(moment);
    }
}

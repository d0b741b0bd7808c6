/*
 * Plays the festival from Advent to January with a simulated player whose clock can be set to any
 * moment. Come starts the game on a given date and unlocks the festival; Restart closes it and
 * comes back later with the same saved data. The tests work on the parts of ChristmasActControl
 * directly or tap through the screens, and let time run after each change so that the game can
 * react. The player's methods return null when they succeed, which is why the tests assert null
 * and chain steps with ??.
 */
using Zoqa.Achievements;
using Zoqa.Album;
using Zoqa.Christmas;
using Zoqa.Engine;
using Zoqa.Engine.UI;
using Zoqa.Level;
using Zoqa.LevelUI;
using Zoqa.MainMenu;
using Zoqa.Play;
using Zoqa.Play.People;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Christmas;

/// <summary>The Christmas festival in the whole game.</summary>
public sealed class ChristmasTests : GameRun
{
    const int Bauble = 7000, Garland = 7001, Sock = 7004, Presents = 7005, Title = 300006;

    /// <summary>The pages of the gingerbread house, as indexes of their tabs.</summary>
    const int Guests = 1, Treats = 2, Dancers = 4;

    /// <summary>
    /// Advent is set late in the evening, so three hours later it is the next day. The other moment
    /// is ten seconds before the end of 6 January.
    /// </summary>
    static readonly DateTime advent = new(2027, 12, 15, 22, 0, 0), twelfthNight = new(2028, 1, 6, 23, 59, 50);

    /// <summary>
    /// Not readonly, because Restart replaces the player.
    /// </summary>
    Player player;

    public ChristmasTests() => player = Come(advent);

    static ChristmasActControl Festival => ChristmasActControl.I;

    static long Gingerbread => Count(ItemHConst.Item_Gingerbread);

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    /// <summary>The products on the open page of the gingerbread house.</summary>
    static List<Transform> Goods => Shown("content");

    /// <summary>
    /// Counts what is drawn on the tree and not what the save says is hanging there.
    /// </summary>
    static int Decorations => Screens.GetUI<ChristmasTreeUI>()!.Get("objDesco").GetComponentsInChildren<Zoqa.Engine.Motion.Animation>().Count();

    public override void Dispose()
    {
        player.Dispose();
        base.Dispose();
        // Checked after everything has closed, so an error during closing fails the test as well.
        Assert.Empty(Errors);
    }

    [Fact]
    public void Decorations_stay_on_the_tree_until_next_year()
    {
        player.Give(Bauble, 3);
        player.Give(Garland, 4);
        foreach (var decoration in (int[])[Bauble, Bauble, Garland, Garland, Garland])
            Assert.True(Festival.Tree.Hang(decoration));
        // Three garlands are the most the tree takes. The fourth cannot be hung any more and has
        // turned into two pieces of gingerbread.
        Assert.False(Festival.Tree.Hang(Garland));
        Assert.Equal((0, 2), (Count(Garland), Gingerbread));
        player.RunFor(1);

        Restart(advent.AddDays(1));
        Visit<ChristmasTreeUI>();
        Assert.Equal((5, "19"), (Decorations, Screens.GetUI<ChristmasTreeUI>()!.Get<Text>("texPro").Value));

        Restart(advent.AddYears(1));
        Visit<ChristmasTreeUI>();
        // The decorations come down for the new year, and the bauble that was never hung is gone
        // too.
        Assert.Equal((0, 0), (Decorations, Count(Bauble)));
    }

    /// <summary>
    /// The gift is taken before the guide can point at the sack. The guide must stay away on the
    /// tree screen, but must still appear when the player is back in the village.
    /// </summary>
    [Fact]
    public void Tutorial_works_if_the_sack_is_already_empty()
    {
        Assert.Null(player.VisitVillage());
        Screens.Show<ChristmasTreeUI>();
        Festival.Tree.TakeGift();
        player.RunFor(3);
        Assert.Null(Screens.GetUI<ForceGuideUI>());
        player.Press(Key.Escape);
        player.RunFor(3);
        Assert.NotNull(Screens.GetUI<ForceGuideUI>());
    }

    [Fact]
    public void First_tap_confirms_the_suggested_decoration()
    {
        ItemhControl.I.AddRewards([new(Bauble, 1), new(Garland, 1), new(Sock, 1), new(Presents, 2)]);
        // Otherwise the guide could cover the list and catch the taps.
        Festival.Tree.MarkTutorialShown();
        Assert.Null(player.VisitVillage() ?? player.Tap("texSkipBtn") ?? player.RunFor(1));
        Visit<ChristmasTreeUI>();
        TapSecond();
        Hang();
        // No tap on the list comes before this: after the garland, the sock is suggested by
        // itself, not the bauble at the front.
        Hang();
        // Garland and sock are used up and have left the list, so its second entry is now the
        // presents.
        TapSecond();
        Hang();
        Assert.Equal([Garland, Sock, Presents], Festival.Tree.Hanging);
        TapSecond();
        Assert.False(Player.IsClickable("BtnDescode"));

        void TapSecond()
        {
            var box = Screens.GetUI<ChristmasTreeUI>()!.Get<DynamicList>("dynamicList");
            Assert.Null(player.Tap(((ChristmasDescoItem)box.GetItem(1)!).Button.GameObject));
            player.RunFor(0.5f);
        }

        void Hang() => Assert.Null(player.Tap("BtnDescode") ?? player.RunFor(1));
    }

    [Fact]
    public void Found_decoration_is_shown_after_the_grade_reward()
    {
        Festival.Unlock_GM();
        Assert.Null(player.LeaveTitle());
        var shopkeeper = new Person(player, "middling");
        // The shopkeeper plays until a reward is on the screen. The limit of 600 seconds keeps the
        // test from running forever if none appears.
        for (var end = Time.RealNow + 600; !ItemhControl.IsShowing && Time.RealNow < end;)
            shopkeeper.Play(0.1f);
        Assert.Equal((1, true), (Festival.Tree.FoundToday.Found, ItemhControl.IsShowing));
        // The reward for the grade must be over by now; otherwise the two would lie on top of each
        // other.
        Assert.False(MainLevelPlayUICtrl.I.IsShowingReward || LevelControl.I.Main.IsRewardDue);
    }

    [Fact]
    public void Sock_reward_is_kept_until_the_next_day()
    {
        // Only one sock a day can be opened.
        Assert.True(Festival.Socks.Open("sock-2"));
        Assert.False(Festival.Socks.Open("sock-3"));
        var found = Festival.Socks.Waiting!;

        // Three hours later it is one o'clock on the next day. A new sock is free, but the reward
        // from yesterday must still be waiting.
        Restart(advent.AddHours(3));
        Assert.Equal((found, true), (Festival.Socks.Waiting, Festival.Socks.IsFree));
        Visit<ChristmasSignUI>();
        var before = Count(found.itemId);
        Assert.Null(player.Tap("getBtn"));
        // The button has already handed out the reward, so taking it again must add nothing.
        Festival.Socks.Take();
        Assert.Equal(before + found.itemCount, Count(found.itemId));
        Assert.Null(Festival.Socks.Waiting);
    }

    [Fact]
    public void Invitation_appears_once_a_day()
    {
        for (var day = 0; day < 2; day++)
        {
            player.SetClock(advent.AddDays(day));
            // The two calls run from left to right: the first four visits of the day show the
            // invitation, and the next four do not.
            Assert.Equal((true, false), (IsInvited(), IsInvited()));
        }

        bool IsInvited()
        {
            var found = false;
            for (var visit = 0; visit < 4; visit++)
                found |= IsInvitedNow();
            return found;
        }

        bool IsInvitedNow()
        {
            StartUICtrl.I.Show(StartOpenReason.LevelBack);
            player.RunFor(3);
            var found = false;
            // Other windows can open before the invitation, so each step closes one with Escape
            // and looks again, until the start screen is gone or CheckComPop holds.
            for (; Screens.GetUI<StartUI>() != null && !StartUICtrl.I.CheckComPop; player.RunFor(1))
            {
                found |= Screens.GetUI<ChristmasBeginUI>() != null;
                player.Press(Key.Escape);
            }
            return found;
        }
    }

    /// <summary>
    /// The album usually saves new drinks when the start screen opens, but this player has not been there since the festival.
    /// </summary>
    [Fact]
    public void Festival_drinks_are_in_the_album_a_year_later()
    {
        var record = DataManagerPool.Instance.GetModel<ChristmasActManager>()!;
        // With the second level as the current one, the first is finished, so only the drinks of
        // level 1 are expected.
        record.Save(ref record.data.curLevelIndex, 2);
        player.RunFor(1);
        Restart(advent.AddYears(1));
        var drinks = ConfigMgr.Instance.dicChristmasMilkTea.Values.Where(static drink => drink.levelID == 1);
        Assert.All(drinks, static drink => Assert.True(IllustrateControl.I.HasSavedDrink(ConfigMgr.GetIDWithType(MilkType.Christmas, drink.id))));
    }

    /// <summary>The clock is years ahead, then reset by an empty battery, then some months ahead.</summary>
    [Fact]
    public void Wrong_clock_does_not_lose_any_progress()
    {
        Turn(new(2035, 12, 15), advent);
        player.Give(Bauble, 1);
        Assert.True(Festival.Tree.Hang(Bauble));
        // The clock passes through dates before, just after and long after the festival. None of
        // them may clear the tree or use up the sock of the day.
        Turn(new(2000, 1, 1), new(2028, 1, 8), new(2028, 6, 1), advent);
        Assert.Equal((1, true), (Festival.Tree.Hanging.Count, Festival.Socks.IsFree));

        Turn(advent.AddDays(1));
        Assert.NotNull(Festival.Tree.TakeGift());
        Turn(advent);
        // The gift was taken a day ahead. Back on the earlier day the wait must be at most three
        // hours, which is 10,800,000 milliseconds, and not a day longer.
        Assert.InRange(Festival.Tree.UntilGift, 1, 3 * 3600 * 1000);

        player.Give(Garland, 2);
        // Unused decorations are taken away on 24 December, so the two garlands are gone.
        Turn(new DateTime(2027, 12, 24));
        Assert.Equal(0, Count(Garland));
        // A whole year later the tree is cleared. This shows that the dates before did not merely
        // fail to be noticed.
        Turn(advent.AddYears(1));
        Assert.Empty(Festival.Tree.Hanging);
    }

    [Fact]
    public void Waiting_player_sees_the_level_open_at_midnight()
    {
        // Ten seconds before midnight, so the wait below crosses into the 24th while the village
        // is open.
        player.SetClock(new(2027, 12, 23, 23, 59, 50));
        DataManagerPool.Instance.GetModel<ChristmasActManager>()!.data.curLevelIndex = 10;
        Assert.Null(player.VisitVillage());
        Assert.Null(player.Tap("texSkipBtn"));
        Assert.Null(player.Expect("texMilkTeaUnlockTip", "*24*"));
        // The level is still locked, so this must not start the change of scene.
        Festival.Level.Play();
        Assert.Null(Screens.GetUI<TransitionUI>());
        player.RunFor(12);
        Assert.Null(player.Expect("texLevelPro", "*10"));
        Assert.Null(player.Tap("ChristmasMilkTeaEntry"));
        player.RunFor(4);
        Assert.Equal(Festival.Level, LevelModelChangeCtrl.I.Current);
    }

    [Fact]
    public void Christmas_present_can_only_be_opened_on_its_day()
    {
        Assert.False(Festival.Socks.TakeGift());
        player.SetClock(new(2027, 12, 25, 0, 0, 1));
        player.RunFor(2);
        Assert.True(Festival.Socks.TakeGift());
        // The present holds 50 pieces of gingerbread and can be taken once.
        Assert.Equal((50, false), (Gingerbread, Festival.Socks.TakeGift()));
        Restart(new(2028, 12, 26));
        Assert.False(Festival.Socks.HasGift);
    }

    [Fact]
    public void Sleigh_quests_count_only_during_the_sleigh_ride()
    {
        // These drinks are made before the sleigh ride begins and must not help with the quests
        // later.
        AchieveControl.I.AddTaskProgress(AchieveTaskEnum.FinishMilk, 50);
        player.SetClock(new(2027, 12, 27));
        player.RunFor(2);
        AchieveControl.I.AddTaskProgress(AchieveTaskEnum.FinishMilk, 5);
        // The list is walked twice, so each quest is claimed twice. The second claim must give no
        // more dice.
        foreach (var quest in Festival.Travel.Quests.Concat(Festival.Travel.Quests))
            quest.Claim();
        Assert.Equal(2, ChristmasTravelControl.CurDiceNum);

        var last = ChristmasTravelControl.BoardBoxCount - 1;
        var way = Festival.Travel.Roll()!.Points;
        Assert.Equal((way, 1), (Festival.Travel.CurPosBoxIndex, ChristmasTravelControl.CurDiceNum));
        // The roll has already moved the sleigh by its points, so the rest of the way leads
        // exactly to the last field. The round is complete only with one more step, which leads
        // back to field 0.
        Festival.Travel.Move(last - way);
        Assert.Equal((last, 0), (Festival.Travel.CurPosBoxIndex, Festival.Travel.CurCircleRound));
        Festival.Travel.Move(1);
        Assert.Equal((0, 1), (Festival.Travel.CurPosBoxIndex, Festival.Travel.CurCircleRound));
        var before = Gingerbread;
        var first = ConfigMgr.Instance.dicChristmasTraGift[1];
        Festival.Travel.Take(first);
        // The gift of a round can be taken once, so the gingerbread grows by 5 and not by 10.
        Festival.Travel.Take(first);
        Assert.Equal(before + 5, Gingerbread);

        // The player already has the title from an earlier year.
        player.Give(Title, 1);
        DataManagerPool.Instance.GetModel<ChristmasActManager>()!.data.curCircleRound = 5;
        before = Gingerbread;
        Festival.Travel.Take(ConfigMgr.Instance.dicChristmasTraGift[5]);
        // A title is not given twice: the player gets 30 pieces of gingerbread in its place and
        // still has one title.
        Assert.Equal((before + 30, 1), (Gingerbread, Count(Title)));
    }

    [Fact]
    public void One_tap_collects_the_dice_of_all_completed_quests()
    {
        player.SetClock(new(2027, 12, 27));
        player.RunFor(2);
        Assert.Null(player.Command("FinishSleighQuests", ""));
        Screens.Show<ChristmasQuestUI>();
        player.RunFor(1);
        Assert.Null(player.Tap("claimedBtn"));
        player.RunFor(1);
        // One tap must bring the dice of every quest in the table and leave nothing to claim.
        Assert.Equal((ConfigMgr.Instance.dicChristmasQuest.Values.Sum(static quest => quest.QuestRewardCount), false),
            (ChristmasTravelControl.CurDiceNum, Festival.Travel.HasQuestReward));
        Assert.Null(player.Tap("panel"));
        player.RunFor(3);
        // The rewards share one window. After it has been closed, no second one may follow.
        Assert.False(ItemhControl.IsShowing);
    }

    /// <summary>
    /// The dice were earned but never claimed. By February they must have become stickers directly,
    /// without leaving any gingerbread.
    /// </summary>
    [Fact]
    public void Uncollected_dice_become_stickers_after_the_festival()
    {
        player.SetClock(new(2027, 12, 27));
        player.RunFor(2);
        Assert.Null(player.Command("FinishSleighQuests", ""));
        var (gingerbread, stickers) = (Gingerbread, Count(ItemHConst.Item_Tiezhi));
        player.SetClock(new(2028, 2, 1));
        player.RunFor(2);
        Assert.Equal(gingerbread, Gingerbread);
        Assert.True(Count(ItemHConst.Item_Tiezhi) > stickers);
    }

    /// <summary>The player's last visit was to a city that they had already passed. The quest must not lead there.</summary>
    [Fact]
    public void Quest_for_grades_leads_to_the_current_city()
    {
        player.SetClock(new(2027, 12, 27));
        Visit<ChristmasTravelUI>();
        (LevelControl.I.isReplayLevel, LevelControl.I.LastReplayLevel) = (true, 1);
        // The quest is found by the word "grade" in its text, so other wording in the table would
        // break this search.
        Festival.Travel.Quests.First(static quest => quest.Text.Contains("grade", StringComparison.OrdinalIgnoreCase)).OpenPlace();
        player.RunFor(5);
        Assert.Equal((false, true), (LevelControl.I.isReplayLevel, MainLevelPlayUICtrl.I.IsOpen));
        Assert.Null(Screens.GetUI<ChristmasActivityUI>());
    }

    /// <summary>The player gets all rewards, and is on the village square afterwards.</summary>
    [Theory]
    [InlineData("ChristmasTreeUI", "2027-12-23T23:59:50")]
    [InlineData("ChristmasTravelUI", "2028-01-06T23:59:50")]
    [InlineData("ChristmasSignUI", "2028-01-06T23:59:50")]
    [InlineData("ChristmasBeginUI", "2028-01-06T23:59:50")]
    public void Open_screen_closes_with_its_part_of_the_festival(string place, string evening)
    {
        player.SetClock(DateTime.Parse(evening));
        player.RunFor(2);
        Assert.Null(player.VisitVillage());
        Screens.ShowForName(place);
        player.RunFor(1);
        var isLast = Festival.Travel.IsOpen;
        // In December the tree closes and leftover baubles are exchanged. In January the sleigh
        // ride ends, and the dice are exchanged.
        var left = isLast ? ItemHConst.Item_ChristmasDice : Bauble;
        player.Give(left, 2);
        Festival.Travel.Move(ChristmasTravelControl.BoardBoxCount);
        Assert.True(Festival.Socks.Open("sock-1"));
        // Read after the full round and the opened sock but before midnight, so the difference
        // shows only what the closing brings.
        var (before, sock) = (Gingerbread, Festival.Socks.Waiting!);
        player.RunFor(15);
        Assert.Null(Screens.GetUI(place));
        Assert.NotNull(Screens.GetUI<ChristmasActivityUI>());
        // The gift for the first round.
        var waiting = isLast ? 5 : 0;
        var inSock = isLast && sock.itemId == ItemHConst.Item_Gingerbread ? sock.itemCount : 0;
        // Two leftover things bring two pieces of gingerbread each. In December that makes 4. In
        // January the unclaimed gift for the round adds 5, which makes 9, and gingerbread from the
        // sock comes on top.
        Assert.Equal((before + 2 * 2 + waiting + inSock, 0), (Gingerbread, Count(left)));
    }

    [Fact]
    public void Goods_do_not_overlap_after_a_quick_page_change()
    {
        Screens.Show<ChristmastStoreUI>();
        player.RunFor(2);
        TurnTo(Treats);
        Assert.Null(player.Tap("btnFreeGet"));
        player.RunFor(1);
        Assert.Null(player.Tap("txt_continue"));
        // Small steps, so that the page is changed right after the reward has closed, while the
        // shop may still be updating its goods.
        while (ItemhControl.IsShowing)
            player.RunFor(0.1f);
        player.RunFor(0.1f);
        TurnTo(Dancers);
        Assert.True(Goods.Count > 6);
        // Positions are rounded to whole units, so two cells with almost the same place count as
        // overlapping.
        Assert.Distinct(Goods.Select(static cell => (MathF.Round(cell.LocalPosition.X), MathF.Round(cell.LocalPosition.Y))));
    }

    [Fact]
    public void Tip_for_a_locked_guest_names_the_city()
    {
        Screens.Show<ChristmastStoreUI>();
        player.RunFor(2);
        TurnTo(Guests);
        Assert.Null(player.Tap(Goods[^1].GameObject));
        player.RunFor(0.5f);
        Assert.Null(player.Expect("texTip", "First finish *"));
        // The guest is locked, so the button for buying must not react.
        Assert.NotNull(player.Tap("btn_sure"));
        TurnTo(Treats);
        // The tip belongs to the guest and must disappear with the page.
        Assert.NotNull(player.Expect("texTip", "*"));
    }

    [Fact]
    public void Leftover_gingerbread_becomes_stickers_after_Christmas()
    {
        player.Give(Bauble, 7);
        player.RunFor(1);
        var before = Count(ItemHConst.Item_Tiezhi);
        Restart(new(2028, 1, 12));
        // Seven baubles are worth 14 pieces of gingerbread, and these in turn end up as two
        // stickers.
        Assert.Equal((0, 0, before + 2), (Count(Bauble), Gingerbread, Count(ItemHConst.Item_Tiezhi)));
        Assert.Null(player.GoToStartScreen());
        Restart(new(2028, 1, 13));
        // The exchange happens once: another start on the next day must not add stickers.
        Assert.Equal(before + 2, Count(ItemHConst.Item_Tiezhi));
    }

    /// <summary>The button on the notice board must not lead to the village after the festival.</summary>
    [Fact]
    public void Open_notice_board_changes_when_the_festival_ends()
    {
        player.SetClock(twelfthNight);
        StartUICtrl.I.Show(StartOpenReason.LevelBack);
        player.RunFor(2);
        Assert.Null(player.GoToStartScreen());
        StartUICtrl.I.Open<ActivityUI>();
        player.RunFor(1);
        Assert.Null(player.Expect("trafficDes", "00m *s left"));
        player.RunFor(12);
        Assert.Null(player.Expect("trafficDes", "Over"));
        // The sleigh ride is over after 6 January, but the village stays open for some days. The
        // button is therefore checked on the 10th.
        player.SetClock(new(2028, 1, 10));
        player.RunFor(2);
        Assert.False(Player.IsClickable("trafficBtn"));
    }

    [Fact]
    public void Level_can_be_completed_after_the_festival_has_ended()
    {
        player.SetClock(twelfthNight);
        player.RunFor(2);
        Festival.Level.Enter();
        player.RunFor(3);
        player.SetClock(new(2028, 1, 10, 0, 0, 1));
        player.RunFor(3);
        // The end of the festival must not throw the player out of a level that is being played.
        Assert.Equal((Festival.Level, true), (LevelModelChangeCtrl.I.Current, MainLevelPlayUICtrl.I.IsOpen));
        Screens.Show<ChristmasMulCollectionUI>(new EventGrade(1, 5, IsFirst: false, PassesLevel: true));
        player.RunFor(2);
        Assert.Null(player.Expect("passOverTex", "The last cups of this winter!"));
        // A grade that does not finish the level keeps the player in it, even now. Passing the
        // level leads to the start screen, because there is no village to return to.
        Festival.Level.AfterReward(isPassed: false);
        player.RunFor(1);
        Assert.Equal(Festival.Level, LevelModelChangeCtrl.I.Current);
        Festival.Level.AfterReward(isPassed: true);
        player.RunFor(3);
        Assert.NotNull(Screens.GetUI<StartUI>());
        Assert.Null(Screens.GetUI<ChristmasActivityUI>());
    }

    /// <summary>
    /// Stops at each date for two seconds, so the game notices every one of them and not just the
    /// last.
    /// </summary>
    void Turn(params ReadOnlySpan<DateTime> moments)
    {
        foreach (var moment in moments)
        {
            player.SetClock(moment);
            player.RunFor(2);
        }
    }

    /// <summary>
    /// Counts only the visible tabs, so the page numbers hold as long as no tab before them is
    /// hidden.
    /// </summary>
    void TurnTo(int page)
    {
        Assert.Null(player.Tap(Shown("TabGroup")[page].GameObject));
        player.RunFor(1);
    }

    /// <summary>The visible objects in a part of the gingerbread house.</summary>
    static List<Transform> Shown(string part)
    {
        var all = Screens.GetUI<ChristmastStoreUI>()!.Get(part).Transform;
        return [.. Enumerable.Range(0, all.ChildCount).Select(all.GetChild).Where(static child => child.GameObject.ActiveSelf)];
    }

    static long Count(int item) => ItemhControl.I.GetItemCount(item);

    void Visit<T>() where T : BaseUI, new()
    {
        // Goes through the village as a player would, so the village is behind the screen when it
        // closes.
        Assert.Null(player.VisitVillage());
        Screens.Show<T>();
        player.RunFor(2);
    }

    /// <summary>
    /// The old player and the game must be closed before the new one opens the same folder, which
    /// still holds the save.
    /// </summary>
    void Restart(DateTime moment)
    {
        player.Dispose();
        Close();
        player = Come(moment);
    }

    static Player Come(DateTime moment)
    {
        var player = new Player(new() { Data = Platform.UserFolder, Width = 54, Height = 96, Seed = 3 });
        // The clock is set before the title screen is left, so the first things the player sees
        // already belong to that date.
        Assert.Null(player.SetClock(moment));
        Assert.Null(player.LeaveTitle());
        Assert.Null(player.RunFor(2));
        Festival.Unlock_GM();
        Assert.Null(player.RunFor(1.1f));
        return player;
    }
}

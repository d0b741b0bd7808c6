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

/// <summary>The village on its days, with the real game around it.</summary>
public sealed class ChristmasTests : GameRun
{
    const int Bauble = 7000, Garland = 7001, Title = 300006;

    /// <summary>Pages of the gingerbread house, by their tabs.</summary>
    const int Guests = 1, Treats = 2, Dancers = 4;

    static readonly DateTime advent = new(2027, 12, 15, 22, 0, 0), twelfthNight = new(2028, 1, 6, 23, 59, 50);

    Player player;

    public ChristmasTests() => player = Come(advent);

    static ChristmasActControl Festival => ChristmasActControl.I;

    static long Gingerbread => Count(ItemHConst.Item_Gingerbread);

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    /// <summary>On the open page of the gingerbread house.</summary>
    static List<Transform> Goods => Shown("content");

    static int Decorations => Screens.GetUI<ChristmasTreeUI>()!.Get("objDesco").GetComponentsInChildren<Zoqa.Engine.Motion.Animation>().Count();

    public override void Dispose()
    {
        player.Dispose();
        base.Dispose();
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_hangs_on_the_tree_stays_there_until_the_next_winter()
    {
        player.Give(Bauble, 3);
        player.Give(Garland, 4);
        foreach (var decoration in (int[])[Bauble, Bauble, Garland, Garland, Garland])
            Assert.True(Festival.Tree.Hang(decoration));
        Assert.False(Festival.Tree.Hang(Garland));
        Assert.Equal((0, 2), (Count(Garland), Gingerbread));
        player.Live(1);

        Restart(advent.AddDays(1));
        Visit<ChristmasTreeUI>();
        Assert.Equal((5, "19"), (Decorations, Screens.GetUI<ChristmasTreeUI>()!.Get<Text>("texPro").Value));

        Restart(advent.AddYears(1));
        Visit<ChristmasTreeUI>();
        Assert.Equal((0, 0), (Decorations, Count(Bauble)));
    }

    [Fact]
    public void Who_looks_into_the_sack_before_he_is_told_to_is_shown_what_to_do_with_it()
    {
        Assert.Null(player.VisitVillage());
        Screens.Show<ChristmasTreeUI>();
        Festival.Tree.TakeGift();
        player.Live(3);
        Assert.Null(Screens.GetUI<ForceGuideUI>());
        player.Press(Key.Escape);
        player.Live(3);
        Assert.NotNull(Screens.GetUI<ForceGuideUI>());
    }

    [Fact]
    public void What_the_game_chooses_next_lies_in_front_and_the_first_tap_agrees()
    {
        ItemhControl.I.AddRewards([new(Bauble, 1), new(Garland, 2)]);
        Festival.Tree.Teach();
        Assert.Null(player.VisitVillage() ?? player.Tap("texSkipBtn") ?? player.Live(1));
        Visit<ChristmasTreeUI>();
        TapFirst();
        Assert.Null(player.Tap("BtnDescode"));
        player.Live(1);
        TapFirst();
        Assert.Null(player.Tap("BtnDescode"));
        Assert.Equal([Bauble, Garland], Festival.Tree.Hanging);
        player.Live(1);
        TapFirst();
        Assert.False(Player.IsInReach("BtnDescode"));

        void TapFirst()
        {
            var box = Screens.GetUI<ChristmasTreeUI>()!.Get<DynamicList>("dynamicList");
            Assert.Null(player.Tap(((ChristmasDescoItem)box.GetItem(0)!).Button.GameObject));
            player.Live(0.5f);
        }
    }

    [Fact]
    public void What_a_guest_leaves_behind_is_shown_when_the_grade_was_celebrated()
    {
        Festival.Unlock_GM();
        Assert.Null(player.Enter());
        var shopkeeper = new Person(player, "middling");
        for (var end = Time.RealNow + 600; !ItemhControl.IsShowing && Time.RealNow < end;)
            shopkeeper.Play(0.1f);
        Assert.Equal((1, true), (Festival.Tree.FoundToday.Found, ItemhControl.IsShowing));
        Assert.False(MainLevelPlayUICtrl.I.IsShowingReward || LevelControl.I.Main.IsRewardDue);
    }

    [Fact]
    public void What_was_in_a_sock_is_there_in_the_morning_and_is_given_once()
    {
        Assert.True(Festival.Socks.Open("sock-2"));
        Assert.False(Festival.Socks.Open("sock-3"));
        var found = Festival.Socks.Waiting!;

        Restart(advent.AddHours(3));
        Assert.Equal((found, true), (Festival.Socks.Waiting, Festival.Socks.IsFree));
        Visit<ChristmasSignUI>();
        var before = Count(found.itemId);
        Assert.Null(player.Tap("getBtn"));
        Festival.Socks.Take();
        Assert.Equal(before + found.itemCount, Count(found.itemId));
        Assert.Null(Festival.Socks.Waiting);
    }

    [Fact]
    public void The_village_invites_once_a_day()
    {
        for (var day = 0; day < 2; day++)
        {
            player.GoTo(advent.AddDays(day));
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
            player.Live(3);
            var found = false;
            for (; Screens.GetUI<StartUI>() != null && !StartUICtrl.I.CheckComPop; player.Live(1))
            {
                found |= Screens.GetUI<ChristmasBeginUI>() != null;
                player.Press(Key.Escape);
            }
            return found;
        }
    }

    /// <summary>Without a look at the map, where the album takes in what is new.</summary>
    [Fact]
    public void Who_was_last_seen_in_the_village_finds_its_drinks_in_his_album_a_year_later()
    {
        var record = DataManagerPool.Instance.GetModel<ChristmasActManager>()!;
        record.Save(ref record.data.curLevelIndex, 2);
        player.Live(1);
        Restart(advent.AddYears(1));
        var drinks = ConfigMgr.Instance.dicChristmasMilkTea.Values.Where(static drink => drink.levelID == 1);
        Assert.All(drinks, static drink => Assert.True(IllustrateControl.I.HasServed(ConfigMgr.GetIDWithType(MilkType.Christmas, drink.id))));
    }

    /// <summary>Years ahead, without a battery, or after a look at what comes.</summary>
    [Fact]
    public void A_clock_that_was_wrong_takes_nothing_away()
    {
        Turn(new(2035, 12, 15), advent);
        player.Give(Bauble, 1);
        Assert.True(Festival.Tree.Hang(Bauble));
        Turn(new(2000, 1, 1), new(2028, 1, 8), new(2028, 6, 1), advent);
        Assert.Equal((1, true), (Festival.Tree.Hanging.Count, Festival.Socks.IsFree));

        Turn(advent.AddDays(1));
        Assert.NotNull(Festival.Tree.TakeGift());
        Turn(advent);
        Assert.InRange(Festival.Tree.UntilGift, 1, 3 * 3600 * 1000);

        player.Give(Garland, 2);
        Turn(new DateTime(2027, 12, 24));
        Assert.Equal(0, Count(Garland));
        Turn(advent.AddYears(1));
        Assert.Empty(Festival.Tree.Hanging);
    }

    [Fact]
    public void The_stall_opens_at_midnight_before_the_eyes_of_who_waits_for_it()
    {
        player.GoTo(new(2027, 12, 23, 23, 59, 50));
        DataManagerPool.Instance.GetModel<ChristmasActManager>()!.data.curLevelIndex = 10;
        Assert.Null(player.VisitVillage());
        Assert.Null(player.Tap("texSkipBtn"));
        Assert.Null(player.Expect("texMilkTeaUnlockTip", "*24*"));
        Festival.Level.Play();
        Assert.Null(Screens.GetUI<TransitionUI>());
        player.Live(12);
        Assert.Null(player.Expect("texLevelPro", "*10"));
        Assert.Null(player.Tap("ChristmasMilkTeaEntry"));
        player.Live(4);
        Assert.Equal(Festival.Level, LevelModelChangeCtrl.I.Current);
    }

    [Fact]
    public void The_present_of_Christmas_Day_is_opened_on_that_day_only()
    {
        Assert.False(Festival.Socks.TakeGift());
        player.GoTo(new(2027, 12, 25, 0, 0, 1));
        player.Live(2);
        Assert.True(Festival.Socks.TakeGift());
        Assert.Equal((50, false), (Gingerbread, Festival.Socks.TakeGift()));
        Restart(new(2028, 12, 26));
        Assert.False(Festival.Socks.HasGift);
    }

    [Fact]
    public void Rounds_and_quests_pay_once_and_count_only_while_the_sleigh_goes()
    {
        AchieveControl.I.AddTaskProgress(AchieveTaskEnum.FinishMilk, 50);
        player.GoTo(new(2027, 12, 27));
        player.Live(2);
        AchieveControl.I.AddTaskProgress(AchieveTaskEnum.FinishMilk, 5);
        foreach (var quest in Festival.Travel.Quests.Concat(Festival.Travel.Quests))
            quest.Claim();
        Assert.Equal(2, ChristmasTravelControl.CurDiceNum);

        var last = ChristmasTravelControl.BoardBoxCount - 1;
        var way = Festival.Travel.Roll()!.Points;
        Assert.Equal((way, 1), (Festival.Travel.CurPosBoxIndex, ChristmasTravelControl.CurDiceNum));
        Festival.Travel.Move(last - way);
        Assert.Equal((last, 0), (Festival.Travel.CurPosBoxIndex, Festival.Travel.CurCircleRound));
        Festival.Travel.Move(1);
        Assert.Equal((0, 1), (Festival.Travel.CurPosBoxIndex, Festival.Travel.CurCircleRound));
        var before = Gingerbread;
        var first = ConfigMgr.Instance.dicChristmasTraGift[1];
        Festival.Travel.Take(first);
        Festival.Travel.Take(first);
        Assert.Equal(before + 5, Gingerbread);

        // The title of an earlier winter.
        player.Give(Title, 1);
        DataManagerPool.Instance.GetModel<ChristmasActManager>()!.data.curCircleRound = 5;
        before = Gingerbread;
        Festival.Travel.Take(ConfigMgr.Instance.dicChristmasTraGift[5]);
        Assert.Equal((before + 30, 1), (Gingerbread, Count(Title)));
    }

    [Fact]
    public void One_tap_collects_the_dice_of_all_quests_that_are_done()
    {
        player.GoTo(new(2027, 12, 27));
        player.Live(2);
        Assert.Null(player.Command("FinishSleighQuests", ""));
        Screens.Show<ChristmasQuestUI>();
        player.Live(1);
        Assert.Null(player.Tap("claimedBtn"));
        player.Live(1);
        Assert.Equal((ConfigMgr.Instance.dicChristmasQuest.Values.Sum(static quest => quest.QuestRewardCount), false), (ChristmasTravelControl.CurDiceNum, Festival.Travel.HasQuestReward));
        Assert.Null(player.Tap("panel"));
        player.Live(3);
        Assert.False(ItemhControl.IsShowing);
    }

    [Fact]
    public void Dice_that_nobody_has_fetched_are_stickers_when_the_village_has_gone()
    {
        player.GoTo(new(2027, 12, 27));
        player.Live(2);
        Assert.Null(player.Command("FinishSleighQuests", ""));
        var (gingerbread, stickers) = (Gingerbread, Count(ItemHConst.Item_Tiezhi));
        player.GoTo(new(2028, 2, 1));
        player.Live(2);
        Assert.Equal(gingerbread, Gingerbread);
        Assert.True(Count(ItemHConst.Item_Tiezhi) > stickers);
    }

    /// <summary>Not to the one that he has visited once more.</summary>
    [Fact]
    public void A_quest_for_grades_leads_to_the_city_of_the_player()
    {
        player.GoTo(new(2027, 12, 27));
        Visit<ChristmasTravelUI>();
        (LevelControl.I.isReplayLevel, LevelControl.I.LastReplayLevel) = (true, 1);
        Festival.Travel.Quests.First(static quest => quest.Text.Contains("grade", StringComparison.OrdinalIgnoreCase)).Go();
        player.Live(5);
        Assert.Equal((false, true), (LevelControl.I.isReplayLevel, MainLevelPlayUICtrl.I.IsOpen));
        Assert.Null(Screens.GetUI<ChristmasActivityUI>());
    }

    /// <summary>Nothing is lost that was earned, and the player finds himself on the square.</summary>
    [Theory]
    [InlineData("ChristmasTreeUI", "2027-12-23T23:59:50")]
    [InlineData("ChristmasTravelUI", "2028-01-06T23:59:50")]
    [InlineData("ChristmasSignUI", "2028-01-06T23:59:50")]
    [InlineData("ChristmasBeginUI", "2028-01-06T23:59:50")]
    public void Whoever_stays_to_the_last_minute_takes_everything_home(string place, string evening)
    {
        player.GoTo(DateTime.Parse(evening));
        player.Live(2);
        Assert.Null(player.VisitVillage());
        Screens.ShowForName(place);
        player.Live(1);
        var isLast = Festival.Travel.IsOpen;
        var left = isLast ? ItemHConst.Item_ChristmasDice : Bauble;
        player.Give(left, 2);
        Festival.Travel.Move(ChristmasTravelControl.BoardBoxCount);
        Assert.True(Festival.Socks.Open("sock-1"));
        var (before, sock) = (Gingerbread, Festival.Socks.Waiting!);
        player.Live(15);
        Assert.Null(Screens.GetUI(place));
        Assert.NotNull(Screens.GetUI<ChristmasActivityUI>());
        // For the first round.
        var waiting = isLast ? 5 : 0;
        var inSock = isLast && sock.itemId == ItemHConst.Item_Gingerbread ? sock.itemCount : 0;
        Assert.Equal((before + 2 * 2 + waiting + inSock, 0), (Gingerbread, Count(left)));
    }

    [Fact]
    public void Goods_stand_in_their_places_when_the_player_turns_the_page_while_others_still_glide()
    {
        Screens.Show<ChristmastStoreUI>();
        player.Live(2);
        TurnTo(Treats);
        Assert.Null(player.Tap("btnFreeGet"));
        player.Live(1);
        Assert.Null(player.Tap("txt_continue"));
        while (ItemhControl.IsShowing)
            player.Live(0.1f);
        player.Live(0.1f);
        TurnTo(Dancers);
        Assert.True(Goods.Count > 6);
        Assert.Distinct(Goods.Select(static cell => (MathF.Round(cell.LocalPosition.X), MathF.Round(cell.LocalPosition.Y))));
    }

    [Fact]
    public void A_locked_guest_says_in_the_gingerbread_house_where_he_will_be_invited()
    {
        Screens.Show<ChristmastStoreUI>();
        player.Live(2);
        TurnTo(Guests);
        Assert.Null(player.Tap(Goods[^1].GameObject));
        player.Live(0.5f);
        Assert.Null(player.Expect("texTip", "First finish *"));
        Assert.NotNull(player.Tap("btn_sure"));
        TurnTo(Treats);
        Assert.NotNull(player.Expect("texTip", "*"));
    }

    [Fact]
    public void Who_comes_after_the_gingerbread_house_has_closed_gets_stickers_and_hears_why()
    {
        player.Give(Bauble, 7);
        player.Live(1);
        var before = Count(ItemHConst.Item_Tiezhi);
        Restart(new(2028, 1, 12));
        Assert.Equal((0, 0, before + 2), (Count(Bauble), Gingerbread, Count(ItemHConst.Item_Tiezhi)));
        Assert.Null(player.Visit());
        Restart(new(2028, 1, 13));
        Assert.Equal(before + 2, Count(ItemHConst.Item_Tiezhi));
    }

    /// <summary>It led into a village that had gone.</summary>
    [Fact]
    public void The_notice_board_follows_what_is_on_while_the_player_reads_it()
    {
        player.GoTo(twelfthNight);
        StartUICtrl.I.Show(StartOpenReason.LevelBack);
        player.Live(2);
        Assert.Null(player.Visit());
        StartUICtrl.I.Open<ActivityUI>();
        player.Live(1);
        Assert.Null(player.Expect("trafficDes", "00m *s left"));
        player.Live(12);
        Assert.Null(player.Expect("trafficDes", "Over"));
        player.GoTo(new(2028, 1, 10));
        player.Live(2);
        Assert.False(Player.IsInReach("trafficBtn"));
    }

    [Fact]
    public void A_board_is_played_on_when_the_festival_is_over_and_then_leads_home()
    {
        player.GoTo(twelfthNight);
        player.Live(2);
        Festival.Level.Enter();
        player.Live(3);
        player.GoTo(new(2028, 1, 10, 0, 0, 1));
        player.Live(3);
        Assert.Equal((Festival.Level, true), (LevelModelChangeCtrl.I.Current, MainLevelPlayUICtrl.I.IsOpen));
        Screens.Show<ChristmasMulCollectionUI>(new EventGrade(1, 5, IsFirst: false, PassesLevel: true));
        player.Live(2);
        Assert.Null(player.Expect("passOverTex", "The last cups of this winter!"));
        Festival.Level.AfterReward(isPassed: false);
        player.Live(1);
        Assert.Equal(Festival.Level, LevelModelChangeCtrl.I.Current);
        Festival.Level.AfterReward(isPassed: true);
        player.Live(3);
        Assert.NotNull(Screens.GetUI<StartUI>());
        Assert.Null(Screens.GetUI<ChristmasActivityUI>());
    }

    void Turn(params ReadOnlySpan<DateTime> moments)
    {
        foreach (var moment in moments)
        {
            player.GoTo(moment);
            player.Live(2);
        }
    }

    void TurnTo(int page)
    {
        Assert.Null(player.Tap(Shown("TabGroup")[page].GameObject));
        player.Live(1);
    }

    /// <summary>What lies in a part of the gingerbread house.</summary>
    static List<Transform> Shown(string part)
    {
        var all = Screens.GetUI<ChristmastStoreUI>()!.Get(part).Transform;
        return [.. Enumerable.Range(0, all.ChildCount).Select(all.GetChild).Where(static child => child.GameObject.ActiveSelf)];
    }

    static long Count(int item) => ItemhControl.I.GetItemCount(item);

    void Visit<T>() where T : BaseUI, new()
    {
        Assert.Null(player.VisitVillage());
        Screens.Show<T>();
        player.Live(2);
    }

    void Restart(DateTime moment)
    {
        player.Dispose();
        Close();
        player = Come(moment);
    }

    static Player Come(DateTime moment)
    {
        var player = new Player(new() { Data = Platform.UserFolder, Width = 54, Height = 96, Seed = 3 });
        Assert.Null(player.GoTo(moment));
        Assert.Null(player.Enter());
        Assert.Null(player.Live(2));
        Festival.Unlock_GM();
        Assert.Null(player.Live(1.1f));
        return player;
    }
}

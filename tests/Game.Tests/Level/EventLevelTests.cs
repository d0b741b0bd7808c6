/*
 * Drives event levels through the real screens with a simulated player that taps, waits and lets
 * the game run. The constructor starts the game and waits for the main menu, each test enters and
 * leaves its level itself, and Dispose fails a test that left errors. Moon is a graded level with
 * guests, whose progress lives in a record that the tests turn into JSON and back to imitate
 * quitting. Party is a level without seats. Play makes moves in Moon until a condition holds,
 * checking the guests after each move.
 */
using Zoqa.Engine;
using Zoqa.LevelUI;
using Zoqa.MainMenu;
using Zoqa.Play;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Level;

/// <summary>Plays the levels of events on the real screen.</summary>
public sealed class EventLevelTests : GameRun
{
    readonly Player player;

    public EventLevelTests()
    {
        player = new(new() { Data = Platform.UserFolder, Width = 54, Height = 96 });
        // Wait and Tap return null on success, so Assert.Null checks that the step worked.
        Assert.Null(player.Wait("foodTransportBtn", 30));
        player.RunFor(3);
    }

    public override void Dispose()
    {
        // The configuration is a static instance that outlives the test, so the value set by a
        // test is put back here. Errors is checked last, so that errors raised while shutting down
        // count as well.
        ConfigMgr.Instance.Process!.isOpenCoinBoxAutoRefresh = 0;
        player.Dispose();
        base.Dispose();
        Assert.Empty(Errors);
    }

    static string MainRecords
    {
        get
        {
            var level = DataManagerPool.Instance.GetModel<LevelManager>()!;
            DataManagerPool.Instance.SaveData();
            // Zeroed in the record itself, since the exit times of two snapshots taken at
            // different moments could differ.
            level.data.exitTime = 0;
            return string.Join(
                "\n",
                Json.ToJson(level.data),
                Json.ToJson(DataManagerPool.Instance.GetModel<BoxManager>()!.data),
                Json.ToJson(DataManagerPool.Instance.GetModel<CharacterInfoManager>()!.data),
                Json.ToJson(DataManagerPool.Instance.GetModel<DynamicDiffManager>()!.data));
        }
    }

    [Fact]
    public void An_event_level_leaves_the_main_level_unchanged()
    {
        ConfigMgr.Instance.Process!.isOpenCoinBoxAutoRefresh = 1;
        LevelControl.I.EnterLevel();
        player.RunFor(3);
        LevelControl.I.CheckCurStartUIShowSlideState();
        // The snapshot is taken once the main level is open and has run, so changes made by
        // opening it are not blamed on the event level.
        var (before, coins, record) = (MainRecords, CharacterInfoControl.I.ChaCoin, new ActivityLevelControlDataBase { curLevelIndex = 0 });
        var moon = new Moon(record);

        moon.Enter();
        player.RunFor(3);
        Assert.IsType<MidAutumnMainFunUI>(MainLevelPlayUICtrl.I.mainPlayUI);
        Assert.Null(player.Tap("startGameBtn"));
        player.RunFor(1);
        var open = moon.Boxes.Count(static box => box.IsUnlock);
        // The player can only ask for another order while the seat is empty.
        Play(moon, until: () => record.curGrade == 2 && !moon.IsRewardDue && !ILevelScreen.Current.IsShowingReward
            && moon.Boxes[BoxControl.FirstcommitBoxIndex].TopCard == 0);
        Assert.True(moon.Boxes.Count(static box => box.IsUnlock) > open);
        player.Expect("gradeText", "2");
        Assert.Null(player.Tap("FreeFreshBtn"));
        player.RunFor(3);

        // The level continues from its own saved data, and has its own wait for cards.
        string[] saved = [.. record.milkteaProInfo, .. record.boxStateInfo];
        // Must survive the JSON round trip below, but be false again when the next level begins.
        moon.HasUsedFreeRefresh = true;
        moon.Leave();
        player.RunFor(3);
        // The new level gets a copy of the record and shares no data with the old one, as after a
        // real restart. From here on use moon.Record, because the record variable belongs to the
        // old level.
        moon = new(Json.ToObject<ActivityLevelControlDataBase>(Json.ToJson(record))!);
        moon.Enter();
        player.RunFor(1);
        Assert.Equal(saved, (string[])[.. moon.Record.milkteaProInfo, .. moon.Record.boxStateInfo]);
        Assert.True(moon.HasUsedFreeRefresh);
        // With no cards waiting, the refill must arrive between 58 and 63 seconds later: still 0
        // after 58, the full amount after 5 more.
        moon.Supply.WaitCardNum = 0;
        player.RunFor(58);
        Assert.Equal(0, moon.Supply.WaitCardNum);
        player.RunFor(5);
        Assert.Equal(ConfigMgr.Instance.settingConfig.weekChall_addFoodNum, moon.Supply.WaitCardNum);

        // After the last grade, even a restart leaves the level. The next visit starts the next one.
        Play(moon, until: () => moon.IsEnding);
        LevelModelChangeCtrl.I.RestartLevel();
        Assert.Equal((2, false, 0), (moon.Record.curLevelIndex, LevelModelChangeCtrl.I.Current == moon, moon.Bar.Fill));
        player.RunFor(3);
        // Paid belongs to the level object, which was replaced after grade 2, so it holds just 3
        // and 4. The currency is kept outside the level and adds up over both objects: 3 + 3 + 5 +
        // 9 = 20.
        Assert.Equal([3, 4], moon.Paid);
        Assert.Equal(3 + 3 + 5 + 9, ItemhControl.I.GetItemCount(moon.Kind.Currency));
        Assert.Equal((true, true, false), (moon.IsKnown(10011004), moon.IsKnown(10012001), moon.IsKnown(10012004)));
        moon.Enter();
        player.RunFor(3);
        Assert.False(moon.HasUsedFreeRefresh);
        // Integer division drops the last three digits, so a drink such as 10012001 gives 10012,
        // the prefix of the second level's drinks.
        Assert.Equal((0, true), (moon.Record.curGrade, moon.Orders.TrueForAll(static order => order.id / 1000 == 10012)));
        LevelModelChangeCtrl.I.RestartLevel();
        player.RunFor(1);

        moon.Leave();
        player.RunFor(3);
        Assert.Null(player.Wait("StartGameBtn", 0));
        Assert.Equal((before, coins), (MainRecords, CharacterInfoControl.I.ChaCoin));
    }

    [Fact]
    public void News_and_rewards_missed_by_quitting_are_shown_at_the_next_visit()
    {
        var moon = new Moon(new());
        moon.Enter();
        // The game does not run between entering and saving, so the player has no chance to close
        // the news or collect the reward. Both must come from the saved record.
        moon.CompleteGrade();
        moon.Save();

        moon = new(Json.ToObject<ActivityLevelControlDataBase>(Json.ToJson(moon.Record))!);
        moon.Enter();
        // The order matters: the news is closed first, then the reward is collected.
        foreach (var button in (string[])["startGameBtn", "GetMilkCoinMul"])
        {
            Assert.Null(player.Wait(button, 10));
            player.RunFor(1);
            Assert.Null(player.Tap(button));
        }
        player.RunFor(1);

        Assert.Equal((false, 1, 0), (moon.HasNews, moon.Record.curGrade, moon.Record.unseenGrade));
        Assert.Equal(3, ItemhControl.I.GetItemCount(moon.Kind.Currency));
        moon.Leave();
        player.RunFor(1);
    }

    [Fact]
    public void In_a_level_without_guests_cards_fill_a_cup()
    {
        var party = new Party(ConfigMgr.Instance.settingConfig.weekChall_boxState);
        CharacterInfoControl.I.IsUnlockMagentProp = true;
        ItemhControl.I.AddItem(ItemHConst.Item_Magnet, 1);
        party.Enter();
        player.RunFor(3);
        var board = GameControl.I!;
        var poured = new List<(int, int)>();
        // Gives the cup a place on the board, which ClickPlace(Party.Cup) needs below. It shares
        // the place of putCard.
        board.Places[Party.Cup] = board.putCard;
        board.Arrived += poured.Add;
        foreach (var box in party.Boxes)
            box.CardIDs.Clear();
        // The cards were removed from the model alone, so the board is built again to match it
        // before cards are added.
        board.Build(party);
        foreach (var (box, card) in ((int, int)[])[(0, 1001), (1, 1101), (2, 1201)])
            board.AddCard_GM(box, card, 12);

        board.ClickBox(0);
        Assert.True(board.ClickPlace(Party.Cup));
        player.RunFor(2);
        board.ClickBox(1);
        // Tea is still needed for the cup, so the bin must refuse it. The magnet then has two
        // piles left: tea for the cup and strawberry for the bin.
        Assert.False(board.ClickPlace(LevelModel.Bin));
        player.RunFor(1);
        Assert.Null(player.Tap("magnetPropBtn"));
        player.RunFor(4);
        // Arrived reports a pile of 12 once, not card by card. Sorting makes the result
        // independent of the order in which the magnet's piles land.
        Assert.Equal([(Party.Cup, 1001), (Party.Cup, 1101), (LevelModel.Bin, 1201)], poured.Order());
        Assert.Equal((0, 0), (board.Boxes.Sum(static box => box.cards.Count), party.Boxes.Sum(static box => box.CardIDs.Count)));
        party.Leave();
        player.RunFor(1);
    }

    [Theory]
    [InlineData(1, "reStart", 1)]
    [InlineData(0, "RestartVideoBtn", 8)]
    public void A_break_pays_for_another_attempt_when_none_is_free(int left, string button, float wait)
    {
        var party = new Party(ConfigMgr.Instance.settingConfig.weekChall_boxState) { TriesLeft = left };
        party.Enter();
        player.RunFor(3);
        // A marker: the restart fills the supply again, so more than 7 waiting cards prove that it
        // happened.
        party.Supply.WaitCardNum = 7;
        Assert.Null(player.Tap("setBtn"));
        player.RunFor(1);
        Assert.Null(player.Expect("FreeChallengeInfoText", $"*: {left}"));
        Assert.Null(player.Tap("RestartBtn"));
        player.RunFor(4);
        Assert.Null(player.Tap(button));
        player.RunFor(wait);
        Assert.True(party.Supply.WaitCardNum > 7);
        Assert.True(MainLevelPlayUICtrl.I.popUITool.CheckComPop());
        party.Leave();
        player.RunFor(1);
    }

    void Play(Moon moon, Func<bool> until)
    {
        // Each round makes one move and runs the game for one second. The limit turns a level that
        // cannot be finished into a failure instead of an endless loop.
        for (var second = 0; !until(); second++)
        {
            Assert.True(second < 3000, "the game makes no progress");
            // Guests and orders are copied before the move, so that the loop below can tell which
            // seats changed.
            var guests = Enumerable.Range(0, 3).Select(moon.CharacterAt).ToArray();
            Assert.Distinct(guests.Where(static guest => guest > 0));
            var orders = moon.Orders.ToArray();
            // CheckComPop is true when no pop-up is open. Otherwise Array.Exists tries the buttons
            // in turn and stops at the first that can be tapped.
            if (!MainLevelPlayUICtrl.I.popUITool.CheckComPop())
                Array.Exists(["GetMilkCoinMul", "GetCoinNormal", "btnback"], button => player.Tap(button) == null);
            else if (MoveAdvice.Best() is var (from, to))
            {
                GameControl.I!.ClickBox(from);
                GameControl.I.ClickBox(to);
            }
            else
                GameControl.I!.PutCards();
            for (var seat = 0; seat < 3; seat++)
                Assert.True(moon.Orders[seat] == orders[seat] || moon.CharacterAt(seat) != guests[seat], "a guest who has just left comes back");
            player.RunFor(1);
            // A lost board would end the run, so three boxes are emptied and play goes on.
            if (moon.IsLost())
                moon.EmptyBoxes(3);
        }
    }

    /// <summary>
    /// Progress is kept in the given record alone, because SaveRecord does nothing. A test that
    /// imitates quitting has to serialize Record itself.
    /// </summary>
    sealed class Moon(ActivityLevelControlDataBase record) : GradedEventLevel
    {
        static ConfigMgr Tables => ConfigMgr.Instance;

        public ActivityLevelControlDataBase Record => record;
        public List<int> Paid { get; } = [];

        /// <summary>
        /// Far more than a bar holds, yet it completes a single grade: curGrade is 1 afterwards.
        /// </summary>
        public void CompleteGrade() => AddExperience(1000);

        public override LevelKind Kind { get; } = new("zoqaMidAutumnLevelModel")
        {
            Display = typeof(MidAutumnMainFunUI),
            RewardPopUp = typeof(MidAutumnMulCollectionUI),
            Currency = 1003,
            Videos = new(1035, 1036, 1037, 1040, 1041, 1042),
        };

        public override string Background => "citybg_zqj";
        protected override ActivityLevelControlDataBase Data => record;
        protected override IReadOnlyList<EventLevelConfig> Levels { get; } = [.. Tables.dicMidAutumnLevel.Values];
        protected override IEnumerable<EventMilkTeaConfig> Menu => Tables.dicMidAutumnMilkTea.Values;
        protected override IEnumerable<GuestGroup> Guests(MilkTeaProData order) => [new(Settings.midAutumnCharacters, 1)];
        protected override void GiveReward(EventGrade grade)
        {
            Paid.Add(grade.Grade);
            base.GiveReward(grade);
        }

        protected override void SaveRecord() { }
    }
}

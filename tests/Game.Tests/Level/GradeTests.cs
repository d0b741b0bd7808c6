/*
 * Checks how experience becomes grades, rewards and cities, and what of this survives quitting or
 * a visit to a passed city. The tests work on the controllers, without screens. Raise completes
 * grades, and EnterLevel then shows what is due and moves on to the next city when one is
 * finished. Setting isReplayLevel and LastReplayLevel before EnterLevel opens a passed city
 * instead, until Leave ends the visit. RestartProgram and Load replace the running state with what
 * is in the save.
 */
namespace Zoqa.Tests.Level;

public sealed class GradeTests : LevelTest
{
    /// <summary>
    /// A property, not a field, so that each use reads the current controller, even after a
    /// restart. Inside this class the name hides the Player class of the same namespace.
    /// </summary>
    static CharacterInfoControl Player => CharacterInfoControl.I;

    static LevelControl Level => LevelControl.I;

    [Theory]
    [InlineData(3, 1, 3)]
    [InlineData(4, 2, 0)]
    [InlineData(9, 2, 0)]
    public void A_full_bar_raises_the_grade_and_drops_the_surplus(int exp, int grade, float rest)
    {
        // The first bar holds 4: with 3 the grade stays at 1, with 4 it becomes 2, and 9 also
        // gives grade 2 with nothing left, as the surplus of 5 is lost.
        Player.UpGrade(exp);

        Assert.Equal((grade, rest), (Player.ChaGrade, Player.ChaEx));
        Assert.Equal(grade > 1, Level.Main.IsRewardDue);
    }

    [Fact]
    public void A_grade_completed_on_loading_shows_its_reward()
    {
        Level.EnterLevel();
        // Leaves the bar one short of full. The order below already has its cards, so entering the
        // level again completes it and with it the grade.
        Player.UpGrade(3);
        Order(0, new() { id = 1001, isAnyMaterial = 1, needForNum = 1 }, Equal(Milk, BoardRules.GroupSize));

        Level.EnterLevel();

        Assert.Equal((2, false), (Player.ChaGrade, Level.Main.IsRewardDue));
        Assert.Equal(Player.ChaCoin, Player.ChaAnimationCoin);
    }

    [Fact]
    public void Coins_for_a_grade_can_be_spent_before_the_counter_shows_them()
    {
        Raise(2);

        // Coins are credited at once, while the animated counter stays at 0 because no reward was
        // shown.
        Assert.Equal((Tables.dicGrades[1].Coins + Tables.dicGrades[2].Coins, 0), (Player.ChaCoin, Player.ChaAnimationCoin));
    }

    [Fact]
    public void A_new_drink_missed_by_quitting_is_shown_once_at_the_next_visit()
    {
        Raise(1);
        RestartProgram();
        var seen = new RecordingScreen();
        // The current screen is static and would leak into later tests, so it is put back before
        // the assertion, which may throw.
        ILevelScreen.Current = seen;

        Level.EnterLevel();
        // The second visit must add nothing to the recorded moments.
        Level.EnterLevel();

        ILevelScreen.Current = new ILevelScreen.Nothing();
        Assert.Equal(["grade 1", $"prop {ItemHConst.Item_Magnet}"], seen.Moments);
    }

    [Fact]
    public void The_last_grade_of_a_city_leads_to_an_empty_board_in_the_next()
    {
        Level.EnterLevel();
        // Puts cards on the board, so that finding it empty in the next city means something.
        LevelModelChangeCtrl.I.Current.Deal();
        // Six full bars lead from grade 1 to 7, the first grade of the second city. The city
        // changes only with the next EnterLevel.
        Raise(6);

        Assert.True(Level.IsComLevel);
        Level.EnterLevel();

        Assert.Equal((2, 7, false), (Level.CurOrderIndex, Player.ChaGrade, Level.IsComLevel));
        Assert.All(Boxes, static box => Assert.Empty(box.CardIDs));
        Tables.UpdateAllTypeCityBgConfig();
        Tables.UpdateAllTypeMilkConfig();
        Assert.Equal([true, true, false], Tables.allTypecityConfigs.Take(3).Select(static city => Tables.IsUnlockTypeCityConfigByTypeID(city.id)));
        Assert.Equal(Tables.dicMilkTea.Values.Count(static drink => drink.rankIndex < 7), Tables.allTypeMilkConfigs.Count);
        Assert.All(Orders, static order => Assert.InRange(order.id, 2001, 2099));
        Player.UpGrade(3);
        // Restarting takes the player back to the start of the city, not of the game: the
        // experience is gone but grade 7 stays.
        Player.RestarCharacterInfo();
        Assert.Equal((7, 0), (Player.ChaGrade, Player.ChaEx));
    }

    [Fact]
    public void A_new_city_shows_news_and_deals_cards_even_after_quitting()
    {
        Raise(6);
        Level.EnterLevel();

        RestartProgram();
        Level.EnterLevel();
        Assert.Equal((true, true), (Level.Main.HasNews, Level.Main.DealsFirst));

        // Both marks are saved until they are dealt with: the news by clearing the flag, the first
        // deal by dealing.
        Level.Main.HasNews = false;
        Level.Main.Deal();
        RestartProgram();
        Level.EnterLevel();
        Assert.Equal((false, false), (Level.Main.HasNews, Level.Main.DealsFirst));
    }

    [Fact]
    public void Visiting_a_passed_city_leaves_the_current_one_unchanged()
    {
        Raise(7);
        Level.EnterLevel();
        Player.UpGrade(1);
        Fill(10, Milk);
        BoxControl.I.OnSave();
        // The array keeps the present orders, because the list changes when another city is
        // opened.
        var (grade, exp, orders) = (Player.ChaGrade, Player.ChaEx, Orders.ToArray());

        (Level.isReplayLevel, Level.LastReplayLevel) = (true, 1);
        Level.EnterLevel();
        LevelModelChangeCtrl.I.RestartLevel();
        Assert.Equal((1, 0), (Level.CurOrderIndex, Boxes[10].CardIDs.Count));
        // Leave ends the visit: the next EnterLevel opens the second city again, although the test
        // does not reset isReplayLevel.
        LevelModelChangeCtrl.I.Current.Leave();
        Level.EnterLevel();

        Assert.Equal((2, grade, exp), (Level.CurOrderIndex, Player.ChaGrade, Player.ChaEx));
        Assert.Equal([Milk], Boxes[10].CardIDs);
        Assert.Equal(orders.Select(static order => order.id), Orders.Select(static order => order.id));
    }

    [Fact]
    public void A_passed_city_keeps_its_trays_and_cards()
    {
        Level.EnterLevel();
        // Pays in exactly the price, so the tray can be bought.
        Player.AddCoin(Boxes[0].Price);
        Assert.True(BoxControl.I.UnlockCoinBox(0));
        Fill(0, Milk, Tea);
        Raise(6);
        Level.EnterLevel();
        // The restart makes sure that the first city's trays come from the save and not from
        // memory.
        RestartProgram();
        Level.EnterLevel();
        Assert.Equal((2, false), (Level.CurOrderIndex, Boxes[0].IsUnlock));

        (Level.isReplayLevel, Level.LastReplayLevel) = (true, 1);
        Level.EnterLevel();
        Assert.True(Boxes[0].IsUnlock);
        Assert.Equal([Milk, Tea], Boxes[0].CardIDs);
    }

    [Theory]
    [InlineData(0, 60)]
    [InlineData(7, 0)]
    public void A_visit_has_its_own_waiting_cards(int cards, int seconds)
    {
        // Grade 8 lies in the second city, so the first can be visited.
        Raise(7);
        Level.EnterLevel();
        Level.WaitCardNum = cards;

        (Level.isReplayLevel, Level.LastReplayLevel) = (true, 1);
        Level.EnterLevel();
        Assert.Equal(Tables.settingConfig.addFoolTimerOver, Level.WaitCardNum);
        Level.WaitCardNum = 0;
        LevelModelChangeCtrl.I.Current.Leave();

        // The visit's supply was emptied, but the current city gets its own count back. Its wait
        // is 60 seconds if it had no cards, and 0 if 7 were left.
        Assert.Equal((cards, seconds), (Level.WaitCardNum, Level.Supply.CurWaitCardTimeCount));
    }

    [Fact]
    public void The_player_stays_in_the_last_city_until_another_is_added()
    {
        var last = Tables.cityDic.Count - 1;
        var end = CharacterInfoControl.EndOfCity(last);
        // The player starts at grade 1, so end - 1 full bars lead exactly to grade end.
        Raise(end - 1);
        var earned = 0;
        MsgDispatcher.AddEventListener(GlobalEventType.GradeRaised, _ => earned++);
        Player.UpGrade(1);
        Player.UpGrade(100);

        Assert.Equal((end, last, true, false), (Player.ChaGrade, Player.ChaLevel, Level.IsPassAllLevel, Level.IsComLevel));
        // Festivals still reward a full bar, as they do for a grade.
        Assert.Equal(1, earned);

        // The keys of cityDic start at 1 but ChaLevel at 0, so last + 1 is the key of the last
        // city, whose entry is reused for the new one.
        Tables.cityDic.Add(last + 2, Tables.cityDic[last + 1]);
        RestartProgram();
        Assert.Equal((end, last + 1, false, true), (Player.ChaGrade, Player.ChaLevel, Level.IsPassAllLevel, Level.IsComLevel));
    }

    // The save contains the share of the city's experience, which stays the same when the grades change.
    [Theory]
    [InlineData(0, "0.5", 4, 3)]
    [InlineData(1, "0.5", 11, 3.5f)]
    [InlineData(10, "0.0857142857", 92, 0)]
    [InlineData(10, "0.0848", 91, 5.94f)]
    public void Saved_progress_is_converted_to_the_current_grades(int passed, string share, int grade, float exp)
    {
        // The last two rows fit a city of 70 experience whose first grade needs 6: 0.0848 * 70 is
        // about 5.94, below a full bar, while 0.0857142857 * 70 misses 6 only by rounding and must
        // count as full.
        Load($$"""{"changeToItemM":true,"level":{{passed}},"curLevelTatolExpRatio":"{{share}}"}""");

        Assert.Equal((grade, exp), (Player.ChaGrade, Player.ChaEx));
    }

    [Fact]
    public void Saves_of_the_first_version_keep_progress_coins_and_props()
    {
        Load("""{"grade":3,"experienceP":2,"coin":120,"MagentPropNum":2,"ArrangePropNum":0}""");

        Assert.Equal((3, 2, 120, 2, 0), (Player.ChaGrade, Player.ChaEx, Player.ChaCoin, Player.MagentNum, Player.ArrangeNum));
    }

    [Fact]
    public void Offers_on_a_stuck_board_alternate_and_skip_useless_props()
    {
        Level.EnterLevel();
        Assert.Equal([ClearRemindUIType.clearRemind, ClearRemindUIType.clearRemind], Offers(2));

        Raise(4);
        Player.CheckItemUnlock();
        LevelModelChangeCtrl.I.Current.Deal();
        // Each call to GetCurClearRemindType moves on to the next offer, so the order of the
        // results matters.
        Assert.Equal([ClearRemindUIType.ManagentItem, ClearRemindUIType.ArrangeItem, ClearRemindUIType.clearRemind], Offers(3));
    }

    static void Raise(int grades)
    {
        // 100 fills any bar used here, and the surplus is dropped, so each call gives one grade at
        // most.
        for (var i = 0; i < grades; i++)
            Player.UpGrade(100);
    }

    static ClearRemindUIType[] Offers(int count) => [.. Enumerable.Range(0, count).Select(static _ => Player.GetCurClearRemindType())];

    static void Load(string record)
    {
        // Stopping writes pending changes, so it has to come before the record is replaced, or it
        // could overwrite it.
        StopProgram();
        DataManagerPool.Instance.GetModel<CharacterInfoManager>()!.SaveLocalData(record);
        StartProgram();
    }

    static void RestartProgram()
    {
        StopProgram();
        StartProgram();
    }

    sealed class RecordingScreen : ILevelScreen
    {
        public List<string> Moments { get; } = [];

        public void ShowGradeReward(GradesConfig grade)
        {
            Moments.Add($"grade {grade.grade}");
            // Reports the reward as finished, as a screen must, so that the level can go on to the
            // new prop.
            LevelModelChangeCtrl.I.Current.AfterReward(isPassed: false);
        }

        public void ShowNewProp(int item) => Moments.Add($"prop {item}");
    }
}

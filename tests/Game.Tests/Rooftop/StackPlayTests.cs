/*
 * Plays the rooftop card game in a small window and checks what a player would see after taps,
 * drags and pauses. A test usually calls Begin, edits the lists that Game.Board hands out or
 * fields of the saved record, calls roof.Build so that the drawn cards match, and lets time pass
 * with player.RunFor before it looks at the screens. The board changes at once while drawn cards
 * take time to fly, so the length of a pause is often part of the test. Board, record and settings
 * are reached through static instances, which the tests share with the running game.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.MainMenu;
using Zoqa.Play;
using Zoqa.Profile;
using Zoqa.Rooftop;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Rooftop;

/// <summary>Plays the rooftop game through taps.</summary>
public sealed class StackPlayTests : GameRun
{
    /// <summary>The column that a tap opens for free.</summary>
    const int FreeColumn = 5;

    /// <summary>The tray in the middle, whose guest wants a tower.</summary>
    const int TowerTray = StackBoard.FirstTray + 1;

    readonly Player player;

    /// <summary>
    /// Wait, Tap, Press and Command of the player return null when they succeed, which is why
    /// success is asserted with Assert.Null in this class. Waiting for foodTransportBtn keeps a
    /// test from starting while the game still loads.
    /// </summary>
    public StackPlayTests()
    {
        player = new(new() { Data = Platform.UserFolder, Width = 54, Height = 96, Seed = 3 });
        Assert.Null(player.Wait("foodTransportBtn", Player.TimeoutSeconds));
    }

    static StackActivityControl Game => StackActivityControl.I;

    /// <summary>
    /// Tests write to this record directly to reach states, such as used-up limits, that would take
    /// long to play for.
    /// </summary>
    static StackActivityData Record => DataManagerPool.Instance.GetModel<StackActivityDataManager>()!.data;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    public override void Dispose()
    {
        player.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// The two games, one before and one after RechallengeBtn, use up the free ones, so Left is 0.
    /// BackHomeBtn must then close the game's screen and bring StartUI back.
    /// </summary>
    [Fact]
    public void New_player_completes_the_tutorial_and_two_games()
    {
        Assert.True(new Script(player).Run(["stack 1", "tap RechallengeBtn", "seconds 2", "stack 0", "tap BackHomeBtn", "seconds 2"]));

        Assert.True(Game is { IsCompletedGuide: true, IsInitEnter: true, HistoryHighRecord: >= 12 });
        Assert.Equal(0, Game.GetLeftFreeCount().Left);
        Assert.Null(Screens.GetUI<StackActivityUI>());
        Assert.NotNull(Screens.GetUI<StartUI>());
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The home screen is shown while the player has the days that are needed, which unlocks the
    /// roof. When the requirement then rises to 30 days, a player with 2 days must keep the roof.
    /// </summary>
    [Fact]
    public void Open_roof_stays_open_if_more_days_are_required()
    {
        Assert.Null(player.Command("SetDays", "2"));
        Screens.Show<StackActivityHomeUI>();
        player.RunFor(1);
        var days = ConfigMgr.Instance.dicOnlineValue[1015];
        // The number after the semicolon is the one that UnlockDays returns once OnEnterGame has
        // been sent.
        days.localValueA = "1;30";
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);
        Assert.Equal((30, true), (StackActivityControl.UnlockDays, StackActivityControl.IsAreadyUnlock));
        days.localValueA = "";
    }

    /// <summary>
    /// Up to 600 random actions come from a fixed seed, so a failure can be repeated. The loop ends
    /// early when the revive offer appears, since its screen would take the taps.
    /// </summary>
    [Fact]
    public void Scene_matches_the_board_after_random_taps_and_drags()
    {
        var (roof, random) = (Begin(), new Random(5));
        // About 450 of the 600 actions are taps, and one tap in 60 hits a given prop button. That
        // makes 7 or 8 uses of each prop on average, so 20 should last.
        foreach (var prop in (int[])[ItemHConst.Item_StackMagnet, ItemHConst.Item_StackSort])
            ItemhControl.I.AddItem(prop, 20);
        for (var taps = 0; taps < 600 && Screens.GetUI<StackActivityReviveUI>() == null; taps++)
        {
            // One action in four is a drag between columns 5 to 11, possibly from a column to
            // itself. Of the taps, 3 in 60 hit lightNode, 1 in 60 each prop button and the other
            // 55 a column.
            if (random.Next(4) == 0)
                player.Drag(roof.GetStackContainerByID(random.Next(5, 12)).GameObject, roof.GetStackContainerByID(random.Next(5, 12)).GameObject);
            else
                player.Tap(random.Next(60) switch { < 3 => "lightNode", 3 => "magnetBtn", 4 => "arrangeBtn", _ => $"column{random.Next(5, 12)}" });
            // Pauses of 0 to 0.2 seconds make many actions arrive while cards are still flying.
            player.RunFor(random.Next(5) * 0.05f);
        }
        player.RunFor(15);

        // The drawn cards must equal the board's cards in the same order, place by place. The long
        // pause before this lets the last flights end, as the board is ahead of the screen until
        // then.
        Assert.All(Game.Board.OpenColumns.Concat(StackBoard.Trays), place =>
            Assert.Equal(Game.Board.CardsOf(place), roof.GetStackContainerByID(place).cards.Select(static card => card.funID)));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Card 1001 is dragged to 1101 first, where it does not fit, and then to another 1001. The
    /// refused drag must leave it in column 6 and ready to be picked up, or column 7 would not end
    /// up with two cards.
    /// </summary>
    [Fact]
    public void Cards_can_be_dragged_again_after_a_wrong_target()
    {
        var roof = Begin();
        foreach (var (column, card) in ((int, int)[])[(FreeColumn, 1101), (6, 1001), (7, 1001)])
        {
            Game.Board.CardsOf(column).Clear();
            Game.Board.CardsOf(column).Add(card);
        }
        roof.Build();
        player.RunFor(3);
        foreach (var column in (int[])[FreeColumn, 7])
        {
            player.Drag(CardOf(6), CardOf(column));
            player.RunFor(1);
        }
        Assert.Equal([1001, 1001], Game.Board.CardsOf(7));
        Assert.Empty(Errors);

        // Each of the three columns holds a single card here, so index 0 is also the top card.
        GameObject CardOf(int column) => roof.GetStackContainerByID(column).cards[0].GameObject;
    }

    /// <summary>
    /// Column 6 has raised cards, column 7 has others, and column 1 and the one for a short break are locked. The guest in the
    /// middle wants a tower, and the other two collect cards.
    /// </summary>
    [Theory]
    [InlineData(6, 6)]
    [InlineData(7, 7)]
    [InlineData(1, 6)]
    [InlineData(FreeColumn, 6)]
    [InlineData(StackBoard.FirstTray, StackBoard.FirstTray)]
    [InlineData(TowerTray, null)]
    public void Cards_that_do_not_fit_are_put_down_without_a_tip(int tapped, int? shakes)
    {
        var roof = Begin();
        foreach (var (place, card) in ((int, int)[])[(6, 1001), (7, 1101), (StackBoard.FirstTray, 1101)])
        {
            Game.Board.CardsOf(place).Clear();
            Game.Board.CardsOf(place).Add(card);
        }
        roof.Build();
        player.RunFor(3);
        // This tap raises column 6, and the next one asks for a move to the tapped place. The move
        // is refused in each case, and the cards must go down again. A place with different cards
        // shakes itself, a locked column or the source makes column 6 shake, and a guest who wants
        // a tower makes nothing shake.
        roof.Tap(roof.GetStackContainerByID(6));
        Assert.Equal(6, roof.Raised?.ContainerID);
        roof.Tap(roof.GetStackContainerByID(tapped));
        // The pause is short so that noCanAnim is still playing when it is checked.
        player.RunFor(0.1f);

        Assert.Null(roof.Raised);
        var shaking = roof.GameObject.GetComponentsInChildren<StackContainer>().Where(static place => place.noCanAnim.IsPlaying);
        Assert.Equal(shakes is { } one ? [one] : [], shaking.Select(static place => place.ContainerID));
        Assert.Null(Screens.GetUI<TipUI>());
        Assert.Empty(Errors);
    }

    /// <summary>
    /// HeightOf replaces the cards of column 6 and rebuilds the roof, so the two measurements are
    /// independent. The outline of 300 cards may differ from that of 100 by no more than 0.1.
    /// </summary>
    [Fact]
    public void Towers_do_not_get_higher_after_a_hundred_cards()
    {
        var roof = Begin();
        Assert.Equal(HeightOf(100), HeightOf(300), 0.1f);

        float HeightOf(int cards)
        {
            Game.Board.CardsOf(6).Clear();
            Game.Board.CardsOf(6).AddRange(Enumerable.Repeat(1001, cards));
            roof.Build();
            return roof.GetStackContainerByID(6).Outline.Size.Y;
        }
    }

    /// <summary>
    /// The tap on arrangeBtn follows the one on lightNode without a pause, so it arrives during the
    /// flight and must not even show a tip. Once the cards have landed, the button works and no
    /// prop is left.
    /// </summary>
    [Fact]
    public void Props_do_nothing_while_cards_are_flying()
    {
        Begin();
        ItemhControl.I.AddItem(ItemHConst.Item_StackSort, 1);
        Assert.Null(player.Tap("lightNode"));
        Assert.Null(player.Tap("arrangeBtn"));
        player.RunFor(0.3f);
        Assert.Null(Screens.GetUI<TipUI>());
        player.RunFor(2);
        Assert.Null(player.Tap("arrangeBtn"));
        Assert.Equal(0, ItemhControl.I.GetItemCount(ItemHConst.Item_StackSort));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The reward for tower 46 is put on the waiting list by hand and taken in its better form. The
    /// item screen comes first, and closing it must lead to the title screen.
    /// </summary>
    [Fact]
    public void New_title_for_a_tower_can_be_used_immediately()
    {
        Begin();
        Record.waitPopStageReward.Add(46);
        Game.TakeReward(46, better: true);
        player.RunFor(1);
        Assert.NotNull(Screens.GetUI<GetNormalItemUI>());
        Screens.Close<GetNormalItemUI>();
        player.RunFor(1);
        Assert.NotNull(Screens.GetUI<NewTitleUI>());
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Towers 40 and 46 are both entered as rewarded, yet the stage screen shows different states
    /// for them. Adding the better rewards of 46 to the player's items changes its state to the one
    /// of 40, so the list of taken rewards alone does not decide the offer.
    /// </summary>
    [Fact]
    public void Better_reward_is_offered_until_the_player_has_its_title()
    {
        Begin();
        var taken = Record.stackMaxGetRewardValueList;
        taken.AddRange([40, 46]);
        Assert.Equal(("OldStage", "NewStageNoRecord"), (OfferFor(40), OfferFor(46)));
        ItemhControl.I.AddRewards(StackActivityControl.RewardsOf(46, better: true));
        Assert.Equal("OldStage", OfferFor(46));

        string OfferFor(int tower)
        {
            Screens.Show<StackActivityStageUI>(tower);
            player.RunFor(0.5f);
            var offer = Screens.GetUI<StackActivityStageUI>()!.gameObject.GetComponentsInChildren<StateComponent>()[0].GetState();
            Screens.Close<StackActivityStageUI>();
            // Gives the closed screen time to go away, so that the next call does not read the
            // state of the old one.
            player.RunFor(0.5f);
            return offer;
        }
    }

    /// <summary>
    /// With the advert count at its limit, the magnet button shows "Limited". A restart must reset
    /// the count, and the same state component, fetched before the restart, must then show "Video".
    /// </summary>
    [Fact]
    public void New_game_offers_props_again()
    {
        var roof = Begin();
        var magnet = roof.GameObject.GetComponent<StackHud>()!.magnetState.state;
        Record.addSuperMagentCountByAD = ConfigMgr.Instance.GetUseMagnetLimited();
        roof.Build();
        Assert.Equal("Limited", magnet.GetState());
        LevelModelChangeCtrl.I.RestartLevel();
        player.RunFor(4);
        Assert.Equal("Video", magnet.GetState());
    }

    /// <summary>
    /// A tall pile covers the seat of a guest who wants a tower, or who collects ten cards if the wanted height is 0.
    /// </summary>
    [Theory]
    [InlineData(30, 30, StackBoard.FirstTray)]
    [InlineData(0, 5, StackBoard.FirstTray)]
    [InlineData(0, 30, 1)]
    public void Tap_on_a_raised_pile_reaches_the_guest_behind_it(int wanted, int raised, int touched)
    {
        Begin();
        // Sets up a best tower of 18 and a guest on the first seat who either wants a tower of the
        // given height or collects ten cards. Column 1 gets 30 cards of one kind with the run to
        // be raised on top.
        Record.stackMaxValue = 18;
        var guest = Game.GuestAt(0)!;
        (guest.characterFlg, guest.needCount) = wanted > 0 ? (1, wanted) : (0, 10);
        Game.Board.CardsOf(StackBoard.FirstTray).Clear();
        Game.Board.CardsOf(1).AddRange([.. Enumerable.Repeat(1002, 30), .. Enumerable.Repeat(1001, raised)]);
        var roof = Screens.GetUI<StackActivityUI>()!.Roof!;
        roof.Build();
        player.RunFor(3);
        var seat = Camera.Main!.WorldToScreen(roof.GetStackContainerByID(StackBoard.FirstTray).Transform.Position);
        // Before the tap, the pile hides the seat and takes the touch. After it, the touch goes
        // through to the guest if 30 raised cards meet a wish for 30, or 5 meet a wish for ten.
        // With 30 raised cards and a guest who collects ten, the pile keeps it.
        Assert.Equal(1, roof.TouchedAt(seat)?.ContainerID);
        roof.Tap(roof.GetStackContainerByID(1));
        player.RunFor(0.5f);
        Assert.Equal(touched, roof.TouchedAt(seat)?.ContainerID);
    }

    /// <summary>
    /// Revives and both adverts for props are set to their limits, so nothing can save a stuck
    /// board. The tip must then be readable before the settle screen opens.
    /// </summary>
    [Fact]
    public void Player_reads_that_no_move_is_left_before_the_game_ends()
    {
        var roof = Begin();
        Record.alreadyReviveCount = ConfigMgr.Instance.GetReviveLimited;
        Record.addSuperMagentCountByAD = ConfigMgr.Instance.GetUseMagnetLimited();
        Record.addSuperArrangeCountByAD = ConfigMgr.Instance.GetUseArrangeLimited();
        FillBoard();
        roof.Build();
        player.RunFor(3);
        Assert.False(Game.Board.IsStuck, "The free column opens first");

        // The free column has opened by now and left a move. Filling the board again covers that
        // column too, and this time the board is stuck.
        FillBoard();
        roof.Build();
        Assert.Null(player.Wait("texTip01", 5));
        Assert.Null(Screens.GetUI<StackActivitySettleUI>());
        Assert.Null(player.Wait("RechallengeBtn", 5));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Only the top card of a column shows its name, so the two topmost cards give true and false.
    /// Once the cards lie on a tray, none of them may show it.
    /// </summary>
    [Fact]
    public void Cards_on_columns_show_their_names_in_Chinese()
    {
        var roof = Begin();
        Assert.True(new Script(player).Run(["lang zh-CN"]));
        Assert.Equal([true, false], TopOf(6));
        roof.ContainerClick(roof.GetStackContainerByID(6));
        roof.ContainerClick(roof.GetStackContainerByID(StackBoard.FirstTray));
        player.RunFor(2);
        Assert.Equal([false], TopOf(StackBoard.FirstTray).Distinct());
        Assert.Empty(Errors);

        IEnumerable<bool> TopOf(int place) => roof.GetStackContainerByID(place).cards.AsEnumerable().Reverse().Take(2)
            .Select(static card => card.texName!.GameObject.ActiveSelf);
    }

    /// <summary>
    /// The tutorial is not skipped here, so a drag to the guest is the wrong gesture for the step.
    /// It must act as the expected tap: column 9 is raised and keeps its 6 cards. The next tap then
    /// moves them onto the 6 in column 10, which makes 12.
    /// </summary>
    [Fact]
    public void Drag_counts_as_a_tap_in_the_tutorial()
    {
        Game.Level.Enter();
        // As null means success, each ?? goes on to the next step only if the one before worked,
        // and the first error is what the assertion sees.
        Assert.Null(player.Wait("GuideTrigger", Player.TimeoutSeconds) ?? player.Tap("GuideTrigger") ?? player.Wait("GuideTrigger", 3));
        var roof = Screens.GetUI<StackActivityUI>()!.Roof!;
        player.Drag(roof.GetStackContainerByID(9).cards[0].GameObject, roof.GetStackContainerByID(StackBoard.FirstTray).GameObject);
        Assert.Null(player.Wait("GuideTrigger", 3));
        Assert.Equal((9, 6), (roof.Raised!.ContainerID, Game.Board.CardsOf(9).Count));
        Assert.Null(player.Tap("GuideTrigger"));
        Assert.Equal(12, Game.Board.CardsOf(10).Count);
    }

    /// <summary>
    /// The tutorial is interrupted three times: by leaving the game, by a restart, and by a pause
    /// that is closed again. The home screen must still offer 2 free games after the first. When
    /// the last steps are done, one game of two is used and the record is 12.
    /// </summary>
    [Fact]
    public void Interrupted_tutorial_restarts_and_costs_no_free_game()
    {
        string[] begin = ["GoToRoof", "seconds 1", "tap StartBtn"];
        string[] interrupt =
            ["wait GuideTrigger 20", "tap GuideTrigger", "wait GuideTrigger 5", "tap GuideTrigger", "wait GuideTrigger 5", "key Escape", "seconds 1"];
        string[] leave = ["tap BackHomeBtn", "seconds 3"];
        string[] beginAgain = ["GoToRoof", "seconds 1", "expect texStartBtn Start", "expect FreeInfoText *: 2", "tap StartBtn"];
        string[] restart = ["tap RestartBtn", "seconds 4", "tap reStart"];
        string[] step = ["wait GuideTrigger 20", "tap GuideTrigger"];
        Assert.True(new Script(player).Run(
            [.. begin, .. interrupt, .. leave, .. beginAgain, .. interrupt, .. restart, .. interrupt, "tap close", "seconds 1"]));
        Assert.True(new Script(player).Run([.. step, .. step, .. step, .. step, .. step, "seconds 2"]));
        Assert.Equal((true, (1, 2)), (Game.IsCompletedGuide, Game.GetLeftFreeCount()));
        Assert.Equal((12, false), (Game.HistoryHighRecord, Game.StartsNewGame));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The restart comes 1.5 seconds after the delivery, when StackMaxValue has already changed but
    /// the guest is still being served. Cards left over from the old game would make the number of
    /// drawn cards larger than the number on the board.
    /// </summary>
    [Fact]
    public void Restart_while_a_guest_is_served_removes_old_cards()
    {
        var roof = BeginWithTower();
        roof.ContainerClick(roof.GetStackContainerByID(10));
        roof.ContainerClick(roof.GetStackContainerByID(TowerTray));
        player.RunFor(1.5f);
        Assert.True(Game.StackMaxValue > 0);

        LevelModelChangeCtrl.I.RestartLevel();
        player.RunFor(4);
        var places = Game.Board.OpenColumns.Concat(StackBoard.Trays);
        Assert.Equal(places.Sum(static place => Game.Board.CardsOf(place).Count), roof.GameObject.GetComponentsInChildren<Card>().Count);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The deal follows the delivery with no pause and must still take cards from the supply. The
    /// stage screen then has up to 10 seconds to appear, and the roof may not be at rest while it
    /// is open.
    /// </summary>
    [Fact]
    public void Cards_can_be_dealt_before_a_tower_is_rewarded()
    {
        var roof = BeginWithTower();
        var waiting = Game.Level.Supply.WaitCardNum;
        roof.ContainerClick(roof.GetStackContainerByID(10));
        roof.ContainerClick(roof.GetStackContainerByID(TowerTray));
        roof.DealItems();
        Assert.True(Game.Level.Supply.WaitCardNum < waiting);
        for (var i = 0; i < 100 && Screens.GetUI<StackActivityStageUI>() == null; i++)
            player.RunFor(0.1f);
        Assert.NotNull(Screens.GetUI<StackActivityStageUI>());
        Assert.False(roof.IsAtRest);
        Assert.Empty(Errors);
    }

    /// <summary>The board already has a tower whose cards are still flying, so its column has no card that could pulse.</summary>
    [Fact]
    public void Reminder_of_a_tower_does_not_fail_while_cards_are_sorted()
    {
        Begin();
        Game.GuestAt(StackBoard.SlotOf(TowerTray))!.needCount = 5;
        Game.Board.CardsOf(6).AddRange(Enumerable.Repeat(1001, 8));
        Game.Board.CardsOf(7).AddRange([1001, 1002]);
        var roof = Screens.GetUI<StackActivityUI>()!.Roof!;
        roof.Build();
        player.RunFor(3);
        var (settings, pause) = (ConfigMgr.Instance.settingConfig, ConfigMgr.Instance.settingConfig.remindComitCard);
        // The lowest possible value makes the reminder due at once, while the sorted cards are
        // still in the air. The old value is put back afterwards because the settings object is
        // shared.
        settings.remindComitCard = int.MinValue;
        Assert.True(roof.ExecuteArrangeEffect());
        // The board is sorted as soon as the effect starts, so the tower exists here before its
        // cards have landed.
        Assert.Contains(Game.Board.OpenColumns, Game.Board.IsTower);
        player.RunFor(3);
        settings.remindComitCard = pause;
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The free column is unlocked first, as it would otherwise count as a way out. Escape declines
    /// the bin, and two taps on column 10 must not bring the offer back. With no revives left, the
    /// player can still get a magnet through magnetVideoBtn and use it to free the board.
    /// </summary>
    [Fact]
    public void Stuck_player_is_offered_the_bin_and_can_still_get_a_prop()
    {
        var roof = Begin();
        Game.UnlockVideoContainer(FreeColumn);
        FillBoard();
        Assert.True(Game.Board.IsStuck);
        roof.Build();
        player.RunFor(3);
        Assert.NotNull(Screens.GetUI<StackActivityReviveUI>());
        Assert.Null(player.Press(Key.Escape));
        player.RunFor(5);
        for (var i = 0; i < 2; i++)
        {
            roof.Tap(roof.GetStackContainerByID(10));
            player.RunFor(1);
        }
        Assert.Null(Screens.GetUI<StackActivityReviveUI>());

        Record.alreadyReviveCount = ConfigMgr.Instance.GetReviveLimited;
        roof.RequestCheck();
        player.RunFor(8);
        Assert.Null(player.Tap("PlayBtn"));
        player.RunFor(5);
        Assert.Null(player.Tap("magnetVideoBtn"));
        player.RunFor(10);
        Assert.Null(player.Tap("magnetBtn"));
        player.RunFor(3);
        Assert.Equal((0, false), (ItemhControl.I.GetItemCount(ItemHConst.Item_StackMagnet), Game.Board.IsStuck));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// FillBoard leaves one card on the first tray, so one lamp is lit. When the bin has emptied
    /// the tray, the lamps must follow.
    /// </summary>
    [Fact]
    public void Lamps_go_out_when_the_bin_takes_cards()
    {
        var roof = Begin();
        FillBoard();
        foreach (var column in Game.Board.OpenColumns)
            Game.Board.CardsOf(column).Add(Game.Board.TopOf(column));
        roof.Build();
        player.RunFor(3);
        var lamps = ((StackTray)roof.GetStackContainerByID(StackBoard.FirstTray)).tenProcess;
        Assert.Equal(1, Lit());
        roof.ExecuteBoomEffect();
        player.RunFor(3);
        Assert.Equal((0, 0), (Game.Board.CardsOf(StackBoard.FirstTray).Count, Lit()));
        Assert.Empty(Errors);

        int Lit() => Enumerable.Range(0, lamps.ChildCount).Count(i => lamps.GetChild(i).GameObject.FindChild("lit")!.ActiveSelf);
    }

    /// <summary>During the break, the player may get a prop that saves the game.</summary>
    [Fact]
    public void Game_does_not_end_during_a_short_break()
    {
        var roof = Begin();
        Game.UnlockVideoContainer(FreeColumn);
        Record.alreadyReviveCount = ConfigMgr.Instance.GetReviveLimited;
        FillBoard();
        // Gives the free column the same top card as column 6, so one move is left and the game
        // does not end before the test is ready. Making that move below leaves the board stuck
        // again.
        Game.Board.CardsOf(FreeColumn).Add(Game.Board.TopOf(6));
        roof.Build();
        player.RunFor(3);
        roof.ContainerClick(roof.GetStackContainerByID(FreeColumn));
        roof.ContainerClick(roof.GetStackContainerByID(6));
        Assert.True(Game.Board.IsStuck);
        Assert.Null(player.Tap("arrangeVideoBtn"));
        player.RunFor(10);
        // The prop has arrived, and IsInitEnter, which is true after a finished game, is still
        // false.
        Assert.Equal((1, false), (ItemhControl.I.GetItemCount(ItemHConst.Item_StackSort), Game.IsInitEnter));
        Assert.Empty(Errors);
    }

    /// <summary>Starts a game for a player who has completed the tutorial.</summary>
    StackNodeManager Begin()
    {
        // Must come before Enter, which would start the tutorial otherwise. After the 3 seconds,
        // columns already hold cards, so a test that needs exact contents clears them first.
        Game.CompletedGuide();
        Game.Level.Enter();
        player.RunFor(3);
        return Screens.GetUI<StackActivityUI>()!.Roof!;
    }

    /// <summary>Starts a game with a tower that is tall enough for every guest.</summary>
    StackNodeManager BeginWithTower()
    {
        var roof = Begin();
        // The cards go on top of those that column 10 already has, so the top run is at least 30
        // long.
        Game.Board.CardsOf(10).AddRange(Enumerable.Repeat(1001, 30));
        roof.Build();
        player.RunFor(2);
        return roof;
    }

    /// <summary>Fills all columns, with a different card on top of each column and tray.</summary>
    static void FillBoard()
    {
        // Columns come before trays in the numbering, so each place gets another card on top and
        // no two tops match. A column holds Capacity cards, the last kind repeated with its own
        // card above; a tray, whose ID is negative, gets its single card. Trays of guests who want
        // a tower are left as they are.
        int[] cards = [.. ConfigMgr.Instance.dicFormulation.Keys];
        var trays = StackBoard.Trays.Where(static tray => !Game.GuestAt(StackBoard.SlotOf(tray))!.WantsTower);
        foreach (var (i, place) in Game.Board.OpenColumns.Concat(trays).ToList().Index())
        {
            Game.Board.CardsOf(place).Clear();
            Game.Board.CardsOf(place).AddRange([.. Enumerable.Repeat(cards[^1], place < 0 ? 0 : StackBoard.Capacity - 1), cards[i]]);
        }
    }
}

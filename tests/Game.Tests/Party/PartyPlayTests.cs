/*
 * Plays the weekend party through its screens, from the tutorial and the shop to rewards, crashes
 * and the next weekend. StartPlayer brings a new game to the unlocked party on a fixed Saturday,
 * and PartyGuest plays from there. Tests of single moves first finish the tutorial and then use
 * Lay to put known cards on the board. The helpers of Player and PartyGuest return null on success
 * and otherwise a text with the reason, which is why so many calls stand inside Assert.Null.
 * Dispose checks the log for errors after each test.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;
using Zoqa.MainMenu;
using Zoqa.Party;
using Zoqa.Play;
using Zoqa.Play.People;
using Zoqa.Statistics;
using Zoqa.Stores;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Party;

/// <summary>Plays the party in the whole game, through taps.</summary>
public sealed class PartyPlayTests : GameRun
{
    const int NextDancer = 402;

    /// <summary>
    /// Tests count days from this Saturday: 1 is Sunday, 2 is Monday, 4 is Wednesday, and 7 is the
    /// next Saturday.
    /// </summary>
    static readonly DateTime saturday = new(2026, 12, 26, 12, 0, 0);

    /// <summary>
    /// Not readonly, because the test of a crash replaces the player by one with another folder.
    /// Dispose ends the one that is current.
    /// </summary>
    Player player;

    public PartyPlayTests() => player = StartPlayer(Platform.UserFolder);

    static WeekLimitChallControl Control => WeekLimitChallControl.I;

    /// <summary>
    /// Puts standing, supply and the cards of each tray into one text, so that two boards can be
    /// compared at once and a failure shows the difference.
    /// </summary>
    static string Board => string.Join(' ', Control.Level.Standing, Control.Level.Supply.WaitCardNum,
        string.Join('|', Control.Level.Boxes.Select(static box => $"{box.IsUnlock}:{string.Join(',', box.CardIDs)}")));

    public override void Dispose()
    {
        player.Dispose();
        base.Dispose();
        // Comes last, so that errors during the shutdown count too.
        Assert.Empty(Errors);
    }

    [Fact]
    public void New_player_completes_the_party_and_is_paid_once()
    {
        Assert.Null(new PartyGuest(player).PlayParty());
        Assert.True(Control.guideModule.GuideIsOver);
        Assert.Equal([1001], ItemhControl.I.GetBuyedPellet());
        // The first win brings the best level to 10 and the stickers to 13. The three rewards
        // below add 6 more, which makes 19.
        Assert.Equal((10, 13), (Control.Best, Stickers));
        Assert.Null(player.Expect("texStart", "Once more!"));
        Assert.NotNull(GameFrameEntry.GetModule<UIModule>().GetUI<WeekChallStartUI>());
        for (var stage = 0; stage < 3; stage++)
        {
            // The count is read before the tap, because the label must still show the old number
            // right after it. The second that follows lets the label catch up before the next
            // reward.
            var shown = Stickers.ToString();
            Assert.Null(player.Tap("imgWaitGet"));
            Assert.Null(player.Expect("texStricker", shown));
            player.RunFor(1);
        }
        Assert.Equal(19, Stickers);
        Assert.Null(player.Expect("texStricker", "19"));
        Assert.True(Control.HasWonAll);

        Assert.Null(player.Tap("ShopBtn"));
        player.RunFor(2);
        Assert.NotNull(GameFrameEntry.GetModule<UIModule>().GetUI<TabStore2UI>()!.GetShopItemByPID(NextDancer, scroll: false));
        Assert.Null(player.Tap("btnClose"));
        player.RunFor(2);

        // Playing again moves the level on, but neither the best result nor the stickers may
        // change, or rewards would be paid twice.
        Assert.Null(new PartyGuest(player).Play(150));
        Assert.True(Control.Level.Standing.Level > 1);
        Assert.Equal((10, 19), (Control.Best, Stickers));
    }

    [Fact]
    public void Board_is_the_same_after_leaving_or_a_crash()
    {
        Assert.Null(new PartyGuest(player).Play(100));
        player.RunFor(3);
        var before = Board;
        // Makes sure that the board is no longer at its start. Otherwise a board that was lost and
        // built anew could pass as equal.
        Assert.True(Control.Level.Standing.Level > 1);
        Assert.Null(player.Tap("setBtn"));
        player.RunFor(1);
        Assert.Null(player.Tap("backToMain"));
        player.RunFor(3);
        // Play(0) returns to the level without a move, so the board must be exactly the one from
        // before.
        Assert.Null(new PartyGuest(player).Play(0));
        Assert.Equal(before, Board);

        // The files are copied while the game still runs. The copy therefore lacks whatever the
        // game would save on closing, just as after a crash.
        var saved = Directory.CreateDirectory(Platform.UserFolder + "-killed").FullName;
        foreach (var file in Directory.GetFiles(Platform.UserFolder, "*", SearchOption.AllDirectories))
        {
            if (file.EndsWith(".lock", StringComparison.Ordinal))
                continue;
            var copy = Path.Combine(saved, Path.GetRelativePath(Platform.UserFolder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        // The running game must end before another starts. The new one then gets the copied
        // folder, not the one that was closed properly.
        player.Dispose();
        Close();
        player = StartPlayer(saved);
        Assert.Null(new PartyGuest(player).Play(0));
        Assert.Equal(before, Board);
    }

    [Fact]
    public void New_weekend_starts_when_the_player_leaves_the_level()
    {
        Assert.Null(new PartyGuest(player).Play(60));
        player.RunFor(3);
        // Sets a progress that is worth 3 stickers, which the game has not paid out yet.
        DataManagerPool.Instance.GetModel<WeekLimitChallManager>()!.data.curMaxComLevelIndex = 6;
        var (before, stickers) = (Board, Stickers);
        player.Sleep(7);
        player.RunFor(2);
        // The weekend has changed, but a level in play keeps its board. Only leaving it pays for
        // the old weekend and starts the new one.
        Assert.Equal(before, Board);
        Control.Level.Leave();
        player.RunFor(3);
        Assert.Equal(stickers + 3, Stickers);
        Assert.Null(new PartyGuest(player).Play(0));
        // The new weekend begins at level 1 without progress, and the best result is back at 0.
        Assert.Equal((1, 0, 0), (Control.Level.Standing.Level, Control.Level.Standing.Progress, Control.Best));
    }

    [Fact]
    public void Party_is_not_announced_after_its_weekend()
    {
        foreach (var isOn in (bool[])[true, false])
        {
            // Sunday still belongs to the party's weekend, and Monday doesn't.
            player.SetClock(saturday.AddDays(isOn ? 1 : 2));
            player.RunFor(2);
            Assert.Equal(isOn, StartUICtrl.I.HasWaiting);
        }
    }

    [Fact]
    public void Cards_can_be_dragged_into_bin_and_cup()
    {
        CompleteTutorial();
        var (level, board) = (Control.Level, GameControl.I!);
        var screen = GameFrameEntry.GetModule<UIModule>().GetUI<ChallLevelPlayUI>()!;
        // Zip pairs the trays with their targets in order: the useless cards go to the bin, the
        // wanted ones to the cup.
        foreach (var (box, place) in Lay((Useless, BoardRules.GroupSize), (Wanted, BoardRules.GroupSize)).Zip((string[])["gartbage", "objMilkCup"]))
        {
            player.Tap(board.Boxes[box].cards[^1].GameObject);
            player.RunFor(0.5f);
            player.Drag(board.Boxes[box].cards[^1].GameObject, screen.Get(place));
            player.RunFor(3);
            Assert.Empty(level.Boxes[box].CardIDs);
        }
    }

    [Fact]
    public void Leaving_while_the_bin_takes_cards_causes_no_error()
    {
        CompleteTutorial();
        var (screens, box) = (GameFrameEntry.GetModule<UIModule>(), Lay((Useless, BoardRules.GroupSize))[0]);
        player.Tap(GameControl.I!.Boxes[box].cards[^1].GameObject);
        player.RunFor(0.5f);
        player.Drag(GameControl.I.Boxes[box].cards[^1].GameObject, screens.GetUI<ChallLevelPlayUI>()!.Get("gartbage"));
        // After 0.3 seconds the cards are still on their way, while other tests wait 3 seconds for
        // them. Leaving now removes the board under the running move.
        player.RunFor(0.3f);
        Control.Level.Leave();
        player.RunFor(3);
        Assert.Empty(Errors);
    }

    [Fact]
    public void More_equal_cards_can_follow_falling_ones()
    {
        CompleteTutorial();
        var (board, poured) = (GameControl.I!, DataManagerPool.Instance.GetModel<WeekLimitChallManager>()!.data.curComFormulationID);
        poured.Clear();
        // Marks all cards of the drink but the first two as poured. The two rounds with the cup
        // then pour these, which completes the drink.
        poured.AddRange(Control.Level.Drink.formulationIDs[2..]);
        foreach (var place in (int[])[PartyLevel.Cup, LevelModel.Bin, PartyLevel.Cup])
        {
            var card = place == PartyLevel.Cup ? Wanted : Useless;
            // Three piles of the same card: a full group, and two of three cards each.
            var open = Lay((card, BoardRules.GroupSize), (card, 3), (card, 3));
            // No frame runs between the two moves, so the second pile is sent while the first is
            // still falling, and it must be accepted.
            Assert.Equal([true, true], open[..2].Select(Send));
            player.RunFor(3);
            // The earlier cards have settled after 3 seconds, so an equal pile of three is refused
            // now.
            Assert.False(Send(open[2]));

            bool Send(int box)
            {
                board.ClickBox(box);
                return board.ClickPlace(place);
            }
        }
        // The drink is complete, and the list of poured cards has been emptied for the next one.
        Assert.Equal((true, 0), (Control.Level.Finished != null, poured.Count));
    }

    [Fact]
    public void Cards_can_be_dragged_in_the_tutorial()
    {
        Assert.Null(new PartyGuest(player).Play(0));
        var (boxes, screens) = (GameControl.I!.Boxes, GameFrameEntry.GetModule<UIModule>());
        var cup = screens.GetUI<ChallLevelPlayUI>()!;
        (int From, GameObject To, int Left)[] drags = [(10, cup.Get("gartbage"), 5), (10, boxes[11].GameObject, 0), (11, cup.Get("objMilkCup"), 0)];
        // Each drag needs the result of the one before: the first leaves 5 cards in tray 10, the
        // second moves these to tray 11, and the third empties tray 11 into the cup.
        foreach (var (from, to, left) in drags)
        {
            player.Drag(boxes[from].cards[^1].GameObject, to);
            player.RunFor(3);
            Assert.Equal(left, boxes[from].boxInfo.CardIDs.Count);
            // The guide must still be there after each drag, as dragging is not supposed to end
            // the tutorial early.
            Assert.NotNull(screens.GetUI<WeekChallForceGuideUI>());
        }
    }

    [Fact]
    public void Tutorial_finds_the_dancer_after_page_changes_in_the_shop()
    {
        var screens = GameFrameEntry.GetModule<UIModule>();
        screens.Show<WeekChallStartUI>();
        var shop = screens.Show<TabStore2UI>();
        player.RunFor(0.1f);
        // Leaves the shop on a page chosen by hand, so the tutorial can't rely on the page that
        // the shop opens with.
        foreach (var page in (int[])[1, 2, 3, 4, 5, 2])
            shop.GetShopItemIndexByPageType(page)!.gameObject.GetComponent<Button>()!.Click();
        Assert.Null(new PartyGuest(player).Play(0));
        Assert.Equal([1001], ItemhControl.I.GetBuyedPellet());
    }

    [Fact]
    public void Tutorial_turns_to_the_stage_of_the_first_dancer()
    {
        var party = DataManagerPool.Instance.GetModel<WeekLimitChallManager>()!.data;
        // Starts at the last stage in the configured order, so the tutorial has to turn the page
        // itself to reach the dancer.
        party.curShowStagePageType = ConfigMgr.Instance.settingConfig.danceRoleStageSort[^1];
        Assert.Null(new PartyGuest(player).Play(0));
        Assert.Equal(ConfigMgr.Instance.dicBrands[1001].stageType, party.curShowStagePageType);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Tutorial_waits_while_the_shop_is_closed(int open)
    {
        var activities = ConfigMgr.Instance.dicActivity;
        var shop = activities[ShopControl.Shops];
        // The start date in 2099 keeps the shop closed for both values of open, so a shop that is
        // enabled but not yet due is covered too.
        activities[ShopControl.Shops] = new()
        {
            id = ShopControl.Shops, open = open, launchType = [StatisticsEvent.Date], launchParams = ["20990101000000"],
        };
        // The game must see the replaced entry when it handles this message. The entry is restored
        // right away because the configuration is shared.
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);
        activities[ShopControl.Shops] = shop;
        // Without the shop, the tutorial must still teach the level. The start screen then appears
        // without a guide.
        Assert.Null(new PartyGuest(player).Play(60));
        Assert.True(Control.IsTaught);
        Control.Level.Leave();
        player.RunFor(5);
        Assert.NotNull(GameFrameEntry.GetModule<UIModule>().GetUI<WeekChallStartUI>());
        Assert.Null(GameFrameEntry.GetModule<UIModule>().GetUI<WeekChallForceGuideUI>());
    }

    [Fact]
    public void Tutorial_skips_the_shop_if_the_player_has_the_dancer()
    {
        var screens = GameFrameEntry.GetModule<UIModule>();
        // Gives the player the item of product 401 directly, so there is nothing left to buy in
        // the tutorial.
        ItemhControl.I.AddItem(ShopControl.I.GetProduct(401)!.Config.itemId, 1);
        screens.Show<WeekChallStartUI>();
        player.RunFor(3);
        Assert.Null(screens.GetUI<WeekChallForceGuideUI>());
        screens.Show<TabStore2UI>();
        player.RunFor(3);
        Assert.Null(screens.GetUI<WeekChallForceGuideUI>());
        // Skipping the shop's part doesn't end the tutorial: the part in the level is still to
        // come.
        Assert.False(Control.guideModule.GuideIsOver);
    }

    [Fact]
    public void Tutorial_continues_at_the_cup_when_the_party_opens()
    {
        var screens = GameFrameEntry.GetModule<UIModule>();
        player.SetClock(saturday.AddDays(4));
        // On a Wednesday the level is closed, but the tutorial's purchase has already happened, as
        // the next line checks.
        Assert.Equal("nobody is let in", new PartyGuest(player).Play(0));
        Assert.Equal([1001], ItemhControl.I.GetBuyedPellet());
        screens.Close<WeekChallStartUI>();
        // A week after the first Saturday the party is open again. The guide must go on with the
        // way into the level instead of starting over in the shop.
        player.SetClock(saturday.AddDays(7));
        screens.Show<WeekChallStartUI>();
        player.RunFor(3);
        Assert.NotNull(screens.GetUI<WeekChallForceGuideUI>());
        Assert.Null(player.Tap("Finger"));
        player.RunFor(5);
        Assert.Same(Control.Level, LevelModelChangeCtrl.I.Current);
    }

    [Fact]
    public void Tutorial_ends_if_the_player_has_spent_its_stickers()
    {
        // Sets the state of a player who has finished the level's part and received the stickers
        // but bought no dancer. Showing the start screen must be enough to end the tutorial.
        var data = DataManagerPool.Instance.GetModel<WeekLimitChallManager>()!.data;
        (data.guideIsOverInLevel, data.haveGetGuideStricker, data.curGuideStage) = (1, 1, 1);
        GameFrameEntry.GetModule<UIModule>().Show<WeekChallStartUI>();
        player.RunFor(2);
        Assert.True(Control.guideModule.GuideIsOver);
    }

    [Fact]
    public void Player_without_a_dancer_is_asked_to_wait_for_Friday_once()
    {
        var screens = GameFrameEntry.GetModule<UIModule>();
        var data = DataManagerPool.Instance.GetModel<WeekLimitChallManager>()!.data;
        (data.haveGetGuideStricker, data.curGuideStage) = (1, 1);
        // On a Wednesday the player has to wait for the next party. A tap on the mask confirms
        // this, and the guide must not come back when the screen is shown again.
        player.SetClock(saturday.AddDays(4));
        screens.Show<WeekChallStartUI>();
        player.RunFor(3);
        Assert.Null(player.Tap("guide_mask"));
        player.RunFor(1);
        screens.Close<WeekChallStartUI>();
        screens.Show<WeekChallStartUI>();
        player.RunFor(3);
        Assert.Null(screens.GetUI<WeekChallForceGuideUI>());
    }

    static long Stickers => ItemhControl.I.GetItemCount(ItemHConst.Item_Tiezhi);

    /// <summary>
    /// Gives the first card of the drink that is not poured yet, so the value changes as the cup
    /// fills. It throws if none is left.
    /// </summary>
    static int Wanted => Control.Level.Drink.formulationIDs.First(static card => !Control.Level.HasPoured(card));

    /// <summary>
    /// Gives a card that the current drink doesn't use, which therefore belongs in the bin.
    /// </summary>
    static int Useless => ConfigMgr.Instance.dicFormulation.Keys.Except(Control.Level.Drink.formulationIDs).First();

    /// <summary>Plays until the tutorial is over and no pop-up for a completed drink is waiting.</summary>
    void CompleteTutorial()
    {
        // A single run can end inside the tutorial or with a finished drink on the screen. Both
        // would disturb the cards that Lay puts down, so the loop plays on until neither is the
        // case.
        do
        {
            Assert.Null(new PartyGuest(player).Play(30));
            player.RunFor(5);
        }
        while (!Control.IsTaught || Control.Level.Finished != null);
    }

    /// <summary>Puts piles of cards into the first open trays.</summary>
    /// <returns>The numbers of the trays.</returns>
    int[] Lay(params (int Card, int Count)[] piles)
    {
        var trays = Enumerable.Range(0, BoxControl.FirstcommitBoxIndex);
        // Takes unlocked trays in order of their numbers. If there are fewer than piles, the
        // remaining piles are dropped and the result is shorter.
        int[] open = [.. trays.Where(static tray => Control.Level.Boxes[tray].IsUnlock).Take(piles.Length)];
        foreach (var (box, (card, count)) in open.Zip(piles))
        {
            Control.Level.Boxes[box].CardIDs.Clear();
            Control.Level.Boxes[box].AddCard(Enumerable.Repeat(card, count));
        }
        // The cards were changed in the level's data only. The board must be built again, or taps
        // would meet the old cards.
        GameControl.I!.Build(Control.Level);
        player.RunFor(1);
        return open;
    }

    static Player StartPlayer(string folder)
    {
        // The fixed seed and screen size make runs repeatable.
        var player = new Player(new() { Data = folder, Width = 54, Height = 96, Seed = 3 });
        // The clock is set before the party is unlocked, so that the game is within the party's
        // weekend by then.
        Assert.Null(player.SetClock(saturday));
        Assert.Null(player.LeaveTitle());
        Assert.Null(player.UnlockParty());
        return player;
    }
}

/*
 * Drives the counting game through its screens with a simulated player and compares what the table
 * shows with the saved coins. The constructor starts the program in a small window with a fixed
 * seed and waits for the home screen; each test then opens a screen, taps or drags, and lets game
 * time run with RunFor. The rules are read from CoinActivityControl and its Board, the visible
 * piles from TrayAt. Since the controls are singletons, a test reads the same objects that the
 * screens use.
 */
using Zoqa.Container;
using Zoqa.Counting;
using Zoqa.Engine;
using Zoqa.MainMenu;
using Zoqa.Play;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Counting;

/// <summary>Plays at the real counting table, by taps and drags.</summary>
public sealed class CountingPlayTests : GameRun
{
    readonly Player player;

    public CountingPlayTests()
    {
        player = new(new() { Data = Platform.UserFolder, Width = 54, Height = 96, Seed = 3 });
        // Wait, Tap and Expect answer null when they succeed, so Assert.Null is the check that a
        // step worked.
        Assert.Null(player.Wait("foodTransportBtn", Player.TimeoutSeconds));
    }

    static CoinActivityControl Game => CoinActivityControl.I;

    public override void Dispose()
    {
        player.Dispose();
        base.Dispose();
    }

    [Fact]
    public void New_player_finishes_the_tutorial_and_the_game()
    {
        var before = ItemhControl.I.GetItemCount(ItemHConst.ItemId_Gold);
        Assert.True(new Script(player).Run(["count 1"]));

        Assert.True(Game is { IsCompletedGuide: true, IsCompletedToday: true, IsPlaying: false });
        // A lower bound, so that gold gained elsewhere during the run does not fail the test.
        Assert.True(ItemhControl.I.GetItemCount(ItemHConst.ItemId_Gold) >= before + CoinActivityControl.RewardOf(Game.MaxMergeValue));
        Assert.Null(Screens.GetUI<CoinActivityPlayUI>());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Enter_completes_the_steps_of_the_tutorial()
    {
        Screens.Show<CoinActivityPlayUI>();
        for (var step = 0; step < 5; step++)
        {
            player.RunFor(2);
            // The step is checked before each press, so a step that was skipped or got stuck fails
            // at its own number, from 0 to 4.
            Assert.Equal(step, DailyCoinGuideControl.I.CurGuideStep);
            player.Press(Key.Enter);
        }
        player.RunFor(2);
        Assert.True(Game.IsCompletedGuide);
        Assert.Empty(Errors);
    }

    [Fact]
    public void New_game_is_available_after_midnight()
    {
        // Ten seconds before midnight. Two seconds later the game just settled has used up the
        // day; after ten more it is 00:00:02, and the screen that is still open must offer a new
        // game.
        player.SetClock(new(2027, 3, 3, 23, 59, 50));
        Game.Play();
        Game.Settle();
        Screens.Show<CoinActivityHomeUI>();
        player.RunFor(2);
        Assert.Null(player.Expect("ChallengeCountText", "Games left today: 0"));
        player.RunFor(10);
        Assert.Null(player.Expect("ChallengeCountText", "Games left today: 1"));
        Assert.Null(player.Tap("ChallengeBtn"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void After_random_taps_the_table_shows_the_saved_coins()
    {
        Game.CompletedGuide();
        Screens.Show<CoinActivityPlayUI>();
        player.RunFor(2);
        // The fixed seed repeats the same taps in every run. Next(1, 7) picks trays 1 to 6,
        // whether open or not. One action in four is a drag, and one in forty of the others is a
        // deal.
        var random = new Random(5);
        for (var taps = 0; taps < 600 && Game.Board.GameState == CoinActivityGameState.Gaming; taps++)
        {
            if (random.Next(4) == 0)
                player.Drag(TrayAt(random.Next(1, 7)).Top, TrayAt(random.Next(1, 7)).Top);
            else
                player.Tap(random.Next(40) == 0 ? Screens.GetUI<CoinActivityPlayUI>()!.Get("SupplementBtn") : TrayAt(random.Next(1, 7)).Top);
            // Waits of 0 to 0.2 seconds let many taps arrive while coins are still moving.
            player.RunFor(random.Next(5) * 0.05f);
        }
        // The coins on the table lag behind the data, so they get time to land before both are
        // compared.
        player.RunFor(15);

        Assert.All(Game.Board.OpenTrays, static tray =>
            Assert.Equal(Game.GetContainerDataById(tray), TrayAt(int.Parse(tray)).Items.Select(static coin => coin.ItemId)));
        // Each coin of a pile must be a child of its own tray's layer, and the children must lie
        // in the order of the pile. A coin left in another layer would drop out of the right-hand
        // list and fail the comparison.
        Assert.All(Game.Board.OpenTrays.Select(static tray => TrayAt(int.Parse(tray))), static tray =>
            Assert.Equal(tray.Items, tray.Items.Where(coin => coin.transform.Parent == tray.Layer)
                .OrderBy(static coin => coin.transform.SiblingIndex)));
        Assert.Empty(Errors);
    }

    [Fact]
    public void During_a_deal_only_another_deal_is_possible()
    {
        var table = App.Make<IContainerManager>();
        Game.CompletedGuide();
        Screens.Show<CoinActivityPlayUI>();
        player.RunFor(0.1f);
        player.Press(Key.Escape);
        player.RunFor(0.2f);
        player.Tap("SupplementBtn");
        player.Tap(TrayAt(1).Top);
        Assert.Null(((IPileBoard<Zoqa.Counting.Container>)table).Raised);
        // The saved pile is checked right after the taps, without waiting for the coins to land.
        // Only after the three seconds below must no tray have pending coins.
        Assert.Equal(CoinBoard.Capacity, Game.GetContainerDataById("1").Count);
        player.RunFor(3);
        Assert.All(Game.Board.OpenTrays.Select(static tray => TrayAt(int.Parse(tray))), static tray => Assert.Equal(0, tray.Pending));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Coins_can_be_dragged_after_a_wrong_attempt()
    {
        Game.CompletedGuide();
        Screens.Show<CoinActivityPlayUI>();
        player.RunFor(2);
        string[] open = [.. Game.Board.OpenTrays];
        // Tries every pair of open trays and takes the first allowed move. First throws if the
        // deal offers none, so the test needs a seed that deals a matching pair.
        var (from, to) = open.SelectMany(_ => open, static (from, to) => (from, to)).First(static way => Game.Board.CanMove(way.from, way.to));
        var (count, wrong) = (Game.Board.RunLength(from), open.First(other => other != from && !Game.Board.CanMove(from, other)));
        // Only the equal coins on top travel. With five coins and a run of two, the lower three
        // must remain.
        var left = Game.GetContainerDataById(from).SkipLast(count).ToList();
        // The order matters: the refused drag comes first, and the same coins must still be
        // movable afterwards.
        foreach (var tray in (string[])[wrong, to])
        {
            player.Drag(TrayAt(int.Parse(from)).Top, TrayAt(int.Parse(tray)).Top);
            player.RunFor(2);
        }
        Assert.Equal(left, Game.GetContainerDataById(from));
        Assert.Empty(Errors);
    }

    /// <summary>The break opens another tray.</summary>
    [Fact]
    public void Game_is_not_lost_during_a_short_break()
    {
        Game.CompletedGuide();
        Game.Play();
        int[] tops = [1, 2, 4, 8];
        // Fills each open tray to its capacity with 16s and the tray's own value in turn. The
        // parity test puts that value on top whether the capacity is even or odd, so the tops are
        // 1, 2, 4 and 8.
        foreach (var (i, tray) in Game.Board.OpenTrays.Index())
            Game.GetContainerDataById(tray).AddRange(Enumerable.Range(1, CoinBoard.Capacity)
                .Select(left => left % 2 == CoinBoard.Capacity % 2 ? tops[i] : 16));
        // This extra 2 matches the top of tray 2 and leaves exactly one move. Once it is made, the
        // tops are 1, 2, 4 and 8 again, all trays are full and the board asks for a revival.
        Game.GetContainerDataById("1").Add(tops[1]);
        Screens.Show<CoinActivityPlayUI>();
        player.RunFor(2);
        player.Tap(TrayAt(1).Top);
        player.Tap(TrayAt(2).Top);
        Assert.Equal(CoinActivityGameState.Revive, Game.Board.GameState);
        Assert.Null(player.Tap(TrayAt(8).Get("videoBtn")));
        player.RunFor(10);
        Assert.Equal((true, CoinActivityGameState.Gaming), (Game.IsUnlockContainerById("8"), Game.Board.GameState));
        Assert.Null(Screens.GetUI<CoinActivityReviveUI>());
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Tutorial_accepts_dragged_coins_only_at_their_target(float patience)
    {
        Screens.Show<CoinActivityPlayUI>();
        player.RunFor(3);
        // Zero means that the first drag goes to the right tray. Otherwise a wrong drag comes
        // first, and the value is the wait after it.
        if (patience > 0)
        {
            player.Drag(TrayAt(1).Top, TrayAt(3).Top);
            player.RunFor(patience);
            // The wrong drag still counts as picking up the coins, which leads to step 1, but all
            // five stay in tray 1. That is why a single tap on tray 2 is enough to finish the
            // move.
            Assert.Equal((1, 5), (DailyCoinGuideControl.I.CurGuideStep, Game.GetContainerDataById("1").Count));
            player.Tap(TrayAt(2).Top);
        }
        else
            player.Drag(TrayAt(1).Top, TrayAt(2).Top);
        Assert.Equal((2, 0), (DailyCoinGuideControl.I.CurGuideStep, Game.GetContainerDataById("1").Count));
        Assert.Empty(Errors);
    }

    static Zoqa.Counting.Container TrayAt(int id) => App.Make<IContainerManager>().GetContainerById(id);
}

/*
 * Tests the rules of the coin board directly on its data, without screens. Most tests write piles
 * with Lay, make a move or a deal, and compare the result with a pile written as text for Parse.
 * The constructor prepares the game singleton and starts a game, so every test begins with a
 * running one. The last test also goes through restarts and a change of date.
 */
using Zoqa.Counting;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Counting;

/// <summary>The rules of the counting table, and its daily game.</summary>
public sealed class CountingTests : FeatureTest
{
    public CountingTests()
    {
        Begin();
        Game.Play();
    }

    static CoinActivityControl Game => CoinActivityControl.I;

    static CoinBoard Board => Game.Board;

    static string[] Open => [.. Board.OpenTrays];

    public override void Dispose()
    {
        Game.OnDispose();
        base.Dispose();
    }

    /// <summary>
    /// Only the equal coins on top move, onto an empty tray or an equal coin. Ten or more equal
    /// coins become five of twice the value, so 5 + 9 fours also give five eights. Merges chain:
    /// one 4 on "2 8 x5 4 x9" makes five 8s, which join the five below and become five 16s.
    /// </summary>
    [Theory]
    [InlineData("2 2 2", "1 2", true, "1 2 2 2 2")]
    [InlineData("1 2 2", "", true, "2 2")]
    [InlineData("1 2 2", "2 1", false, "2 1")]
    [InlineData("", "2 1", false, "2 1")]
    [InlineData("4 x5", "1 4 x4", true, "1 4 x9")]
    [InlineData("4 x5", "1 4 x9", true, "1 8 x5")]
    [InlineData("4 x1", "2 8 x5 4 x9", true, "2 16 x5")]
    public void Ten_equal_coins_merge_into_better_ones(string from, string to, bool fits, string after)
    {
        Lay("1", from);
        Lay("2", to);
        Assert.Equal(fits, Board.CanMove("1", "2"));
        if (fits)
            Board.Move("1", "2");
        Assert.Equal(Parse(after), Game.GetContainerDataById("2"));
    }

    [Fact]
    public void Better_coins_open_trays_and_remove_outdated_coins()
    {
        var weights = Tables.dicCoinActivity[32].WeightArray;
        // Without weight for its first coin, row 32 makes coins of 1 outdated as soon as a 32
        // exists.
        Tables.dicCoinActivity[32].WeightArray = [0, .. weights[1..]];
        Assert.Equal(["1", "2", "3", "4"], Open);
        Lay("1", "16 x5");
        Lay("2", "16 x5");
        Lay("3", "2 x6 1 2 x4 1");

        var changes = Board.Move("1", "2");
        Tables.dicCoinActivity[32].WeightArray = weights;

        Assert.Equal(["1", "2", "3", "4", "5", "6"], Open);
        Assert.Equal(Parse("4 x5"), Game.GetContainerDataById("3"));
        // Ten 16s in tray 2 become five 32s. Tray 3 then loses its 1s from the top down, at 11 and
        // then at 6, so the lower index stays valid. That joins 6 + 4 twos into ten, which merge
        // into five 4s.
        Assert.Equal([("2", 0, 10, 5), ("3", 11, 1, 0), ("3", 6, 1, 0), ("3", 0, 10, 5)],
            changes.Select(static change => (change.Tray, change.At, change.Count, change.Made)));
    }

    [Fact]
    public void Deal_fills_trays_up_to_ten_coins()
    {
        Lay("1", "8 x7 1 2 1 2 1");
        Lay("2", "8 4 8 4 8 4 8");
        var dealt = Board.Deal(out _);
        // A tray gets at most five coins and is not filled beyond ten. Tray 1 has twelve and gets
        // none, tray 2 has seven and gets three, and the empty trays 3 and 4 get five each.
        Assert.Equal([("2", 3), ("3", 5), ("4", 5)], dealt.Select(static tray => (tray.Key, tray.Value.Length)).Order());
        Assert.All(dealt.Values.SelectMany(static coins => coins), static coin => Assert.Contains(coin, (int[])[1, 2, 4]));
    }

    [Theory]
    [InlineData("1 2 4 1", 0, CoinActivityGameState.Gaming)]
    [InlineData("1 2 4 8", 0, CoinActivityGameState.Revive)]
    [InlineData("1 2 4 8", 1, CoinActivityGameState.Gaming)]
    [InlineData("1 2 4 8 16 32", 2, CoinActivityGameState.Settle)]
    public void Game_ends_if_all_piles_are_full_and_none_match(string tops, int breaks, CoinActivityGameState state)
    {
        // Each break opens the tray on offer. With one break and four tops, Zip stops after four
        // trays, so the fifth stays empty and the game goes on. With two breaks and six full trays
        // the game is settled instead of offering a revival.
        foreach (var _ in Enumerable.Range(0, breaks))
            Game.UnlockContainerById(Board.NextOffer!, ContainerUnlockType.Video);
        foreach (var (tray, top) in Open.Zip(Parse(tops)))
            Lay(tray, $"64 32 64 32 64 32 64 32 64 {top}");
        Assert.Equal(state, Board.GameState);
    }

    [Fact]
    public void Game_ends_with_the_best_coin()
    {
        Lay("1", "1024 x5");
        Lay("2", "1024 x5");
        Board.Move("1", "2");
        Assert.Equal(CoinActivityGameState.Settle, Board.GameState);
    }

    [Fact]
    public void Saved_game_continues_and_pays_once()
    {
        Now = new(2027, 3, 10, 23, 50, 0, DateTimeKind.Utc);
        Assert.True(Board.Deal(out _).Count > 0);
        var before = Open.Select(static tray => Game.GetContainerDataById(tray).ToArray()).ToArray();
        var coins = Stock.GetItemCount(Coins);

        KillAndStartAgain();
        Game.Play();
        Assert.Equal(before, Open.Select(static tray => Game.GetContainerDataById(tray).ToArray()));

        // Ten past midnight: the game is settled on the day after it began. It pays once, even
        // across a restart, but does not use up the new day's game.
        Now += TimeSpan.FromMinutes(20);
        var pay = Game.Settle();
        KillAndStartAgain();
        Assert.Equal((true, 0, coins + pay), (pay > 0, Game.Settle(), Stock.GetItemCount(Coins)));
        Assert.False(Game.IsCompletedToday);

        Game.Play();
        Game.Settle();
        Assert.True(Game.IsCompletedToday);
    }

    /// <summary>Returns the coins of a text, from bottom to top: "1 4 x3" is a coin of 1 below three coins of 4.</summary>
    static int[] Parse(string text)
    {
        var coins = new List<int>();
        // A word such as x5 repeats the coin before it. That coin is already in the list, so only
        // four more are added. A text must not begin with such a word, as there would be no coin
        // to repeat.
        foreach (var word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (word[0] == 'x')
                coins.AddRange(Enumerable.Repeat(coins[^1], int.Parse(word[1..]) - 1));
            else
                coins.Add(int.Parse(word));
        return [.. coins];
    }

    static void Lay(string tray, string coins)
    {
        // The list is the board's own, so changing it in place changes the game. Move and Deal are
        // bypassed, and nothing merges here.
        Game.GetContainerDataById(tray).Clear();
        Game.GetContainerDataById(tray).AddRange(Parse(coins));
    }

    /// <summary>
    /// Play is left to the caller, because Settle must also be tried right after a restart.
    /// </summary>
    static void KillAndStartAgain()
    {
        Game.OnDispose();
        StartAgain();
        Begin();
    }

    static void Begin()
    {
        Game.OnInit();
        Game.CompletedGuide();
    }
}

/*
 * Checks the rules of the rooftop game on its board and control, without taps or screens. Tests
 * write card piles as text, from the bottom card to the top one, lay them with Lay, call a board
 * method and compare the piles or counts that result. Play skips the tutorial and enters a level,
 * while KillAndStartAgain reloads the game from what was saved. The control is a static instance,
 * so it is initialised before each test and disposed after it.
 */
using Zoqa.Engine;
using Zoqa.Rooftop;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Rooftop;

/// <summary>The rules of the rooftop game, and its free games.</summary>
public sealed class StackTests : FeatureTest
{
    /// <summary>
    /// Trays have negative numbers and columns positive ones. TurnsPerProp decides how often the
    /// long run below uses a prop.
    /// </summary>
    const int Left = -3, Middle = -2, FirstColumn = 6, TurnsPerProp = 40, Magnet = ItemHConst.Item_StackMagnet;

    public StackTests() => Load();

    static StackActivityControl Game => StackActivityControl.I;

    static StackBoard Board => Game.Board;

    static int CardsThere => Board.OpenColumns.Concat(StackBoard.Trays).Sum(static place => Board.CardsOf(place).Count);

    static IEnumerable<string> Shown => Board.OpenColumns.Select(static column => string.Join(' ', Board.CardsOf(column)));

    public override void Dispose()
    {
        Game.OnDispose();
        base.Dispose();
    }

    /// <summary>
    /// The run of equal cards on top is what moves, so "1 2 2" fits on "2" but not on "1". Column 1
    /// is locked and refuses even when empty. The middle guest wants a tower of 12: a run of 11 is
    /// refused and one of 12 is accepted.
    /// </summary>
    [Theory]
    [InlineData("1 2 2", "2", 7, true)]
    [InlineData("1 2 2", "", 7, true)]
    [InlineData("1 2 2", "1", 7, false)]
    [InlineData("2", "", 1, false)]
    [InlineData("1 2 2", "2 2 2", Left, true)]
    [InlineData("1 2 2", "3", Left, false)]
    [InlineData("2 2 2 2 2 2 2 2 2 2 2", "", Middle, false)]
    [InlineData("1 2 2 2 2 2 2 2 2 2 2 2 2", "", Middle, true)]
    public void Cards_move_only_to_places_where_they_fit(string from, string to, int target, bool fits)
    {
        Play();
        Lay(FirstColumn, from);
        Lay(target, to);
        Assert.Equal(fits, Board.CanMove(FirstColumn, target));
    }

    /// <summary>
    /// Plays 20 games with a simple strategy and compares the number of cards before and after each
    /// action. A game ends when the board is stuck and no revive is left.
    /// </summary>
    [Fact]
    public void No_card_gets_lost_during_whole_games()
    {
        Play();
        for (var game = 0; game < 20; game++)
        {
            for (var turn = 1; !Board.IsStuck || Game.RevivesLeft > 0; turn++)
            {
                // Turn 40 uses the magnet, turn 80 sorts, and so on in turn. An empty Moves()
                // yields (0, 0), which the pattern rejects, so cards are dealt when no move is
                // worth making.
                if (Board.IsStuck)
                    Revive();
                else if (turn % TurnsPerProp == 0)
                    UseProp(isMagnet: turn % (2 * TurnsPerProp) != 0);
                else if (Moves().FirstOrDefault() is (not 0, _) move)
                    Move(move.From, move.To);
                else
                    Deal();
            }
            // StackMaxValue is read before Settle runs, because arguments are evaluated from left
            // to right.
            Assert.Equal(Game.StackMaxValue, Game.Settle());
            Game.Level.Enter();
            Assert.Equal(0, CardsThere);
        }
        Assert.True(Game.HistoryHighRecord >= 12);

        static void Revive()
        {
            var before = Board.OpenColumns.Concat(StackBoard.Trays).SelectMany(Board.CardsOf).ToList();
            var removed = Game.Revive();
            // Revive returns the kinds it removed, and no card of those kinds may stay behind.
            Assert.Equal(before.Count(card => !removed.Contains(card)), CardsThere);
            Assert.False(Board.IsStuck);
        }

        static void UseProp(bool isMagnet)
        {
            var before = CardsThere;
            if (isMagnet)
                Board.Gather();
            else
                Board.Arrange();
            Assert.Equal(before, CardsThere);
        }

        static void Move(int from, int to)
        {
            var before = CardsThere;
            // Null means that no guest was served, so the total must not change.
            var delivered = Board.Move(from, to)?.Cards ?? 0;
            Assert.Equal(before, delivered + CardsThere);
        }

        static void Deal()
        {
            var before = CardsThere;
            var waiting = Game.Level.Supply.WaitCardNum;
            var dealt = Board.Deal().Count;
            // If 30 cards wait and 12 are dealt, 18 must be left. When the deal takes the last
            // waiting card, the supply is not compared.
            var left = waiting == dealt ? 0 : Game.Level.Supply.WaitCardNum;
            Assert.Equal((before + dealt, waiting - dealt), (CardsThere, left));
            // A new supply keeps the game going until the board is stuck.
            if (Game.Level.Supply.WaitCardNum == 0)
                Game.Level.Supply.AddWaitCardNum(100);
        }
    }

    /// <summary>
    /// Gather fetches the two 7s from under the 1 and joins them with the third, and a second call
    /// finds nothing to join. Arrange gives each kind its own column.
    /// </summary>
    [Fact]
    public void Props_gather_and_sort_cards_only_if_that_helps()
    {
        Play();
        Lay(FirstColumn, "7 7 1");
        Lay(7, "7");
        Assert.Equal((7, 7), Board.Gather());
        Assert.Equal(["1", "7 7 7"], Shown.Take(2));
        Assert.Null(Board.Gather());

        Lay(FirstColumn, "1 2 3 1 2 1 4 1 2 3 1 2");
        Lay(7, "");
        Board.Arrange();
        Assert.Equal(["1 1 1 1 1", "2 2 2 2", "3 3", "4", "", ""], Shown);

        // Swaps two sorted piles. Each kind is still in one piece, so sorting has nothing to
        // improve and returns false.
        Lay(6, "3 3");
        Lay(8, "1 1 1 1 1");
        Assert.False(Board.Arrange());

        // Seven kinds meet six columns, one of which stays empty. Two columns must therefore take
        // two kinds each, and 6 and 7 go below 2 and 3.
        foreach (var column in Board.OpenColumns)
            Lay(column, column == FirstColumn ? Repeat("1", 60) : Repeat("2 3 4 5 6 7", 2));
        Board.Arrange();
        Assert.Equal([Repeat("1", 60), $"{Ten(6)} {Ten(2)}", $"{Ten(7)} {Ten(3)}", Ten(4), Ten(5), ""], Shown);

        static string Ten(int card) => Repeat($"{card}", 10);
    }

    /// <summary>
    /// A run of 20 for a guest who wants 18 counts as a tower of 18, though all 20 cards are
    /// delivered. The new column opens with ShowTower and not with the move itself.
    /// </summary>
    [Fact]
    public void Tower_is_rewarded_once_and_opens_a_column()
    {
        Play();
        Assert.Equal(6, Board.OpenColumns.Count());
        Game.GuestAt(1)!.needCount = 18;
        var drink = Game.GuestAt(1)!.milkId;
        Lay(FirstColumn, Repeat("2", 20));
        Assert.Equal(new StackDelivery(Middle, 20, 18), Board.Move(FirstColumn, Middle));

        var reports = ((OfflineServices)SdkBridge.Services).Reports.Latest;
        Assert.Contains(reports, static line => line.Name == "activity_complete" && line.Text.Contains("stack"));
        Assert.Equal((18, 18, 18, 6), (Game.StackMaxValue, Game.HistoryHighRecord, Game.NextReward, Board.OpenColumns.Count()));
        Board.ShowTower();
        Assert.Equal(7, Board.OpenColumns.Count());
        Assert.True(Tables.Modes[MilkType.StackHigh].IsDrinkUnlocked(drink));
        Assert.True(Game.GuestAt(1) is { WantsTower: false } or { needCount: >= 22 });

        var coins = Stock.GetItemCount(Coins);
        // The reward must survive the restart. It is paid for the first TakeReward, and the second
        // call adds neither coins nor a sorting prop.
        KillAndStartAgain();
        Game.TakeReward(18, better: false);
        Game.TakeReward(18, better: true);
        var reward = StackActivityControl.RewardsOf(18, better: false)[0];
        Assert.Equal((coins + reward.itemCount, 0), (Stock.GetItemCount(Coins), Stock.GetItemCount(ItemHConst.Item_StackSort)));
        Assert.Equal(0, Game.NextReward);
    }

    /// <summary>
    /// Heights of 13 and 14 stand for towers without an entry. The first must still bring a reward,
    /// and entering the level raises the second to 15.
    /// </summary>
    [Fact]
    public void Tower_missing_from_the_tables_is_still_rewarded()
    {
        Play();
        Game.GuestAt(1)!.needCount = 13;
        Lay(FirstColumn, Repeat("2", 13));
        Board.Move(FirstColumn, Middle);
        Assert.NotEmpty(StackActivityControl.RewardsOf(Game.NextReward, better: true));

        var guest = Enumerable.Range(0, StackBoard.Seats).Select(static slot => Game.GuestAt(slot)!).First(static guest => guest.WantsTower);
        guest.needCount = 14;
        Game.Level.Enter();
        Assert.Equal(15, guest.needCount);
    }

    [Fact]
    public void Game_continues_after_a_crash()
    {
        Play();
        Board.Deal();
        // Copies the cards, because the lists belong to the board. The unknown guest 9999 must be
        // replaced on loading, and entering the saved game again must not cost another free one.
        var cards = Board.OpenColumns.Select(static column => Board.CardsOf(column).ToArray()).ToArray();
        Assert.Equal((1, 2), Game.GetLeftFreeCount());
        Game.GuestAt(0)!.id = 9999;
        Game.Save();
        KillAndStartAgain();
        Game.Level.Enter();
        Assert.Equal(cards, Board.OpenColumns.Select(static column => Board.CardsOf(column).ToArray()));
        Assert.Contains(Game.GuestAt(0)!.id, ConfigMgr.Instance.dicCharacterImg.Keys);
        Assert.Equal((1, 2), Game.GetLeftFreeCount());

        // A restart clears the cards and uses up the second free game but keeps the magnet. A day
        // later both games are back.
        Game.Earn(Magnet);
        Game.Level.Restart();
        Assert.Equal((0, 0, 1L), (CardsThere, Game.GetLeftFreeCount().Left, Stock.GetItemCount(Magnet)));
        Now += TimeSpan.FromDays(1);
        Assert.Equal((2, 2), Game.GetLeftFreeCount());
    }

    /// <summary>
    /// It is 09:00 in Shanghai at the start, and the change to New York turns that into 20:00 of
    /// the day before. The other local date must not refill the games, but a full day later they
    /// are back.
    /// </summary>
    [Fact]
    public void Change_of_time_zone_brings_no_extra_free_games()
    {
        (Now, Platform.TimeZone) = (new(2027, 3, 10, 1, 0, 0, DateTimeKind.Utc), Zones.Find("Asia/Shanghai"));
        Play();
        Platform.TimeZone = Zones.Find("America/New_York");
        Assert.Equal((1, 2), Game.GetLeftFreeCount());
        Now += TimeSpan.FromDays(1);
        Assert.Equal((2, 2), Game.GetLeftFreeCount());
    }

    /// <summary>
    /// Without CompletedGuide, the tutorial board is laid. Columns 9 and 10 join to a tower of 12,
    /// which leaves no reward waiting.
    /// </summary>
    [Fact]
    public void First_game_starts_with_two_halves_of_a_tower()
    {
        Game.Level.Enter();
        Assert.True(Board.CanMove(9, 10));
        Board.Move(9, 10);
        Assert.Equal(12, Board.Move(10, Middle)?.Tower);
        Assert.Equal((0, StackActivityControl.guideCharacter), (Game.NextReward, Game.GuestAt(1)!.id));
    }

    static void Play()
    {
        Game.CompletedGuide();
        Game.Level.Enter();
    }

    /// <summary>
    /// Moves to empty columns are left out, as a pile could wander between them forever. An empty
    /// tray is worth a move from a run of 5.
    /// </summary>
    static IEnumerable<(int From, int To)> Moves() =>
        from source in Board.OpenColumns
        from target in StackBoard.Trays.Concat(Board.OpenColumns)
        where Board.CanMove(source, target) && (Board.CardsOf(target).Count > 0 || (target < 0 && Board.RunLength(source) >= 5))
        select (source, target);

    /// <summary>
    /// RemoveEmptyEntries lets an empty text stand for an empty place; int.Parse would fail on it.
    /// </summary>
    static void Lay(int place, string cards)
    {
        Board.CardsOf(place).Clear();
        Board.CardsOf(place).AddRange(cards.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse));
    }

    static string Repeat(string cards, int times) => string.Join(' ', Enumerable.Repeat(cards, times));

    static void KillAndStartAgain()
    {
        Game.OnDispose();
        StartAgain();
        Load();
    }

    static void Load()
    {
        Game.OnInit();
    }
}

/*
 * Checks the rules of the board on the level model alone, without a screen. Each test lays piles
 * with Fill and gives the guests orders with Order, then asks Level whether a move is allowed or
 * makes it, and compares the trays, the orders and the coins. Where a result must survive a
 * restart, the test goes through StopProgram, StartProgram and EnterLevel, in that order. The
 * tables and the board are shared static state, so tests must not run side by side.
 */
using Zoqa.Tests.Level;

namespace Zoqa.Tests.Board;

public sealed class BoardRulesTests : LevelTest
{
    /// <summary>A drink of black tea and milk.</summary>
    const int HarbourHello = 1001;

    /// <summary>
    /// The test framework makes a new instance for each test and each row of data, so every case
    /// starts from a cleared board.
    /// </summary>
    public BoardRulesTests() => ClearBoard();

    static LevelModel Level => LevelModelChangeCtrl.I.Current;

    static MilkTeaProData Named => new() { id = HarbourHello };

    /// <summary>
    /// An order that names no recipe: the guest is content with any kinds until the given number of
    /// ingredients is complete.
    /// </summary>
    static MilkTeaProData Any(int ingredients) => new() { id = HarbourHello, isAnyMaterial = 1, needForNum = ingredients };

    [Fact]
    public void Equal_cards_move_together_to_equal_cards_or_an_empty_tray()
    {
        Fill(10, Tea, Milk, Milk, Milk);
        Fill(11, Tea, Milk);
        Fill(12, Tea);
        Fill(13);
        // This tray gets its card directly and not through Fill. It has milk on top like tray 11,
        // but may neither give nor take below, so an equal top card alone is not enough.
        Boxes[14].AddCard([Milk]);

        Assert.Equal([11, 13], Enumerable.Range(0, Boxes.Length).Where(static to => Level.CanMove(10, to)));
        Assert.DoesNotContain([13, 14, Seat], static from => Level.CanMove(from, 10));

        // Only the run of equal cards on top moves: three milk cards leave, and the tea under them
        // stays.
        Level.Move(10, 11);
        Assert.Equal([Tea], Boxes[10].CardIDs);
        Assert.Equal([Tea, Milk, Milk, Milk, Milk], Boxes[11].CardIDs);
    }

    /// <summary>
    /// A started group takes more of its own kind only. With an empty seat, a kind that was already
    /// delivered is refused, and so is strawberry, which the drink does not contain.
    /// </summary>
    [Theory]
    [InlineData(0, 0, true, true)]
    [InlineData(0, Milk, false, true)]
    [InlineData(Milk, 0, true, false)]
    [InlineData(Tea, 0, false, false)]
    public void Guest_collects_one_ingredient_at_a_time_and_each_only_once(int collecting, int delivered, bool takesMilk, bool takesTea)
    {
        Order(0, Named, collecting == 0 ? [] : [collecting]);
        if (delivered != 0)
            Orders[0].comFormulationIDs.Add(delivered);
        Fill(10, Milk);
        Fill(11, Tea);
        Fill(12, Strawberry);

        Assert.Equal((takesMilk, takesTea || collecting == Tea, false), (Level.CanMove(10, Seat), Level.CanMove(11, Seat), Level.CanMove(12, Seat)));

        // A closed seat refuses even the cards that its guest needs.
        Boxes[Seat].canPutCard = false;
        Assert.False(Level.CanMove(10, Seat) || Level.CanMove(11, Seat));
    }

    [Fact]
    public void Ten_cards_make_an_ingredient_and_the_last_one_pays()
    {
        Order(0, Named, Equal(Milk, 4));
        Fill(10, [Strawberry, .. Equal(Milk, 7)]);
        Fill(11, Equal(Tea, 10));
        var (coins, pay) = (CharacterInfoControl.I.ChaCoin, 2 * Tables.dicBoxState[1].coinForEvery);

        // Four milk cards lie at the seat and seven arrive. That makes eleven, so one group of ten
        // is delivered, and the spare card must not stay at the seat.
        var first = Level.Move(10, Seat);
        Assert.Equal((Milk, false, coins), (first!.Card, first.CompletesOrder, CharacterInfoControl.I.ChaCoin));
        Assert.Empty(Boxes[Seat].CardIDs);

        var second = Level.Move(11, Seat);
        // The screen shows the first delivery when the second is already complete.
        Assert.Equal((false, true), (first.CompletesOrder, second!.CompletesOrder));
        // The result still holds the finished order, while the seat already has a new one with
        // nothing delivered.
        Assert.NotSame(second.Order, Orders[0]);
        Assert.Empty(Orders[0].comFormulationIDs);
        Assert.InRange(CharacterInfoControl.I.ChaCoin, coins + pay, coins + 2 * pay);

        var (paid, next) = (CharacterInfoControl.I.ChaCoin, Orders[0].id);
        // Nothing is saved explicitly here: the payment and the next order must outlive the
        // restart by themselves.
        StopProgram();
        StartProgram();
        LevelControl.I.EnterLevel();
        Assert.Equal((paid, next, 0), (CharacterInfoControl.I.ChaCoin, Orders[0].id, Orders[0].comFormulationIDs.Count));
    }

    /// <summary>
    /// Twelve tea cards count as one ingredient just like ten, and the second group of tea
    /// completes the order although tea was delivered before.
    /// </summary>
    [Fact]
    public void Orders_for_any_ingredients_accept_the_same_one_twice()
    {
        Order(0, Any(2));
        Fill(10, Equal(Tea, 10));
        Fill(11, Equal(Tea, 12));

        Assert.False(Level.Move(10, Seat)!.CompletesOrder);
        Assert.True(Level.Move(11, Seat)!.CompletesOrder);
    }

    /// <summary>
    /// Ten milk cards in the save become a delivery, nine stay at the seat, and ten cards of a kind
    /// that is not in the drink vanish without being delivered.
    /// </summary>
    [Theory]
    [InlineData(Milk, 10, 1, 0)]
    [InlineData(Milk, 9, 0, 9)]
    [InlineData(Strawberry, 10, 0, 0)]
    public void Complete_groups_in_a_save_are_delivered_on_loading(int card, int count, int delivered, int left)
    {
        Order(0, Named, Equal(card, count));
        DataManagerPool.Instance.SaveData();

        StopProgram();
        StartProgram();
        LevelControl.I.EnterLevel();

        Assert.Equal((delivered, left), (Orders[0].comFormulationIDs.Count, Boxes[Seat].CardIDs.Count));
    }

    [Theory]
    [InlineData(10, Strawberry, true)]
    [InlineData(9, Strawberry, false)]
    [InlineData(10, Milk, false)]
    public void Bin_takes_ten_cards_that_no_order_needs(int count, int card, bool takes)
    {
        // The first guest has already got milk, but the second still needs it.
        Order(0, Named);
        Orders[0].comFormulationIDs.Add(Milk);
        Order(1, Named);
        Fill(10, [Tea, .. Equal(card, count)]);

        Assert.Equal(takes, Level.CanMove(10, LevelModel.Bin));
    }

    /// <summary>
    /// Milk and tea are still needed, and strawberry and tapioca are being collected at the seats.
    /// Of the rest, 1204 lies there three times, 1202 and 1110 twice each, so clearing two kinds
    /// takes the last two and leaves 1204.
    /// </summary>
    [Fact]
    public void Clearing_removes_the_rarest_useless_ingredients()
    {
        Order(0, Named, Equal(Strawberry, 2));
        Order(1, Any(3), Equal(Tapioca, 1));
        Fill(10, 1204, 1204, Milk, Tea, Strawberry, Tapioca, 1110);
        Fill(11, 1204, 1202, 1202, 1110);

        Assert.Equal([1202, 1110], Level.ClearUseless(2));
        Assert.Equal([1204, 1204, Milk, Tea, Strawberry, Tapioca], Boxes[10].CardIDs);
        Assert.Equal([1204], Boxes[11].CardIDs);
    }

    /// <summary>
    /// The last cards named in a pile are on top. Two full piles with different short runs on top
    /// are lost if the guest collects something else. A matching top, an empty tray or a guest who
    /// can take lemon keeps the game going. With 14 cards in a pile, or 15 equal ones, the board is
    /// merely stuck.
    /// </summary>
    [Theory]
    [InlineData("9 tapioca 6 lemon; 6 lemon 9 tapioca", "1 strawberry", true, false)]
    [InlineData("9 tapioca 6 lemon; 6 lemon 9 tapioca", "", false, false)]
    [InlineData("9 tapioca 6 lemon; 6 lemon 9 tapioca", "1 lemon", false, false)]
    [InlineData("9 tapioca 6 lemon; 9 milk 6 lemon", "1 strawberry", false, false)]
    [InlineData("9 tapioca 6 lemon; 0 tea", "1 strawberry", false, false)]
    [InlineData("9 tapioca 6 lemon; 6 lemon 8 tapioca", "1 strawberry", false, true)]
    [InlineData("15 tapioca; 6 tapioca 9 lemon", "1 strawberry", false, true)]
    public void Without_moves_the_board_is_stuck_or_lost(string piles, string collected, bool lost, bool stuck)
    {
        foreach (var (i, pile) in piles.Split("; ").Index())
            Fill(10 + i, Pile(pile));
        Order(0, Any(2), collected == "" ? [] : Pile(collected));

        Assert.Equal((lost, stuck), (Level.IsLost(), Level.IsStuck()));
    }

    [Theory]
    [InlineData(89, true)]
    [InlineData(90, false)]
    public void Board_is_not_lost_while_the_player_can_afford_a_tray(int coins, bool lost)
    {
        Fill(10, Pile("9 tapioca 6 lemon"));
        Order(0, Any(2), Pile("1 strawberry"));
        // One slot costs 90 and the others for sale cost 1000, so slot 6 alone decides the result.
        // Exactly 90 coins are enough.
        Boxes[6].ChangToCoinUnlock(90);
        foreach (var other in Boxes.Where(other => other.IsForSale && other != Boxes[6]))
            other.ChangToCoinUnlock(1000);
        // Adding the difference sets the purse to the exact number of coins, whatever was in it.
        CharacterInfoControl.I.AddCoin(coins - CharacterInfoControl.I.ChaCoin);

        Assert.Equal((lost, lost ? null : 6), (Level.IsLost(), Level.SlotToBuy()));
    }
}

/*
 * Tests what the sorter and the magnet do to the board data, without waiting for animations. Each
 * test starts from an empty board, fills trays from slot 10 on and places orders at the seats,
 * which begin at Seat. It then uses a prop and compares the contents of the slots. CheckCanUse
 * tells beforehand whether a prop would change anything.
 */
using Zoqa.Tests.Level;

namespace Zoqa.Tests.Props;

public sealed class PropTests : LevelTest
{
    public PropTests()
    {
        ClearBoard();
    }

    /// <summary>
    /// The first guest needs tea and milk. The second accepts any ingredients, and has begun to collect strawberries.
    /// </summary>
    [Theory]
    [InlineData("5 tea 1 milk; 3 tapioca 2 milk; 0; 0", "5 tea; 3 milk; 3 tapioca; 0")]
    [InlineData("6 tea 1 milk; 3 tapioca 9 milk; 2 lemon", "10 milk; 2 lemon 3 tapioca 6 tea; 0")]
    [InlineData("20 tapioca; 1 milk 20 tapioca; 0", "1 milk; 40 tapioca; 0")]
    [InlineData("2 tea 1 lemon 1 tea; 0", "1 lemon 3 tea; 0")]
    public void The_sorter_gives_each_ingredient_its_own_tray(string before, string after)
    {
        Order(0, new() { id = 1001 });
        Order(1, new() { isAnyMaterial = 1, needForNum = 2 }, Strawberry, Strawberry);
        foreach (var (i, pile) in before.Split("; ").Index())
            Fill(10 + i, Pile(pile));

        Assert.True(PropControl.I.arrangeCardIProp.CheckCanUse(out _));
        PropControl.I.arrangeCardIProp.Use();

        // One tray is left empty in each row. With 6 tea, 10 milk, 3 tapioca and 2 lemon on three
        // trays, milk gets its own, the other kinds share the second in blocks, and the third
        // stays free.
        Assert.Equal(after.Split("; ").Select(Pile), Boxes.Skip(10).Take(after.Split("; ").Length).Select(static box => box.CardIDs.ToArray()));
        // The strawberries at the seat are not part of the sorting.
        Assert.Equal(2, Boxes[Seat + 1].CardIDs.Count);
        Assert.False(PropControl.I.arrangeCardIProp.CheckCanUse(out var isTidy));
        Assert.True(isTidy);
    }

    [Fact]
    public void Props_report_that_they_would_change_nothing()
    {
        // One kind in one tray is already sorted, and without orders the magnet has nobody to
        // serve.
        Fill(10, Tapioca, Tapioca);
        Fill(11);

        Assert.False(PropControl.I.arrangeCardIProp.CheckCanUse(out var nothingToSort));
        Assert.False(PropControl.I.managentCardProp.CheckCanUse(out var nothingToPull));
        Assert.True(nothingToSort && nothingToPull);
    }

    [Fact]
    public void The_magnet_brings_each_guest_one_needed_ingredient()
    {
        Fill(10, Tea, Milk, Tapioca, Milk);
        Fill(11, Strawberry, Tapioca, Tea, Tapioca);
        Order(0, new() { id = 1001 }, Milk, Milk, Milk);
        Order(1, new() { id = 1002 });
        Order(2, new() { isAnyMaterial = 1, needForNum = 2 });

        PropControl.I.managentCardProp.Use();

        // The magnet takes every piece of one ingredient per guest, from all trays: two milk join
        // the three already there. The last guest gets three tapioca although two would do, and
        // the tea stays behind.
        Assert.Equal([Milk, Milk, Milk, Milk, Milk], Boxes[Seat].CardIDs);
        Assert.Equal([Strawberry], Boxes[Seat + 1].CardIDs);
        Assert.Equal([Tapioca, Tapioca, Tapioca], Boxes[Seat + 2].CardIDs);
        Assert.Equal([Tea, Tea], Cards(10, 2));
    }

    [Theory]
    [InlineData(2, 4, 7)]
    [InlineData(8, 7, 0)]
    [InlineData(20, 0, 0)]
    public void Guests_share_an_ingredient_and_the_fullest_seat_is_completed_first(int lying, int first, int second)
    {
        Fill(10, [.. Enumerable.Repeat(Milk, lying)]);
        Order(0, new() { id = 1001 }, [.. Enumerable.Repeat(Milk, 4)]);
        Order(1, new() { id = 1002 }, [.. Enumerable.Repeat(Milk, 5)]);

        PropControl.I.managentCardProp.Use();

        Assert.Empty(Boxes[10].CardIDs);
        // The second seat is fuller, so it is served first. Two milk raise it from 5 to 7. Of
        // eight, five complete it and empty the seat, and the other three raise the first seat
        // from 4 to 7. Twenty complete both.
        Assert.Equal((first, second), (Boxes[Seat].CardIDs.Count, Boxes[Seat + 1].CardIDs.Count));
    }

    [Fact]
    public void After_a_restart_flying_cards_are_at_their_destination()
    {
        Fill(10, Milk, Tapioca, Milk, Tapioca);
        Order(0, new() { id = 1001 }, Milk);
        // The save comes before the props, and the test calls none after them, yet the restarted
        // level must contain their moves.
        LevelControl.I.OnSave();
        PropControl.I.managentCardProp.Use();
        PropControl.I.arrangeCardIProp.Use();
        StopProgram();
        StartProgram();
        LevelControl.I.EnterLevel();

        Assert.Equal([Tapioca, Tapioca], Boxes[10].CardIDs);
        Assert.Equal([Milk, Milk, Milk], Boxes[Seat].CardIDs);
    }

    static List<int> Cards(int box, int count) => [.. Boxes.Skip(box).Take(count).SelectMany(static box => box.CardIDs)];
}

/*
 * Tests the prop that sorts the loose cards and the one that pulls ingredients to the customers.
 * The constructor clears the board, so a test starts with the cards that Fill and Order put there.
 * Loose cards lie in box 10 and the boxes after it, while the boxes from Seat on belong to
 * customers. Use changes the boxes, whose lists are then compared with the expected ones.
 */
using Zoqa.Tests.Level;

namespace Zoqa.Tests.Items;

public sealed class PropTests : LevelTest
{
    public PropTests()
    {
        ClearBoard();
    }

    [Theory]
    [InlineData(3, 5)]
    [InlineData(15, 15, 2)]
    [InlineData(40, 0, 7)]
    public void Sorting_keeps_every_card_and_fills_one_box_after_the_other(params int[] heights)
    {
        var kinds = new[] { Tea, Milk, Strawberry, Tapioca };
        // The square of n modulo 4 is 0 for even n and 1 for odd n, so Tea and Milk alternate.
        // Heights 3 and 5 give Tea Milk Tea and Milk Tea Milk Tea Milk.
        for (var i = 0; i < heights.Length; i++)
            Fill(10 + i, [.. Enumerable.Range(i, heights[i]).Select(n => kinds[n * n % kinds.Length])]);
        Fill(Seat, Milk, Milk);
        Boxes[0].CardIDs.Add(Tapioca);
        var before = Cards(10, heights.Length);

        Assert.True(PropControl.I.arrangeCardIProp.CheckCanUse(out _));
        PropControl.I.arrangeCardIProp.Use();

        var after = Cards(10, heights.Length);
        Assert.Equal(before.Order(), after.Order());
        // Two kinds allow a single change along the row. A kind split into two runs adds another
        // change and fails.
        Assert.Equal(before.Distinct().Count(), 1 + after.Zip(after.Skip(1)).Count(static pair => pair.First != pair.Second));
        // Heights 15, 15 and 2 make 32 cards; their average of 10 is raised to 15 for the first
        // box. A total of 8 fits into it completely.
        Assert.Equal(Math.Min(before.Count, Math.Max(15, before.Count / heights.Length)), Boxes[10].CardIDs.Count, tolerance: 1);
        Assert.Equal([Milk, Milk], Boxes[Seat].CardIDs);
        Assert.Equal([Tapioca], Boxes[0].CardIDs);
    }

    [Fact]
    public void A_prop_without_anything_to_do_says_so()
    {
        Fill(10);

        Assert.False(PropControl.I.arrangeCardIProp.CheckCanUse(out var nothingToSort));
        Assert.False(PropControl.I.managentCardProp.CheckCanUse(out var nothingToPull));
        Assert.True(nothingToSort && nothingToPull);
    }

    [Fact]
    public void The_magnet_brings_each_customer_one_ingredient_that_he_wants()
    {
        Fill(10, Tea, Milk, Tapioca, Milk);
        Fill(11, Strawberry, Tapioca, Tea, Tapioca);
        // The 3 Milk given here already lie at the seat, and the 2 from the boxes make 5.
        Order(0, new() { id = 1001 }, Milk, Milk, Milk);
        Order(1, new() { id = 1002 });
        Order(2, new() { isAnyMaterial = 1, needForNum = 2 });

        PropControl.I.managentCardProp.Use();

        Assert.Equal([Milk, Milk, Milk, Milk, Milk], Boxes[Seat].CardIDs);
        Assert.Equal([Strawberry], Boxes[Seat + 1].CardIDs);
        Assert.Equal([Tapioca, Tapioca, Tapioca], Boxes[Seat + 2].CardIDs);
        Assert.Equal([Tea, Tea], Cards(10, 2));
    }

    [Theory]
    [InlineData(2, 4, 7)]
    [InlineData(8, 7, 0)]
    [InlineData(20, 0, 0)]
    public void Customers_who_collect_the_same_share_it_and_the_fullest_comes_first(int lying, int first, int second)
    {
        Fill(10, [.. Enumerable.Repeat(Milk, lying)]);
        Order(0, new() { id = 1001 }, [.. Enumerable.Repeat(Milk, 4)]);
        Order(1, new() { id = 1002 }, [.. Enumerable.Repeat(Milk, 5)]);

        PropControl.I.managentCardProp.Use();

        // With 8 lying, 5 bring the second seat from 5 to ten, which empties it, and the other 3
        // raise the first from 4 to 7.
        Assert.Empty(Boxes[10].CardIDs);
        Assert.Equal((first, second), (Boxes[Seat].CardIDs.Count, Boxes[Seat + 1].CardIDs.Count));
    }

    [Fact]
    public void A_game_that_ends_while_cards_fly_goes_on_with_them_in_their_places()
    {
        Fill(10, Milk, Tapioca, Milk, Tapioca);
        Order(0, new() { id = 1001 }, Milk);
        // This save still has four cards in box 10 and one at the seat, so it alone can't produce
        // the expected board.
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

/*
 * Checks which move the finger suggests on a given board, and when it suggests buying another
 * slot. Each test clears the board, fills boxes from text such as "2 milk", sets the orders of the
 * guests and then asks FingerMove.
 */
using Zoqa.Guide;
using Zoqa.Tests.Level;

namespace Zoqa.Tests.Guide;

public sealed class FingerMoveTests : LevelTest
{
    /// <summary>The first guest needs black tea and milk. The second accepts any ingredients.</summary>
    [Theory]
    [InlineData("2 milk; 3 milk; 3 milk", "1 milk", "", 12, 15)]
    [InlineData("2 milk; 1 milk", "9 milk", "", 11, 15)]
    [InlineData("1 milk; 9 lemon", "1 milk", "1 lemon", 10, 15)]
    [InlineData("2 lemon; 2 tea", "1 milk", "1 lemon", 10, 16)]
    [InlineData("9 lemon; 1 tea; 2 milk", "", "", 12, 15)]
    [InlineData("9 lemon; 1 milk; 2 tea; 3 milk", "1 tea", "", 12, 15)]
    [InlineData("9 lemon; 1 milk; 2 lemon; 3 milk", "1 tea", "", 11, 13)]
    [InlineData("1 lemon; 1 tapioca 1 lemon; 1 lemon", "1 tea", "", 10, 12)]
    [InlineData("1 tapioca 1 lemon; 1 tea 1 lemon", "1 tea", "", 10, 11)]
    [InlineData("1 lemon; 1 lemon 2 tapioca; 0 tea", "1 tea", "", 11, 12)]
    [InlineData("1 lemon; 1 lemon 2 tapioca", "1 tea", "", 11, 16)]
    [InlineData("1 lemon; 1 tapioca", "1 tea", "1 milk", 0, 0)]
    public void Finger_shows_a_move_with_an_obvious_benefit(string piles, string first, string second, int from, int to)
    {
        ClearBoard();
        // Piles go into box 10 and upwards, so an expected start of 12 means the third pile.
        foreach (var (i, pile) in piles.Split("; ").Index())
            Fill(10 + i, Pile(pile));
        Order(0, new() { id = 1001 }, first == "" ? [] : Pile(first));
        Order(1, new() { id = 1001, isAnyMaterial = 1, needForNum = 2 }, second == "" ? [] : Pile(second));

        // Find returns null if no move is worth showing. The test data has (0, 0) for that.
        Assert.Equal((from, to), FingerMove.Find(LevelModelChangeCtrl.I.Current) ?? (0, 0));
    }

    /// <summary>The player leaves the first city at grade 7.</summary>
    [Theory]
    [InlineData(3, "1 lemon", true)]
    [InlineData(4, "1 lemon", false)]
    [InlineData(4, "9 tapioca 6 lemon", true)]
    public void In_the_last_grades_of_a_city_only_a_jammed_board_needs_another_slot(int grade, string pile, bool isNeeded)
    {
        ClearBoard();
        DataManagerPool.Instance.GetModel<CharacterInfoManager>()!.data.grade = grade;
        Fill(10, Pile(pile));
        // No pile in the data contains strawberry, so this order cannot be served from the board.
        Order(0, new() { id = 1001 }, Pile("1 strawberry"));

        // Order and coins are the same in each case, so only grade and pile decide. One lemon is
        // enough at grade 3, but not at 4.
        Assert.Equal(isNeeded, FingerMove.SlotToBuy(LevelModelChangeCtrl.I.Current, coins: 10000) != null);
    }
}

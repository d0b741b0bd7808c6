/*
 * Checks how waiting cards are dealt: how many go to each tray, which kinds are drawn, and how
 * often equal ones lie together. The board is cleared first, and each test opens the trays it
 * needs with Fill and sets WaitCardNum itself. The two tests about chance seed the random numbers
 * and accept a range.
 */
using Zoqa.Tests.Level;

namespace Zoqa.Tests.Board;

public sealed class CardDealerTests : LevelTest
{
    public CardDealerTests() => ClearBoard();

    /// <summary>
    /// A tray gets up to five cards and is filled to 15 at most. Twelve waiting cards give 5, 5 and
    /// 2; with 12 cards already lying there, each tray has room for 3.
    /// </summary>
    [Theory]
    [InlineData(12, 0, "5 5 2")]
    [InlineData(100, 0, "5 5 5")]
    [InlineData(100, 12, "3 3 3")]
    [InlineData(100, 15, "")]
    [InlineData(0, 0, "")]
    public void Open_trays_with_room_share_the_waiting_cards(int waiting, int lying, string expected)
    {
        for (var box = 10; box < 13; box++)
            Fill(box, Equal(Milk, lying));
        LevelControl.I.WaitCardNum = waiting;

        var dealt = LevelModelChangeCtrl.I.Current.Deal();

        Assert.Equal(expected, string.Join(' ', dealt.CountBy(static card => card.Box).Select(static box => box.Value)));
        Assert.Equal(waiting - dealt.Count, LevelControl.I.WaitCardNum);
        // New cards lie on top of the old ones, in the order in which they were dealt.
        Assert.Equal(dealt.Select(static card => card.Card), Boxes.SelectMany(box => box.CardIDs.Skip(lying)));
    }

    [Fact]
    public void Most_dealt_cards_are_needed_by_orders()
    {
        RandomHelper.Seed(1);
        ConfigMgr.Instance.dicOrders[1].cardWeight = [70, 30];
        Order(0, new() { id = 1001 });
        Order(1, new() { id = 1001, isAnyMaterial = 1, needForNum = 1 }, Strawberry);

        var drawn = LevelModelChangeCtrl.I.Current.DrawCards(2000);

        var asked = drawn.Count(static card => card is Tea or Milk or Strawberry);
        // 70 % by the weights. The others also contain the ingredient that a guest already collects, so there are some more.
        Assert.InRange(asked, 1400, 1900);
        // No order asks for tapioca, but it must still turn up among the other cards.
        Assert.Equal([Milk, Tea, Strawberry, Tapioca], drawn.Distinct().Order());
    }

    [Fact]
    public void Equal_cards_are_often_dealt_together()
    {
        RandomHelper.Seed(1);
        var pairs = new List<bool>();
        for (var deal = 0; deal < 100; deal++)
        {
            for (var box = 10; box < 15; box++)
            {
                Fill(box);
                Boxes[box].CardIDs.Clear();
            }
            // Five cards for each of the five trays, so a deal gives four neighbouring pairs per
            // tray and the whole test 2000.
            LevelControl.I.WaitCardNum = 25;
            var dealt = LevelModelChangeCtrl.I.Current.Deal();
            // The last card of one tray and the first of the next are not neighbours, so such
            // pairs are left out.
            var neighbours = dealt.Zip(dealt.Skip(1)).Where(static pair => pair.First.Box == pair.Second.Box);
            pairs.AddRange(neighbours.Select(static pair => pair.First == pair.Second));
        }
        Assert.InRange(pairs.Count(static equal => equal) / (double)pairs.Count, 0.6, 0.9);
    }
}

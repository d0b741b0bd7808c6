/*
 * Plays the props in the running game, where cards fly for a while after the board data has
 * changed. Each test opens a level and waits until the cards have been dealt and lie still before
 * it uses a prop. One test rebuilds the board at various moments of the animation, the other
 * checks where the magnet appears.
 */
using Zoqa.Engine;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Props;

/// <summary>The animations of the props in the running game.</summary>
public sealed class PropShowTests : GameRun
{
    /// <summary>A slot that has cards at the beginning.</summary>
    const int Pile = 10;

    /// <summary>Seconds after which every animation has ended.</summary>
    const float LongestShow = 2;

    /// <param name="index">Position of the prop in <see cref="PropControl.All"/>.</param>
    [Theory]
    [InlineData(0, 0.2f)]
    [InlineData(0, 0.8f)]
    [InlineData(0, 1.2f)]
    [InlineData(0, 5)]
    [InlineData(1, 0.2f)]
    [InlineData(1, 0.8f)]
    [InlineData(1, 5)]
    public void Rebuilding_the_board_during_a_prop_loses_no_cards(int index, float seconds)
    {
        Open();
        Enter();
        // Waiting for a first card as well as for rest makes sure that the test does not begin on
        // an empty board.
        RunUntil(static () => GameControl.I!.Boxes.Any(static box => box.cards.Count > 0) && GameControl.I.CheckAllBoxCardWaitMove());
        GameControl.I!.ClickBox(Pile);
        var prop = PropControl.I.All[index];

        prop.Use();
        Assert.True(prop.isUsing);
        var end = Time.RealNow + seconds;
        RunUntil(() => Time.RealNow >= end);
        // Shows that the delay hit the intended phase: at 0.2, 0.8 and 1.2 seconds the prop is
        // still working, at 5 it has finished.
        Assert.Equal(seconds < LongestShow, prop.isUsing);
        GameControl.I.Build(GameControl.I.Level);
        RunUntil(GameControl.I.CheckAllBoxCardWaitMove);

        // The cards on display must match the board data in number, kind and order.
        Assert.Equal(BoxControl.I.boxInfos.SelectMany(static box => box.CardIDs), Shown());
        // Counting the card objects in the scene also finds strays that belong to no slot, such as
        // a card left over from the flight.
        Assert.Equal(Shown().Count, GameObject.FindObjectsOfType<Card>().Count);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_magnet_appears_above_the_guest_that_it_serves()
    {
        Open();
        Enter();
        RunUntil(static () => GameControl.I!.Boxes.Any(static box => box.cards.Count > 0) && GameControl.I.CheckAllBoxCardWaitMove());
        // With exactly one guest, one magnet is expected, so the row holds the template and a
        // single copy.
        Assert.Single(GameControl.I!.Level.Orders, static order => order.characterID > 0);

        PropControl.I.managentCardProp.Use();
        var row = GameControl.I.magnetShow.row;
        // The first child is the template.
        RunUntil(() => row.ChildCount == 2);
        Assert.Equal(GameControl.I.Boxes[BoxControl.FirstcommitBoxIndex].Transform.Position.X, row.GetChild(1).Position.X, 0.01f);
    }

    static List<int> Shown() => [.. GameControl.I!.Boxes.SelectMany(static box => box.cards).Select(static card => card.funID)];
}

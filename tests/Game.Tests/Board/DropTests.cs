/*
 * Drags cards with a simulated player on a small window and checks which box has them afterwards.
 * Lay puts an exact set of cards on the board and rebuilds the screen, then a drag runs either
 * between two objects or between two positions. Positions are given on a screen of 1080 by 1920,
 * whatever the size of the window.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;
using Zoqa.MainMenu;
using Zoqa.Play;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Board;

/// <summary>Drags cards in the shop like a real player, who watches the cards and not the pointer.</summary>
public sealed class DropTests : GameRun
{
    /// <summary>The numbers of neighbouring trays in the lowest row.</summary>
    const int Left = 10, Middle = 11, Right = 12;

    readonly Player player;

    public DropTests()
    {
        player = new(new() { Data = Platform.UserFolder, Width = 54, Height = 96, Seed = 3 });
        Assert.Null(player.GoToStartScreen());
        player.RunFor(5);
    }

    static GameControl Shown => GameControl.I!;

    public override void Dispose()
    {
        // The player goes first, because it still uses the game that the base class closes.
        player.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Cards_can_be_dropped_on_a_guest_or_on_the_order()
    {
        var wanted = Shown.Level.Orders[0]!.Recipe.First();
        foreach (var target in (Func<GameObject>[])[Guest, Order])
        {
            Lay((Left, wanted));
            // The target is looked up only now, after Lay has rebuilt the screen.
            player.Drag(Shown.Boxes[Left].cards[^1].GameObject, target());
            player.RunFor(1);
            Assert.Equal([wanted], Shown.Boxes[BoxControl.FirstcommitBoxIndex].boxInfo.CardIDs);
        }

        static GameObject Guest() => Shown.customers.At(0)!.body.GameObject;

        static GameObject Order() => GameFrameEntry.GetModule<UIModule>().GetUI<NewMainLevelPlayUI>()!.Get("order0");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Tip_names_the_ingredient_that_the_guest_collects_first(bool isDragged)
    {
        var seat = BoxControl.FirstcommitBoxIndex;
        var recipe = Shown.Level.Orders[0].Recipe;
        // One card of the first ingredient already lies at the seat. The second ingredient is in
        // the recipe too, but the guest must finish the first group, so the tip asks for one card
        // less than a group.
        Lay((Left, recipe[1]), (seat, recipe[0]));
        if (isDragged)
            player.Drag(Shown.Boxes[Left].cards[^1].GameObject, Shown.customers.At(0)!.body.GameObject);
        else
        {
            Shown.ClickBox(Left);
            Shown.ClickBox(seat);
        }
        player.RunFor(0.5f);
        Assert.Equal(Lang.Text("Tip_First", Lang.Text(ConfigMgr.Instance.dicFormulation[recipe[0]].name), BoardRules.GroupSize - 1),
            GameFrameEntry.GetModule<UIModule>().GetUI<TipUI>()?.Get<Text>("texTip01").Value);
        Assert.Equal([recipe[1]], Shown.Boxes[Left].boxInfo.CardIDs);
    }

    [Fact]
    public void Cards_drop_on_the_pile_they_cover_even_if_the_pointer_is_beside_it()
    {
        var kinds = ConfigMgr.Instance.dicFormulation.Keys.Take(2).ToArray();
        // With the pointer 130 pixels below the tray, the dragged card still lands on the equal
        // one, which makes two. At 250 pixels it is too far away, and the tray keeps its single
        // card.
        foreach (var (below, cards) in ((float, int)[])[(2.5f, 1), (1.3f, 2)])
        {
            Lay((Left, kinds[0]), (Middle, kinds[1]), (Right, kinds[0]));
            player.Drag(PlaceOf(Left), PlaceOf(Right) + new Vector2(0, 100 * below), 0.2f);
            player.RunFor(1);
            Assert.Equal(cards, Shown.Boxes[Right].boxInfo.CardIDs.Count);
        }
    }

    /// <summary>
    /// The tip lies over the place where the card is let go, but must not catch it.
    /// </summary>
    [Fact]
    public void Cards_dropped_on_a_tip_reach_the_board_behind()
    {
        var wanted = Shown.Level.Orders[0]!.Recipe.First();
        Lay((Left, wanted));
        ILevelScreen.Current.ShowTip("Tip_NoCard");
        player.RunFor(1);
        player.Drag(PlaceOf(Left), new(200, 910), 0.2f);
        player.RunFor(1);
        Assert.Equal([wanted], Shown.Boxes[BoxControl.FirstcommitBoxIndex].boxInfo.CardIDs);
    }

    /// <summary>
    /// The middle of the screen is (540, 960), and one unit of the world is 100 pixels. Y points
    /// down on the screen, so it changes its sign: (1, -2) in the world becomes (640, 1160).
    /// </summary>
    static Vector2 PlaceOf(int box)
    {
        var position = Shown.Boxes[box].Transform.Position;
        return new Vector2(540, 960) + 100 * new Vector2(position.X, -position.Y);
    }

    void Lay(params (int Box, int Card)[] cards)
    {
        // The seats are emptied as well, so a card delivered in an earlier round cannot count
        // again.
        foreach (var box in Shown.Level.Boxes)
            box.CardIDs.Clear();
        foreach (var (box, card) in cards)
            Shown.Level.Boxes[box].CardIDs.Add(card);
        // The cards were put straight into the model, so the screen has to be built anew before it
        // shows them.
        Shown.Build(Shown.Level);
        player.RunFor(3);
    }
}

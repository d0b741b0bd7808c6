/*
 * Plays a level through a simulated player and checks what the board shows while things move:
 * coins, marks on complete groups, card counts, bought slots and guests at the doors. The
 * constructor opens a level and lets it run for three seconds before a test begins. The tests then
 * change the state directly through Board and Purse, and let time pass with player.RunFor, so an
 * assertion without a RunFor before it checks what has changed at once. Dispose requires Errors to
 * be empty, so a logged error fails a test whose own assertions passed.
 */
using Zoqa.Engine;
using Zoqa.LevelUI;
using Zoqa.Play;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.LevelUI;

/// <summary>The animations on the board, from their beginning to their end.</summary>
public sealed class MomentTests : GameRun
{
    const int Seat = BoxControl.FirstcommitBoxIndex, Pile = 10;

    readonly Player player;

    public MomentTests()
    {
        player = new(new() { Data = Platform.UserFolder, Width = 54, Height = 96 });
        // Null means success here, as it does for Tap and Expect below.
        Assert.Null(player.Wait("foodTransportBtn", 30));
        player.RunFor(3);
    }

    public override void Dispose()
    {
        // The player is closed before Errors is checked, so that errors raised while closing count
        // too.
        player.Dispose();
        base.Dispose();
        Assert.Empty(Errors);
    }

    static GameControl Board => GameControl.I!;

    static CharacterInfoControl Purse => CharacterInfoControl.I;

    [Fact]
    public void Coins_are_counted_when_they_land()
    {
        var (guest, order) = (Board.customers.At(0)!, Board.Level.Orders[0]);
        (order.isAnyMaterial, var recipe) = (0, order.Recipe);
        // The order has received all of its recipe but the last part. One group of that part,
        // clicked from the pile to the seat, therefore completes it.
        order.comFormulationIDs.AddRange(recipe[..^1]);
        Board.Boxes[Pile].boxInfo.CardIDs.Clear();
        Board.AddCard_GM(Pile, recipe[^1], BoardRules.GroupSize);
        Board.ClickBox(Pile);
        Board.ClickBox(Seat);
        Assert.True(Purse.ChaCoin > 0);
        // The purse is paid at once, but the animated amount stays at 0 until the coins have
        // landed.
        Assert.Equal(0, Purse.ChaAnimationCoin);

        WaitUntil(() => guest.held.ActiveSelf);
        player.RunFor(0.5f);
        Assert.Equal(Purse.ChaCoin, Purse.ChaAnimationCoin);
        Assert.Null(player.Expect("coinText", Purse.ChaCoin.ToString()));

        WaitUntil(() => guest.Door != null);
        // The guest still holds his order when he gets a door, and has put it away two seconds
        // later.
        Assert.True(guest.held.ActiveSelf);
        player.RunFor(2);
        Assert.False(guest.held.ActiveSelf);
    }

    [Fact]
    public void Locked_slots_can_be_bought_in_any_order()
    {
        var locked = Board.Boxes.Where(static box => box.GameObject.ActiveSelf && !box.boxInfo.IsUnlock)
            .OrderBy(static box => box.boxInfo.Price).ToList();
        Assert.Equal(11, locked.Count);
        // The list ascends by price, so the last slot is the dearest. The purse gets exactly that
        // price and must end at 0.
        Purse.AddCoin(locked[^1].boxInfo.Price);
        Assert.Null(player.Tap(MainLevelPlayUICtrl.I.Shown!.PriceOf(locked[^1].index).GameObject));
        player.RunFor(3);
        Assert.Equal((true, 0), (locked[^1].boxInfo.IsUnlock, Purse.ChaCoin));
    }

    [Fact]
    public void Complete_groups_are_marked_unless_they_are_raised()
    {
        var mark = Board.Boxes[Pile].ten!;
        Board.Boxes[Pile].boxInfo.CardIDs.Clear();
        Board.AddCard_GM(Pile, 1001, BoardRules.GroupSize - 1);
        Assert.False(mark.ActiveSelf);
        Board.AddCard_GM(Pile, 1001, 1);
        Assert.True(mark.ActiveSelf);
        // The first click raises the group, which hides the mark. The second puts it down again,
        // and the mark returns within half a second.
        Board.ClickBox(Pile);
        Assert.False(mark.ActiveSelf);
        Board.ClickBox(Pile);
        player.RunFor(0.5f);
        Assert.True(mark.ActiveSelf);
    }

    [Fact]
    public void Long_piles_show_their_card_count_and_so_do_matching_ones_while_cards_are_raised()
    {
        var piles = Board.Boxes.Skip(Pile).Take(2).ToList();
        foreach (var (i, pile) in piles.Index())
        {
            pile.boxInfo.CardIDs.Clear();
            // The first pile gets 3 cards and the second 4, too few for a badge as long as nothing
            // is raised.
            Board.AddCard_GM(pile.index, 1001, 3 + i);
        }
        var top = piles[1].cards[^1];
        Assert.False(top.badge.GameObject.ActiveSelf);
        Board.ClickBox(Pile);
        Assert.Equal((true, "4"), (top.badge.GameObject.ActiveSelf, top.texNum.Value));
        // The three raised cards join the four, which makes 7. Just one card may carry the number,
        // so the badge of the former top card must be gone.
        Board.ClickBox(Pile + 1);
        player.RunFor(1);
        Assert.Equal(7, piles[1].cards.Count);
        Assert.Equal(["7"], piles[1].cards.Where(static card => card.badge.GameObject.ActiveSelf).Select(static card => card.texNum.Value));
    }

    [Fact]
    public void Two_guests_never_use_the_same_door_at_once()
    {
        Purse.AddCoin(10000);
        Assert.True(BoxControl.I.UnlockCoinBox(Seat + 1) && BoxControl.I.UnlockCoinBox(Seat + 2));
        player.RunFor(3);
        var guests = Enumerable.Range(0, 3).Select(static slot => Board.customers.At(slot)!).ToList();
        // The three guests are told to go without a frame in between, so they compete for the
        // doors.
        for (var slot = 0; slot < 3; slot++)
            MsgDispatcher.SendMessage(GlobalEventType.StartNextOrderRefresh, slot);
        var passed = new HashSet<CharacterMono>();
        for (var frame = 0; frame < 400; frame++)
        {
            player.RunFor(1 / 60f);
            var walking = guests.FindAll(static guest => guest.Door != null);
            Assert.Distinct(walking.Select(static guest => guest.Door));
            passed.UnionWith(walking);
        }
        // Without this the test would also pass if nobody had walked at all.
        Assert.Equal(3, passed.Count);
    }

    void WaitUntil(Func<bool> until)
    {
        // Gives up after 600 frames, which are ten seconds of play. The condition is evaluated
        // once more afterwards, so it must stay true and have no side effects.
        for (var frame = 0; frame < 600 && !until(); frame++)
            player.RunFor(1 / 60f);
        Assert.True(until());
    }
}

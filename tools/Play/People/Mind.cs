/*
 * Tries out moves on snapshots of the board without touching the real level. The public
 * constructor reads the current level once; from there, Moves lists what can be done and After
 * builds a new snapshot with one move applied, so snapshots form a tree whose branches carry their
 * route in Way. Both constructors finish by rating the position and hashing it. Snapshots share
 * arrays with their predecessors, so an array must be replaced and never changed in place.
 */
using Zoqa.Board;
using Zoqa.Level;

namespace Zoqa.Play.People;

/// <summary>The board as the player imagines it after some moves.</summary>
sealed class Mind
{
    /// <summary>
    /// Joining two runs within the group size gains 13 - 3 = 10. If that also empties a box, it
    /// gains 14 more.
    /// </summary>
    const float GroupWorth = 40, EmptyBoxWorth = 14, RunCost = 13, LostCardCost = 8, MoveCost = 3;

    /// <summary>Runs of equal cards by box, the lowest first: kind * 1000 + count.</summary>
    readonly int[]?[] boxes;
    /// <summary>
    /// One entry per order; card 0 stands for an empty seat.
    /// </summary>
    readonly (int Card, int Count)[] seats;
    readonly (bool Any, int Left, int[] Needs)[] orders;
    readonly int delivered, lost;

    static LevelModel Level => LevelModelChangeCtrl.I.Current;

    public (int From, int To)[] Way { get; } = [];

    public float Worth { get; }

    public long Key { get; }

    public Mind()
    {
        // A locked box becomes null, which differs from an empty array: it is no target and earns
        // nothing as an empty box.
        boxes = [.. Enumerable.Range(0, BoxControl.FirstcommitBoxIndex).Select(static i => Level.Boxes[i].IsUnlock ? RunsOf(Level.Boxes[i].CardIDs) : null)];
        var current = Level.Orders;
        seats = new (int, int)[current.Count];
        orders = new (bool, int, int[])[current.Count];
        for (var slot = 0; slot < current.Count; slot++)
        {
            var box = Level.Boxes[BoxControl.BoxOfOrder(slot)];
            seats[slot] = (box.TopCard, box.CardIDs.Count);
            var isOpen = box is { IsUnlock: true, canPutCard: true };
            // A closed order box gets Left = 0, so Moves never offers it. Needs stays empty for an
            // order that takes any card.
            orders[slot] = (current[slot].IsAny, isOpen ? current[slot].Size - current[slot].comFormulationIDs.Count : 0,
                current[slot].IsAny ? [] : [.. current[slot].Recipe.Except(current[slot].comFormulationIDs)]);
        }
        (Worth, Key) = (Value(), Hash());
    }

    Mind(Mind before, int from, int to)
    {
        // Copies only the outer array; the runs inside still belong to the earlier snapshot too.
        boxes = (int[]?[])before.boxes.Clone();
        (seats, orders, delivered, lost) = (before.seats, before.orders, before.delivered, before.lost);
        var (card, count) = (boxes[from]![^1] / 1000, boxes[from]![^1] % 1000);
        boxes[from] = boxes[from]![..^1];
        // Equal runs merge by adding the count alone: 3002 plus 2 cards gives 3004. This holds
        // while counts stay below 1000.
        if (to < BoxControl.FirstcommitBoxIndex)
            boxes[to] = boxes[to] is [.. var rest, var top] && top / 1000 == card ? [.. rest, top + count] : [.. boxes[to]!, card * 1000 + count];
        else
        {
            var slot = to - BoxControl.FirstcommitBoxIndex;
            (seats, orders) = (((int, int)[])seats.Clone(), ((bool, int, int[])[])orders.Clone());
            seats[slot] = (card, seats[slot].Count + count);
            if (seats[slot].Count >= BoardRules.GroupSize)
            {
                // Cards beyond the group size vanish with the delivered group and count against
                // the position.
                lost += seats[slot].Count - BoardRules.GroupSize;
                seats[slot] = default;
                var order = orders[slot];
                orders[slot] = (order.Any, order.Left - 1, [.. order.Needs.Where(need => need != card)]);
                delivered++;
            }
        }
        Way = [.. before.Way, (from, to)];
        (Worth, Key) = (Value() - MoveCost * Way.Length, Hash());
    }

    public Mind After(int from, int to) => new(this, from, to);

    public IEnumerable<(int, int)> Moves()
    {
        for (var from = 0; from < boxes.Length; from++)
        {
            // Skips locked and empty boxes alike, as neither matches the pattern.
            if (boxes[from] is not [.., var run])
                continue;
            var (card, hasEmpty) = (run / 1000, false);
            for (var slot = 0; slot < seats.Length; slot++)
                if (orders[slot].Left > 0 && (seats[slot].Card == card || (seats[slot].Card == 0 && (orders[slot].Any || orders[slot].Needs.Contains(card)))))
                    yield return (from, BoxControl.FirstcommitBoxIndex + slot);
            for (var to = 0; to < boxes.Length; to++)
                if (to == from || boxes[to] is not { } target)
                    continue;
                else if (target.Length == 0)
                {
                    // All empty boxes are alike, and a box with one run only would just move.
                    if (!hasEmpty && boxes[from]!.Length > 1)
                        yield return (from, to);
                    hasEmpty = true;
                }
                else if (target[^1] / 1000 == card)
                    yield return (from, to);
        }
    }

    float Value()
    {
        var (runs, empty, over, cards) = (0, 0, 0, new Dictionary<int, int>());
        foreach (var box in boxes)
            if (box != null)
            {
                runs += box.Length;
                empty += box.Length == 0 ? 1 : 0;
                foreach (var run in box)
                {
                    cards[run / 1000] = cards.GetValueOrDefault(run / 1000) + run % 1000;
                    // A run longer than a group is charged at once for the surplus it would lose
                    // on delivery.
                    over += Math.Max(0, run % 1000 - BoardRules.GroupSize);
                }
            }
        var worth = GroupWorth * delivered - RunCost * runs + EmptyBoxWorth * empty - LostCardCost * (lost + over);
        for (var slot = 0; slot < seats.Length; slot++)
            if (seats[slot] is (not 0 and var card, var count))
                // A group that the board cannot finish soon blocks its seat.
                worth += 2 * count - Math.Max(0, BoardRules.GroupSize - count - cards.GetValueOrDefault(card)) * 2.5f;
        return worth;
    }

    long Hash()
    {
        var hash = 17L;
        foreach (var box in boxes)
        {
            // Marks where a box begins, so that the same runs spread differently over the boxes
            // change the hash.
            hash = hash * 31 + 7;
            foreach (var run in box ?? [])
                hash = hash * 1_000_003 + run;
        }
        foreach (var (card, count) in seats)
            hash = hash * 1_000_003 + card * 100 + count;
        // Way is left out, so two routes to the same layout can share a key.
        return hash * 31 + delivered;
    }

    /// <summary>
    /// Cards 3, 3, 5 become 3002, 5001; a kind that returns after another one starts a new run.
    /// </summary>
    public static int[] RunsOf(List<int> cards)
    {
        var runs = new List<int>();
        for (var i = 0; i < cards.Count; i++)
            if (i > 0 && cards[i] == cards[i - 1])
                runs[^1]++;
            else
                runs.Add(cards[i] * 1000 + 1);
        return [.. runs];
    }
}

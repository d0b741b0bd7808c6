using Zoqa.Board;
using Zoqa.Level;

namespace Zoqa.Play.People;

/// <summary>A copy of the board after some moves that the player is considering.</summary>
sealed class ImaginedBoard
{
    // Points by which each of these raises or lowers the score of a board.
    const float GroupScore = 40, EmptyBoxScore = 14, RunCost = 13, LostCardCost = 8, MoveCost = 3;

    /// <summary>The runs of equal cards in each tray, from the bottom, as kind * 1000 + count. Null for a locked tray.</summary>
    readonly int[]?[] boxes;

    /// <summary>The cards that each guest has been given so far.</summary>
    readonly (int Card, int Count)[] seats;

    /// <summary>What each guest still wants: whether any ingredient is accepted, how many are missing, and which.</summary>
    readonly (bool Any, int Left, int[] Needs)[] orders;
    readonly int delivered, lost;

    static LevelModel Level => LevelModelChangeCtrl.I.Current;

    /// <summary>The moves that lead from the real board to this one.</summary>
    public (int From, int To)[] Path { get; } = [];

    /// <summary>How good the board is; more is better.</summary>
    public float Score { get; }

    /// <summary>A hash of the cards, by which equal boards are recognised.</summary>
    public long Key { get; }

    public ImaginedBoard()
    {
        boxes = [.. Enumerable.Range(0, BoxControl.FirstcommitBoxIndex)
            .Select(static i => Level.Boxes[i].IsUnlock ? RunsOf(Level.Boxes[i].CardIDs) : null)];
        var current = Level.Orders;
        seats = new (int, int)[current.Count];
        orders = new (bool, int, int[])[current.Count];
        for (var slot = 0; slot < current.Count; slot++)
        {
            var box = Level.Boxes[BoxControl.BoxOfOrder(slot)];
            seats[slot] = (box.TopCard, box.CardIDs.Count);
            var isOpen = box is { IsUnlock: true, canPutCard: true };
            orders[slot] = (current[slot].IsAny, isOpen ? current[slot].Size - current[slot].comFormulationIDs.Count : 0,
                current[slot].IsAny ? [] : [.. current[slot].Recipe.Except(current[slot].comFormulationIDs)]);
        }
        Score = ComputeScore();
        Key = Hash();
    }

    ImaginedBoard(ImaginedBoard before, int from, int to)
    {
        boxes = (int[]?[])before.boxes.Clone();
        seats = before.seats;
        orders = before.orders;
        delivered = before.delivered;
        lost = before.lost;
        var card = boxes[from]![^1] / 1000;
        var count = boxes[from]![^1] % 1000;
        boxes[from] = boxes[from]![..^1];
        if (to < BoxControl.FirstcommitBoxIndex)
            boxes[to] = boxes[to] is [.. var rest, var top] && top / 1000 == card ? [.. rest, top + count] : [.. boxes[to]!, card * 1000 + count];
        else
        {
            var slot = to - BoxControl.FirstcommitBoxIndex;
            seats = ((int, int)[])seats.Clone();
            orders = ((bool, int, int[])[])orders.Clone();
            seats[slot] = (card, seats[slot].Count + count);
            if (seats[slot].Count >= BoardRules.GroupSize)
            {
                lost += seats[slot].Count - BoardRules.GroupSize;
                seats[slot] = default;
                var order = orders[slot];
                orders[slot] = (order.Any, order.Left - 1, [.. order.Needs.Where(need => need != card)]);
                delivered++;
            }
        }
        Path = [.. before.Path, (from, to)];
        Score = ComputeScore() - MoveCost * Path.Length;
        Key = Hash();
    }

    public ImaginedBoard After(int from, int to) => new(this, from, to);

    public IEnumerable<(int, int)> Moves()
    {
        for (var from = 0; from < boxes.Length; from++)
        {
            if (boxes[from] is not [.., var run])
                continue;
            var card = run / 1000;
            var hasEmpty = false;
            for (var slot = 0; slot < seats.Length; slot++)
                if (orders[slot].Left > 0
                    && (seats[slot].Card == card || (seats[slot].Card == 0 && (orders[slot].Any || orders[slot].Needs.Contains(card)))))
                    yield return (from, BoxControl.FirstcommitBoxIndex + slot);
            for (var to = 0; to < boxes.Length; to++)
                if (to == from || boxes[to] is not { } target)
                    continue;
                else if (target.Length == 0)
                {
                    // All empty trays are equivalent, and moving the only run of a tray into an empty one would change nothing.
                    if (!hasEmpty && boxes[from]!.Length > 1)
                        yield return (from, to);
                    hasEmpty = true;
                }
                else if (target[^1] / 1000 == card)
                    yield return (from, to);
        }
    }

    float ComputeScore()
    {
        var runs = 0;
        var empty = 0;
        var over = 0;
        var cards = new Dictionary<int, int>();
        foreach (var box in boxes)
            if (box != null)
            {
                runs += box.Length;
                empty += box.Length == 0 ? 1 : 0;
                foreach (var run in box)
                {
                    cards[run / 1000] = cards.GetValueOrDefault(run / 1000) + run % 1000;
                    over += Math.Max(0, run % 1000 - BoardRules.GroupSize);
                }
            }
        var score = GroupScore * delivered - RunCost * runs + EmptyBoxScore * empty - LostCardCost * (lost + over);
        for (var slot = 0; slot < seats.Length; slot++)
            if (seats[slot] is (not 0 and var card, var count))
                // A group that cannot be completed with the cards on the board blocks its seat.
                score += 2 * count - Math.Max(0, BoardRules.GroupSize - count - cards.GetValueOrDefault(card)) * 2.5f;
        return score;
    }

    long Hash()
    {
        var hash = 17L;
        foreach (var box in boxes)
        {
            hash = hash * 31 + 7;
            foreach (var run in box ?? [])
                hash = hash * 1_000_003 + run;
        }
        foreach (var (card, count) in seats)
            hash = hash * 1_000_003 + card * 100 + count;
        return hash * 31 + delivered;
    }

    /// <summary>The runs of equal cards in a tray, from the bottom, as kind * 1000 + count.</summary>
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

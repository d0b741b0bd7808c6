namespace Zoqa.Board;

/// <summary>Finds a good move by comparing all possible ones, without looking further ahead.</summary>
public static class MoveAdvice
{
    /// <summary>
    /// Minimum number of cards for the first move to an order. Fewer are only suggested if the rest of the group is within reach,
    /// or if there is no room for new cards.
    /// </summary>
    const int MinCardsToStart = 3;

    static LevelModel Level => LevelModelChangeCtrl.I.Current;

    static BoxInfo[] Boxes => Level.Boxes;

    static IEnumerable<int> PlayBoxes => Enumerable.Range(0, Math.Min(Boxes.Length, BoxControl.FirstcommitBoxIndex));

    /// <summary>Returns the numbers of the slots for the best move; null if no move is useful.</summary>
    public static (int From, int To)? Best()
    {
        var best = (0, 0);
        var worth = 0;
        foreach (var from in PlayBoxes)
            for (var to = 0; to < Boxes.Length; to++)
                if (Level.CanMove(from, to) && RateMove(from, to) is var found && found > worth)
                {
                    best = (from, to);
                    worth = found;
                }
        return worth > 0 ? best : null;
    }

    /// <summary>Returns the slot from which the bin takes the most cards; null if it takes none.</summary>
    public static int? ForBin() => PlayBoxes.Where(static box => Level.CanMove(box, LevelModel.Bin))
        .OrderByDescending(static box => Boxes[box].RunLength).Select(static box => (int?)box).FirstOrDefault();

    /// <summary>
    /// Rates a move; 0 is useless. From best to worst: more cards for an ingredient, the first cards for one that the player can
    /// complete, equal cards that come together, a move that uncovers a useful card, and the first cards for another ingredient.
    /// </summary>
    static int RateMove(int from, int to)
    {
        var run = Boxes[from].RunLength;
        var isEmpty = Boxes[to].TopCard == 0;
        if (!BoxControl.IsCommitBox(to))
            return !isEmpty ? 300 - run : UncoversUsefulCard(from) ? 150 - run : 0;
        if (!isEmpty)
            return 1000 + run;
        var reachable = InReach(Boxes[from].TopCard);
        if (reachable >= BoardRules.GroupSize)
            return 500 + reachable;
        return run >= MinCardsToStart || !Level.HasRoom() ? run : 0;
    }

    /// <summary>Whether the card below the equal ones on top is also on top of another slot.</summary>
    static bool UncoversUsefulCard(int from)
    {
        var cards = Boxes[from].CardIDs;
        var run = Boxes[from].RunLength;
        return run < cards.Count && Array.Exists(Boxes, box => box.IsUnlock && box.TopCard == cards[^(run + 1)]);
    }

    /// <summary>Counts the cards of one kind that the player can reach, on top of all piles.</summary>
    static int InReach(int card) => PlayBoxes.Where(box => Boxes[box].TopCard == card).Sum(static box => Boxes[box].RunLength);
}

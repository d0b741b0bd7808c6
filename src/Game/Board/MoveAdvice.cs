namespace Zoqa.Board;

/// <summary>Finds a good move, as a player does who sees one move ahead.</summary>
public static class MoveAdvice
{
    /// <summary>Fewer cards are worth beginning an order with only when a whole group lies open, or no more cards can come.</summary>
    const int FewCards = 3;

    static LevelModel Level => LevelModelChangeCtrl.I.Current;

    static BoxInfo[] Boxes => Level.Boxes;

    static IEnumerable<int> PlayBoxes => Enumerable.Range(0, Math.Min(Boxes.Length, BoxControl.FirstcommitBoxIndex));

    /// <summary>The boxes to take cards from and to put them into; null when no move leads anywhere.</summary>
    public static (int From, int To)? Best()
    {
        var (best, worth) = ((0, 0), 0);
        foreach (var from in PlayBoxes)
            for (var to = 0; to < Boxes.Length; to++)
                if (Level.CanMove(from, to) && Worth(from, to) is var found && found > worth)
                    (best, worth) = ((from, to), found);
        return worth > 0 ? best : null;
    }

    /// <summary>The box whose cards the bin takes, and rids the board of the most; null when it takes none.</summary>
    public static int? ForBin() => PlayBoxes.Where(static box => Level.CanMove(box, LevelModel.Bin))
        .OrderByDescending(static box => Boxes[box].RunLength).Select(static box => (int?)box).FirstOrDefault();

    /// <summary>Orders first, then equal cards together, then what uncovers a card that fits somewhere.</summary>
    static int Worth(int from, int to)
    {
        var (run, isFree) = (Boxes[from].RunLength, Boxes[to].TopCard == 0);
        if (!BoxControl.IsCommitBox(to))
            return !isFree ? 300 - run : run < Boxes[from].CardIDs.Count && Fits(Boxes[from].CardIDs[^(run + 1)]) ? 150 - run : 0;
        return !isFree ? 1000 + run
            : InReach(Boxes[from].TopCard) is >= BoardRules.GroupSize and var reach ? 500 + reach
            : run >= FewCards || !Level.HasRoom() ? run : 0;
    }

    static bool Fits(int card) => Array.Exists(Boxes, box => box.IsUnlock && box.TopCard == card);

    /// <summary>How many of these cards lie on top of piles.</summary>
    static int InReach(int card) => PlayBoxes.Where(box => Boxes[box].TopCard == card).Sum(static box => Boxes[box].RunLength);
}

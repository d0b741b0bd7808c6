/*
 * Move rates each legal move with Worth and makes the best, so a test can call it repeatedly until
 * it returns false.
 */
namespace Zoqa.Tests.Level;

/// <summary>Plays as somebody does who sees one move ahead.</summary>
static class Player
{
    static BoxInfo[] Boxes => BoxControl.I.boxInfos;

    /// <summary>Opens what the coins allow, then makes the best move; false when no move leads anywhere.</summary>
    public static bool Move()
    {
        for (var i = 0; i < Boxes.Length; i++)
            if (Boxes[i] is { isNoUseBox: false, IsUnlock: false })
                BoxControl.I.UnlockCoinBox(i);
        var moves = from to in Enumerable.Range(0, Boxes.Length)
                    from start in Enumerable.Range(0, BoxControl.FirstcommitBoxIndex)
                    where BoardRules.CanMove(start, to)
                    select (From: start, To: to, Worth: Worth(start, to));
        // Without legal moves this yields a default move worth 0, where MaxBy alone would throw.
        var best = moves.DefaultIfEmpty().MaxBy(static move => move.Worth);
        if (best.Worth > 0)
            BoardRules.Move(best.From, best.To);
        return best.Worth > 0;
    }

    static int Worth(int from, int to)
    {
        var (run, isWholeBox) = (Boxes[from].RunLength, Boxes[from].RunLength == Boxes[from].CardIDs.Count);
        // Serving comes first: a run of 4 is worth 104 at a started seat and 54 at an empty one.
        // Joining slots prefers short runs, so 2 cards give 28. Moving a whole box to an empty
        // slot gives 0, which prevents endless shuffling.
        return (BoxControl.IsCommitBox(to), Boxes[to].TopCard != 0) switch
        {
            (true, true) => 100 + run,
            (true, false) => run >= 3 ? 50 + run : 0,
            (false, true) => isWholeBox || run <= Boxes[to].RunLength ? 30 - run : 0,
            _ => isWholeBox ? 0 : 1,
        };
    }
}

using Zoqa.Board;
using Zoqa.Engine;
using Zoqa.Level;

namespace Zoqa.Play;

/// <summary>A patient player of the main board. He knows what lies open for everybody to see, and acts through taps only.</summary>
sealed class Bot(Player player)
{
    /// <summary>As long as nothing else helps he waits; a game that stands still for longer has a fault.</summary>
    const float PatienceInSeconds = 900;

    static BoxInfo[] Boxes => BoxControl.I.boxInfos;

    static IEnumerable<int> OpenBoxes => Enumerable.Range(0, Math.Min(Boxes.Length, BoxControl.FirstcommitBoxIndex)).Where(static i => Boxes[i].IsUnlock);

    static IEnumerable<int> OpenSeats => Enumerable.Range(0, Boxes.Length).Skip(BoxControl.FirstcommitBoxIndex).Where(static i => Boxes[i].IsUnlock);

    /// <summary>Plays until the city is cleared, or for some seconds. Null, or what went wrong.</summary>
    public string? Play(float seconds, bool untilCleared)
    {
        var city = CharacterInfoControl.I.ChaLevel;
        var (end, lastMove) = (Time.RealNow + seconds, Time.RealNow);
        while (Time.RealNow < end && !(untilCleared && CharacterInfoControl.I.ChaLevel != city))
        {
            if (Act())
                lastMove = Time.RealNow;
            else
                player.Live(0.1f);
            if (Time.RealNow - lastMove > PatienceInSeconds)
                return "nothing can be done any more";
        }
        return untilCleared && CharacterInfoControl.I.ChaLevel == city ? "the city was not cleared in time" : null;
    }

    /// <summary>One thing that a player would do now; false when there is none.</summary>
    bool Act()
    {
        if (GameControl.I is not { } board || !board.CheckAllBoxCardWaitMove())
            return false;
        if (BestMove() is var (from, to))
            return Tap(board, from) && Tap(board, to);
        if (Affordable() is { } locked)
            return Tap(board, locked);
        return LevelControl.I.WaitCardNum > 0 && player.Tap("PutCard") == null;
    }

    bool Tap(GameControl board, int box) => player.Tap(board.Boxes[box].GameObject) == null;

    static (int From, int To)? BestMove()
    {
        var (best, move) = (0, default((int, int)?));
        foreach (var from in OpenBoxes)
            foreach (var to in OpenSeats.Concat(OpenBoxes))
                if (BoardRules.CanMove(from, to) && Worth(from, to) is var worth && worth > best)
                    (best, move) = (worth, (from, to));
        return move;
    }

    /// <summary>Orders first, then equal cards together, then a look below what is in the way.</summary>
    static int Worth(int from, int to)
    {
        var run = Boxes[from].RunLength;
        if (BoxControl.IsCommitBox(to))
            return Boxes[to].TopCard != 0 ? 1000 + run : InReach(Boxes[from].TopCard) >= BoardRules.GroupSize ? 500 + InReach(Boxes[from].TopCard) : 0;
        if (Boxes[to].TopCard != 0)
            return 200 - run;
        return run < Boxes[from].CardIDs.Count ? 100 - run : 0;
    }

    /// <summary>How many of these cards lie on top of piles.</summary>
    static int InReach(int card) => OpenBoxes.Where(box => Boxes[box].TopCard == card).Sum(static box => Boxes[box].RunLength);

    /// <summary>The cheapest slot that the coins are enough for.</summary>
    static int? Affordable() => Enumerable.Range(0, Boxes.Length)
        .Where(static i => Boxes[i] is { isNoUseBox: false, IsUnlock: false, boxUnlockState: BoxUnlockState.CoinUnlock } box && box.unlockParam <= CharacterInfoControl.I.ChaCoin)
        .OrderBy(static i => Boxes[i].unlockParam).Select(static i => (int?)i).FirstOrDefault();
}

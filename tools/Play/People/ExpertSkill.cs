using Zoqa.Board;

namespace Zoqa.Play.People;

/// <summary>
/// An expert, who plans several moves ahead, deals only if the board cannot get any tidier, and takes help only if it is full.
/// </summary>
sealed class ExpertSkill(Random random) : Skill(random)
{
    /// <summary>Number of moves to plan ahead.</summary>
    const int Depth = 9;

    /// <summary>Number of boards to keep at each depth.</summary>
    const int BeamWidth = 20;

    readonly Queue<(int From, int To)> plan = new();

    public override Choice Choose()
    {
        if (Level.SlotToBuy() is { } slot)
            return new(ActionKind.Buy, slot);
        while (plan.TryDequeue(out var next))
            if (Level.CanMove(next.From, next.To))
                return new(ActionKind.Move, next.From, next.To);
            else
                plan.Clear();
        Plan();
        if (plan.TryDequeue(out var first))
            return new(ActionKind.Move, first.From, first.To);
        if (IsTight && Throw() is { } rest)
            return rest;
        // A move that does not make the board tidier would only be taken back later.
        if (Level.HasRoom())
            return new(ActionKind.Deal);
        return Throw() ?? Prop(breakPercentage: 100)
            ?? (MoveAdvice.Best() is var (from, to) ? new(ActionKind.Move, from, to) : new(ActionKind.Wait));
    }

    /// <summary>Fills the plan with the moves to the best board that a beam search finds.</summary>
    void Plan()
    {
        var start = new ImaginedBoard();
        var best = start;
        var front = new List<ImaginedBoard> { start };
        var seen = new HashSet<long> { start.Key };
        for (var depth = 0; depth < Depth && front.Count > 0; depth++)
        {
            var next = new List<ImaginedBoard>();
            foreach (var board in front)
                foreach (var (from, to) in board.Moves())
                {
                    var after = board.After(from, to);
                    if (seen.Add(after.Key))
                        next.Add(after);
                }
            front = [.. next.OrderByDescending(static board => board.Score).Take(BeamWidth)];
            if (front.Count > 0 && front[0].Score > best.Score)
                best = front[0];
        }
        foreach (var move in best.Path)
            plan.Enqueue(move);
    }
}

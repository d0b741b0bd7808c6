using Zoqa.Board;

namespace Zoqa.Play.People;

/// <summary>Thinks several moves ahead, deals only when the board cannot get any tidier, and asks for help only when it is full.</summary>
sealed class ExpertSkill(Random random) : Skill(random)
{
    const int Depth = 9, Width = 20;

    readonly Queue<(int From, int To)> plan = new();

    public override Choice Choose()
    {
        if (Level.ToBuy() is { } slot)
            return new(Deed.Buy, slot);
        while (plan.TryDequeue(out var next))
            if (Level.CanMove(next.From, next.To))
                return new(Deed.Move, next.From, next.To);
            else
                plan.Clear();
        Think();
        if (plan.TryDequeue(out var first))
            return new(Deed.Move, first.From, first.To);
        if (IsTight && Throw() is { } rest)
            return rest;
        // A move that makes nothing tidier would only be taken back.
        return Level.HasRoom() ? new(Deed.Deal) : Throw() ?? Prop(chanceOfBreak: 100) ?? (MoveAdvice.Best() is var (from, to) ? new(Deed.Move, from, to) : new(Deed.Wait));
    }

    /// <summary>Keeps the best boards of each step, and follows the way to the best of all.</summary>
    void Think()
    {
        var start = new Mind();
        var best = start;
        var front = new List<Mind> { start };
        var seen = new HashSet<long> { start.Key };
        for (var depth = 0; depth < Depth && front.Count > 0; depth++)
        {
            var next = new List<Mind>();
            foreach (var mind in front)
                foreach (var (from, to) in mind.Moves())
                    if (mind.After(from, to) is var after && seen.Add(after.Key))
                        next.Add(after);
            front = [.. next.OrderByDescending(static mind => mind.Worth).Take(Width)];
            if (front.Count > 0 && front[0].Worth > best.Worth)
                best = front[0];
        }
        foreach (var move in best.Way)
            plan.Enqueue(move);
    }
}

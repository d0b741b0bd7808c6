using Zoqa.Board;

namespace Zoqa.Play.People;

/// <summary>
/// Half of the time he does anything that the rules allow, be it to deal too early. When it gets tight he grasps at every help,
/// and throws cards away only when nothing else is left.
/// </summary>
sealed class CarelessSkill(Random random) : Skill(random)
{
    const int ChanceOfBreak = 20;

    public override Choice Choose()
    {
        if (IsTight && Prop(ChanceOfBreak) is { } help)
            return help;
        var moves = Moves();
        if (Random.Next(2) == 0)
            return Random.Next(moves.Count + 1) is var any && any < moves.Count ? Move(moves[any]) : Deal();
        return MoveAdvice.Best() is { } best ? Move(best)
            : Level.ToBuy() is { } slot ? new(Deed.Buy, slot)
            : DealOrThrow() is { Deed: not Deed.Wait } next ? next
            : moves.Count > 0 ? Move(moves[0])
            : new(Deed.Wait);
    }

    static Choice Move((int From, int To) move) => new(Deed.Move, move.From, move.To);
}

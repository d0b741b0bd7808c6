using Zoqa.Board;

namespace Zoqa.Play.People;

/// <summary>
/// A careless player. Half of the moves are random, and may also deal new cards too early. If the board gets tight, they use
/// any help, and throw cards away only if nothing else is left.
/// </summary>
sealed class CarelessSkill(Random random) : Skill(random)
{
    const int BreakPercentage = 20;

    public override Choice Choose()
    {
        if (IsTight && Prop(BreakPercentage) is { } help)
            return help;
        var moves = Moves();
        if (Random.Next(2) == 0)
        {
            var any = Random.Next(moves.Count + 1);
            return any < moves.Count ? Move(moves[any]) : Deal();
        }
        return MoveAdvice.Best() is { } best ? Move(best)
            : Level.SlotToBuy() is { } slot ? new(ActionKind.Buy, slot)
            : DealOrThrow() is { Kind: not ActionKind.Wait } next ? next
            : moves.Count > 0 ? Move(moves[0])
            : new(ActionKind.Wait);
    }

    static Choice Move((int From, int To) move) => new(ActionKind.Move, move.From, move.To);
}

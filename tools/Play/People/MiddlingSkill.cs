using Zoqa.Board;

namespace Zoqa.Play.People;

/// <summary>Sees one move ahead, throws away what nobody wants, and remembers his props when it gets tight.</summary>
sealed class MiddlingSkill(Random random) : Skill(random)
{
    const int ChanceOfBreak = 50;

    public override Choice Choose() =>
        MoveAdvice.Best() is var (from, to) ? new(Deed.Move, from, to)
        : MoveAdvice.ToBuy() is { } slot ? new(Deed.Buy, slot)
        : (IsTight ? Throw() ?? Prop(ChanceOfBreak) : null) ?? Deal();
}

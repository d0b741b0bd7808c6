using Zoqa.Board;
using Zoqa.Guide;

namespace Zoqa.Play.People;

/// <summary>Does what the pointing finger says, and nothing else.</summary>
sealed class HintsSkill(Random random) : Skill(random)
{
    public override Choice Choose() =>
        FingerMove.Find(Level) is var (from, to) ? new(Deed.Move, from, to)
        : FingerMove.ToBuy(Level) is { } slot ? new(Deed.Buy, slot)
        : DealOrThrow();
}

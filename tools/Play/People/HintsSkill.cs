using Zoqa.Board;
using Zoqa.Guide;
using Zoqa.Level;

namespace Zoqa.Play.People;

/// <summary>A player who only makes the moves that the pointing finger suggests.</summary>
sealed class HintsSkill(Random random) : Skill(random)
{
    public override Choice Choose() =>
        FingerMove.Find(Level) is var (from, to) ? new(ActionKind.Move, from, to)
        : FingerMove.SlotToBuy(Level, CharacterInfoControl.I.ChaCoin) is { } slot ? new(ActionKind.Buy, slot)
        : DealOrThrow();
}

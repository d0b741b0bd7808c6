using Zoqa.Board;
using Zoqa.Items;

namespace Zoqa.Play.People;

/// <summary>
/// An average player, who sees one move ahead, throws away useless cards, and uses props if the board gets tight.
/// </summary>
sealed class MiddlingSkill(Random random) : Skill(random)
{
    const int BreakPercentage = 50;

    /// <summary>Number of props from which on the player uses them before throwing cards away.</summary>
    const int Plenty = 12;

    static bool HasPlenty => ItemhControl.I.GetItemCount(ItemHConst.Item_Magnet) + ItemhControl.I.GetItemCount(ItemHConst.Item_Sort) >= Plenty;

    public override Choice Choose() =>
        MoveAdvice.Best() is var (from, to) ? new(ActionKind.Move, from, to)
        : Level.SlotToBuy() is { } slot ? new(ActionKind.Buy, slot)
        : (IsTight ? (HasPlenty ? Prop(0) : null) ?? Throw() ?? Prop(BreakPercentage) : null) ?? Deal();
}

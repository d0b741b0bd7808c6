using Zoqa.Board;
using Zoqa.Items;

namespace Zoqa.Play.People;

/// <summary>Sees one move ahead, throws away what nobody wants, and remembers his props when it gets tight.</summary>
sealed class MiddlingSkill(Random random) : Skill(random)
{
    const int ChanceOfBreak = 50;

    /// <summary>Whoever has so many props does not save them.</summary>
    const int Plenty = 12;

    static bool HasPlenty => ItemhControl.I.GetItemCount(ItemHConst.Item_Magnet) + ItemhControl.I.GetItemCount(ItemHConst.Item_Sort) >= Plenty;

    public override Choice Choose() =>
        MoveAdvice.Best() is var (from, to) ? new(Deed.Move, from, to)
        : Level.ToBuy() is { } slot ? new(Deed.Buy, slot)
        : (IsTight ? (HasPlenty ? Prop(0) : null) ?? Throw() ?? Prop(ChanceOfBreak) : null) ?? Deal();
}

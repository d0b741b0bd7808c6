namespace Zoqa.Level;

// The rules for where cards can be put.
public abstract partial class LevelModel
{
    /// <summary>The number of the bin, for methods that take the number of a slot or another place.</summary>
    public const int Bin = -1;

    /// <summary>
    /// The places beside the slots that take cards in a level without guests, such as the bin. As long as one of them takes
    /// cards, the player has a move.
    /// </summary>
    public virtual IEnumerable<int> OtherTargets => [];

    /// <summary>
    /// Whether the places beside the slots also take incomplete groups while cards of the same kind are still flying there.
    /// </summary>
    public virtual bool TakesFollowers => false;

    /// <summary>
    /// Whether an order needs an ingredient. An order for any ingredients only needs the one that its guest is already
    /// collecting.
    /// </summary>
    public virtual bool IsNeeded(int card)
    {
        for (var slot = 0; slot < Orders.Count; slot++)
        {
            var seat = Boxes[BoxControl.BoxOfOrder(slot)];
            var order = Orders[slot];
            if (seat.IsUnlock && (seat.TopCard == card || (!order.IsAny && order.Needs(card))))
                return true;
        }
        return false;
    }

    /// <summary>Whether a slot or another place takes a number of equal cards.</summary>
    public virtual bool Takes(int target, int card, int count)
    {
        if (target == Bin)
            return count >= BoardRules.GroupSize && !IsNeeded(card);
        var box = Boxes[target];
        if (!box.IsUnlock)
            return false;
        if (box.TopCard != 0)
            return box.TopCard == card;
        return !BoxControl.IsCommitBox(target) || Orders[BoxControl.OrderOfBox(target)].Needs(card);
    }

    /// <summary>
    /// Puts equal cards into a slot or another place. A guest takes them when the group is complete, including any surplus.
    /// </summary>
    /// <returns>The ingredient that the cards completed for an order; null if they completed none.</returns>
    public virtual Delivery? Put(int card, int count, int target)
    {
        if (target == Bin)
            return null;
        var box = Boxes[target];
        box.AddCard(Enumerable.Repeat(card, count));
        if (!BoxControl.IsCommitBox(target) || box.CardIDs.Count < BoardRules.GroupSize)
            return null;
        box.CardIDs.Clear();
        return ComFormulation(card, BoxControl.OrderOfBox(target));
    }

    public virtual List<int> DrawCards(int count) => CardDealer.Draw(this, count);

    /// <summary>
    /// Chooses the ingredients that the magnet pulls off the board, and the slots or other places to which each is moved.
    /// </summary>
    /// <param name="cards">The number of cards on the board, by ingredient.</param>
    public virtual Dictionary<int, List<int>> ChooseForMagnet(Dictionary<int, int> cards) => ManagentCardProp.Choose(this, cards);
}

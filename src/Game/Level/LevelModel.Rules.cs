namespace Zoqa.Level;

/// <summary>Where cards may go. What is lost or stuck follows from it.</summary>
public abstract partial class LevelModel
{
    /// <summary>The bin, as a place that takes cards.</summary>
    public const int Bin = -1;

    /// <summary>Where the cards go in a level without customers. While one of these places takes some, there is a move left.</summary>
    public virtual IEnumerable<int> OtherTargets => [];

    /// <summary>The bin, and what else the level has beside the boxes, take any number of cards while their like are still on the way there.</summary>
    public virtual bool TakesFollowers => false;

    /// <summary>Whether somebody asks for this ingredient. An order of any ingredients asks only for what it has begun to collect.</summary>
    public virtual bool IsNeeded(int card)
    {
        for (var slot = 0; slot < Orders.Count; slot++)
            if (Boxes[BoxControl.BoxOfOrder(slot)] is { IsUnlock: true } seat && (seat.TopCard == card || (!Orders[slot].IsAny && Orders[slot].Needs(card))))
                return true;
        return false;
    }

    /// <summary>Whether a place takes so many equal cards.</summary>
    public virtual bool Takes(int target, int card, int count)
    {
        if (target == Bin)
            return count >= BoardRules.GroupSize && !IsNeeded(card);
        var (isOpen, top) = (Boxes[target].IsUnlock, Boxes[target].TopCard);
        return isOpen && (top == card || (top == 0 && (!BoxControl.IsCommitBox(target) || Orders[BoxControl.OrderOfBox(target)].Needs(card))));
    }

    /// <summary>Lays equal cards somewhere. A customer takes them when the group is complete; those above it are gone too.</summary>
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

    /// <summary>Draws the cards of a deal.</summary>
    public virtual List<int> DrawCards(int count) => CardDealer.Draw(this, count);

    /// <summary>Which of the lying cards the magnet takes, and where to.</summary>
    /// <param name="cards">Ingredients with their numbers.</param>
    public virtual Dictionary<int, List<int>> ChooseForMagnet(Dictionary<int, int> cards) => ManagentCardProp.Choose(this, cards);
}

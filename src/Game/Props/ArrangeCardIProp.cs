namespace Zoqa.Props;

/// <summary>The sorter. It collects the cards of all open trays and deals them back, one ingredient after another.</summary>
public sealed class ArrangeCardIProp : PropBase
{
    public override ArrangeShow? Show => GameControl.I?.arrangeShow;

    public override int Item => ItemHConst.Item_Sort;

    public override PropTexts Texts =>
        new("propRemindUI_arrangeText", "arrangeProDesc", "clearRemindUI_texArr", "clearRemindUI_btnTextArr", "Tip_NoCard");

    public override string Button => "arrangePropBtn";

    public override string Picture => "imgArrangeIcon";

    public override int VideoPlace => Level.Kind.Videos.Arrange;

    public override int OfferPlace => VideoPlaces.OfferedArrange;

    public override bool IsUnlocked { get => CharacterInfoControl.I.IsUnlockArrangeProp; set => CharacterInfoControl.I.IsUnlockArrangeProp = value; }

    public override int UnlockGrade => CharacterInfoControl.I.unlockArraGrade;

    // Sorting is useful if it would change any pile, no matter which tray the pile is in.
    public override bool HasTarget => Sort().Exists(static pile => !Level.PlayBoxes().Any(box => box.CardIDs.SequenceEqual(pile)));

    public override void Use()
    {
        var sorted = new List<DealtCard>();
        foreach (var (box, pile) in Level.PlayBoxes().Zip(Sort()))
        {
            box.CardIDs.Clear();
            box.AddCard(pile);
            sorted.AddRange(pile.Select(card => new DealtCard(Array.IndexOf(Level.Boxes, box), card)));
        }
        Level.Save();
        Show?.Play(sorted);
    }

    /// <summary>
    /// Returns the sorted piles for the open trays. Each ingredient gets its own tray: first the needed ones, then the most
    /// frequent. Ingredients without a tray are put below the smallest piles. The last tray stays empty, so that the player
    /// always has a move.
    /// </summary>
    static List<List<int>> Sort()
    {
        List<List<int>> piles = [.. Level.PlayBoxes().Select(static _ => new List<int>())];
        var filled = piles.Take(Math.Max(1, piles.Count - 1));
        var ingredients = Level.PlayBoxes().SelectMany(static box => box.CardIDs).GroupBy(static card => card)
            .OrderByDescending(static cards => Level.IsNeeded(cards.Key))
            .ThenByDescending(static cards => cards.Count())
            .ThenBy(static cards => cards.Key);
        foreach (var cards in ingredients)
            filled.MinBy(static pile => pile.Count)!.InsertRange(0, cards);
        return piles;
    }
}

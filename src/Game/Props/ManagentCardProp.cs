namespace Zoqa.Props;

/// <summary>Equal cards that the magnet brings somewhere.</summary>
/// <param name="Target">A customer's box, or a place beside the boxes.</param>
/// <param name="Delivery">What an order got by them, if anything.</param>
public sealed record MagnetPull(int Card, int Count, int Target, Delivery? Delivery);

/// <summary>
/// The magnet: pulls the cards that the customers want out of the play boxes, all of one ingredient for each customer.
/// </summary>
public sealed class ManagentCardProp : PropBase
{
    public override bool isUsing => GameControl.I?.magnetShow.IsPlaying ?? false;

    public override int Item => ItemHConst.Item_Magnet;

    public override PropTexts Texts => new("propRemindUI_magentText", "magentProDesc", Level.Kind.MagnetText, "clearRemindUI_btnTextMag", "Tip_NoMargent");

    public override string Button => "magnetPropBtn";

    public override string Picture => "imgMagentIcon";

    public override int VideoPlace => Level.Kind.Videos.Magnet;

    public override int OfferPlace => VideoPlaces.OfferedMagnet;

    public override bool IsUnlocked { get => CharacterInfoControl.I.IsUnlockMagentProp; set => CharacterInfoControl.I.IsUnlockMagentProp = value; }

    public override int UnlockGrade => CharacterInfoControl.I.unlockMagentGrade;

    protected override bool HasTarget(LevelModel level) => level.ChooseForMagnet(CountCards(level)).Count > 0;

    public override void Use()
    {
        var pulls = Pull();
        GameControl.I?.magnetShow.Play(pulls);
    }

    /// <summary>Where the magnets hang, from the middle of their row.</summary>
    public static float GetMagnentPosX(int count, int i, float step) => (i - (count - 1) / 2f) * step;

    static List<MagnetPull> Pull()
    {
        var cards = CountCards(Level);
        var chosen = Level.ChooseForMagnet(cards);
        foreach (var box in Level.PlayBoxes())
            box.CardIDs.RemoveAll(chosen.ContainsKey);
        var pulls = new List<MagnetPull>();
        foreach (var (card, seats) in chosen)
            foreach (var (seat, count) in Share(cards[card], seats))
                pulls.Add(new(card, count, seat, Level.Put(card, count, seat)));
        Level.Save();
        return pulls;
    }

    static Dictionary<int, int> CountCards(LevelModel level) => level.PlayBoxes().SelectMany(static box => box.CardIDs).CountBy(static card => card).ToDictionary();

    /// <summary>
    /// Who has begun to collect goes on with it. Then the orders with a recipe get what lies there most, and those of any
    /// ingredients what is left, best what nobody else needs.
    /// </summary>
    /// <returns>Ingredients with the seats that they go to.</returns>
    internal static Dictionary<int, List<int>> Choose(LevelModel level, Dictionary<int, int> cards)
    {
        var chosen = new Dictionary<int, List<int>>();
        var empty = new List<int>();
        for (var order = 0; order < level.Orders.Count; order++)
            if (BoxControl.BoxOfOrder(order) is var seat && level.Boxes[seat] is { IsUnlock: true, canPutCard: true } box)
                if (box.TopCard == 0)
                    empty.Insert(0, seat);
                else if (cards.ContainsKey(box.TopCard))
                    Take(box.TopCard, seat);

        int[] most = [.. RandomHelper.RandomGetNum(cards.Keys, cards.Count).OrderByDescending(card => cards[card])];
        foreach (var seat in empty.Where(seat => !OrderOf(seat).IsAny))
            Take(Array.Find(most, card => OrderOf(seat).Needs(card) && (!chosen.ContainsKey(card) || Surplus(card) > BoardRules.GroupSize)), seat);
        foreach (var seat in empty.Where(seat => OrderOf(seat).IsAny))
            Take(most.Where(card => !chosen.ContainsKey(card)).OrderBy(level.IsNeeded).FirstOrDefault(), seat);
        return chosen;

        MilkTeaProData OrderOf(int seat) => level.Orders[BoxControl.OrderOfBox(seat)];

        int Surplus(int card) => cards[card] - chosen[card].Sum(seat => RoomOf(level, seat));

        void Take(int card, int seat)
        {
            if (card == 0)
                return;
            if (!chosen.TryGetValue(card, out var seats))
                chosen.Add(card, seats = []);
            seats.Add(seat);
        }
    }

    /// <summary>The fullest seat gets what it lacks, then the next one. What is left over goes to the last.</summary>
    static List<(int Seat, int Count)> Share(int count, List<int> seats)
    {
        var shares = new List<(int Seat, int Count)>();
        if (seats.Count == 1)
            return [(seats[0], count)];
        foreach (var seat in seats.OrderBy(static seat => RoomOf(Level, seat)).ThenBy(static seat => seat).TakeWhile(_ => count > 0))
        {
            shares.Add((seat, Math.Min(count, RoomOf(Level, seat))));
            count -= shares[^1].Count;
        }
        shares[^1] = (shares[^1].Seat, shares[^1].Count + count);
        return shares;
    }

    static int RoomOf(LevelModel level, int seat) => BoardRules.GroupSize - level.Boxes[seat].CardIDs.Count;
}

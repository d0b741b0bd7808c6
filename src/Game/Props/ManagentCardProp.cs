namespace Zoqa.Props;

/// <summary>Equal cards that the magnet moves to one target.</summary>
/// <param name="Target">Number of a guest's seat, or of a place beside the slots such as <see cref="LevelModel.Bin"/>.</param>
/// <param name="Delivery">The ingredient that the cards completed for an order; null if they completed none.</param>
public sealed record MagnetPull(int Card, int Count, int Target, Delivery? Delivery);

/// <summary>The magnet. For each guest, it moves all cards of one needed ingredient from the trays to the seat.</summary>
public sealed class ManagentCardProp : PropBase
{
    public override MagnetShow? Show => GameControl.I?.magnetShow;

    public override int Item => ItemHConst.Item_Magnet;

    public override PropTexts Texts =>
        new("propRemindUI_magentText", "magentProDesc", Level.Kind.MagnetText, "clearRemindUI_btnTextMag", "Tip_NoMargent");

    public override string Button => "magnetPropBtn";

    public override string Picture => "imgMagentIcon";

    public override int VideoPlace => Level.Kind.Videos.Magnet;

    public override int OfferPlace => VideoPlaces.OfferedMagnet;

    public override bool IsUnlocked { get => CharacterInfoControl.I.IsUnlockMagentProp; set => CharacterInfoControl.I.IsUnlockMagentProp = value; }

    public override int UnlockGrade => CharacterInfoControl.I.unlockMagentGrade;

    public override bool HasTarget => Level.ChooseForMagnet(CountCards()).Count > 0;

    public override void Use()
    {
        var pulls = PullCards();
        Show?.Play(pulls);
    }

    /// <summary>Returns the horizontal position of a magnet, from the middle of the row.</summary>
    public static float GetMagnentPosX(int count, int i, float step) => (i - (count - 1) / 2f) * step;

    static List<MagnetPull> PullCards()
    {
        var cards = CountCards();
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

    static Dictionary<int, int> CountCards() =>
        Level.PlayBoxes().SelectMany(static box => box.CardIDs).CountBy(static card => card).ToDictionary();

    /// <summary>
    /// Chooses an ingredient for each guest. Guests who are already collecting one get more of it. Then each recipe gets the
    /// ingredient of which there are most cards. Orders for any ingredients get what is left, preferably what no other order
    /// needs.
    /// </summary>
    /// <returns>The seats that get cards, by ingredient.</returns>
    internal static Dictionary<int, List<int>> Choose(LevelModel level, Dictionary<int, int> cards)
    {
        var chosen = new Dictionary<int, List<int>>();
        var emptySeats = new List<int>();
        for (var order = 0; order < level.Orders.Count; order++)
        {
            var seat = BoxControl.BoxOfOrder(order);
            if (level.Boxes[seat] is not { IsUnlock: true, canPutCard: true } box)
                continue;
            if (box.TopCard == 0)
                emptySeats.Insert(0, seat);
            else if (cards.ContainsKey(box.TopCard))
                Take(box.TopCard, seat);
        }

        int[] mostFirst = [.. RandomHelper.RandomGetNum(cards.Keys, cards.Count).OrderByDescending(card => cards[card])];
        foreach (var seat in emptySeats.Where(seat => !OrderOf(seat).IsAny))
            Take(Array.Find(mostFirst, card => OrderOf(seat).Needs(card) && IsLeft(card)), seat);
        foreach (var seat in emptySeats.Where(seat => OrderOf(seat).IsAny))
            Take(mostFirst.Where(card => !chosen.ContainsKey(card)).OrderBy(level.IsNeeded).FirstOrDefault(), seat);
        return chosen;

        MilkTeaProData OrderOf(int seat) => level.Orders[BoxControl.OrderOfBox(seat)];

        // Two guests only get the same ingredient if there are enough cards for both.
        bool IsLeft(int card) =>
            !chosen.TryGetValue(card, out var seats) || cards[card] - seats.Sum(seat => RoomOf(level, seat)) > BoardRules.GroupSize;

        void Take(int card, int seat)
        {
            if (card == 0)
                return;
            if (!chosen.TryGetValue(card, out var seats))
                chosen.Add(card, seats = []);
            seats.Add(seat);
        }
    }

    /// <summary>
    /// Divides the cards of one ingredient among seats. The fullest seat is completed first, and the last one also gets the
    /// surplus.
    /// </summary>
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

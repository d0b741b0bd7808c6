namespace Zoqa.Board;

/// <summary>
/// The rules for the cards on a board. Each operation changes and saves the level immediately; the scene plays the
/// animations afterwards.
/// </summary>
public static class BoardRules
{
    /// <summary>Number of equal cards that make an ingredient, and the minimum that the bin takes.</summary>
    public const int GroupSize = 10;

    static int Capacity => Settings.putMaxNum;

    /// <summary>Returns the open trays.</summary>
    public static IEnumerable<BoxInfo> PlayBoxes(this LevelModel level) =>
        level.Boxes.Take(BoxControl.FirstcommitBoxIndex).Where(static box => box.IsUnlock);

    /// <summary>
    /// Whether the equal cards on top of a slot can move to another slot, or to a place beside the slots such as
    /// <see cref="LevelModel.Bin"/>.
    /// </summary>
    public static bool CanMove(this LevelModel level, int from, int to) =>
        from != to && !BoxControl.IsCommitBox(from) && level.Boxes[from] is { IsUnlock: true, TopCard: > 0 } box
        && (to < 0 || level.Boxes[to].canPutCard) && level.Takes(to, box.TopCard, box.RunLength);

    /// <summary>Moves all equal cards on top of a slot. Call it only if <see cref="CanMove"/> allows the move.</summary>
    /// <returns>The ingredient that these cards completed for an order; null if they completed none.</returns>
    public static Delivery? Move(this LevelModel level, int from, int to)
    {
        var card = level.Boxes[from].TopCard;
        var count = level.Boxes[from].RunLength;
        level.Boxes[from].RemoveTopCard(count);
        var delivery = level.Put(card, count, to);
        level.Save();
        return delivery;
    }

    /// <summary>
    /// Whether nothing can be done with the cards: there is no room for new ones, no move, and nothing that the bin takes.
    /// </summary>
    public static bool IsJammed(this LevelModel level) => !level.HasRoom() && !level.HasMove() && !level.HasCardsFor(LevelModel.Bin);

    /// <summary>Whether the board is jammed and the player cannot afford another slot.</summary>
    public static bool IsLost(this LevelModel level) => level.IsJammed() && level.SlotToBuy() == null;

    /// <summary>The cheapest slot that the player can afford; null if there is none.</summary>
    public static int? SlotToBuy(this LevelModel level) => level.SlotToBuy(CharacterInfoControl.I.ChaCoin);

    /// <param name="coins">
    /// The coins to spend. Screens pass the number in the coin counter, which does not include coins that are still flying there.
    /// </param>
    /// <inheritdoc cref="SlotToBuy(LevelModel)"/>
    public static int? SlotToBuy(this LevelModel level, long coins) => Enumerable.Range(0, level.Boxes.Length)
        .Where(slot => level.Boxes[slot].IsForSale && level.IsOnOffer(slot) && level.Boxes[slot].Price <= coins)
        .OrderBy(slot => level.Boxes[slot].Price).Select(static slot => (int?)slot).FirstOrDefault();

    /// <summary>Whether any tray has room for a new card.</summary>
    public static bool HasRoom(this LevelModel level) => level.PlayBoxes().Any(static box => box.CardIDs.Count < Capacity);

    /// <summary>Whether cards can move between trays, because one is empty or two have equal cards on top.</summary>
    public static bool CanMoveBetweenTrays(this LevelModel level)
    {
        var tops = new HashSet<int>();
        return level.PlayBoxes().Any(box => box.TopCard == 0 || !tops.Add(box.TopCard));
    }

    /// <summary>Whether some guest's seat is empty, so that the player can ask that guest for another order.</summary>
    public static bool HasUntouchedSeat(this LevelModel level) =>
        level.Boxes.Skip(BoxControl.FirstcommitBoxIndex).Any(static seat => seat is { IsUnlock: true, TopCard: 0 });

    /// <summary>
    /// Whether no move is left, but new cards or the bin can still help. If they cannot, the board is not stuck but jammed
    /// (<see cref="IsJammed"/>), and if the player cannot afford another slot either, it is lost (<see cref="IsLost"/>).
    /// </summary>
    public static bool IsStuck(this LevelModel level) => !level.HasMove() && !level.IsJammed();

    /// <summary>
    /// Removes all cards of some ingredients that no order needs, the rarest first. If orders need all of them, removes the
    /// rarest of those.
    /// </summary>
    /// <param name="kinds">How many ingredients to remove.</param>
    /// <returns>The removed ingredients.</returns>
    public static List<int> ClearUseless(this LevelModel level, int kinds)
    {
        var byNeed = level.PlayBoxes().SelectMany(static box => box.CardIDs).GroupBy(static card => card)
            .ToLookup(cards => level.IsNeeded(cards.Key));
        var areAllNeeded = !byNeed.Contains(false);
        // Of equally rare ones, the last on the board goes first.
        var rarestFirst = byNeed[areAllNeeded].Reverse().OrderBy(static cards => cards.Count());
        List<int> cleared = [.. rarestFirst.Take(kinds).Select(static cards => cards.Key)];
        foreach (var box in level.PlayBoxes())
            box.CardIDs.RemoveAll(cleared.Contains);
        level.Save();
        return cleared;
    }

    /// <summary>Empties random trays.</summary>
    /// <returns>The numbers of the emptied trays.</returns>
    public static List<int> EmptyBoxes(this LevelModel level, int count)
    {
        var open = Enumerable.Range(0, Math.Min(level.Boxes.Length, BoxControl.FirstcommitBoxIndex)).Where(i => level.Boxes[i].IsUnlock);
        var chosen = RandomHelper.RandomGetNum(open, count);
        foreach (var box in chosen)
            level.Boxes[box].CardIDs.Clear();
        level.Save();
        return chosen;
    }

    /// <summary>
    /// Checks the cards that were saved at a seat: delivers a complete group, and removes cards that the order does not take.
    /// </summary>
    public static void RepairSeat(this LevelModel level, int order)
    {
        var seat = level.Boxes[BoxControl.BoxOfOrder(order)];
        if (seat.TopCard == 0)
            return;
        if (seat.RunLength < seat.CardIDs.Count || !level.Orders[order].Needs(seat.TopCard))
            seat.CardIDs.Clear();
        else
        {
            // Adding no cards is enough to deliver a complete group.
            level.Put(seat.TopCard, count: 0, BoxControl.BoxOfOrder(order));
        }
        level.Save();
    }

    /// <summary>
    /// Replaces cards that the level does not know, for example because its table has changed. Equal cards stay equal.
    /// </summary>
    public static void ReplaceForeign(this LevelModel level)
    {
        List<int> known = [.. level.Ingredients.Distinct()];
        ReplaceForeign(level.PlayBoxes().Select(static box => box.CardIDs), known.Count > 0 ? known : [.. Tables.dicFormulation.Keys]);
    }

    /// <param name="known">The ingredients that are allowed. The list is shuffled.</param>
    /// <inheritdoc cref="ReplaceForeign(LevelModel)"/>
    public static void ReplaceForeign(IEnumerable<List<int>> piles, List<int> known)
    {
        RandomHelper.Shuffle(known);
        var replacements = new Dictionary<int, int>();
        foreach (var cards in piles)
            for (var i = 0; i < cards.Count; i++)
                if (!known.Contains(cards[i]))
                {
                    if (!replacements.TryGetValue(cards[i], out var replacement))
                    {
                        replacement = known[replacements.Count % known.Count];
                        replacements.Add(cards[i], replacement);
                    }
                    cards[i] = replacement;
                }
    }

    /// <summary>
    /// Whether cards can move to another tray, to a guest or to one of the level's other targets, or a guest can be asked for
    /// another order.
    /// </summary>
    static bool HasMove(this LevelModel level) => level.CanMoveBetweenTrays() || level.HasUntouchedSeat()
        || level.Boxes.Skip(BoxControl.FirstcommitBoxIndex).Any(seat => seat.IsUnlock && level.PlayBoxes().Any(box => box.TopCard == seat.TopCard))
        || level.OtherTargets.Any(level.HasCardsFor);

    static bool HasCardsFor(this LevelModel level, int target) => level.PlayBoxes().Any(box => level.Takes(target, box.TopCard, box.RunLength));
}

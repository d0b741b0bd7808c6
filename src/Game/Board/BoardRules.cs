namespace Zoqa.Board;

/// <summary>
/// What may be done with the cards of a level, and what follows from it. Everything is decided and saved here at once;
/// the scene shows it afterwards, at its own pace.
/// </summary>
public static class BoardRules
{
    /// <summary>So many equal cards make one ingredient of an order, and so many the bin takes at least.</summary>
    public const int GroupSize = 10;

    static int Capacity => ConfigMgr.Instance.settingConfig.putMaxNum;

    public static IEnumerable<BoxInfo> PlayBoxes(this LevelModel level) => level.Boxes.Take(BoxControl.FirstcommitBoxIndex).Where(static box => box.IsUnlock);

    /// <summary>Whether the equal cards on top of a box may go to another, or to another place that takes cards.</summary>
    public static bool CanMove(this LevelModel level, int from, int to) =>
        from != to && !BoxControl.IsCommitBox(from) && level.Boxes[from] is { IsUnlock: true, TopCard: > 0 } box
        && (to < 0 || level.Boxes[to].canPutCard) && level.Takes(to, box.TopCard, box.RunLength);

    /// <summary>Moves all equal cards on top of a box. <see cref="CanMove"/> must have agreed.</summary>
    /// <returns>What an order got by it, if anything.</returns>
    public static Delivery? Move(this LevelModel level, int from, int to)
    {
        var (card, count) = (level.Boxes[from].TopCard, level.Boxes[from].RunLength);
        level.Boxes[from].RemoveTopCard(count);
        var delivery = level.Put(card, count, to);
        level.Save();
        return delivery;
    }

    /// <summary>Whether the cards lead no further: there is no room and no move, and nothing that the bin takes.</summary>
    public static bool IsJammed(this LevelModel level) => !level.HasRoom() && !level.HasMove() && !level.HasCardsFor(LevelModel.Bin);

    /// <summary>Whether the board is lost: its cards lead no further, and the player can open no slot.</summary>
    public static bool IsLost(this LevelModel level) => level.IsJammed() && level.ToBuy() == null;

    /// <summary>The cheapest slot that the player's coins are enough for.</summary>
    public static int? ToBuy(this LevelModel level) => level.ToBuy(CharacterInfoControl.I.ChaCoin);

    /// <param name="coins">Those that he sees in their counter.</param>
    /// <inheritdoc cref="ToBuy(LevelModel)"/>
    public static int? ToBuy(this LevelModel level, long coins) => Enumerable.Range(0, level.Boxes.Length)
        .Where(slot => level.Boxes[slot].IsForSale && level.IsOnOffer(slot) && level.Boxes[slot].Price <= coins)
        .OrderBy(slot => level.Boxes[slot].Price).Select(static slot => (int?)slot).FirstOrDefault();

    /// <summary>Whether a deal finds a place for its cards.</summary>
    public static bool HasRoom(this LevelModel level) => level.PlayBoxes().Any(static box => box.CardIDs.Count < Capacity);

    /// <summary>No tray is empty, and no two have equal cards on top.</summary>
    public static bool IsTight(this LevelModel level)
    {
        var tops = new HashSet<int>();
        return level.PlayBoxes().All(box => box.TopCard != 0 && tops.Add(box.TopCard));
    }

    /// <summary>Whether a guest has got nothing yet: he can be asked for another order.</summary>
    public static bool HasUntouchedSeat(this LevelModel level) => level.Boxes.Skip(BoxControl.FirstcommitBoxIndex).Any(static seat => seat is { IsUnlock: true, TopCard: 0 });

    /// <summary>Whether only new cards or help can go on.</summary>
    public static bool IsStuck(this LevelModel level) => !level.HasMove() && !level.IsJammed();

    /// <summary>
    /// Removes all cards of some ingredients that nobody needs, the rarest first, and of equally rare ones the last. Where all are needed
    /// it takes from those.
    /// </summary>
    /// <returns>The ingredients.</returns>
    public static List<int> ClearUseless(this LevelModel level, int kinds)
    {
        var byNeed = level.PlayBoxes().SelectMany(static box => box.CardIDs).GroupBy(static card => card).ToLookup(group => level.IsNeeded(group.Key));
        List<int> cleared = [.. byNeed[!byNeed.Contains(false)].Reverse().OrderBy(static group => group.Count()).Take(kinds).Select(static group => group.Key)];
        foreach (var box in level.PlayBoxes())
            box.CardIDs.RemoveAll(cleared.Contains);
        level.Save();
        return cleared;
    }

    /// <summary>Empties some open play boxes by chance.</summary>
    /// <returns>Their numbers.</returns>
    public static List<int> EmptyBoxes(this LevelModel level, int count)
    {
        var open = Enumerable.Range(0, Math.Min(level.Boxes.Length, BoxControl.FirstcommitBoxIndex)).Where(i => level.Boxes[i].IsUnlock);
        var chosen = RandomHelper.RandomGetNum(open, count);
        foreach (var box in chosen)
            level.Boxes[box].CardIDs.Clear();
        level.Save();
        return chosen;
    }

    /// <summary>After loading: a complete group counts as delivered, and what the order does not take leaves the seat.</summary>
    public static void MendSeat(this LevelModel level, int slot)
    {
        var seat = level.Boxes[BoxControl.BoxOfOrder(slot)];
        if (seat.TopCard == 0)
            return;
        if (seat.RunLength < seat.CardIDs.Count || !level.Orders[slot].Needs(seat.TopCard))
            seat.CardIDs.Clear();
        else
            level.Put(seat.TopCard, 0, BoxControl.BoxOfOrder(slot));
        level.Save();
    }

    /// <summary>Cards of ingredients that the level does not know, or not any more, become others: equal ones stay equal.</summary>
    public static void ReplaceForeign(this LevelModel level)
    {
        List<int> known = [.. level.Ingredients.Distinct()];
        ReplaceForeign(level.PlayBoxes().Select(static box => box.CardIDs), known.Count > 0 ? known : [.. ConfigMgr.Instance.dicFormulation.Keys]);
    }

    /// <param name="known">Those that may lie there.</param>
    /// <inheritdoc cref="ReplaceForeign(LevelModel)"/>
    public static void ReplaceForeign(IEnumerable<List<int>> piles, List<int> known)
    {
        RandomHelper.Shuffle(known);
        var others = new Dictionary<int, int>();
        foreach (var cards in piles)
            for (var i = 0; i < cards.Count; i++)
                if (!known.Contains(cards[i]))
                {
                    if (!others.TryGetValue(cards[i], out var other))
                        others.Add(cards[i], other = known[others.Count % known.Count]);
                    cards[i] = other;
                }
    }

    /// <summary>A tray that takes cards, or somebody who collects what lies on top of one, or who can order something else.</summary>
    static bool HasMove(this LevelModel level) => !level.IsTight() || level.HasUntouchedSeat()
        || level.Boxes.Skip(BoxControl.FirstcommitBoxIndex).Any(seat => seat.IsUnlock && level.PlayBoxes().Any(box => box.TopCard == seat.TopCard))
        || level.OtherTargets.Any(level.HasCardsFor);

    static bool HasCardsFor(this LevelModel level, int target) => level.PlayBoxes().Any(box => level.Takes(target, box.TopCard, box.RunLength));
}

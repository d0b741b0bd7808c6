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

    /// <summary>Whether the board is lost: all boxes full, and no card can go anywhere.</summary>
    public static bool IsLost(this LevelModel level) => !level.HasRoom() && !level.HasMove();

    /// <summary>Whether a deal finds a place for its cards.</summary>
    public static bool HasRoom(this LevelModel level) => level.PlayBoxes().Any(static box => box.CardIDs.Count < Capacity);

    /// <summary>Whether only new cards or help can go on.</summary>
    public static bool IsStuck(this LevelModel level) => !level.IsLost() && !level.HasMove();

    /// <summary>Removes all cards of some ingredients that nobody needs, the rarest first.</summary>
    /// <returns>The ingredients.</returns>
    public static List<int> ClearUseless(this LevelModel level, int kinds)
    {
        List<int> useless =
        [
            .. level.PlayBoxes().SelectMany(static box => box.CardIDs).Where(card => !level.IsNeeded(card))
                .GroupBy(static card => card).OrderBy(static group => group.Count()).Take(kinds).Select(static group => group.Key),
        ];
        foreach (var box in level.PlayBoxes())
            box.CardIDs.RemoveAll(useless.Contains);
        level.Save();
        return useless;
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

    /// <summary>An empty box, or cards on top that something takes; an empty box takes any, so it needs no card to tell.</summary>
    static bool HasMove(this LevelModel level)
    {
        var open = level.PlayBoxes().ToList();
        return open.Exists(static box => box.TopCard == 0) || open.DistinctBy(static box => box.TopCard).Count() < open.Count
            || open.Exists(box => level.OtherTargets.Any(target => level.Takes(target, box.TopCard, box.RunLength)));
    }
}

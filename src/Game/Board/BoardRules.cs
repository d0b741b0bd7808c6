namespace Zoqa.Board;

/// <summary>
/// What may be done with the cards of the board, and what follows from it. Everything is decided and saved here at once;
/// the scene shows it afterwards, at its own pace.
/// </summary>
public static class BoardRules
{
    /// <summary>So many equal cards make one ingredient of an order, and so many the bin takes at least.</summary>
    public const int GroupSize = 10;

    static BoxInfo[] Boxes => BoxControl.I.boxInfos;

    static List<MilkTeaProData> Orders => LevelControl.I.milkTeaProParser.dataList;

    static IEnumerable<BoxInfo> PlayBoxes => Boxes.Take(BoxControl.FirstcommitBoxIndex).Where(static box => box.IsUnlock);

    static IEnumerable<BoxInfo> Seats => Boxes.Skip(BoxControl.FirstcommitBoxIndex).Where(static box => box.IsUnlock);

    static int Capacity => ConfigMgr.Instance.settingConfig.putMaxNum;

    /// <summary>Whether the equal cards on top of a box may go to another.</summary>
    public static bool CanMove(int from, int to)
    {
        if (from == to || BoxControl.IsCommitBox(from) || !Boxes[from].IsUnlock || !Boxes[to].IsUnlock || Boxes[from].TopCard is not (> 0 and var card))
            return false;
        var top = Boxes[to].TopCard;
        return BoxControl.IsCommitBox(to)
            ? Boxes[to].canPutCard && (top == card || (top == 0 && Orders[BoxControl.OrderOfBox(to)].Needs(card)))
            : top == card || top == 0;
    }

    /// <summary>Moves all equal cards on top of a box. <see cref="CanMove"/> must have agreed.</summary>
    /// <returns>What an order got by it, if anything.</returns>
    public static Delivery? Move(int from, int to)
    {
        var (card, count) = (Boxes[from].TopCard, Boxes[from].RunLength);
        Boxes[from].RemoveTopCard(count);
        var delivery = Put(card, count, to);
        BoxControl.I.OnSave();
        return delivery;
    }

    /// <summary>Lays equal cards on a box. A customer takes them when the group is complete; those above it are gone too.</summary>
    public static Delivery? Put(int card, int count, int to)
    {
        Boxes[to].AddCard(Enumerable.Repeat(card, count));
        return BoxControl.IsCommitBox(to) ? Settle(BoxControl.OrderOfBox(to)) : null;
    }

    /// <summary>Whether an order asks for this ingredient. One of any ingredients asks only for what it has begun to collect.</summary>
    public static bool IsNeeded(int card)
    {
        for (var slot = 0; slot < Orders.Count; slot++)
            if (Boxes[BoxControl.BoxOfOrder(slot)] is { IsUnlock: true } seat && (seat.TopCard == card || (!Orders[slot].IsAny && Orders[slot].Needs(card))))
                return true;
        return false;
    }

    public static bool CanThrow(int from) => Boxes[from].RunLength >= GroupSize && !IsNeeded(Boxes[from].TopCard);

    /// <summary>Throws the equal cards on top of a box away.</summary>
    public static void Throw(int from)
    {
        Boxes[from].RemoveTopCard(Boxes[from].RunLength);
        BoxControl.I.OnSave();
    }

    /// <summary>Whether the board is lost: all boxes full, and nothing fits anything.</summary>
    public static bool IsLost => !HasRoom && !HasMatch();

    /// <summary>Whether a deal finds a place for its cards.</summary>
    public static bool HasRoom => PlayBoxes.Any(static box => box.CardIDs.Count < Capacity);

    /// <summary>Whether only new cards or help can go on.</summary>
    public static bool IsStuck => !IsLost && PlayBoxes.All(static box => box.TopCard != 0) && !HasMatch();

    /// <summary>Removes all cards of some ingredients that no order asks for, the rarest first.</summary>
    /// <returns>The ingredients.</returns>
    public static List<int> ClearUseless(int kinds)
    {
        List<int> useless =
        [
            .. PlayBoxes.SelectMany(static box => box.CardIDs).Where(static card => !IsNeeded(card))
                .GroupBy(static card => card).OrderBy(static group => group.Count()).Take(kinds).Select(static group => group.Key),
        ];
        foreach (var box in PlayBoxes)
            box.CardIDs.RemoveAll(useless.Contains);
        BoxControl.I.OnSave();
        return useless;
    }

    /// <summary>Empties some open play boxes by chance.</summary>
    /// <returns>Their numbers.</returns>
    public static List<int> EmptyBoxes(int count)
    {
        var open = Enumerable.Range(0, Math.Min(Boxes.Length, BoxControl.FirstcommitBoxIndex)).Where(static i => Boxes[i].IsUnlock);
        var chosen = RandomHelper.RandomGetNum(open, count);
        foreach (var box in chosen)
            Boxes[box].CardIDs.Clear();
        BoxControl.I.OnSave();
        return chosen;
    }

    /// <summary>After loading: a complete group counts as delivered, and what the order does not take leaves the seat.</summary>
    public static void MendSeat(int slot)
    {
        var seat = Boxes[BoxControl.BoxOfOrder(slot)];
        if (seat.TopCard == 0)
            return;
        if (seat.RunLength < seat.CardIDs.Count || !Orders[slot].Needs(seat.TopCard))
            seat.CardIDs.Clear();
        else
            Settle(slot);
        BoxControl.I.OnSave();
    }

    static Delivery? Settle(int slot)
    {
        var seat = Boxes[BoxControl.BoxOfOrder(slot)];
        if (seat.CardIDs.Count < GroupSize)
            return null;
        var card = seat.TopCard;
        seat.CardIDs.Clear();
        return LevelControl.I.ComFormulation(card, slot);
    }

    /// <summary>Two boxes end alike, or a customer waits for what lies on top, or for anything.</summary>
    static bool HasMatch()
    {
        var tops = new HashSet<int>();
        return !PlayBoxes.All(box => box.TopCard == 0 || tops.Add(box.TopCard)) || Seats.Any(seat => seat.TopCard == 0 || tops.Contains(seat.TopCard));
    }
}

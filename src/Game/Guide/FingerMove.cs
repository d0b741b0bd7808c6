namespace Zoqa.Guide;

/// <summary>
/// Chooses the move that the finger shows to a beginner. It is not the cleverest move, but one with an obvious benefit.
/// </summary>
public static class FingerMove
{
    /// <summary>
    /// The slot that the player should buy; null if there is none. Shortly before the next city it is better to save coins,
    /// unless the board is jammed.
    /// </summary>
    public static int? SlotToBuy(LevelModel level, long coins) =>
        level.IsTravelling && CharacterInfoControl.I.IsLeavingSoon && !level.IsJammed() ? null : level.SlotToBuy(coins);

    /// <summary>The slots to take cards from and to put them into; null if there is no useful move.</summary>
    public static (int From, int To)? Find(LevelModel level)
    {
        var boxes = level.Boxes;
        int[] trays = [.. Enumerable.Range(0, Math.Min(boxes.Length, BoxControl.FirstcommitBoxIndex)).Where(tray => boxes[tray].IsUnlock)];
        int[] piles = [.. trays.Where(tray => boxes[tray].TopCard > 0)];
        int[] seats = [.. Enumerable.Range(0, level.Orders.Count).Select(BoxControl.BoxOfOrder).Where(seat => boxes[seat].IsUnlock)];
        var wanted = seats.Where(seat => !IsAny(seat)).SelectMany(seat => OrderOf(seat).Recipe).ToHashSet();
        int[] spare = [.. piles.Where(pile => !wanted.Contains(boxes[pile].TopCard))];

        return Serve(seats.Where(seat => boxes[seat].TopCard > 0)) ?? Serve(seats.Where(seat => !IsAny(seat)))
            ?? Pairs([.. piles.Except(spare)]).FirstOrDefault()
            ?? Pairs(spare).OrderByDescending(pair => IsOfOneKind(pair!.Value.To)).FirstOrDefault()
            ?? Uncover() ?? ServeAnything();

        MilkTeaProData OrderOf(int seat) => level.Orders[BoxControl.OrderOfBox(seat)];

        bool IsAny(int seat) => OrderOf(seat).IsAny;

        bool IsOfOneKind(int pile) => boxes[pile].RunLength == boxes[pile].CardIDs.Count;

        (int, int)? Serve(IEnumerable<int> guests) => (
            from seat in guests
            from pile in piles
            where level.CanMove(pile, seat)
            orderby IsAny(seat), CompletesGroup(pile, seat) descending, boxes[pile].RunLength descending, pile descending, seat descending
            select ((int, int)?)(pile, seat)).FirstOrDefault();

        bool CompletesGroup(int pile, int seat) => boxes[seat].RunLength + boxes[pile].RunLength == BoardRules.GroupSize;

        IEnumerable<(int From, int To)?> Pairs(int[] some) =>
            from first in some
            from second in some
            where first != second && boxes[first].TopCard == boxes[second].TopCard
            select ((int, int)?)(first, second);

        // Cards below useless ones may be needed.
        (int, int)? Uncover() => (
            from pile in spare
            where !IsOfOneKind(pile)
            from empty in trays.Except(piles)
            select ((int, int)?)(pile, empty)).FirstOrDefault();

        (int, int)? ServeAnything() => (
            from pile in spare.OrderByDescending(pile => boxes[pile].RunLength)
            from seat in seats
            where level.CanMove(pile, seat)
            select ((int, int)?)(pile, seat)).FirstOrDefault();
    }
}

using System.Globalization;

namespace Zoqa.Rooftop;

/// <summary>A completed order in the rooftop game.</summary>
/// <param name="Tower">The height that the guest wanted; 0 if the guest collected cards.</param>
public sealed record StackDelivery(int Tray, int Cards, int Tower);

/// <summary>
/// The rules of the rooftop game. Each operation changes and saves the game immediately; the scene plays the animations
/// afterwards. The numbers of the columns begin at 1, and the guests' trays are -3 to -1.
/// </summary>
public sealed class StackBoard(StackActivityControl game)
{
    public const int FirstTray = -3, Seats = 3;

    /// <summary>
    /// Height of the tallest tower that the player has been shown. Columns that need a taller one are still locked.
    /// </summary>
    int shownTower;

    public static IEnumerable<int> Trays => Enumerable.Range(FirstTray, Seats);

    public static int Capacity => Tables.GetStackContainerCapacity;

    public IEnumerable<int> OpenColumns => Tables.dicStackContainer.Keys.Where(IsOpen);

    /// <summary>Whether at least one column is full.</summary>
    public bool IsCrowded => OpenColumns.Any(column => CardsOf(column).Count >= Capacity);

    /// <summary>Whether at least one column has room for new cards.</summary>
    public bool HasRoom => OpenColumns.Any(column => CardsOf(column).Count < Capacity);

    /// <summary>The number of cards on the highest column.</summary>
    public int Highest => OpenColumns.Max(column => CardsOf(column).Count);

    /// <summary>Whether the player can neither move nor deal any cards.</summary>
    public bool IsStuck
    {
        get
        {
            var columns = OpenColumns.ToList();
            return columns.TrueForAll(column => CardsOf(column).Count >= Capacity && !Trays.Any(tray => CanMove(column, tray)))
                && columns.DistinctBy(TopOf).Count() == columns.Count;
        }
    }

    /// <summary>
    /// The ingredients to remove from a stuck board, so that cards can move again: the rarest ones on columns and trays. If
    /// several are equally rare, those in the trays stay.
    /// </summary>
    public List<int> KindsToClear
    {
        get
        {
            var kinds = Count([.. Trays, .. OpenColumns]);
            return [.. kinds.TakeLast(Math.Max(1, kinds.Count - OpenColumns.Count() + 1)).Select(static kind => kind.Card)];
        }
    }

    public static int SlotOf(int tray) => tray - FirstTray;

    /// <summary>The cards of a column or tray from bottom to top. This is the saved list itself.</summary>
    public List<int> CardsOf(int place)
    {
        var key = place.ToString(CultureInfo.InvariantCulture);
        if (!game.Data.containerDataDic.TryGetValue(key, out var cards))
        {
            game.Data.containerDataDic.Add(key, cards = []);
            game.Save();
        }
        return cards;
    }

    /// <summary>The card on top; 0 if there is none.</summary>
    public int TopOf(int place) => CardsOf(place) is [.., var top] ? top : 0;

    /// <summary>The number of equal cards on top.</summary>
    public int RunLength(int place) => RunLength(CardsOf(place));

    static int RunLength(List<int> cards) => cards.Count - 1 - cards.FindLastIndex(card => card != cards[^1]);

    public bool IsOpen(int column) => Tables.GetStackContainerConfigById(column) switch
    {
        null => false,
        { UnlockCondition: < 0 } => game.Data.videoUnlockContainerList.Contains(column),
        var row => shownTower >= row.UnlockCondition,
    };

    /// <summary>Called when the player sees the height of their tallest tower. Opens the columns that it unlocks.</summary>
    public void ShowTower() => shownTower = game.StackMaxValue;

    /// <summary>Whether a column has a tower on top that a guest waits for.</summary>
    public bool IsTower(int column) => column > 0 && Trays.Any(tray => WantsTower(tray) && CanMove(column, tray));

    /// <summary>
    /// For a column, whether a guest is waiting for its tower. For a tray, whether the tower for which its guest is waiting
    /// exists.
    /// </summary>
    public bool IsPartOfTower(int place) => place > 0 ? IsTower(place) : WantsTower(place) && OpenColumns.Any(column => CanMove(column, place));

    public bool WantsTower(int tray) => game.GuestAt(SlotOf(tray)) is { WantsTower: true };

    /// <summary>
    /// Whether the equal cards on top can move to another place, which must be empty or have the same ingredient on top. A guest
    /// who wants a tower only takes one that is tall enough.
    /// </summary>
    public bool CanMove(int from, int to)
    {
        if (from == to || from < 0 || CardsOf(from).Count == 0)
            return false;
        if (to < 0 && game.GuestAt(SlotOf(to)) is not { WantsTower: false })
            return RunLength(from) >= game.GuestAt(SlotOf(to))?.needCount;
        return (to < 0 || IsOpen(to)) && (CardsOf(to).Count == 0 || TopOf(to) == TopOf(from));
    }

    /// <summary>Moves all equal cards on top. If this completes a guest's order, the next guest takes the seat.</summary>
    /// <returns>The completed order; null if there is none.</returns>
    public StackDelivery? Move(int from, int to)
    {
        var source = CardsOf(from);
        var target = CardsOf(to);
        var count = RunLength(from);
        target.AddRange(source[^count..]);
        source.RemoveRange(source.Count - count, count);
        StackDelivery? delivery = null;
        if (to < 0 && game.GuestAt(SlotOf(to)) is { } guest && target.Count >= guest.needCount)
        {
            delivery = new(to, target.Count, guest.WantsTower ? guest.needCount : 0);
            target.Clear();
            game.Serve(guest);
        }
        game.Save();
        return delivery;
    }

    /// <summary>Deals waiting cards to all open columns that have room.</summary>
    public List<DealtCard> Deal()
    {
        var dealt = new List<DealtCard>();
        var supply = game.Level.Supply;
        var kinds = Count(OpenColumns).Select(static kind => kind.Card);
        var dealer = new StackDealer(game.Stage, kinds, collected: Trays.Select(TopOf).Where(static card => card > 0));
        foreach (var column in OpenColumns)
        {
            var room = Math.Min(Settings.StackDealCardCount, Math.Min(Capacity - CardsOf(column).Count, supply.WaitCardNum - dealt.Count));
            if (room <= 0)
                continue;
            var cards = dealer.Draw(room);
            CardsOf(column).AddRange(cards);
            dealt.AddRange(cards.Select(card => new DealtCard(column, card)));
        }
        if (dealt.Count > 0)
            supply.AddWaitCardNum(-dealt.Count);
        return dealt;
    }

    /// <summary>
    /// The most frequent ingredient whose cards are not all together on top of a column, and the column with the fewest other
    /// cards. Null if the cards of every ingredient are together.
    /// </summary>
    public (int Card, int Column)? Scattered
    {
        get
        {
            foreach (var (card, count) in Count(OpenColumns))
                if (!OpenColumns.Any(place => TopOf(place) == card && RunLength(place) == count))
                    return (card, OpenColumns.MinBy(place => CardsOf(place).Count(other => other != card)));
            return null;
        }
    }

    /// <summary>Gathers the cards of the <see cref="Scattered"/> ingredient in its column.</summary>
    /// <returns>The ingredient and the column; null if there is nothing to gather.</returns>
    public (int Card, int Column)? Gather()
    {
        if (Scattered is not var (card, column))
            return null;
        var count = OpenColumns.Sum(place => CardsOf(place).RemoveAll(other => other == card));
        CardsOf(column).AddRange(Enumerable.Repeat(card, count));
        game.Save();
        return (card, column);
    }

    /// <summary>
    /// The cards of each open column after sorting. Null if this would neither join equal cards nor uncover any, unless the board
    /// is stuck: then an empty column helps.
    /// </summary>
    public List<List<int>>? Sorted
    {
        get
        {
            var current = OpenColumns.Select(CardsOf).ToList();
            var sorted = Distribute(Count(OpenColumns), current.Count);
            var isTidier = sorted.Sum(CountRuns) < current.Sum(CountRuns) || sorted.Sum(RunLength) > current.Sum(RunLength);
            return isTidier || IsStuck ? sorted : null;
        }
    }

    /// <summary>Sorts all cards as in <see cref="Sorted"/>.</summary>
    /// <returns>False if there is nothing to sort.</returns>
    public bool Arrange()
    {
        if (Sorted is not { } sorted)
            return false;
        foreach (var (column, cards) in OpenColumns.Zip(sorted))
        {
            CardsOf(column).Clear();
            CardsOf(column).AddRange(cards);
        }
        game.Save();
        return true;
    }

    /// <summary>Removes the ingredients in <see cref="KindsToClear"/> from columns and trays.</summary>
    /// <returns>The removed ingredients.</returns>
    public List<int> Clear()
    {
        var gone = KindsToClear;
        foreach (var place in Trays.Concat(OpenColumns))
            CardsOf(place).RemoveAll(gone.Contains);
        game.Save();
        return gone;
    }

    /// <summary>
    /// Distributes all cards, and keeps those of each ingredient together. Frequent ingredients get their own columns, and the
    /// others share the rest. The last column stays empty, so that the player can uncover cards.
    /// </summary>
    /// <param name="kinds">The ingredients with their number of cards, the most frequent first.</param>
    static List<List<int>> Distribute(List<(int Card, int Count)> kinds, int columns)
    {
        var average = kinds.Sum(static kind => kind.Count) / columns;
        var sorted = Enumerable.Range(0, columns).Select(static _ => new List<int>()).ToList();
        var used = sorted[..^1];
        var shared = used.Skip(kinds.Count(kind => kind.Count >= average)).ToList();
        foreach (var (card, count) in kinds)
        {
            var cards = Enumerable.Repeat(card, count);
            if (count < average && shared.Find(column => column.Count + count <= Capacity) is { } target)
                target.AddRange(cards);
            else
                // Into the first empty column, or otherwise below the lowest pile, so that more frequent cards stay on top.
                used.MinBy(static column => column.Count)!.InsertRange(0, cards);
        }
        return sorted;
    }

    /// <summary>The number of groups of equal cards that lie together.</summary>
    static int CountRuns(List<int> cards) => cards.Where((card, i) => i == 0 || cards[i - 1] != card).Count();

    /// <summary>Counts the cards of each ingredient, the most frequent first.</summary>
    List<(int Card, int Count)> Count(IEnumerable<int> places) =>
        [.. from kind in places.SelectMany(CardsOf).CountBy(static card => card) orderby kind.Value descending select (kind.Key, kind.Value)];
}

using System.Globalization;

namespace Zoqa.Rooftop;

/// <summary>A guest of the roof got all that he wanted.</summary>
/// <param name="Tower">How tall the tower was that he wanted; 0 for one who collected cards.</param>
public sealed record StackDelivery(int Tray, int Cards, int Tower);

/// <summary>
/// The rules of the roof. They work on the saved game itself: whatever the player does is decided and kept at once, and the
/// scene follows. Columns count from 1, the trays of the guests from -3 to -1.
/// </summary>
public sealed class StackBoard(StackActivityControl game)
{
    public const int FirstTray = -3, Seats = 3;

    /// <summary>Columns that wait for a tower open up to this one.</summary>
    int shownTower;

    public static IEnumerable<int> Trays => Enumerable.Range(FirstTray, Seats);

    public static int Capacity => Tables.GetStackContainerCapacity;

    public IEnumerable<int> OpenColumns => Tables.dicStackContainer.Keys.Where(IsOpen);

    /// <summary>A column has no room for new cards.</summary>
    public bool IsCrowded => OpenColumns.Any(column => CardsOf(column).Count >= Capacity);

    /// <summary>New cards find a place.</summary>
    public bool HasRoom => OpenColumns.Any(column => CardsOf(column).Count < Capacity);

    /// <summary>The most cards on one column.</summary>
    public int Highest => OpenColumns.Max(column => CardsOf(column).Count);

    /// <summary>Nothing can be moved, served or dealt any more.</summary>
    public bool IsStuck
    {
        get
        {
            var columns = OpenColumns.ToList();
            return columns.TrueForAll(column => CardsOf(column).Count >= Capacity && !Trays.Any(tray => CanMove(column, tray)))
                && columns.DistinctBy(TopOf).Count() == columns.Count;
        }
    }

    /// <summary>So many kinds of cards have to go before something can be moved again.</summary>
    public int KindsToClear => Math.Max(1, Count([.. OpenColumns, .. Trays]).Count - OpenColumns.Count() + 1);

    static ConfigMgr Tables => ConfigMgr.Instance;

    static SettingConfig Settings => Tables.settingConfig;

    public static int SlotOf(int tray) => tray - FirstTray;

    /// <summary>The cards of a column or tray, the lowest first: the saved list itself.</summary>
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

    /// <summary>The card on top; 0 for none.</summary>
    public int TopOf(int place) => CardsOf(place) is [.., var top] ? top : 0;

    /// <summary>How many equal cards lie on top.</summary>
    public int RunLength(int place)
    {
        var cards = CardsOf(place);
        return cards.Count - 1 - cards.FindLastIndex(card => card != TopOf(place));
    }

    public bool IsOpen(int column) => Tables.GetStackContainerConfigById(column) switch
    {
        null => false,
        { UnlockCondition: < 0 } => game.Data.videoUnlockContainerList.Contains(column),
        var row => shownTower >= row.UnlockCondition,
    };

    /// <summary>The player sees how tall his tallest tower is: columns open that have waited for it.</summary>
    public void ShowTower() => shownTower = game.StackMaxValue;

    /// <summary>A guest waits for what lies on top of a column.</summary>
    public bool IsTower(int column) => column > 0 && Trays.Any(tray => WantsTower(tray) && CanMove(column, tray));

    /// <summary>A tower that is tall enough, or the tray that waits for it.</summary>
    public bool IsPartOfTower(int place) => place > 0 ? IsTower(place) : WantsTower(place) && OpenColumns.Any(column => CanMove(column, place));

    public bool WantsTower(int tray) => game.GuestAt(SlotOf(tray)) is { WantsTower: true };

    /// <summary>Equal cards go onto their like, or where nothing lies. Who wants a tower takes it whole.</summary>
    public bool CanMove(int from, int to)
    {
        if (from == to || from < 0 || CardsOf(from).Count == 0)
            return false;
        if (to < 0 && game.GuestAt(SlotOf(to)) is not { WantsTower: false })
            return RunLength(from) >= game.GuestAt(SlotOf(to))?.needCount;
        return (to < 0 || IsOpen(to)) && (CardsOf(to).Count == 0 || TopOf(to) == TopOf(from));
    }

    /// <summary>Moves all equal cards on top. A guest who has enough takes them, and the next one comes.</summary>
    public StackDelivery? Move(int from, int to)
    {
        var (source, target, count) = (CardsOf(from), CardsOf(to), RunLength(from));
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

    /// <summary>Lays waiting cards onto all open columns that have room.</summary>
    public List<DealtCard> Deal()
    {
        var dealt = new List<DealtCard>();
        var supply = game.Level.Supply;
        var dealer = new StackDealer(game.Stage, Count(OpenColumns).Select(static kind => kind.Card), Trays.Select(TopOf).Where(static card => card > 0));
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

    /// <summary>The most frequent kind that does not lie together, and the column with the fewest others; null when each does.</summary>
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

    /// <summary>Gathers such a kind in one column.</summary>
    /// <returns>Both; null when there is nothing to gather.</returns>
    public (int Card, int Column)? Gather()
    {
        if (Scattered is not var (card, column))
            return null;
        var count = OpenColumns.Sum(place => CardsOf(place).RemoveAll(other => other == card));
        CardsOf(column).AddRange(Enumerable.Repeat(card, count));
        game.Save();
        return (card, column);
    }

    /// <summary>Sorts all cards: frequent kinds get a column each, the others share the rest.</summary>
    public bool Arrange()
    {
        var (kinds, columns) = (Count(OpenColumns), OpenColumns.ToList());
        if (kinds.Count == 0)
            return false;
        var average = kinds.Sum(static kind => kind.Count) / columns.Count;
        columns.ForEach(column => CardsOf(column).Clear());
        var left = new Queue<int>();
        var free = new Queue<int>(columns);
        foreach (var (card, count) in kinds)
            if (count >= average && free.Count > 1)
                CardsOf(free.Dequeue()).AddRange(Enumerable.Repeat(card, count));
            else
                for (var i = 0; i < count; i++)
                    left.Enqueue(card);
        while (left.TryDequeue(out var card))
        {
            while (free.Count > 1 && CardsOf(free.Peek()).Count >= Capacity)
                free.Dequeue();
            // Where all are full they grow together.
            var column = CardsOf(free.Peek()).Count < Capacity ? free.Peek() : columns.MinBy(place => CardsOf(place).Count);
            CardsOf(column).Add(card);
        }
        game.Save();
        return true;
    }

    /// <summary>Throws the rarest kinds away, from columns and trays. Of equally rare ones the guests keep theirs.</summary>
    /// <returns>The kinds.</returns>
    public HashSet<int> Clear()
    {
        int[] places = [.. Trays, .. OpenColumns];
        var gone = Count(places).TakeLast(KindsToClear).Select(static kind => kind.Card).ToHashSet();
        foreach (var place in places)
            CardsOf(place).RemoveAll(gone.Contains);
        game.Save();
        return gone;
    }

    /// <summary>The most frequent kinds first.</summary>
    List<(int Card, int Count)> Count(IEnumerable<int> places) =>
        [.. places.SelectMany(CardsOf).CountBy(static card => card).Select(static kind => (kind.Key, kind.Value)).OrderByDescending(static kind => kind.Value)];
}

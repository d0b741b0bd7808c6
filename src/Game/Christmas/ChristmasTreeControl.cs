namespace Zoqa.Christmas;

/// <summary>
/// The tree in the village. The player finds decorations in a sack and in the shop, and hangs them on the tree. They stay there,
/// and their points bring presents.
/// </summary>
public sealed class ChristmasTreeControl(ChristmasActControl festival)
{
    readonly List<ChristmasDescData> box = [];

    /// <summary>All kinds of decorations, in the order of the box.</summary>
    public List<ChristmasDescData> Decorations
    {
        get
        {
            if (box.Count == 0)
                box.AddRange(Tables.dicGameItem.Values.Where(static item => ItemhControl.I.GetItemType(item.id) == ItemhType.ChristmasDesco)
                    .Select(static item => new ChristmasDescData(item)).OrderBy(static decoration => decoration.Rank));
            return box;
        }
    }

    public IReadOnlyList<int> Hanging => Data.curUseTreeDescoIDs;

    public int Points
    {
        get
        {
            var points = 0;
            foreach (var decoration in Decorations)
                points += decoration.Points * CountHanging(decoration.Id);
            return points;
        }
    }

    /// <summary>The points of a tree with all decorations.</summary>
    public int MaxPoints => Decorations.Sum(static decoration => decoration.Points * decoration.Limit);

    public bool IsFull => Points == MaxPoints;

    public bool IsOpen => festival is { IsUnlockAct: true, ChristmasActState: ChristmasState.ActiveFirst };

    /// <summary>Whether the tree still has room for decorations that the player has not found yet.</summary>
    public bool HasMore => IsOpen && Decorations.Exists(IsWanted);

    /// <summary>Milliseconds until there is a decoration in the sack.</summary>
    public long UntilGift => Math.Max(0, Data.nextTreeDescoGiftRefreshTime - TimeUtil.Now);

    /// <summary>
    /// Whether the tree has a red dot, because a present can be taken or a decoration can be hung up. Once the player has found
    /// all decorations, only presents count.
    /// </summary>
    public bool HasNews => IsOpen && (HasPresent || (HasMore && (UntilGift == 0 || HasDecorationInBox)));

    /// <summary>The number of decorations that guests have left behind in the shop today, and the daily maximum.</summary>
    public (int Found, int Most) FoundToday => (Data.daliyGetDescoCount, Settings.christmasGetDescNum);

    /// <summary>Whether the player has seen the tutorial at the tree.</summary>
    public bool IsTaught => Data.isHaveFirstEnterTreeDesco == 1;

    bool HasPresent => Tables.dicChristmasTreeProReward.Values.Any(IsReady);

    ChristmasActData Data => festival.Data;

    static long GiftTime => Settings.christmasGetDescTime * 1000L;

    public static long CountInBox(int decoration) => ItemhControl.I.GetItemCount(decoration);

    public int CountHanging(int decoration)
    {
        var count = 0;
        foreach (var other in Data.curUseTreeDescoIDs)
            if (other == decoration)
                count++;
        return count;
    }

    public void MarkTutorialShown()
    {
        Data.isHaveFirstEnterTreeDesco = 1;
        festival.Save();
    }

    /// <summary>Gives the player the decoration in the sack.</summary>
    /// <returns>The decoration; null if the sack is empty.</returns>
    public ChristmasDescData? TakeGift()
    {
        if (UntilGift > 0 || Find() is not { } found)
            return null;
        Data.nextTreeDescoGiftRefreshTime = TimeUtil.Now + GiftTime;
        festival.Save();
        ItemhControl.I.AddItem(found.Id, 1, display: true);
        return found;
    }

    /// <summary>If the clock was set back, limits the wait for the next decoration in the sack to its normal length.</summary>
    internal void CheckClock()
    {
        if (UntilGift <= GiftTime)
            return;
        Data.nextTreeDescoGiftRefreshTime = TimeUtil.Now + GiftTime;
        festival.Save();
    }

    /// <summary>Called for each grade in the shop. Sometimes a guest leaves a decoration behind.</summary>
    internal void OnGrade()
    {
        if (FoundToday is var (count, most) && count >= most)
            return;
        if (!RandomHelper.RandomPercent(Settings.DailyDropDescoPercent) || Find() is not { } found)
            return;
        Data.daliyGetDescoCount++;
        festival.Save();
        festival.Gifts.Give(found.Id, 1);
    }

    /// <summary>
    /// Hangs a decoration on the tree. If there is no room for more of its kind, exchanges all that are left for gingerbread.
    /// </summary>
    /// <returns>Whether the decoration is on the tree now.</returns>
    public bool Hang(int decoration)
    {
        if (!IsOpen || CountInBox(decoration) == 0 || Decorations.FirstOrDefault(other => other.Id == decoration) is not { } chosen)
            return false;
        if (!CanHang(chosen))
        {
            var gingerbread = ItemhControl.I.AddRewards(ChristmasActControl.ExchangeForGingerbread([decoration]));
            ItemhControl.I.DisplayGetItem(gingerbread, tipKey: "ChristmasDesoUI_Tip7");
            return false;
        }
        Data.curUseTreeDescoIDs.Add(decoration);
        festival.Save();
        ItemhControl.I.Use(decoration);
        return true;
    }

    public bool IsReached(ChristmasTreeProRewardConfig present) => Points >= present.points;

    public bool IsTaken(ChristmasTreeProRewardConfig present) => Data.curGetTreeProRewardIDs.Contains(present.id);

    /// <summary>Gives the player a present for points, unless they already have it.</summary>
    public void Take(ChristmasTreeProRewardConfig present)
    {
        if (!IsReady(present))
            return;
        ChristmasActControl.Give(GingerbreadSource.Tree, Unpack(present));
        AdControl.I.ReportActivityComplete("christmas_tree_stagerewards", $"{present.id - 1}", "");
    }

    /// <summary>Called when the last day of the tree is over.</summary>
    /// <returns>The presents that the player has not taken, and gingerbread for the decorations in the box.</returns>
    internal IEnumerable<RewardData> Close() =>
    [
        .. Tables.dicChristmasTreeProReward.Values.Where(IsReady).SelectMany(Unpack),
        .. ChristmasActControl.ExchangeForGingerbread(Decorations.Select(static decoration => decoration.Id)),
    ];

    IEnumerable<RewardData> Unpack(ChristmasTreeProRewardConfig present)
    {
        Data.curGetTreeProRewardIDs.Add(present.id);
        festival.Save();
        return ChristmasActControl.ContentOf(present.rewards, isTaken: false);
    }

    bool HasDecorationInBox => Decorations.Exists(static decoration => CountInBox(decoration.Id) > 0);

    bool IsReady(ChristmasTreeProRewardConfig present) => IsReached(present) && !IsTaken(present);

    bool CanHang(ChristmasDescData decoration) => CountInBox(decoration.Id) > 0 && CountHanging(decoration.Id) < decoration.Limit;

    /// <summary>Whether the tree has room for more decorations of a kind than the player owns.</summary>
    bool IsWanted(ChristmasDescData decoration) => CountHanging(decoration.Id) + CountInBox(decoration.Id) < decoration.Limit;

    ChristmasDescData? Find()
    {
        ChristmasDescData[] wanted = IsOpen ? [.. Decorations.Where(IsWanted)] : [];
        return wanted.Length == 0 ? null : wanted[WeightedDraw.Index([.. wanted.Select(static decoration => decoration.Weight)])];
    }
}

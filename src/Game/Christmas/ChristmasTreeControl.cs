namespace Zoqa.Christmas;

/// <summary>
/// The tree in the middle of the village. The player finds decorations in a sack beside it and in his shop; whatever he hangs up
/// stays there, and its points bring presents.
/// </summary>
public sealed class ChristmasTreeControl(ChristmasActControl festival)
{
    readonly List<ChristmasDescData> box = [];

    /// <summary>What can hang on the tree, in the order of the box.</summary>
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

    /// <summary>Of a tree that has everything.</summary>
    public int MaxPoints => Decorations.Sum(static decoration => decoration.Points * decoration.Limit);

    public bool IsFull => Points == MaxPoints;

    public bool IsOpen => festival is { IsUnlockAct: true, ChristmasActState: ChristmasState.ActiveFirst };

    /// <summary>There is something that the player could still find.</summary>
    public bool HasMore => IsOpen && Decorations.Exists(IsWanted);

    /// <summary>Milliseconds until there is something in the sack.</summary>
    public long UntilGift => Math.Max(0, Data.nextTreeDescoGiftRefreshTime - TimeUtil.Now);

    /// <summary>A full box is none when nothing more can be found.</summary>
    public bool HasNews => IsOpen && (HasPresent || (HasMore && (UntilGift == 0 || Decorations.Exists(static decoration => CountInBox(decoration.Id) > 0))));

    /// <summary>Decorations that guests have left behind today, of how many.</summary>
    public (int Found, int Most) FoundToday => (Data.daliyGetDescoCount, Settings.christmasGetDescNum);

    /// <summary>The player has been shown how the tree is decorated.</summary>
    public bool IsTaught => Data.isHaveFirstEnterTreeDesco == 1;

    bool HasPresent => Tables.dicChristmasTreeProReward.Values.Any(IsReady);

    ChristmasActData Data => festival.Data;

    static ConfigMgr Tables => ConfigMgr.Instance;

    static SettingConfig Settings => Tables.settingConfig;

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

    public void Teach()
    {
        Data.isHaveFirstEnterTreeDesco = 1;
        festival.Save();
    }

    /// <summary>Looks into the sack.</summary>
    /// <returns>What was in it; null when it is still empty.</returns>
    public ChristmasDescData? TakeGift()
    {
        if (UntilGift > 0 || Find() is not { } found)
            return null;
        Data.nextTreeDescoGiftRefreshTime = TimeUtil.Now + GiftTime;
        festival.Save();
        ItemhControl.I.AddItem(found.Id, 1, display: true);
        return found;
    }

    /// <summary>When the clock was set back, the sack takes its usual time from now on.</summary>
    internal void CheckClock()
    {
        if (UntilGift <= GiftTime)
            return;
        Data.nextTreeDescoGiftRefreshTime = TimeUtil.Now + GiftTime;
        festival.Save();
    }

    /// <summary>A grade in the shop: now and then a guest leaves a decoration behind.</summary>
    internal void OnGrade()
    {
        if (FoundToday is var (count, most) && count >= most || !RandomHelper.RandomPercent(Settings.DailyDropDescoPercent) || Find() is not { } found)
            return;
        Data.daliyGetDescoCount++;
        festival.Save();
        festival.Presents.Give(found.Id, 1);
    }

    /// <summary>Hangs a decoration on the tree. When there is no room for more of them, all that are left turn into gingerbread.</summary>
    /// <returns>Whether it hangs there.</returns>
    public bool Hang(int decoration)
    {
        if (!IsOpen || CountInBox(decoration) == 0 || Decorations.FirstOrDefault(other => other.Id == decoration) is not { } chosen)
            return false;
        if (!CanHang(chosen))
        {
            ItemhControl.I.DisplayGetItem(ItemhControl.I.AddRewards(ChristmasActControl.Swap([decoration])), tipKey: "ChristmasDesoUI_Tip7");
            return false;
        }
        Data.curUseTreeDescoIDs.Add(decoration);
        festival.Save();
        ItemhControl.I.Use(decoration);
        return true;
    }

    public bool IsReached(ChristmasTreeProRewardConfig present) => Points >= present.points;

    public bool IsTaken(ChristmasTreeProRewardConfig present) => Data.curGetTreeProRewardIDs.Contains(present.id);

    /// <summary>Unpacks a present that the points have brought.</summary>
    public void Take(ChristmasTreeProRewardConfig present)
    {
        if (!IsReady(present))
            return;
        ChristmasActControl.Give(GingerbreadSource.Tree, Unpack(present));
        AdControl.I.ReportActivityComplete("christmas_tree_stagerewards", $"{present.id - 1}", "");
    }

    /// <summary>The last day of the tree is over.</summary>
    /// <returns>The presents below it, and something for what is still in the box.</returns>
    internal IEnumerable<RewardData> Close() =>
        [.. Tables.dicChristmasTreeProReward.Values.Where(IsReady).SelectMany(Unpack), .. ChristmasActControl.Swap(Decorations.Select(static decoration => decoration.Id))];

    IEnumerable<RewardData> Unpack(ChristmasTreeProRewardConfig present)
    {
        Data.curGetTreeProRewardIDs.Add(present.id);
        festival.Save();
        return ChristmasActControl.ContentOf(present.rewards, isTaken: false);
    }

    bool IsReady(ChristmasTreeProRewardConfig present) => IsReached(present) && !IsTaken(present);

    bool CanHang(ChristmasDescData decoration) => CountInBox(decoration.Id) > 0 && CountHanging(decoration.Id) < decoration.Limit;

    /// <summary>The tree has room for more of them than the player has.</summary>
    bool IsWanted(ChristmasDescData decoration) => CountHanging(decoration.Id) + CountInBox(decoration.Id) < decoration.Limit;

    ChristmasDescData? Find()
    {
        ChristmasDescData[] wanted = IsOpen ? [.. Decorations.Where(IsWanted)] : [];
        return wanted.Length == 0 ? null : wanted[WeightedDraw.Index([.. wanted.Select(static decoration => decoration.Weight)])];
    }
}

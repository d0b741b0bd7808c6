using System.Globalization;

namespace Zoqa.Items;

/// <summary>
/// Manages everything that the player owns. All features use it to give items, to take payments and to show rewards. No count
/// falls below zero, and a price is paid completely or not at all.
/// </summary>
public sealed partial class ItemhControl : ControlBase<ItemhControl>
{
    ItemManager manager = new();

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, FindPackages);
        CommonMsgDispatcher.AddEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), OnSecond);
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, FindPackages);
        CommonMsgDispatcher.RemoveEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), OnSecond);
        base.OnDispose();
    }

    public long GetItemCount(int id) => Find(id)?.itemCount ?? 0;

    /// <summary>Whether the player has at least this many of an item.</summary>
    public bool CheckItemCount(int id, long count) => Find(id)?.itemCount >= count;

    /// <summary>
    /// Functions with which features replace items that the player gets. Each is asked in turn, and returns null to leave the
    /// item to the next one.
    /// </summary>
    public List<Func<RewardData, IEnumerable<RewardData>?>> GetCommonItem { get; } = [];

    /// <inheritdoc cref="AddRewards"/>
    public List<RewardData> AddItem(int id, long count, bool display = false) => AddRewards([new(id, count)], display);

    /// <summary>
    /// Gives items to the player. Packages are opened immediately, except those that the player has to see first.
    /// </summary>
    /// <param name="display">Whether to show the items in a pop-up.</param>
    /// <returns>What the player has got, including the contents of packages.</returns>
    public List<RewardData> AddRewards(IEnumerable<RewardData> rewards, bool display = false)
    {
        var given = MultiAddReward(new(rewards));
        if (display)
            DisplayGetItem(given);
        return given;
    }

    /// <summary>Gives the rewards of a claim, multiplied by its factor, and takes its cost in the same step.</summary>
    /// <inheritdoc cref="AddRewards"/>
    public List<RewardData> MultiAddReward(ReceiveRewardData claim)
    {
        if (claim.multi < 1)
        {
            CLog.Error("倍率不可小于等于0");
            return [];
        }
        List<RewardData> things = [.. claim.singleRewards.Select(reward => reward with { itemCount = reward.itemCount * claim.multi })];
        List<RewardData> given = [.. things.SelectMany(GetPackageContent)];
        Change([.. claim.cost.Select(static part => part with { itemCount = -part.itemCount }), .. given]);
        things.ForEach(ReportOpened);
        foreach (var thing in claim.earned ?? things)
            AchieveControl.I.AddEarned(thing);
        return given;
    }

    /// <summary>Pays a price. Returns false and takes nothing if the player does not have enough.</summary>
    public bool CostItem(int id, long count) => CostItems([new(id, count)]);

    /// <inheritdoc cref="CostItem"/>
    public bool CostItems(IReadOnlyCollection<RewardData> price)
    {
        if (!CanPay(price))
            return false;
        Change(price.Select(static part => part with { itemCount = -part.itemCount }).ToList());
        return true;
    }

    /// <summary>Uses up a single item for its effect, not as a price.</summary>
    /// <returns>False if the player has none.</returns>
    public bool Use(int id)
    {
        if (!CostItem(id, 1))
            return false;
        if (Row(id) is { } row)
            ReportManager.Send(Report.item_use, RecordOf(row));
        return true;
    }

    public bool CanPay(IEnumerable<RewardData> price) => price.All(part => part.itemCount >= 0 && CheckItemCount(part.itemId, part.itemCount));

    /// <summary>
    /// What the player gets for an item: its replacement by a feature, the contents of a package, or the item itself. The
    /// contents are drawn again by every call.
    /// </summary>
    public static IEnumerable<RewardData> GetPackageContent(RewardData thing)
    {
        foreach (var replace in I.GetCommonItem)
            if (replace(thing) is { } replacement)
                return replacement;
        return PackageOf(thing.itemId, PackageItem.OpenAuto) is { } package ? Unpack(package, thing.itemCount) : [thing];
    }

    static List<RewardData> Unpack(GameItemConfig package, long count) =>
        [.. Enumerable.Range(0, (int)count).SelectMany(_ => PackageContent.Draw(package.paramInt)).SelectMany(GetPackageContent)];

    static GameItemConfig? PackageOf(int id, PackageItem kind) =>
        Tables.dicGameItem.GetValueOrDefault(id) is { type1: ItemType.PackageItem } package && package.type2 == (int)kind ? package : null;

    /// <summary>Makes all changes together, so that saved data never contains only a part of them.</summary>
    void Change(List<RewardData> changes)
    {
        foreach (var (id, count) in changes)
        {
            if (Find(id) is not { } item)
                manager.data.itemUserDatas.Add(item = new() { itemId = id });
            if (item.itemCount + count < 0)
                CLog.Error($"{-count} of item {id} were to be taken, but there are {item.itemCount}");
            item.itemCount = Math.Max(0, item.itemCount + count);
        }
        manager.Save();
        foreach (var (id, count) in changes)
        {
            MsgDispatcher.SendMessage(GlobalEventType.Item_ItemChange, id, count);
            SendReport(id, count);
        }
    }

    void SendReport(int id, long count)
    {
        if (Row(id) is not { } row)
            return;
        var isGain = count > 0;
        var left = GetItemCount(id).ToString(CultureInfo.InvariantCulture);
        var record = RecordOf(row);
        record.activity_mode1 = Math.Abs(count).ToString(CultureInfo.InvariantCulture);
        record.activity_mode2 = isGain ? left : null;
        record.activity_param3 = isGain ? null : left;
        ReportManager.Send(isGain ? Report.item_get : Report.item_cost, record);
    }

    static void ReportOpened(RewardData thing)
    {
        if (PackageOf(thing.itemId, PackageItem.OpenAuto) is { } package)
            ReportOpened(thing, package);
    }

    static void ReportOpened(RewardData thing, GameItemConfig package)
    {
        MsgDispatcher.SendMessage(GlobalEventType.Item_Use, thing.itemId, thing.itemCount);
        var record = RecordOf(package);
        record.activity_mode1 = thing.itemCount.ToString(CultureInfo.InvariantCulture);
        ReportManager.Send(Report.item_use, record);
    }

    static ReportRecord RecordOf(GameItemConfig row) =>
        new() { item_id = row.id, item_game = row.item_game, item_type1 = (int)row.type1, item_type2 = row.type2 };

    ItemUserData? Find(int id) => manager.data.itemUserDatas.Find(id, static (item, id) => item.itemId == id);
}

using System.Globalization;

namespace Zoqa.Items;

/// <summary>
/// The stock: the only truth about what the player owns. Whatever is given, paid or shown goes through it. Nothing falls
/// below zero, and a price is paid whole or not at all.
/// </summary>
public sealed partial class ItemhControl : ControlBase<ItemhControl>
{
    ItemManager manager = new();

    static ConfigMgr Tables => ConfigMgr.Instance;

    public override void OnInit() => manager = DataManagerPool.Saved(manager);

    public long GetItemCount(int id) => Find(id)?.itemCount ?? 0;

    /// <summary>Whether the player has so many.</summary>
    public bool CheckItemCount(int id, long count) => Find(id)?.itemCount >= count;

    /// <inheritdoc cref="AddRewards"/>
    public List<RewardData> AddItem(int id, long count, bool display = false) => AddRewards([new(id, count)], display);

    /// <summary>Gives things. Packages among them are opened at once.</summary>
    /// <param name="display">Shows them in a pop-up.</param>
    /// <returns>What the player has got.</returns>
    public List<RewardData> AddRewards(IEnumerable<RewardData> rewards, bool display = false)
    {
        var things = rewards.ToList();
        var given = things.SelectMany(GetPackageContent).ToList();
        Change(given);
        things.ForEach(TellOpened);
        if (display)
            DisplayGetItem(given);
        return given;
    }

    /// <summary>Pays, or answers false and takes nothing.</summary>
    public bool CostItem(int id, long count) => CostItems([new(id, count)]);

    /// <inheritdoc cref="CostItem"/>
    public bool CostItems(IReadOnlyCollection<RewardData> price)
    {
        if (!CanPay(price))
            return false;
        Change(price.Select(static part => part with { itemCount = -part.itemCount }).ToList());
        return true;
    }

    /// <summary>Spends a thing for what it does, and not as a price.</summary>
    /// <returns>False when the player has none.</returns>
    public bool Use(int id)
    {
        if (!CostItem(id, 1))
            return false;
        if (Row(id) is { } row)
            ReportManager.Send(Report.item_use, RecordOf(row));
        return true;
    }

    /// <summary>Takes a price that <see cref="CanPay"/> and gives the goods, in one step.</summary>
    /// <inheritdoc cref="AddRewards"/>
    public List<RewardData> Exchange(IEnumerable<RewardData> price, RewardData goods)
    {
        var given = GetPackageContent(goods).ToList();
        Change([.. price.Select(static part => part with { itemCount = -part.itemCount }), .. given]);
        TellOpened(goods);
        return given;
    }

    public bool CanPay(IEnumerable<RewardData> price) => price.All(part => part.itemCount >= 0 && CheckItemCount(part.itemId, part.itemCount));

    /// <summary>What a thing turns into when the player gets it: a package its contents, drawn anew each time, and any other itself.</summary>
    public static IEnumerable<RewardData> GetPackageContent(RewardData thing)
    {
        if (PackageOf(thing) is not { } package)
            return [thing];
        return Enumerable.Range(0, (int)thing.itemCount).SelectMany(_ => PackageContent.Draw(package.paramInt)).SelectMany(GetPackageContent).ToList();
    }

    static GameItemConfig? PackageOf(RewardData thing) =>
        Tables.dicGameItem.GetValueOrDefault(thing.itemId) is { type1: ItemType.PackageItem } package ? package : null;

    /// <summary>All at once, so that a save never holds a part of it.</summary>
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
            Tell(id, count);
        }
    }

    void Tell(int id, long count)
    {
        if (Row(id) is not { } row)
            return;
        var (isGain, left, record) = (count > 0, GetItemCount(id).ToString(CultureInfo.InvariantCulture), RecordOf(row));
        record.activity_mode1 = Math.Abs(count).ToString(CultureInfo.InvariantCulture);
        (record.activity_mode2, record.activity_param3) = (isGain ? left : null, isGain ? null : left);
        ReportManager.Send(isGain ? Report.item_get : Report.item_cost, record);
    }

    /// <summary>Packages open by themselves when the player gets them.</summary>
    static void TellOpened(RewardData thing)
    {
        if (PackageOf(thing) is not { } package)
            return;
        MsgDispatcher.SendMessage(GlobalEventType.Item_Use, thing.itemId, thing.itemCount);
        var record = RecordOf(package);
        record.activity_mode1 = thing.itemCount.ToString(CultureInfo.InvariantCulture);
        ReportManager.Send(Report.item_use, record);
    }

    static ReportRecord RecordOf(GameItemConfig row) => new() { item_id = row.id, item_game = row.item_game, item_type1 = (int)row.type1, item_type2 = row.type2 };

    ItemUserData? Find(int id) => manager.data.itemUserDatas.Find(item => item.itemId == id);
}

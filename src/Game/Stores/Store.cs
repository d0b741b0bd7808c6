namespace Zoqa.Stores;

/// <summary>A store: its products, when they change automatically, and how the player can change them.</summary>
public sealed class Store(PubActivityConfig activity, PubStoreConfig config) : ActivityBase(activity)
{
    const int Unlimited = -1;

    readonly Timetable timetable = new(config.refreshPeriod, config.refreshParams);

    public PubStoreConfig StoreConfig => config;

    /// <summary>The products in the order of the shelf; none while the store is closed.</summary>
    public IEnumerable<Product> Goods =>
        !IsLaunched ? [] : Record.shopDataList.Select(static entry => ShopControl.I.GetProduct(entry.configId)).OfType<Product>();

    /// <summary>Whether a product on the shelf is free.</summary>
    public bool HasGift => Goods.Any(static product => product.Way?.Type == ProductBuyType.Free);

    /// <summary>When the shelf is restocked automatically, in milliseconds since 1970; 0 for never.</summary>
    public long NextRefresh => config.refreshPeriod == StoreRefreshTiming.None ? 0 : Record.nextRefreshTimeStamp;

    public bool CanFreeRefresh => IsLaunched && (config.freeRefreshTimes == Unlimited || Record.freeRefreshNum < config.freeRefreshTimes);

    /// <summary>The price in items for restocking the shelf.</summary>
    public RewardData[] RefreshPrice { get; } = config.ExtraConditionArray.IndexOf(RefreshMode.Goods) is >= 0 and var mode
        ? [.. config.ExtraParamArray[mode].Split(';').Select(static part => RewardData.Parse(part, '_')).OfType<RewardData>()] : [];

    /// <summary>Number of short breaks that it takes to restock the shelf.</summary>
    int RefreshVideos => config.ExtraParamArray[IndexOf(RefreshMode.Ads)].ToInt();

    StoreItemData Record => ShopControl.I.GetStoreData(config.id);

    /// <summary>
    /// How often the player can restock the shelf in this way until it is restocked automatically; -1 for any number, 0 for
    /// never.
    /// </summary>
    public int RefreshLimit(RefreshMode mode) => IsLaunched && IndexOf(mode) is >= 0 and var index ? config.ExtraRefreshTimeArray[index] : 0;

    /// <summary>How often the player can still restock the shelf in this way; -1 for any number.</summary>
    public int RefreshesLeft(RefreshMode mode) =>
        RefreshLimit(mode) is > 0 and var limit ? Math.Max(0, limit - TimesUsed(IndexOf(mode))) : RefreshLimit(mode);

    public bool FreeRefresh()
    {
        if (!CanFreeRefresh)
            return false;
        Record.freeRefreshNum++;
        RefillForPlayer();
        return true;
    }

    public bool ItemRefresh()
    {
        if (RefreshesLeft(RefreshMode.Goods) == 0 || !ItemhControl.I.CostItems(RefreshPrice))
            return false;
        Refill(RefreshMode.Goods);
        return true;
    }

    /// <summary>Counts a short break that the player has taken to restock the shelf. Restocks it if there were enough.</summary>
    public void AdRefresh()
    {
        if (RefreshesLeft(RefreshMode.Ads) == 0)
            return;
        Record.videoTimes++;
        if (RefreshesLeft(RefreshMode.Ads) == Unlimited || Record.videoTimes >= RefreshVideos)
            Refill(RefreshMode.Ads);
        else
            ShopControl.I.SaveAndNotify(this);
    }

    // If the player receives a unique product that they already own, they get its price instead.
    public override IEnumerable<RewardData>? ReplacementFor(RewardData item)
    {
        if (!IsLaunched || !ItemhControl.I.IsOwned(item.itemId))
            return null;
        var sold = Tables.dicGameProduct.Values.FirstOrDefault(product => product.storeID == config.id && product.itemId == item.itemId);
        if (sold == null || ShopControl.I.GetProduct(sold.id) is not { IsUnique: true, ItemPrice: { Length: > 0 } price })
            return null;
        return price.Select(part => part with { itemCount = part.itemCount * item.itemCount });
    }

    // An update of the game can add products to a shelf that is never restocked.
    protected override void OnBegin()
    {
        if (IsLaunched && Shelf.IsIncomplete(config, Record.shopDataList))
            Record.shopDataList = Shelf.Fill(config, Record.shopDataList);
    }

    protected override void OnLaunch() => OnReset();

    protected override void OnReset()
    {
        Record.nextRefreshTimeStamp = timetable.After(TimeUtil.Now) ?? 0;
        RefillAutomatically();
    }

    // Also called while the store is closed, so that it opens with the right products.
    protected internal override void OnSecond()
    {
        var planned = NextRefresh;
        if (timetable.IsDue(ref Record.nextRefreshTimeStamp, TimeUtil.Now))
        {
            RefillAutomatically();
            return;
        }
        var expired = Record.shopDataList.RemoveAll(static entry => entry.expireTimeStamp > 0 && entry.expireTimeStamp < TimeUtil.Now);
        if (expired > 0 || NextRefresh != planned)
            ShopControl.I.SaveAndNotify(this);
    }

    void RefillAutomatically()
    {
        Record.extraRefreshNumList = [];
        Refill();
    }

    void Refill(RefreshMode mode)
    {
        var index = IndexOf(mode);
        Record.extraRefreshNumList = [.. config.ExtraConditionArray.Select((_, i) => TimesUsed(i) + (i == index ? 1 : 0))];
        RefillForPlayer();
    }

    void RefillForPlayer()
    {
        SendReport(Report.activity_reset);
        Refill();
    }

    void Refill()
    {
        Record.videoTimes = 0;
        Record.shopDataList = Shelf.Fill(config, Record.shopDataList);
        foreach (var product in Goods)
            product.Reset();
        ShopControl.I.SaveAndNotify(this);
    }

    int IndexOf(RefreshMode mode) => config.ExtraConditionArray.IndexOf(mode);

    int TimesUsed(int index) => index < Record.extraRefreshNumList.Length ? Record.extraRefreshNumList[index] : 0;
}

namespace Zoqa.Stores;

/// <summary>A store: the goods on its shelf, when they change by themselves, and how the player has them changed.</summary>
public sealed class Store(PubActivityConfig activity, PubStoreConfig config) : ActivityBase(activity)
{
    const int Unlimited = -1;

    readonly Timetable timetable = new(config.refreshPeriod, config.refreshParams);

    public PubStoreConfig StoreConfig => config;

    /// <summary>In the order of the shelf; none while it is closed.</summary>
    public IEnumerable<Product> Goods => !IsLaunched ? [] : Record.shopDataList.Select(static good => ShopControl.I.GetProduct(good.configId)).OfType<Product>();

    /// <summary>Whether a good on the shelf costs nothing.</summary>
    public bool HasGift => IsLaunched && Record.shopDataList.Exists(static good => ShopControl.I.GetProduct(good.configId)?.Way?.Type == ProductBuyType.Free);

    /// <summary>When the shelf changes by itself, in milliseconds; 0 for never.</summary>
    public long NextRefresh => config.refreshPeriod == StoreRefreshTiming.None ? 0 : Record.nextRefreshTimeStamp;

    public bool CanFreeRefresh => IsLaunched && (config.freeRefreshTimes == Unlimited || Record.freeRefreshNum < config.freeRefreshTimes);

    /// <summary>What a refresh for items costs.</summary>
    public RewardData[] RefreshPrice { get; } = config.ExtraConditionArray.IndexOf(RefreshMode.Goods) is >= 0 and var mode
        ? [.. config.ExtraParamArray[mode].Split(';').Select(static part => RewardData.Parse(part, '_')).OfType<RewardData>()] : [];

    /// <summary>How many breaks one refresh takes.</summary>
    int RefreshVideos => config.ExtraParamArray[PlaceOf(RefreshMode.Ads)].ToInt();

    StoreItemData Record => ShopControl.I.GetStoreData(config.id);

    /// <summary>How often a shelf can be changed in this way until it changes by itself; -1 for any number, 0 for never.</summary>
    public int RefreshLimit(RefreshMode mode) => IsLaunched && PlaceOf(mode) is >= 0 and var place ? config.ExtraRefreshTimeArray[place] : 0;

    /// <summary>How often the player can still have the shelf changed in this way; -1 for any number.</summary>
    public int RefreshesLeft(RefreshMode mode) =>
        RefreshLimit(mode) is > 0 and var limit ? Math.Max(0, limit - Used(PlaceOf(mode))) : RefreshLimit(mode);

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

    /// <summary>The player took a break for the shelf. It changes when he has taken enough of them.</summary>
    public void AdRefresh()
    {
        if (RefreshesLeft(RefreshMode.Ads) == 0)
            return;
        Record.videoTimes++;
        if (RefreshesLeft(RefreshMode.Ads) == Unlimited || Record.videoTimes >= RefreshVideos)
            Refill(RefreshMode.Ads);
        else
            ShopControl.I.Changed(this);
    }

    /// <summary>There is only one of some goods. Who has it already, and gets it from somebody else, gets its price instead.</summary>
    public override IEnumerable<RewardData>? Make(RewardData thing) => IsLaunched && ItemhControl.I.IsHisOwn(thing.itemId)
        && ConfigMgr.Instance.dicGameProduct.Values.FirstOrDefault(product => product.storeID == config.id && product.itemId == thing.itemId) is { } sold
        && ShopControl.I.GetProduct(sold.id) is { IsUnique: true, Worth: { Length: > 0 } worth }
            ? worth.Select(part => part with { itemCount = part.itemCount * thing.itemCount }) : null;

    /// <summary>A new version of the game may bring goods to a shelf that never changes.</summary>
    protected override void OnBegin()
    {
        if (IsLaunched && Shelf.IsIncomplete(config, Record.shopDataList))
            Record.shopDataList = Shelf.Fill(config, Record.shopDataList);
    }

    protected override void OnLaunch() => OnReset();

    protected override void OnReset()
    {
        Record.nextRefreshTimeStamp = timetable.After(TimeUtil.Now) ?? 0;
        RefillByItself();
    }

    /// <summary>Also while nobody can come in, so that a closed store opens with what it should have.</summary>
    protected internal override void OnSecond()
    {
        var planned = NextRefresh;
        if (timetable.IsDue(ref Record.nextRefreshTimeStamp, TimeUtil.Now))
            RefillByItself();
        else if (Record.shopDataList.RemoveAll(static good => good.expireTimeStamp > 0 && good.expireTimeStamp < TimeUtil.Now) > 0 || NextRefresh != planned)
            ShopControl.I.Changed(this);
    }

    void RefillByItself()
    {
        Record.extraRefreshNumList = [];
        Refill();
    }

    void Refill(RefreshMode mode)
    {
        var place = PlaceOf(mode);
        Record.extraRefreshNumList = [.. config.ExtraConditionArray.Select((_, i) => Used(i) + (i == place ? 1 : 0))];
        RefillForPlayer();
    }

    void RefillForPlayer()
    {
        Tell(Report.activity_reset);
        Refill();
    }

    void Refill()
    {
        Record.videoTimes = 0;
        Record.shopDataList = Shelf.Fill(config, Record.shopDataList);
        foreach (var product in Goods)
            product.Reset();
        ShopControl.I.Changed(this);
    }

    int PlaceOf(RefreshMode mode) => config.ExtraConditionArray.IndexOf(mode);

    int Used(int place) => place < Record.extraRefreshNumList.Length ? Record.extraRefreshNumList[place] : 0;
}

using System.Globalization;
using Zoqa.Festivals;
using Zoqa.MainMenu;

namespace Zoqa.Stores;

/// <summary>Goods that belong to a feature, such as its guest.</summary>
/// <param name="IsShown">The feature is there.</param>
/// <param name="IsUnlocked">The player has come far enough to buy them; null where everybody has.</param>
/// <param name="City">Where that will be.</param>
public sealed record ProductGate(Func<bool> IsShown, Func<bool>? IsUnlocked = null, Func<string>? City = null);

/// <summary>Sells goods, and leads to the stores.</summary>
public sealed class ShopControl : ControlBase<ShopControl>
{
    /// <summary>The activity that all stores are a part of.</summary>
    public const int Shops = 2800001;

    static readonly string[] changes = [GlobalEventType.CommonModule_Activity_Lunch, GlobalEventType.CommonActivity_Close];

    readonly Dictionary<int, Product> products = [];
    ItemManager stock = new();
    StoreManager manager = new();

    /// <summary>By the "param" of goods. Without a gate they can always be had.</summary>
    public Dictionary<string, ProductGate> Gates { get; } = [];

    /// <summary>The player can go in; not while the stores are only announced.</summary>
    public static bool IsOpen => All is { IsLaunched: true };

    static ActivityBase? All => ActivityControl.I.GetActivity<ActivityBase>(Shops);

    static ConfigMgr Tables => ConfigMgr.Instance;

    public override void OnInit()
    {
        stock = DataManagerPool.Saved(stock);
        manager = DataManagerPool.Saved(manager);
        CommonMsgDispatcher.AddEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), RenewLimits);
        foreach (var change in changes)
            CommonMsgDispatcher.AddEventListener(change, OnActivity);
        StartUICtrl.I.AddFuncEntry(new(DynamicBtn.StickerShopItem, Enter)
        {
            HasNews = HasGift, IsAnnounced = static () => !IsOpen, TimeLeft = static () => All?.Countdown ?? "",
        });
        ActivityControl.I.BindPopUI(Shops, null, typeof(TabStore2UI));
        ActivityControl.I.Kinds.Add(OpenStore);
    }

    public override void OnDispose()
    {
        CommonMsgDispatcher.RemoveEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), RenewLimits);
        foreach (var change in changes)
            CommonMsgDispatcher.RemoveEventListener(change, OnActivity);
        ActivityControl.I.Kinds.Remove(OpenStore);
        base.OnDispose();
    }

    /// <summary>Null for a store that is closed.</summary>
    public Store? GetStore(int id) => ActivityControl.I.GetActivity<Store>(id) is { IsLaunched: true } open ? open : null;

    /// <summary>The pages of the sweet shop that have something for the player.</summary>
    public IEnumerable<int> Pages => Tables.settingConfig.StorePageData.Select(static row => row.datas[0]).Distinct().Where(page => StoresOf(page).Any(HasGoods));

    /// <summary>The stores of a page, in their order.</summary>
    public static int[] StoresOf(int page) => [.. Tables.settingConfig.StorePageData.Where(row => row.datas[0] == page).SelectMany(static row => row.datas[1..])];

    /// <summary>Whether a store is open, and has something that the player can use.</summary>
    public bool HasGoods(int store) => GetStore(store)?.Goods.Any(good => IsShown(good.Config)) == true;

    /// <summary>Null when the tables have no such good.</summary>
    public Product? GetProduct(int id)
    {
        if (!products.TryGetValue(id, out var product) && Tables.dicGameProduct.TryGetValue(id, out var config))
        {
            products.Add(id, product = new(config, stock));
            product.Renew();
        }
        return product;
    }

    /// <summary>Sells some pieces: what they cost, what they are and how many are left change together.</summary>
    /// <param name="way">One of the good's; who chooses a break has taken it.</param>
    /// <returns>What the player has got; null when it was refused, and nothing has changed.</returns>
    public List<RewardData>? Buy(Product product, BuyWay way, int units = 1)
    {
        if (units < 1 || product.Left(way) < units || !IsUnlocked(product.Config) || !IsOffered(product.Config))
            return null;
        var price = product.PriceOf(way, units);
        if (!ItemhControl.I.CanPay(price))
            return null;
        product.Count(way, units);
        var bought = ItemhControl.I.MultiAddReward(new([product.Goods], units) { cost = price, earned = [product.Surplus with { itemCount = product.Surplus.itemCount * units }] });
        Tell(product.Config, way, product.Sold);
        MsgDispatcher.SendMessage(GlobalEventType.ItemUI_ProductReward, product.Config.id, units, product.Config.storeID);
        return bought;
    }

    /// <summary>Sells, and shows what the player gets, or that he could not pay.</summary>
    /// <param name="lackText">The words for that; null for the usual ones.</param>
    public void Order(Product product, BuyWay way, int units = 1, string? lackText = null)
    {
        if (Buy(product, way, units) is { } bought)
            ItemhControl.I.DisplayGetItem(bought);
        else if (!ItemhControl.I.CanPay(product.PriceOf(way, units)))
            ILevelScreen.Current.ShowTip(lackText ?? "Store_TabStore2UI_NotEnough");
    }

    /// <summary>Whether the conditions of a good are met. Those that cannot be read are.</summary>
    public static bool IsOffered(GameProductConfig product) => Array.TrueForAll(product.refreshConditionParam, text => IsMet(product, text));

    public bool IsShown(GameProductConfig product) => Gates.GetValueOrDefault(product.param)?.IsShown() != false;

    public bool IsUnlocked(GameProductConfig product) => Gates.GetValueOrDefault(product.param)?.IsUnlocked?.Invoke() != false;

    /// <summary>Where a good is unlocked.</summary>
    public string CityOf(GameProductConfig product) => Gates.GetValueOrDefault(product.param)?.City?.Invoke() ?? "";

    static Store? OpenStore(PubActivityConfig activity) => Tables.dicStore.TryGetValue(activity.id, out var store) ? new(activity, store) : null;

    static bool IsMet(GameProductConfig product, string text)
    {
        long?[] numbers = [.. text.Split('_').Select(static part => long.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : default(long?))];
        switch (product.refreshType, numbers)
        {
            case (1, [long key, long least, long most, ..]):
                return GameStatisticsExpansion.GameValue((int)key) is var count && count >= least && count <= most;
            case (2, [long key, long least, ..]):
                return GameStatisticsExpansion.GameValue((int)key) >= least;
            case (3, [long key, long part, long least, long most, ..]):
                return GameStatisticsExpansion.GameValue((int)key, (int)part) is var some && some >= least && some <= most;
            case (4, [long key, long part, long least, ..]):
                return GameStatisticsExpansion.GameValue((int)key, (int)part) >= least;
            case (>= 1 and <= 4, _):
                CLog.Error($"Good {product.id} has a condition that cannot be read: '{text}'");
                return true;
            default:
                return true;
        }
    }

    /// <summary>What costs something is told of the whole shop, too, or of the moon fair.</summary>
    static void Tell(GameProductConfig good, BuyWay way, int sold)
    {
        ActivityControl.I.GetActivity<Store>(good.storeID)?.Tell(Report.activity_reward, good.id.ToString(), sold.ToString());
        if (way.Type != ProductBuyType.ItemExchange)
            return;
        if (good.storeID == MidAutumnStoreUI.Stall)
            AdControl.I.ReportActivityReward(FestivalStoreUI.ReportName, good.id.ToString());
        else
            AdControl.I.ReportActivityReward(ActivityType.StickerStore, good.id);
    }

    static void Enter()
    {
        if (IsOpen)
            StartUICtrl.I.Open<TabStore2UI>();
        else if (All is { Countdown: not "" } soon)
            soon.SayWhenItOpens();
        else
            ILevelScreen.Current.ShowTip("StartEntry_StickerShop_closed");
    }

    /// <summary>Whether something can be had for nothing.</summary>
    static bool HasGift() => All is { IsLaunched: true } open && open.Parts<Store>().Any(static store => store.HasGift);

    internal StoreItemData GetStoreData(int id)
    {
        if (manager.data.datas.Find(id, static (data, id) => data.id == id) is not { } known)
            manager.data.datas.Add(known = new() { id = id });
        return known;
    }

    /// <summary>The shelf of a store, or what its refreshes cost.</summary>
    internal void Changed(Store store)
    {
        stock.Save();
        manager.Save();
        MsgDispatcher.SendMessage(GlobalEventType.CommonGameModule_Store_RefreshShopList, store.StoreConfig.id);
    }

    /// <summary>A store opens or closes before the eyes of the player.</summary>
    static void OnActivity(object[] args)
    {
        if (ActivityControl.I.GetActivity<Store>((int)args[0]) is { } store)
            MsgDispatcher.SendMessage(GlobalEventType.CommonGameModule_Store_RefreshShopList, store.StoreConfig.id);
    }

    void RenewLimits(object[] args)
    {
        foreach (var product in products.Values)
            if (product.Renew())
                MsgDispatcher.SendMessage(GlobalEventType.ItemUI_ProductReset, product.Config.id);
    }
}

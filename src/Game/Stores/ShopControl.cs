using System.Globalization;

namespace Zoqa.Stores;

/// <summary>A condition for products that belong to a feature.</summary>
/// <param name="IsShown">Whether the feature is available.</param>
/// <param name="IsUnlocked">
/// Whether the player has come far enough to buy the products; null if there is no such condition.
/// </param>
/// <param name="City">Name of the city in which the products are unlocked.</param>
public sealed record ProductGate(Func<bool> IsShown, Func<bool>? IsUnlocked = null, Func<string>? City = null);

/// <summary>Sells products, and opens the stores.</summary>
public sealed class ShopControl : ControlBase<ShopControl>
{
    /// <summary>Id of the activity to which all stores belong.</summary>
    public const int Shops = 2800001;

    static readonly string[] changes = [GlobalEventType.CommonModule_Activity_Lunch, GlobalEventType.CommonActivity_Close];

    readonly Dictionary<int, Product> products = [];
    ItemManager stock = new();
    StoreManager manager = new();

    /// <summary>
    /// Conditions for products, by the products' <see cref="GameProductConfig.param"/>. A product without a condition is always
    /// available.
    /// </summary>
    public Dictionary<string, ProductGate> Gates { get; } = [];

    /// <summary>Whether the player can enter the stores. They cannot while the stores are only announced.</summary>
    public static bool IsOpen => All is { IsLaunched: true };

    static ActivityBase? All => ActivityControl.I.GetActivity<ActivityBase>(Shops);

    public override void OnInit()
    {
        stock = DataManagerPool.Saved(stock);
        manager = DataManagerPool.Saved(manager);
        CommonMsgDispatcher.AddEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), RenewLimits);
        foreach (var change in changes)
            CommonMsgDispatcher.AddEventListener(change, OnActivity);
        Home.AddFuncEntry(new(DynamicBtn.StickerShopItem, Enter)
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

    /// <summary>The store with this id; null if it is closed.</summary>
    public Store? GetStore(int id) => ActivityControl.I.GetActivity<Store>(id) is { IsLaunched: true } open ? open : null;

    /// <summary>Numbers of the pages in the sweet shop that have products for the player.</summary>
    public IEnumerable<int> Pages => Settings.StorePageData.Select(static row => row.datas[0]).Distinct().Where(page => StoresOf(page).Any(HasGoods));

    /// <summary>Ids of the stores on a page, in their order.</summary>
    public static int[] StoresOf(int page) => [.. Settings.StorePageData.Where(row => row.datas[0] == page).SelectMany(static row => row.datas[1..])];

    /// <summary>Whether a store is open, and has products that the player can use.</summary>
    public bool HasGoods(int store) => GetStore(store)?.Goods.Any(product => IsShown(product.Config)) == true;

    /// <summary>The product with this id; null if the tables have none.</summary>
    public Product? GetProduct(int id)
    {
        if (!products.TryGetValue(id, out var product) && Tables.dicGameProduct.TryGetValue(id, out var config))
        {
            products.Add(id, product = new(config, stock));
            product.Renew();
        }
        return product;
    }

    /// <summary>Sells a product. The price, the items and the limit change in the same step.</summary>
    /// <param name="way">How the player gets the product. If this takes a short break, call the method after the break.</param>
    /// <returns>What the player has received; null if the purchase was refused and nothing has changed.</returns>
    public List<RewardData>? Buy(Product product, BuyWay way, int units = 1)
    {
        if (units < 1 || product.Left(way) < units || !IsUnlocked(product.Config) || !IsOffered(product.Config))
            return null;
        var price = product.PriceOf(way, units);
        if (!ItemhControl.I.CanPay(price))
            return null;
        product.Count(way, units);
        var surplus = product.Surplus with { itemCount = product.Surplus.itemCount * units };
        var bought = ItemhControl.I.MultiAddReward(new([product.Goods], units) { cost = price, earned = [surplus] });
        SendReport(product.Config, way, product.Sold);
        MsgDispatcher.SendMessage(GlobalEventType.ItemUI_ProductReward, product.Config.id, units, product.Config.storeID);
        return bought;
    }

    /// <summary>Sells a product, and shows what the player gets, or a message if they cannot pay.</summary>
    /// <param name="lackText">Text key of that message; null for the default.</param>
    public void BuyAndShow(Product product, BuyWay way, int units = 1, string? lackText = null)
    {
        if (Buy(product, way, units) is { } bought)
            ItemhControl.I.DisplayGetItem(bought);
        else if (!ItemhControl.I.CanPay(product.PriceOf(way, units)))
            ILevelScreen.Current.ShowTip(lackText ?? "Store_TabStore2UI_NotEnough");
    }

    /// <summary>Whether the conditions of a product are met. Invalid conditions count as met.</summary>
    public static bool IsOffered(GameProductConfig product) => Array.TrueForAll(product.refreshConditionParam, text => IsMet(product, text));

    public bool IsShown(GameProductConfig product) => Gates.GetValueOrDefault(product.param)?.IsShown() != false;

    public bool IsUnlocked(GameProductConfig product) => Gates.GetValueOrDefault(product.param)?.IsUnlocked?.Invoke() != false;

    /// <summary>Name of the city in which a locked product becomes available.</summary>
    public string CityOf(GameProductConfig product) => Gates.GetValueOrDefault(product.param)?.City?.Invoke() ?? "";

    static Store? OpenStore(PubActivityConfig activity) => Tables.dicStore.TryGetValue(activity.id, out var store) ? new(activity, store) : null;

    static bool IsMet(GameProductConfig product, string text)
    {
        long?[] numbers = [.. text.Split('_').Select(ToNumber)];
        switch (product.refreshType, numbers)
        {
            case (1, [long key, long least, long most, ..]):
                var count = GameStatisticsExpansion.GameValue((int)key);
                return count >= least && count <= most;
            case (2, [long key, long least, ..]):
                return GameStatisticsExpansion.GameValue((int)key) >= least;
            case (3, [long key, long part, long least, long most, ..]):
                var countOfPart = GameStatisticsExpansion.GameValue((int)key, (int)part);
                return countOfPart >= least && countOfPart <= most;
            case (4, [long key, long part, long least, ..]):
                return GameStatisticsExpansion.GameValue((int)key, (int)part) >= least;
            case (>= 1 and <= 4, _):
                CLog.Error($"Good {product.id} has a condition that cannot be read: '{text}'");
                return true;
            default:
                return true;
        }

        static long? ToNumber(string text) => long.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;
    }

    /// <summary>
    /// Reports a purchase for the store. If it has cost items, also reports it for the whole shop or the Moon Fair.
    /// </summary>
    static void SendReport(GameProductConfig product, BuyWay way, int sold)
    {
        ActivityControl.I.GetActivity<Store>(product.storeID)?.SendReport(Report.activity_reward, product.id.ToString(), sold.ToString());
        if (way.Type != ProductBuyType.ItemExchange)
            return;
        if (product.storeID == MidAutumnStoreUI.Stall)
            AdControl.I.ReportActivityReward(FestivalStoreUI.ReportName, product.id.ToString());
        else
            AdControl.I.ReportActivityReward(ActivityType.StickerStore, product.id);
    }

    static void Enter()
    {
        if (IsOpen)
            Home.Open<TabStore2UI>();
        else if (All is { Countdown: not "" } soon)
            soon.ShowOpeningDate();
        else
            ILevelScreen.Current.ShowTip("StartEntry_StickerShop_closed");
    }

    /// <summary>Whether a store has a free product.</summary>
    static bool HasGift() => All is { IsLaunched: true } open && open.Parts<Store>().Any(static store => store.HasGift);

    internal StoreItemData GetStoreData(int id)
    {
        if (manager.data.datas.Find(id, static (data, id) => data.id == id) is not { } known)
            manager.data.datas.Add(known = new() { id = id });
        return known;
    }

    /// <summary>Saves a store and updates the screens. Called when its shelf or its number of restocks has changed.</summary>
    internal void SaveAndNotify(Store store)
    {
        stock.Save();
        manager.Save();
        MsgDispatcher.SendMessage(GlobalEventType.CommonGameModule_Store_RefreshShopList, store.StoreConfig.id);
    }

    /// <summary>Updates the screens when a store has opened or closed.</summary>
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

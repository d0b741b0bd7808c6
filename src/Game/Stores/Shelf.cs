namespace Zoqa.Stores;

/// <summary>Chooses the products for a shelf.</summary>
static class Shelf
{
    static bool CanRepeat => Tables.activitySetting.randomStorePutBack != 0;

    /// <summary>Whether a product that is always on the shelf is missing, although there is space for it.</summary>
    public static bool IsIncomplete(PubStoreConfig store, List<ShopData> goods) => store.groupID.Length == 0 && goods.Count < store.capacity
        && Tables.dicGameProduct.Values.Any(product => product.storeID == store.id && product.Expired == 0 && IsFixed(product) && !goods.Exists(good => good.configId == product.id));

    /// <param name="before">The current products. Those that can be bought only once stay.</param>
    public static List<ShopData> Fill(PubStoreConfig store, List<ShopData> before)
    {
        List<GameProductConfig> goods = [.. before.Select(static good => Tables.dicGameProduct.GetValueOrDefault(good.configId)).OfType<GameProductConfig>().Where(IsUnique)];
        var candidates = Tables.dicGameProduct.Values.Where(product => product.storeID == store.id && !(IsUnique(product) && goods.Contains(product))).ToList();
        if (store.groupID.Length > 0)
            AddOfEachGroup(store, candidates, goods);
        else
        {
            goods.AddRange(candidates.Where(IsFixed).Take(store.capacity - goods.Count));
            AddRandom(candidates.Where(static product => product.fixedTag == 0 && ShopControl.IsOffered(product)), store.capacity - goods.Count, goods);
        }
        return [.. goods.OrderBy(static product => product.order).Select(product => before.Find(good => good.configId == product.id && IsUnique(product)) ?? Make(product))];
    }

    static void AddOfEachGroup(PubStoreConfig store, List<GameProductConfig> candidates, List<GameProductConfig> goods)
    {
        var groups = store.capacity > 0 ? RandomHelper.RandomGetNum(store.groupID, store.capacity) : [.. store.groupID];
        foreach (var group in groups)
            if (Draw(candidates.Where(product => product.groupID == group).ToList()) is { } drawn)
                goods.Add(drawn);
    }

    /// <summary>
    /// Fills free places with randomly drawn products. Adds none if there are enough places for all, because there would be no
    /// choice.
    /// </summary>
    static void AddRandom(IEnumerable<GameProductConfig> candidates, int places, List<GameProductConfig> goods)
    {
        var left = candidates.ToList();
        if (left.Count <= places && !CanRepeat)
            return;
        for (; places > 0 && Draw(left) is { } drawn; places--)
        {
            goods.Add(drawn);
            if (!CanRepeat)
                left.Remove(drawn);
        }
    }

    static GameProductConfig? Draw(List<GameProductConfig> from) => from.Count == 0 ? null
        : RandomHelper.GetRandomWeight(from.ConvertAll(static product => new RandWeigntTemplate<GameProductConfig>(product, product.randomWeight)))!.Data;

    static ShopData Make(GameProductConfig product) => new()
    {
        configId = product.id,
        expireTimeStamp = product.Expired > 0 ? TimeUtil.Now + product.Expired * 1000L : 0,
    };

    static bool IsFixed(GameProductConfig product) => product.fixedTag == 1 && (product.forceRefreshTag == 1 || ShopControl.IsOffered(product));

    static bool IsUnique(GameProductConfig product) => product.buyLimit == ProductRestrictType.Forever;
}

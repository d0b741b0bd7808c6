/*
 * Decides which products lie on a store's shelf and returns them as ShopData entries. A store with
 * groups gets a weighted draw from each selected group. Any other store gets its fixed products
 * first, then random ones for the places left. Fill carries over entries of products limited to
 * one purchase forever, while IsIncomplete only checks whether a permanent fixed product is
 * absent; neither changes the list it is given.
 */
namespace Zoqa.Stores;

/// <summary>Chooses the products for a shelf.</summary>
static class Shelf
{
    static bool CanRepeat => Tables.activitySetting.randomStorePutBack != 0;

    /// <summary>Whether a product that is always on the shelf is missing, although there is space for it.</summary>
    public static bool IsIncomplete(PubStoreConfig store, List<ShopData> shelf)
    {
        if (store.groupID.Length > 0 || shelf.Count >= store.capacity)
            return false;
        return ProductsOf(store).Any(product => product.Expired == 0 && IsFixed(product) && !shelf.Exists(entry => entry.configId == product.id));
    }

    /// <summary>Chooses new products for the shelf of a store.</summary>
    /// <param name="before">The current products. Those that can be bought only once stay.</param>
    public static List<ShopData> Fill(PubStoreConfig store, List<ShopData> before)
    {
        // Entries whose product is no longer in the table become null here and are dropped by
        // OfType.
        var known = before.Select(static entry => Tables.dicGameProduct.GetValueOrDefault(entry.configId)).OfType<GameProductConfig>();
        var chosen = known.Where(IsUnique).ToList();
        var candidates = ProductsOf(store).Where(product => !chosen.Contains(product)).ToList();
        if (store.groupID.Length > 0)
            AddOfEachGroup(store, candidates, chosen);
        else
        {
            // Kept products use up capacity: with 6 places, 2 kept and 3 fixed, 1 place is left
            // for a random draw. If the kept ones exceed the capacity, Take gets a negative number
            // and adds nothing.
            chosen.AddRange(candidates.Where(IsFixed).Take(store.capacity - chosen.Count));
            var others = candidates.Where(static product => product.fixedTag == 0 && ShopControl.IsOffered(product));
            AddRandom(others, store.capacity - chosen.Count, chosen);
        }
        // Kept products reuse their old entry, so their expiry time does not start again.
        return [.. chosen.OrderBy(static product => product.order).Select(product => EntryBefore(product) ?? Make(product))];

        ShopData? EntryBefore(GameProductConfig product) => IsUnique(product) ? before.Find(entry => entry.configId == product.id) : null;
    }

    static IEnumerable<GameProductConfig> ProductsOf(PubStoreConfig store) =>
        Tables.dicGameProduct.Values.Where(product => product.storeID == store.id);

    static void AddOfEachGroup(PubStoreConfig store, List<GameProductConfig> candidates, List<GameProductConfig> chosen)
    {
        // A capacity of 0 or less means that every group is used.
        var groups = store.capacity > 0 ? RandomHelper.RandomGetNum(store.groupID, store.capacity) : [.. store.groupID];
        foreach (var group in groups)
            if (Draw(candidates.Where(product => product.groupID == group).ToList()) is { } drawn)
                chosen.Add(drawn);
    }

    /// <summary>
    /// Fills free places with randomly drawn products. Adds none if there are enough places for all, because there would be no
    /// choice.
    /// </summary>
    static void AddRandom(IEnumerable<GameProductConfig> candidates, int places, List<GameProductConfig> chosen)
    {
        var left = candidates.ToList();
        // With 4 places, 3 candidates add nothing, while 5 lead to 4 draws. If products can
        // repeat, a single candidate can fill all 4.
        if (left.Count <= places && !CanRepeat)
            return;
        for (; places > 0 && Draw(left) is { } drawn; places--)
        {
            chosen.Add(drawn);
            if (!CanRepeat)
                left.Remove(drawn);
        }
    }

    static GameProductConfig? Draw(List<GameProductConfig> from)
    {
        var weighted = from.ConvertAll(static product => new RandWeigntTemplate<GameProductConfig>(product, product.randomWeight));
        return weighted.Count == 0 ? null : RandomHelper.GetRandomWeight(weighted)!.Data;
    }

    /// <summary>
    /// Expired counts seconds and the timestamp milliseconds. The long factor keeps 30 days,
    /// 2,592,000,000 ms, from overflowing an int. A timestamp of 0 marks a product without expiry.
    /// </summary>
    static ShopData Make(GameProductConfig product) => new()
    {
        configId = product.id,
        expireTimeStamp = product.Expired > 0 ? TimeUtil.Now + product.Expired * 1000L : 0,
    };

    /// <summary>
    /// A forceRefreshTag of 1 puts a fixed product on the shelf even if it is not offered now.
    /// </summary>
    static bool IsFixed(GameProductConfig product) => product.fixedTag == 1 && (product.forceRefreshTag == 1 || ShopControl.IsOffered(product));

    static bool IsUnique(GameProductConfig product) => product.buyLimit == ProductRestrictType.Forever;
}

namespace Zoqa.Stores;

/// <summary>A product, with the player's purchases of it and its current price.</summary>
public sealed class Product(GameProductConfig config, ItemManager stock)
{
    const int Unlimited = 9999;

    /// <summary>Values of <see cref="GameItemConfig.paramInt"/>, which determine how the amount is written.</summary>
    const int AsBigNumber = 1, AsTimes = 2;

    /// <summary>Value in the tables that stands for a factor of 1.</summary>
    const double FactorScale = 10000;

    readonly BuyWay[] ways = BuyWay.AllOf(config);

    readonly Timetable limit = config.buyLimit switch
    {
        ProductRestrictType.Daily => new(StoreRefreshTiming.Hour, [0]),
        ProductRestrictType.FixedCycle => new(StoreRefreshTiming.Fixed, config.refreshPeriod),
        ProductRestrictType.DailyMoment => new(StoreRefreshTiming.Hour, config.refreshPeriod),
        ProductRestrictType.WeekDays => new(StoreRefreshTiming.DayOfWeek, config.refreshPeriod),
        _ => new(StoreRefreshTiming.None, []),
    };

    public GameProductConfig Config => config;

    /// <summary>Whether the player can buy the product only once. It stays on the shelf afterwards.</summary>
    public bool IsUnique => config.buyLimit == ProductRestrictType.Forever;

    /// <summary>The first way in which the player can still get the product; null if it is sold out.</summary>
    public BuyWay? Way
    {
        get
        {
            foreach (var way in ways)
                if (Left(way) > 0)
                    return way;
            return null;
        }
    }

    /// <summary>What the player gets for one purchase.</summary>
    public RewardData Goods => new RewardData(config.itemId, config.itemCount).Scaled();

    /// <summary>The part of <see cref="Goods"/> that the player only gets because of their progress.</summary>
    public RewardData Surplus => Goods with { itemCount = Goods.itemCount - config.itemCount };

    /// <summary>Name of the product, with the count if there are several: "Ticket ×3".</summary>
    public string Title => Goods.itemCount > 1 ? ItemPictures.NameAndCount(config.itemId, Goods.itemCount) : config.name.Value;

    /// <summary>Text with the amount; empty for unique products.</summary>
    public string AmountText => Tables.dicGameItem.GetValueOrDefault(config.itemId)?.paramInt switch
    {
        AsBigNumber => Goods.itemCount.ToBigNumExtension(),
        AsTimes => "×" + Goods.itemCount,
        _ => "",
    };

    /// <summary>The price of one purchase in items; empty if the product cannot be bought with items.</summary>
    public RewardData[] ItemPrice => Array.Find(ways, static way => way.Type == ProductBuyType.ItemExchange) is { } way ? PriceOf(way, 1) : [];

    ProductUserData Record
    {
        get
        {
            var records = stock.data.productUserDatas;
            if (records.Find(config.id, static (record, id) => record.productId == id) is not { } known)
            {
                records.Add(known = new() { productId = config.id, nextRefreshTimeStamp = limit.After(TimeUtil.Now) ?? 0 });
                stock.Save();
            }
            // The product is new, or an update of the game has changed the number of its prices.
            if (known.consumeItemPriceArray.Length != config.costItemPriceParams.Count)
                DrawPrices(known);
            return known;
        }
    }

    public int Left(BuyWay way) => way.IsUnlimited ? Unlimited : Math.Max(0, way.Limit - Bought(way));

    /// <summary>
    /// The price of the next purchases, which can depend on earlier ones; empty if the way does not cost items.
    /// </summary>
    public RewardData[] PriceOf(BuyWay way, int units) => way.Type == ProductBuyType.ItemExchange ? [new(way.Item, Sum(way, units))] : [];

    /// <summary>Returns how many units the player can buy at once. Considers the limit and what they can pay.</summary>
    public int MaxUnits(BuyWay way, int max) =>
        Enumerable.Range(1, Math.Min(max, Left(way))).TakeWhile(units => ItemhControl.I.CanPay(PriceOf(way, units))).LastOrDefault();

    /// <summary>Resets the limit if its time has come, and returns whether it did.</summary>
    internal bool Renew()
    {
        var next = Record.nextRefreshTimeStamp;
        var isDue = limit.IsDue(ref next, TimeUtil.Now);
        stock.Save(ref Record.nextRefreshTimeStamp, next);
        if (isDue)
            Reset();
        return isDue;
    }

    internal void Reset()
    {
        if (IsUnique)
            return;
        Record.HaveBuyCounts.Clear();
        DrawPrices(Record);
    }

    internal void Count(BuyWay way, int units)
    {
        if (Find(way) is not { } count)
            Record.HaveBuyCounts.Add(count = new() { key = way.Type, item = way.Item });
        count.value += units;
        DrawPrices(Record);
    }

    /// <summary>Number of purchases since the limit was last reset.</summary>
    internal int Sold => Record.HaveBuyCounts.Sum(static count => count.value);

    int Bought(BuyWay way) => Find(way)?.value ?? 0;

    ProductBuyCount? Find(BuyWay way) => Record.HaveBuyCounts.Find(way, static (count, way) => count.key == way.Type && count.item == way.Item);

    long Sum(BuyWay way, int units)
    {
        var numbers = config.costItemPriceParams[way.PriceIndex].datas[1..];
        var bought = Bought(way);
        return config.costItemPriceTypes[way.PriceIndex] switch
        {
            PriceType.Fixed => (long)numbers[0] * units,
            PriceType.EnumSeq => Enumerable.Range(bought, units).Sum(i => (long)numbers[Math.Min(i, numbers.Length - 1)]),
            PriceType.ArithProg => Enumerable.Range(bought, units).Sum(i => numbers[0] + (long)i * numbers[1]),
            PriceType.GeomProg => (long)Math.Round(Enumerable.Range(bought, units).Sum(i => numbers[0] * Math.Pow(numbers[1] / FactorScale, i))),
            _ => (long)Record.consumeItemPriceArray[way.PriceIndex] * units,
        };
    }

    void DrawPrices(ProductUserData record)
    {
        record.consumeItemPriceArray =
        [
            .. config.costItemPriceParams.Zip(config.costItemPriceTypes, static (price, type) => type switch
            {
                PriceType.RangeRandom => RandomHelper.Random(price.datas[1], price.datas[2]),
                PriceType.EnumRandom => RandomHelper.Random<int>(price.datas[1..]),
                _ => price.datas[1],
            }),
        ];
        stock.Save();
    }
}

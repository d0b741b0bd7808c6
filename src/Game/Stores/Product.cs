namespace Zoqa.Stores;

/// <summary>A good as this player can have it now.</summary>
public sealed class Product(GameProductConfig config, ItemManager stock)
{
    const int Unlimited = 9999;

    /// <summary>One hundred percent of a price that grows by a factor.</summary>
    const double Whole = 10000;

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

    /// <summary>Can be had once, and stays on the shelf.</summary>
    public bool IsUnique => config.buyLimit == ProductRestrictType.Forever;

    /// <summary>The first way that is left; null when the good is sold out.</summary>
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

    /// <summary>What one piece gives.</summary>
    public RewardData Goods => new RewardData(config.itemId, config.itemCount).Scaled();

    /// <summary>How much of that is there only because the player has come so far.</summary>
    public RewardData Surplus => Goods with { itemCount = Goods.itemCount - config.itemCount };

    /// <summary>Its name, and how many are in one piece: "Ticket ×3".</summary>
    public string Title => Goods.itemCount > 1 ? ItemPictures.NameAndCount(config.itemId, Goods.itemCount) : config.name.Value;

    /// <summary>What one piece costs those who give something for it; nothing when nobody can.</summary>
    public RewardData[] Worth => Array.Find(ways, static way => way.Type == ProductBuyType.ItemExchange) is { } way ? PriceOf(way, 1) : [];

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
            // A new good, or one that costs other things since the last version of the game.
            if (known.consumeItemPriceArray.Length != config.costItemPriceParams.Count)
                DrawPrices(known);
            return known;
        }
    }

    public int Left(BuyWay way) => way.IsUnlimited ? Unlimited : Math.Max(0, way.Limit - Bought(way));

    /// <summary>Of so many, after those that were bought already; nothing unless the way costs items.</summary>
    public RewardData[] PriceOf(BuyWay way, int units) => way.Type == ProductBuyType.ItemExchange ? [new(way.Item, Sum(way, units))] : [];

    /// <summary>The limit begins anew, if its time has come.</summary>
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

    /// <summary>How many were bought since the limit began.</summary>
    internal int Sold => Record.HaveBuyCounts.Sum(static count => count.value);

    int Bought(BuyWay way) => Find(way)?.value ?? 0;

    ProductBuyCount? Find(BuyWay way) => Record.HaveBuyCounts.Find(way, static (count, way) => count.key == way.Type && count.item == way.Item);

    long Sum(BuyWay way, int units)
    {
        var (numbers, bought) = (config.costItemPriceParams[way.Place].datas[1..], Bought(way));
        return config.costItemPriceTypes[way.Place] switch
        {
            PriceType.Fixed => (long)numbers[0] * units,
            PriceType.EnumSeq => Enumerable.Range(bought, units).Sum(i => (long)numbers[Math.Min(i, numbers.Length - 1)]),
            PriceType.ArithProg => Enumerable.Range(bought, units).Sum(i => numbers[0] + (long)i * numbers[1]),
            PriceType.GeomProg => (long)Math.Round(Enumerable.Range(bought, units).Sum(i => numbers[0] * Math.Pow(numbers[1] / Whole, i))),
            _ => (long)Record.consumeItemPriceArray[way.Place] * units,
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

namespace Zoqa.Stores;

/// <summary>A way to get a good: for a break, for nothing, or for some of an item.</summary>
/// <param name="Limit">How many, until the limit of the good begins anew; -1 for any number.</param>
/// <param name="Item">What is paid with; 0 for nothing.</param>
/// <param name="Place">Among the items that can pay.</param>
public sealed record BuyWay(ProductBuyType Type, int Limit, int Item = 0, int Place = 0)
{
    public bool IsUnlimited => Limit < 0;

    /// <summary>In the order in which they are offered.</summary>
    public static BuyWay[] AllOf(GameProductConfig product)
    {
        var (ways, items) = (new List<BuyWay>(), 0);
        foreach (var type in product.buyTypeOrder is { Length: > 0 } order ? order : [product.getType])
            switch (type)
            {
                case ProductBuyType.Ad:
                    ways.Add(new(type, product.adsBuyTimes));
                    break;
                case ProductBuyType.Free:
                    ways.Add(new(type, product.freeBuyTimes));
                    break;
                case ProductBuyType.ItemExchange when items < product.costItemPriceParams.Count:
                    ways.Add(new(type, product.costItemBuyTimesArray[items], product.costItemPriceParams[items].datas[0], items++));
                    break;
            }
        return [.. ways];
    }
}

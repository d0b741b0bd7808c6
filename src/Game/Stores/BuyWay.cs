namespace Zoqa.Stores;

/// <summary>A way to get a product: for short breaks, for free, or for an item.</summary>
/// <param name="Limit">How many the player can get until the limit is reset; -1 for any number.</param>
/// <param name="Item">Id of the item that is used to pay; 0 for none.</param>
/// <param name="PriceIndex">Index among the items that can be used to pay.</param>
public sealed record BuyWay(ProductBuyType Type, int Limit, int Item = 0, int PriceIndex = 0)
{
    public bool IsUnlimited => Limit < 0;

    /// <summary>The ways to get a product, in the order in which they are offered.</summary>
    public static BuyWay[] AllOf(GameProductConfig product)
    {
        var ways = new List<BuyWay>();
        var prices = 0;
        foreach (var type in product.buyTypeOrder is { Length: > 0 } order ? order : [product.getType])
            switch (type)
            {
                case ProductBuyType.Ad:
                    ways.Add(new(type, product.adsBuyTimes));
                    break;
                case ProductBuyType.Free:
                    ways.Add(new(type, product.freeBuyTimes));
                    break;
                case ProductBuyType.ItemExchange when prices < product.costItemPriceParams.Count:
                    ways.Add(new(type, product.costItemBuyTimesArray[prices], product.costItemPriceParams[prices].datas[0], prices++));
                    break;
            }
        return [.. ways];
    }
}

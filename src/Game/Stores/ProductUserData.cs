namespace Zoqa.Stores;

/// <summary>How often the player has got a product in one way since its limit was last reset.</summary>
public sealed class ProductBuyCount
{
    public ProductBuyType key;

    /// <summary>Id of the item that was used to pay; 0 for none.</summary>
    public int item;
    public int value;
}

/// <summary>
/// What the player has bought of a product. It is saved together with the items, so that a purchase is saved completely or not at
/// all.
/// </summary>
public sealed class ProductUserData
{
    public int productId;
    public List<ProductBuyCount> HaveBuyCounts = [];

    /// <summary>When the limit is reset, in milliseconds since 1970.</summary>
    public long nextRefreshTimeStamp;

    /// <summary>For each item that can be used to pay: the current price, if it is drawn at random.</summary>
    public int[] consumeItemPriceArray = [];
}

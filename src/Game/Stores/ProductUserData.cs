namespace Zoqa.Stores;

/// <summary>How many of a good were had in one way since its limit began.</summary>
public sealed class ProductBuyCount
{
    public ProductBuyType key;

    /// <summary>What was paid with.</summary>
    public int item;
    public int value;
}

/// <summary>What the player has bought of a good. It is saved with his coins and things, so that a purchase is kept whole.</summary>
public sealed class ProductUserData
{
    public int productId;
    public List<ProductBuyCount> HaveBuyCounts = [];

    /// <summary>When the limit begins anew, in milliseconds.</summary>
    public long nextRefreshTimeStamp;

    /// <summary>For each item that can pay, the price of one where chance decides it.</summary>
    public int[] consumeItemPriceArray = [];
}

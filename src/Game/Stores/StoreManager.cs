namespace Zoqa.Stores;

/// <summary>A product on a shelf.</summary>
public sealed class ShopData
{
    public int configId;

    /// <summary>When the product leaves the shelf, in milliseconds since 1970; 0 if it stays.</summary>
    public long expireTimeStamp;
}

public sealed class StoreItemData
{
    public int id;
    public List<ShopData> shopDataList = [];

    /// <summary>When the shelf is restocked automatically, in milliseconds since 1970.</summary>
    public long nextRefreshTimeStamp;

    /// <summary>How often the player has ever restocked the shelf for free.</summary>
    public int freeRefreshNum;

    /// <summary>For each other way to restock: how often the player has used it since the last automatic restock.</summary>
    public int[] extraRefreshNumList = [];

    /// <summary>Number of short breaks taken for the next restock.</summary>
    public int videoTimes;
}

public sealed class StoreData
{
    public List<StoreItemData> datas = [];
}

[ModelRegister(ModelRegister.Game)]
public sealed class StoreManager : DataManager<StoreData>
{
    public override string DataKey => "CommonGameModule" + nameof(StoreManager);
}

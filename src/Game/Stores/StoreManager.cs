namespace Zoqa.Stores;

/// <summary>A good on a shelf.</summary>
public sealed class ShopData
{
    public int configId;

    /// <summary>When it goes, in milliseconds; 0 when it stays.</summary>
    public long expireTimeStamp;
}

public sealed class StoreItemData
{
    public int id;
    public List<ShopData> shopDataList = [];

    /// <summary>When the shelf is filled anew by itself, in milliseconds.</summary>
    public long nextRefreshTimeStamp;

    /// <summary>Refreshes that the player had for nothing, ever.</summary>
    public int freeRefreshNum;

    /// <summary>For each other way: how often since the shelf was filled by itself.</summary>
    public int[] extraRefreshNumList = [];

    /// <summary>Breaks taken towards the next refresh.</summary>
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

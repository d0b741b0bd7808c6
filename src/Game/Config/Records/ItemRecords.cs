namespace Zoqa.Config;

/// <summary>Anything that a player can own. Its id alone says what kind of thing it is.</summary>
public sealed class GameItemConfig : BaseConfig
{
    public int id;

    /// <summary>Counted, or a package that turns into its contents.</summary>
    public ItemType type1;
    public int type2;
    public string icon = "";
    public Lang name = new();
    public Lang detail = new();

    /// <summary>The name in reports.</summary>
    public string item_game = "";

    /// <summary>The contents of a package. For others how a shop writes the amount.</summary>
    public int paramInt;

    /// <summary>The guest, dancer, look or tune that the item unlocks.</summary>
    public string paramString = "";
    public int activeParam;
    public string useParam1 = "";
    public string useParam2 = "";
    public string useParam3 = "";

    // Nobody reads these any more, but stored tables have them.
    public int quality;

    public override object UniqueID => id;
}

/// <summary>A chance, in units of 1/10000, that a package holds things of a pool.</summary>
public sealed class GamePackageConfig : BaseConfig
{
    public int packageRewardId;
    public int packageId;
    public int rewardId;
    public int rewardRandom;
    public int rewardItemCount;

    public override object UniqueID => packageRewardId;
}

/// <summary>A thing in a pool that packages draw from.</summary>
public sealed class GameRewardConfig : BaseConfig
{
    public int rewardItemId;
    public int rewardId;
    public int itemId;
    public int itemCountMin;
    public int itemCountMax;
    public int weight;

    // Nobody reads these any more, but stored tables have them.
    public int rewardOrder;

    public override object UniqueID => rewardItemId;
}

/// <summary>What a store sells, for what, and how often.</summary>
public sealed class GameProductConfig : BaseConfig
{
    public int id;
    public Lang name = new();
    public Lang detail = new();
    public int itemId;
    public int itemCount;

    /// <summary>The only way to get it when <see cref="buyTypeOrder"/> names none.</summary>
    public ProductBuyType getType;
    public ProductBuyType[] buyTypeOrder = [];
    public int videoBtnId;

    /// <summary>How many can be had for videos until the limit begins anew; -1 for any number.</summary>
    public int adsBuyTimes;

    /// <inheritdoc cref="adsBuyTimes"/>
    public int freeBuyTimes;
    public ProductRestrictType buyLimit;

    /// <summary>Seconds, hours or weekdays, as the limit wants it; a first -1 means never.</summary>
    public int[] refreshPeriod = [];
    public int storeID;
    public int groupID;
    public int order;

    /// <summary>1 for goods that are always on the shelf; the others are drawn.</summary>
    public int fixedTag;

    /// <summary>1 for goods that come whether or not their condition is met.</summary>
    public int forceRefreshTag;
    public int refreshType;
    public string[] refreshConditionParam = [];
    public int randomWeight;
    public PriceType[] costItemPriceTypes = [];

    /// <summary>For each item that can pay: its id, then the numbers of its price.</summary>
    public List<ListArrayInt> costItemPriceParams = [];

    /// <summary>For each item that can pay: how many it buys until the limit begins anew; -1 for any number.</summary>
    public int[] costItemBuyTimesArray = [];
    public int unEnoughShow;
    public Lang tag = new();

    /// <summary>Seconds on the shelf; 0 for as long as the shelf stands.</summary>
    public int Expired;
    public string param = "";

    // Nobody reads these any more, but stored tables have them.
    public string icon = "";
    public int buyLimitParam;

    public override object UniqueID => id;
}

/// <summary>A store: its shelf, when it is filled anew, and what an extra refresh costs.</summary>
public sealed class PubStoreConfig : BaseConfig
{
    public int id;
    public int[] groupID = [];
    public Lang name = new();

    /// <summary>0, or the activity that shows the store.</summary>
    public int type;
    public StoreRefreshTiming refreshPeriod;
    public int[] refreshParams = [];
    public int capacity;

    /// <summary>-1 for any number.</summary>
    public int freeRefreshTimes;
    public RefreshMode[] ExtraConditionArray = [];

    /// <summary>For each way: how often until the next refresh by itself; -1 for any number.</summary>
    public int[] ExtraRefreshTimeArray = [];

    /// <summary>For each way: items as "1000_80;1002_1", or a number of videos.</summary>
    public string[] ExtraParamArray = [];

    // Nobody reads these any more, but stored tables have them.
    public string icon = "";

    public override object UniqueID => id;
}

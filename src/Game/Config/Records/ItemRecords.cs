namespace Zoqa.Config;

/// <summary>An item that a player can own. The range of the id determines its kind.</summary>
public sealed class GameItemConfig : BaseConfig
{
    public int id;

    /// <summary>Whether the item is counted, or is a package with contents.</summary>
    public ItemType type1;

    /// <summary>The kind of a package. For other items, it only appears in reports.</summary>
    public int type2;
    public string icon = "";
    public Lang name = new();
    public Lang detail = new();

    /// <summary>Name of the item in reports.</summary>
    public string item_game = "";

    /// <summary>For a package, the id of its contents. For other items, how a shop writes the amount.</summary>
    public int paramInt;

    /// <summary>Id of the guest, dancer, style or piece of music that the item unlocks.</summary>
    public string paramString = "";
    public int activeParam;
    public string useParam1 = "";
    public string useParam2 = "";
    public string useParam3 = "";

    // Unused, but part of the agreed format of the tables.
    public int quality;

    public override object UniqueID => id;
}

/// <summary>The chance that a package contains items from a pool, in units of 1/10000.</summary>
public sealed class GamePackageConfig : BaseConfig
{
    public int packageRewardId;
    public int packageId;
    public int rewardId;
    public int rewardRandom;
    public int rewardItemCount;

    public override object UniqueID => packageRewardId;
}

/// <summary>An item in a pool from which packages are filled.</summary>
public sealed class GameRewardConfig : BaseConfig
{
    public int rewardItemId;
    public int rewardId;
    public int itemId;
    public int itemCountMin;
    public int itemCountMax;
    public int weight;

    // Unused, but part of the agreed format of the tables.
    public int rewardOrder;

    public override object UniqueID => rewardItemId;
}

/// <summary>A product of a store, with its prices and limits.</summary>
public sealed class GameProductConfig : BaseConfig
{
    public int id;
    public Lang name = new();
    public Lang detail = new();
    public int itemId;
    public int itemCount;

    /// <summary>The only way to get the product, if <see cref="buyTypeOrder"/> is empty.</summary>
    public ProductBuyType getType;

    /// <summary>The ways to get the product, in the order in which they are offered.</summary>
    public ProductBuyType[] buyTypeOrder = [];

    /// <summary>Id of the short break for the product, in the table of videos.</summary>
    public int videoBtnId;

    /// <summary>How many the player can get for short breaks until the limit is reset; -1 for any number.</summary>
    public int adsBuyTimes;

    /// <summary>How many the player can get for free until the limit is reset; -1 for any number.</summary>
    public int freeBuyTimes;
    public ProductRestrictType buyLimit;

    /// <summary>
    /// When the limit is reset: seconds, hours or weekdays, depending on <see cref="buyLimit"/>. -1 as the first value means
    /// never.
    /// </summary>
    public int[] refreshPeriod = [];

    /// <summary>Id of the store, in <see cref="PubStoreConfig"/>.</summary>
    public int storeID;

    /// <summary>Group to which the product belongs, if the store draws one product from each group.</summary>
    public int groupID;

    /// <summary>Position on the shelf.</summary>
    public int order;

    /// <summary>1 for a product that is always on the shelf. The others are drawn at random.</summary>
    public int fixedTag;

    /// <summary>1 for a product that is offered even if its condition is not met.</summary>
    public int forceRefreshTag;

    /// <summary>
    /// Format of the conditions: 1 for "counter_min_max", 2 for "counter_min", 3 for "counter_id_min_max", and 4 for
    /// "counter_id_min".
    /// </summary>
    public int refreshType;

    /// <summary>
    /// Conditions for the product, which must all be met. Each compares a counter of <see cref="StatisticsEvent"/> with a
    /// minimum, and a maximum if there is one. The id selects what is counted, such as an item.
    /// </summary>
    public string[] refreshConditionParam = [];

    /// <summary>Chance to be drawn for the shelf, relative to the other products.</summary>
    public int randomWeight;
    public PriceType[] costItemPriceTypes = [];

    /// <summary>For each item that can be used to pay: its id, followed by the numbers that determine the price.</summary>
    public List<ListArrayInt> costItemPriceParams = [];

    /// <summary>
    /// For each item that can be used to pay: how many the player can buy with it until the limit is reset; -1 for any number.
    /// </summary>
    public int[] costItemBuyTimesArray = [];

    /// <summary>1 for a product that stays visible when it is sold out.</summary>
    public int unEnoughShow;

    /// <summary>Label of the product. For a guest, its key also determines the background.</summary>
    public Lang tag = new();

    /// <summary>Seconds for which the product stays on the shelf; 0 if it stays until the shelf is restocked.</summary>
    public int Expired;

    /// <summary>Key of the condition in <see cref="ShopControl.Gates"/>; empty if the product is always available.</summary>
    public string param = "";

    // Unused, but part of the agreed format of the tables.
    public string icon = "";
    public int buyLimitParam;

    public override object UniqueID => id;
}

/// <summary>A store: its shelf, when the shelf is restocked, and what an extra restock costs.</summary>
public sealed class PubStoreConfig : BaseConfig
{
    public int id;
    public int[] groupID = [];
    public Lang name = new();

    /// <summary>Id of the activity that shows the store; 0 for the market.</summary>
    public int type;
    public StoreRefreshTiming refreshPeriod;
    public int[] refreshParams = [];
    public int capacity;

    /// <summary>How often the player can restock the shelf for free; -1 for any number.</summary>
    public int freeRefreshTimes;
    public RefreshMode[] ExtraConditionArray = [];

    /// <summary>
    /// For each way to restock: how often the player can use it until the shelf is restocked automatically; -1 for any number.
    /// </summary>
    public int[] ExtraRefreshTimeArray = [];

    /// <summary>For each way to restock: the price, such as "1000_80;1002_1" for items, or a number of short breaks.</summary>
    public string[] ExtraParamArray = [];

    // Unused, but part of the agreed format of the tables.
    public string icon = "";

    public override object UniqueID => id;
}

namespace Zoqa.Items;

/// <summary>The kind of an item, which depends on the range of its id.</summary>
public enum ItemhType { None, Currencym, GameItem, Role, Brand, SkinTopic, SkinBox, BgmMap, BgmGame, SkinHeadFrame, SkinTitle, ChristmasDesco }

/// <summary>Whether an item is counted, or is a package with contents.</summary>
public enum ItemType { VirtualItem = 1, PackageItem }

/// <summary>When a package opens: as soon as the player gets it, or after the player has seen it.</summary>
public enum PackageItem { OpenAuto = 1, OpenManual }

public enum ProductBuyType { None = -1, Ad, ItemExchange, Free = 3 }

/// <summary>How the price of a product depends on the number that the player has bought.</summary>
public enum PriceType { Fixed, RangeRandom, EnumSeq, EnumRandom, ArithProg, GeomProg }

/// <summary>When the purchase limit of a product is reset.</summary>
public enum ProductRestrictType { None, Daily, Forever, FixedCycle, DailyMoment, WeekDays }

/// <summary>When a shelf is restocked automatically.</summary>
public enum StoreRefreshTiming { None, Fixed, Hour, DayOfWeek, DayOfMonth }

/// <summary>How a player can restock a shelf: for free, for items, or for short breaks.</summary>
public enum RefreshMode { Free, Goods, Ads }

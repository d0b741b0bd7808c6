namespace Zoqa.Items;

/// <summary>What an item is to the player.</summary>
public enum ItemhType { None, Currencym, GameItem, Role, Brand, SkinTopic, SkinBox, BgmMap, BgmGame, SkinHeadFrame, SkinTitle, ChristmasDesco }

/// <summary>How an item is kept: counted, or opened at once.</summary>
public enum ItemType { VirtualItem = 1, PackageItem }

/// <summary>How a package opens: by itself when the player gets it, or by his hand.</summary>
public enum PackageItem { OpenAuto = 1, OpenManual }

public enum ProductBuyType { None = -1, Ad, ItemExchange, Free = 3 }

/// <summary>How the price of a piece follows from how many were bought.</summary>
public enum PriceType { Fixed, RangeRandom, EnumSeq, EnumRandom, ArithProg, GeomProg }

/// <summary>When the limit of a product begins anew.</summary>
public enum ProductRestrictType { None, Daily, Forever, FixedCycle, DailyMoment, WeekDays }

/// <summary>When a shelf is filled anew by itself.</summary>
public enum StoreRefreshTiming { None, Fixed, Hour, DayOfWeek, DayOfMonth }

/// <summary>How a player has a shelf filled anew.</summary>
public enum RefreshMode { Free, Goods, Ads }

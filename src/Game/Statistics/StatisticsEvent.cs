namespace Zoqa.Statistics;

/// <summary>
/// Keys of the values that are counted for the player. Tables use them in the conditions of activities. "For each item" means
/// that every item has its own value.
/// </summary>
public static class StatisticsEvent
{
    public const int None = 0;

    /// <summary>The current time in milliseconds since 1970. Its message is sent every second.</summary>
    public const int Date = 10000;

    /// <summary>Number of short breaks without a reward.</summary>
    public const int AddUpInsertTimes = 10001;

    /// <summary>Number of short breaks for which the player got a reward.</summary>
    public const int AddUpADTimes = 10002;

    /// <summary>Number of short breaks without a reward today.</summary>
    public const int TodayInsert = 10004;

    /// <summary>Number of short breaks for which the player got a reward today.</summary>
    public const int TodayAD = 10005;

    /// <summary>Number of items spent, for each item.</summary>
    public const int ItemsConsume = 10007;

    /// <summary>Number of items received, for each item.</summary>
    public const int ItemsGet = 10008;

    /// <summary>Number of items spent today, for each item.</summary>
    public const int TodayItemsConsume = 10009;

    /// <summary>Number of items received today, for each item.</summary>
    public const int TodayItemsGet = 10010;

    /// <summary>The player's grade.</summary>
    public const int Lv = 10011;

    /// <summary>Number of grades that the player has completed.</summary>
    public const int LvUpgrade = 10012;

    /// <summary>Number of the player's city.</summary>
    public const int Chapter = 10015;

    /// <summary>Number of cities that the player has reached today.</summary>
    public const int TodayArrChapter = 10016;

    /// <summary>Number of products bought, for each store.</summary>
    public const int StoreBuyTimes = 10017;

    /// <summary>Number bought, for each product.</summary>
    public const int BuyShopTimes = 10018;

    /// <summary>Number of short breaks taken for a product since it was last bought, for each product.</summary>
    public const int ShopRefreshADTimes = 10019;

    /// <summary>Number that the player owns, for each item.</summary>
    public const int possessItem = 10020;
    public const int LimitTaskActDayComplete = 10021;
    public const int HourInDaily = 10500;

    /// <summary>Day of the week, where 0 is Sunday.</summary>
    public const int DayInWeekly = 10501;
    public const int DayInMonthly = 10502;

    /// <summary>Minutes since the announcement, for each activity.</summary>
    public const int LaterWarmUpMinute = 10600;

    /// <summary>Minutes until the beginning, for each activity.</summary>
    public const int BeforeUnlockMinute = 10700;

    /// <summary>Seconds since the program was started.</summary>
    public const int AddUpOnlineTime = 10800;

    /// <summary>Seconds for which the program has been running today.</summary>
    public const int TodayOnlineTime = 10801;

    /// <summary>Number of days since the first start.</summary>
    public const int LaunchLoginDays = 10900;

    /// <summary>Number of days on which the game has been running.</summary>
    public const int AddUpLoginDays = 10901;
    public const int LoginTimes = 10902;

    /// <summary>Number of launches, for each activity.</summary>
    public const int ActivityLaunchTimes = 20000;

    /// <summary>Number of days since the launch, for each activity.</summary>
    public const int ActivityLaunchArrDays = 20001;
    public const int PassPortLv = 20100;
    public const int PassPortGetReward = 20101;

    /// <summary>Number of packages that the player has opened, for each kind of package.</summary>
    public const int BoxOpenTimes = 20300;
    public const int LimitTaskLaunchTime = 29000;
    public const int DonateItem = 30001;
    public const int FBComplete = 30002;
}

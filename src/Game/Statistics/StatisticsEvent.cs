namespace Zoqa.Statistics;

/// <summary>Keys of what is counted about the player. Tables name them as conditions of activities. "By" says what their parts are counted by.</summary>
public static class StatisticsEvent
{
    public const int None = 0;

    /// <summary>Now, in milliseconds. Its message comes every second.</summary>
    public const int Date = 10000;
    public const int AddUpInsertTimes = 10001;
    public const int AddUpADTimes = 10002;
    public const int TodayInsert = 10004;
    public const int TodayAD = 10005;

    /// <summary>By item.</summary>
    public const int ItemsConsume = 10007;

    /// <summary>By item.</summary>
    public const int ItemsGet = 10008;

    /// <summary>By item.</summary>
    public const int TodayItemsConsume = 10009;

    /// <summary>By item.</summary>
    public const int TodayItemsGet = 10010;

    /// <summary>The grade of the player.</summary>
    public const int Lv = 10011;
    public const int LvUpgrade = 10012;

    /// <summary>The city where the player is.</summary>
    public const int Chapter = 10015;

    /// <summary>Cities that the player has reached today.</summary>
    public const int TodayArrChapter = 10016;

    /// <summary>By store.</summary>
    public const int StoreBuyTimes = 10017;

    /// <summary>By product.</summary>
    public const int BuyShopTimes = 10018;

    /// <summary>By product: videos watched for it since it was last bought.</summary>
    public const int ShopRefreshADTimes = 10019;

    /// <summary>By item: what the player owns.</summary>
    public const int possessItem = 10020;
    public const int LimitTaskActDayComplete = 10021;
    public const int HourInDaily = 10500;

    /// <summary>0 is Sunday.</summary>
    public const int DayInWeekly = 10501;
    public const int DayInMonthly = 10502;

    /// <summary>By activity: minutes since its notice.</summary>
    public const int LaterWarmUpMinute = 10600;

    /// <summary>By activity: minutes until it begins.</summary>
    public const int BeforeUnlockMinute = 10700;

    /// <summary>Seconds since the program started.</summary>
    public const int AddUpOnlineTime = 10800;

    /// <summary>Seconds.</summary>
    public const int TodayOnlineTime = 10801;

    /// <summary>Days since the first start.</summary>
    public const int LaunchLoginDays = 10900;

    /// <summary>Days on which the player came.</summary>
    public const int AddUpLoginDays = 10901;
    public const int LoginTimes = 10902;

    /// <summary>By activity.</summary>
    public const int ActivityLaunchTimes = 20000;

    /// <summary>By activity: days since it began.</summary>
    public const int ActivityLaunchArrDays = 20001;
    public const int PassPortLv = 20100;
    public const int PassPortGetReward = 20101;

    /// <summary>By item: packages that the player has opened.</summary>
    public const int BoxOpenTimes = 20300;
    public const int LimitTaskLaunchTime = 29000;
    public const int DonateItem = 30001;
    public const int FBComplete = 30002;
}

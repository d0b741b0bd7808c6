/*
 * Turns messages from the game into stored counts. The constructor pairs message names with
 * handlers, OnInit registers them and OnDispose removes them. The handlers write through
 * GameStatisticsExpansion, which comes back to OpenForChange and so sets isDirty; Updata later
 * saves the Manager. Values that can be worked out on demand, such as the hour or the grade, are
 * functions in ValueFuncs and need no stored count. OnLoaded prepares the data at the start and
 * again after a load, and registers OnDayRefresh, which clears the daily keys.
 */
namespace Zoqa.Statistics;

/// <summary>
/// Counts logins, days, short breaks, items and purchases. Also sends the message of <see cref="StatisticsEvent.Date"/> every
/// second, which activities use as a clock.
/// </summary>
public sealed class GameStatisticsControl : ControlBase<GameStatisticsControl>
{
    const int DaySeconds = 86_400;
    const float SaveInterval = 10;

    static readonly string secondTick = GameStatisticsExpansion.MessageKey(StatisticsEvent.Date);

    /// <summary>Keys that are reset every day.</summary>
    static readonly int[] dailyKeys =
    [
        StatisticsEvent.TodayInsert, StatisticsEvent.TodayAD, StatisticsEvent.TodayItemsConsume, StatisticsEvent.TodayItemsGet,
        StatisticsEvent.TodayArrChapter, StatisticsEvent.TodayOnlineTime,
    ];

    /// <summary>
    /// Kept as a list because removing a listener needs the same delegate that was added; a lambda
    /// written a second time would not be equal to the first.
    /// </summary>
    readonly (string Name, MessageHandler Handler)[] messages;
    readonly NormalTimeHelper second = new(TimeType.EverySec, useScaledTime: false);
    float sinceSave;
    bool isDirty;
    /// <summary>
    /// Login number of this session, kept outside the saved data so that it outlasts a load that
    /// replaces the counts.
    /// </summary>
    long logins;

    public GameStatisticsControl() => messages =
    [
        (GlobalEventType.ShowInterst, _ => Count(StatisticsEvent.AddUpInsertTimes, StatisticsEvent.TodayInsert)),
        (GlobalEventType.AdsPlayCallBack, OnVideoPlayed),
        (GlobalEventType.Item_ItemChange, OnItemChange),
        (GlobalEventType.Item_Use, OnPackageOpened),
        (GlobalEventType.GradeRaised, static _ => GameStatisticsExpansion.AddEventCount(StatisticsEvent.LvUpgrade, 1)),
        (GlobalEventType.GetCityReward, static _ => GameStatisticsExpansion.AddEventCount(StatisticsEvent.TodayArrChapter, 1)),
        (GlobalEventType.ItemUI_ProductReset, OnProductReset),
        (GlobalEventType.ItemUI_ProductReward, OnProductBought),
    ];

    public GameStatisticsManager Manager { get; private set; } = new();

    /// <summary>
    /// GameValue looks here before it reads a stored count. Entries are added with TryAdd, so the
    /// first function for a key stays.
    /// </summary>
    internal Dictionary<int, Func<object[], long>> ValueFuncs { get; } = [];

    public override void OnInit()
    {
        Manager = DataManagerPool.Saved(Manager);
        ValueFuncs.TryAdd(StatisticsEvent.Date, static _ => TimeUtil.Now);
        ValueFuncs.TryAdd(StatisticsEvent.HourInDaily, static _ => TimeUtil.LocalNow.Hour);
        ValueFuncs.TryAdd(StatisticsEvent.DayInWeekly, static _ => (int)TimeUtil.LocalNow.DayOfWeek);
        ValueFuncs.TryAdd(StatisticsEvent.DayInMonthly, static _ => TimeUtil.LocalNow.Day);
        ValueFuncs.TryAdd(StatisticsEvent.Lv, static _ => CharacterInfoControl.I.ChaGrade);
        ValueFuncs.TryAdd(StatisticsEvent.Chapter, static _ => CharacterInfoControl.I.ChaLevel);
        // The id must arrive as an int, because GameValue passes its arguments on unconverted;
        // anything else gives 0.
        ValueFuncs.TryAdd(StatisticsEvent.possessItem, static args => args is [int item, ..] ? ItemhControl.I.GetItemCount(item) : 0);
        // Must be set before OnLoaded, which writes it into the data: 4 saved logins make this
        // session number 5.
        logins = GameStatisticsExpansion.EventCount(StatisticsEvent.LoginTimes) + 1;
        // Called directly because the listener for the refresh message is only added further down.
        OnLoaded([]);
        foreach (var (name, handler) in messages)
            MsgDispatcher.AddEventListener(name, handler);
        CommonMsgDispatcher.AddEventListener(GlobalEventType.CommonModule_Activity_Lunch, OnActivityLaunch);
        CommonMsgDispatcher.AddEventListener(GlobalEventType.CommonModule_StatisticsData_Refresh, OnLoaded);
        second.AddTimeCount(onEverySecond: OnSecond);
    }

    public override void Updata(float elapsed, float realElapsed)
    {
        // Time also adds up while nothing has changed, so the first change after a quiet spell is
        // saved at the next update, and further ones at least 10 seconds after that.
        sinceSave += realElapsed;
        if (isDirty && sinceSave >= SaveInterval)
        {
            isDirty = false;
            sinceSave = 0;
            Manager.Save();
        }
    }

    public override void OnDispose()
    {
        second.RemoveTimeCount();
        foreach (var (name, handler) in messages)
            MsgDispatcher.RemoveEventListener(name, handler);
        CommonMsgDispatcher.ResetListeners();
        TimeToRefreshControl.I.RemoveRefreshHandle(0, OnDayRefresh);
        base.OnDispose();
    }

    void OnSecond(int timer, int remaining)
    {
        // The value of Date is in milliseconds, so one tick reports a difference of 1000.
        CommonMsgDispatcher.SendMessageGetKey(secondTick, 1000);
        // These counts need not be saved immediately.
        Manager.AddCount(StatisticsEvent.TodayOnlineTime, 1);
        // Set rather than added, since the source already gives a running total. Going to the
        // Manager directly leaves isDirty alone, so these two counts are written along with the
        // next save that another change causes.
        Manager.SetCount(StatisticsEvent.AddUpOnlineTime, SDKToolManager.GetDurationTimeStatic());
    }

    /// <summary>
    /// Returns the counts so that the caller can change them. They are saved within <see cref="SaveInterval"/> seconds.
    /// </summary>
    internal GameStatisticsManager OpenForChange()
    {
        isDirty = true;
        return Manager;
    }

    /// <summary>
    /// Called when saved data was loaded, possibly from another device. The current session counts as one login in the loaded
    /// data, too.
    /// </summary>
    void OnLoaded(object[] args)
    {
        var data = Manager.data;
        // Must come before the refresh handle is added, because OnDayRefresh measures from this
        // time.
        if (data.firstStartTimeStamp == 0)
            data.firstStartTimeStamp = TimeUtil.Now;
        // The larger number wins, so loading older data cannot lower the count: in session 5,
        // loaded data with 3 logins is raised to 5.
        logins = Math.Max(logins, GameStatisticsExpansion.EventCount(StatisticsEvent.LoginTimes));
        GameStatisticsExpansion.SetEventCount(StatisticsEvent.LoginTimes, logins);
        // This method runs again after each load; without the removal, a day could be counted
        // twice.
        TimeToRefreshControl.I.RemoveRefreshHandle(0, OnDayRefresh);
        TimeToRefreshControl.I.AddRefreshHandle(0, data.lastRefreshTimeStamp, OnDayRefresh, null, DaySeconds);
    }

    void OnDayRefresh(long midnight)
    {
        var data = Manager.data;
        // OnLoaded hands this time back when it registers the handle again, so that the refresh
        // continues from the last day handled.
        data.lastRefreshTimeStamp = midnight;
        GameStatisticsExpansion.AddEventCount(StatisticsEvent.AddUpLoginDays, 1);
        // Setting a key to 0 removes its whole record, so today's counts of single items disappear
        // too.
        foreach (var key in dailyKeys)
            GameStatisticsExpansion.ResetEventCount(key);
        // Counts full periods of 24 hours, not dates: after a first start at 20:00, the next
        // midnight gives 0 days and the one after it, 28 hours later, gives 1.
        var sinceFirstStart = TimeUtil.LocalNow - TimeHelper.ToDateTime(data.firstStartTimeStamp);
        GameStatisticsExpansion.SetEventCount(StatisticsEvent.LaunchLoginDays, sinceFirstStart.Days);
    }

    static void OnVideoPlayed(object[] args)
    {
        if (args is [true, ..])
            Count(StatisticsEvent.AddUpADTimes, StatisticsEvent.TodayAD);
    }

    static void OnItemChange(object[] args)
    {
        if (args is not [int item, long change, ..])
            return;
        // The sign selects the pair of keys and the amount is stored as positive: a change of -3
        // adds 3 to both counts of spent items.
        var (ever, today) = change < 0
            ? (StatisticsEvent.ItemsConsume, StatisticsEvent.TodayItemsConsume)
            : (StatisticsEvent.ItemsGet, StatisticsEvent.TodayItemsGet);
        GameStatisticsExpansion.AddEventCount(ever, item, Math.Abs(change));
        GameStatisticsExpansion.AddEventCount(today, item, Math.Abs(change));
    }

    static void OnPackageOpened(object[] args)
    {
        if (args is [int package, long count, ..])
            GameStatisticsExpansion.AddEventCount(StatisticsEvent.BoxOpenTimes, package, count);
    }

    static void OnProductReset(object[] args)
    {
        // Setting a part to 0 adds the negative of its count, so 3 becomes 0 but the entry stays
        // in the list, unlike when a whole key is set to 0.
        if (args is [int product, ..])
            GameStatisticsExpansion.SetEventCount(StatisticsEvent.ShopRefreshADTimes, product, 0);
    }

    /// <summary>The arguments are the id of the product, the number bought and the id of the store.</summary>
    static void OnProductBought(object[] args)
    {
        // The store is checked separately, so a message without one still counts for the product.
        // Convert accepts the number as int or long.
        if (args is [_, _, int store, ..])
            GameStatisticsExpansion.AddEventCount(StatisticsEvent.StoreBuyTimes, store, Convert.ToInt64(args[1]));
        if (args is [int product, var count, ..])
            GameStatisticsExpansion.AddEventCount(StatisticsEvent.BuyShopTimes, product, Convert.ToInt64(count));
        // A purchase starts the count of breaks for this product again.
        OnProductReset(args);
    }

    static void OnActivityLaunch(object[] args)
    {
        if (args is [int activity, ..])
            GameStatisticsExpansion.AddEventCount(StatisticsEvent.ActivityLaunchTimes, activity, 1);
    }

    /// <summary>
    /// Only the second key is in dailyKeys, so the first keeps its total when the day changes.
    /// </summary>
    static void Count(int ever, int today)
    {
        GameStatisticsExpansion.AddEventCount(ever, 1);
        GameStatisticsExpansion.AddEventCount(today, 1);
    }
}

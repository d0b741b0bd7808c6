using System.Text;
using Zoqa.Engine;

namespace Zoqa.Activities;

/// <summary>Starts and ends activities. Checks their conditions every second.</summary>
public sealed partial class ActivityControl : ControlBase<ActivityControl>
{
    /// <summary>Name of the online parameter with the operator's table, which replaces the built-in one.</summary>
    const string OnlineTable = "common_ActivityConfig";

    const int Minute = 60_000, Day = 24 * 60 * Minute;

    readonly OrderedDictionary<int, ActivityBase> activities = [];
    ActivityManager manager = new();

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, Begin);
        CommonMsgDispatcher.AddEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), OnSecond);
        ItemhControl.I.GetCommonItem.Add(ReplacementFor);
        InitScreens();
        DefineValue(StatisticsEvent.LaterWarmUpMinute, static activity => Since(activity.Data.WarmTimeStamp) / Minute);
        DefineValue(StatisticsEvent.BeforeUnlockMinute, MinutesUntilLaunch);
        DefineValue(StatisticsEvent.ActivityLaunchArrDays, static activity => Since(activity.Data.LaunchTimeStamp) / Day);
    }

    public override void OnDispose()
    {
        ItemhControl.I.GetCommonItem.Remove(ReplacementFor);
        MsgDispatcher.RemoveEventListener(GlobalEventType.OpenUI, OnOpened);
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, Begin);
        CommonMsgDispatcher.RemoveEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), OnSecond);
        base.OnDispose();
    }

    /// <summary>
    /// Functions that create activities with special behaviour. Each is called with every row of the table, and returns null
    /// if the row is not meant for it. All other rows become plain activities.
    /// </summary>
    public List<Func<PubActivityConfig, ActivityBase?>> Kinds { get; } = [];

    /// <summary>The activity with this id; null if there is none of this type.</summary>
    public T? GetActivity<T>(int id) where T : ActivityBase => activities.GetValueOrDefault(id) as T;

    public IEnumerable<T> All<T>() where T : ActivityBase => activities.Values.OfType<T>();

    public ActivityItemData GetItemData(int id)
    {
        if (manager.data.datas.Find(id, static (data, id) => data.id == id) is not { } known)
            manager.data.datas.Add(known = new() { id = id });
        return known;
    }

    internal void Save() => manager.Save();

    void Begin(object[] args)
    {
        if (AppInfoManager.GetOnlineConfigParams(OnlineTable) is { Length: > 0 } table)
            ConfigRead.ReplaceConfig(Tables.dicActivity, Encoding.UTF8.GetBytes(table));
        activities.Clear();
        foreach (var config in Tables.dicActivity.Values)
            activities.Add(config.id, Create(config));
        foreach (var activity in activities.Values)
            Safely.Call(activity, static activity => activity.Begin());
    }

    void OnSecond(object[] args)
    {
        foreach (var activity in activities.Values)
            Safely.Call(activity, static activity =>
            {
                activity.Advance();
                activity.OnSecond();
            });
        RefreshScreens();
    }

    /// <summary>Defines a value of each activity that the conditions of activities can use.</summary>
    void DefineValue(int key, Func<ActivityBase, long> valueOf) => GameStatisticsExpansion.RegisteredValueFunc(key,
        args => args is [int id, ..] && GetActivity<ActivityBase>(id) is { } activity ? valueOf(activity) : 0);

    static long MinutesUntilLaunch(ActivityBase activity) =>
        activity is { IsLaunched: false, LaunchDate: > 0 and var date } ? (date - TimeUtil.Now) / Minute : 0;

    /// <summary>Milliseconds since a timestamp; 0 if there is none.</summary>
    static long Since(long timestamp) => timestamp > 0 ? TimeUtil.Now - timestamp : 0;

    ActivityBase Create(PubActivityConfig config) =>
        Kinds.Select(create => create(config)).FirstOrDefault(static activity => activity != null) ?? new(config);

    IEnumerable<RewardData>? ReplacementFor(RewardData item) =>
        activities.Values.Select(activity => activity.ReplacementFor(item)).FirstOrDefault(static items => items != null);
}

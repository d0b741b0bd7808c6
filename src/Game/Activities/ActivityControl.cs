using System.Text;

namespace Zoqa.Activities;

/// <summary>Lets activities begin and end by their conditions, which it looks at every second.</summary>
public sealed partial class ActivityControl : ControlBase<ActivityControl>
{
    /// <summary>The operator's table, in the place of the game's own.</summary>
    const string OnlineTable = "common_ActivityConfig";

    const int Minute = 60_000, Day = 24 * 60 * Minute;

    readonly OrderedDictionary<int, ActivityBase> activities = [];
    ActivityManager manager = new();

    static Dictionary<int, PubActivityConfig> Table => ConfigMgr.Instance.dicActivity;

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, Begin);
        CommonMsgDispatcher.AddEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), OnSecond);
        ItemhControl.I.GetCommonItem.Add(Make);
        InitScreens();
        Answer(StatisticsEvent.LaterWarmUpMinute, static activity => Since(activity.Data.WarmTimeStamp) / Minute);
        Answer(StatisticsEvent.BeforeUnlockMinute, static activity => activity is { IsLaunched: false, LaunchDate: > 0 and var date } ? (date - TimeUtil.Now) / Minute : 0);
        Answer(StatisticsEvent.ActivityLaunchArrDays, static activity => Since(activity.Data.LaunchTimeStamp) / Day);
    }

    public override void OnDispose()
    {
        ItemhControl.I.GetCommonItem.Remove(Make);
        MsgDispatcher.RemoveEventListener(GlobalEventType.OpenUI, OnOpened);
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, Begin);
        CommonMsgDispatcher.RemoveEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), OnSecond);
        base.OnDispose();
    }

    /// <summary>
    /// Features whose activities do something by themselves. Each is asked for every row of the table; the first that knows it
    /// makes the activity, and the others are plain ones.
    /// </summary>
    public List<Func<PubActivityConfig, ActivityBase?>> Kinds { get; } = [];

    /// <summary>Null when there is none of this kind.</summary>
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
            ConfigRead.ReplaceConfig(Table, Encoding.UTF8.GetBytes(table));
        activities.Clear();
        foreach (var config in Table.Values)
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

    void Answer(int key, Func<ActivityBase, long> answer) => GameStatisticsExpansion.RegisteredValueFunc(key,
        args => args is [int id, ..] && GetActivity<ActivityBase>(id) is { } activity ? answer(activity) : 0);

    static long Since(long moment) => moment > 0 ? TimeUtil.Now - moment : 0;

    ActivityBase Create(PubActivityConfig config) => Kinds.Select(kind => kind(config)).FirstOrDefault(static made => made != null) ?? new(config);

    IEnumerable<RewardData>? Make(RewardData thing) => activities.Values.Select(activity => activity.Make(thing)).FirstOrDefault(static made => made != null);
}

using Zoqa.Engine;

namespace Zoqa.Common;

/// <summary>
/// The game's one clock for dates: the server's time, asked for again and again, and running on steady time in between.
/// </summary>
[ControlOrder(-1)]
public sealed class TimeControl : ControlBase<TimeControl>
{
    /// <summary>Seconds between two questions.</summary>
    const double SyncInterval = 30;

    /// <summary>1 when a tester wants the device's own time.</summary>
    internal const string TimeSet = "TimeSet_Zoqa";

    readonly List<PivotalTimestampEvent> pivotalEvents = [];
    TimeProviderBase? timeProvider;
    bool useLocalTime;
    long syncServerMilliSeconds;
    double syncRealtime, lastRequest;
    int today;

    /// <summary>The player's calendar shows another day: at midnight, or because he travels.</summary>
    public event Action? onStrideDay;

    /// <summary>Once true it stays so.</summary>
    public bool SyncTimeSucc { get; private set; }

    /// <summary>Milliseconds since 1970 in whole seconds; 0 until the time is known.</summary>
    public long CurrentUTCTimeMilliSeconds { get; private set; }

    public override void OnInit()
    {
        MsgDispatcher.AddEventListener(GlobalEventType.GamePause, OnGamePause);
        useLocalTime = UserDataPrefs.GetInt(TimeSet) == 1;
        if (useLocalTime)
            CLog.Warning("注意：当前使用的是本地时间！！！");
        else
            CLog.Log("注意：当前使用的是服务器时间！！！");
        RequestSync();
    }

    public override void Updata(float elapsed, float realElapsed)
    {
        if (Time.RealNow - lastRequest >= SyncInterval)
            RequestSync();
        if (SyncTimeSucc)
            RefreshCurrentTime();
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.GamePause, OnGamePause);
        base.OnDispose();
    }

    public void SwitchToLocalTime()
    {
        useLocalTime = true;
        RequestSync();
    }

    /// <summary>Answers from now on in place of the device's services.</summary>
    public void SetTimeProvider(TimeProviderBase provider)
    {
        timeProvider = provider;
        RequestSync();
    }

    /// <summary>Whoever chose this machine's time keeps it, whatever a server says.</summary>
    public void SyncTimeSuccess(long utcMilliSeconds)
    {
        if (!useLocalTime)
            Sync(utcMilliSeconds);
    }

    /// <summary>The clock goes on from the last time that was known.</summary>
    public void SyncTimeFail() => CLog.LogByColor(1, 0, 0, 1, "SyncTimeFail");

    /// <summary>Calls once, as soon as the clock has reached a time.</summary>
    public PivotalTimestampEvent RegisterTimestampEvent(long utcMilliSeconds, Action callback)
    {
        var pivotal = new PivotalTimestampEvent(utcMilliSeconds, callback);
        pivotalEvents.Add(pivotal);
        return pivotal;
    }

    public void UnregisterTimestampEvent(PivotalTimestampEvent pivotal) => pivotalEvents.Remove(pivotal);

    void Sync(long utcMilliSeconds)
    {
        lastRequest = syncRealtime = Time.RealNow;
        syncServerMilliSeconds = utcMilliSeconds;
        CLog.LogByColor(0, 1, 0, 1, "SyncTime:" + utcMilliSeconds);
        GameFrameEntry.GetModule<TimeModule>().SetServerTime(utcMilliSeconds / 1000.0);
        RefreshCurrentTime();
        SyncTimeSucc = true;
        DataManagerPool.Instance.OnServerTime(utcMilliSeconds);
    }

    void RequestSync()
    {
        lastRequest = Time.RealNow;
        if (useLocalTime)
            Sync(TimeUtil.GetLocalUTCTimeStampMilliSecond());
        else if (timeProvider != null)
        {
            CLog.LogByColor(0, 1, 0, 1, "timeProvider SyncTime");
            timeProvider.RequestServerTimeStamp();
        }
        else if (SDKToolManager.GetServerTimeStaticZeroZone() is >= 1 and var known)
            SyncTimeSuccess(known);
        else
            SyncTimeFail();
    }

    void RefreshCurrentTime()
    {
        CurrentUTCTimeMilliSeconds = syncServerMilliSeconds + (long)(Time.RealNow - syncRealtime) * 1000;
        for (var i = pivotalEvents.Count - 1; i >= 0; i--)
            if (i < pivotalEvents.Count && pivotalEvents[i] is var due && due.PivotalTimestampMilliSeconds <= CurrentUTCTimeMilliSeconds)
            {
                pivotalEvents.RemoveAt(i);
                due.InvokeAction();
            }
        if (today == TimeUtil.Today)
            return;
        today = TimeUtil.Today;
        onStrideDay?.Invoke();
    }

    /// <summary>Steady time may have stood still while the player was away.</summary>
    void OnGamePause(object[] args)
    {
        if (!(bool)args[0])
            RequestSync();
    }
}

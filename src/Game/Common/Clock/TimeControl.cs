using Zoqa.Engine;

namespace Zoqa.Common;

/// <summary>The clock for dates. It regularly asks for the server's time, and measures the time in between itself.</summary>
[ControlOrder(-1)]
public sealed class TimeControl : ControlBase<TimeControl>
{
    /// <summary>Seconds between two requests for the time.</summary>
    const double SyncInterval = 30;

    /// <summary>Name of the preference that is 1 if a tester wants to use the device's own time.</summary>
    internal const string TimeSet = "TimeSet_Zoqa";

    readonly List<PivotalTimestampEvent> pivotalEvents = [];
    TimeProviderBase? timeProvider;
    bool useLocalTime;

    /// <summary>The last known time, in milliseconds since 1970.</summary>
    long syncServerMilliSeconds;

    /// <summary><see cref="Time.RealNow"/> when <see cref="syncServerMilliSeconds"/> was set.</summary>
    double syncRealtime;
    double lastRequest;
    int today;

    /// <summary>Called when the player's date changes: at midnight, or because of travel.</summary>
    public event Action? onStrideDay;

    /// <summary>Whether the time is known. Once true, this does not change.</summary>
    public bool SyncTimeSucc { get; private set; }

    /// <summary>Milliseconds since 1970, updated in steps of whole seconds; 0 until the time is known.</summary>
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

    /// <summary>Sets a source of time that is used instead of the device's services.</summary>
    public void SetTimeProvider(TimeProviderBase provider)
    {
        timeProvider = provider;
        RequestSync();
    }

    /// <summary>Sets the time of the server. Ignored if the player uses the device's own time.</summary>
    public void SyncTimeSuccess(long utcMilliSeconds)
    {
        if (!useLocalTime)
            Sync(utcMilliSeconds);
    }

    /// <summary>Called if the server does not answer. The clock continues from the last known time.</summary>
    public void SyncTimeFail() => CLog.LogByColor(1, 0, 0, 1, "SyncTimeFail");

    /// <summary>Calls back once, when the clock reaches a time.</summary>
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
        InvokeDueEvents();
        if (today == TimeUtil.Today)
            return;
        today = TimeUtil.Today;
        onStrideDay?.Invoke();
    }

    void InvokeDueEvents()
    {
        for (var i = pivotalEvents.Count - 1; i >= 0; i--)
        {
            // A callback may have removed other events.
            if (i >= pivotalEvents.Count || pivotalEvents[i].PivotalTimestampMilliSeconds > CurrentUTCTimeMilliSeconds)
                continue;
            var due = pivotalEvents[i];
            pivotalEvents.RemoveAt(i);
            due.InvokeAction();
        }
    }

    /// <summary>
    /// Asks for the time again after a pause, because the internal timer may have stopped while the computer slept.
    /// </summary>
    void OnGamePause(object[] args)
    {
        if (!(bool)args[0])
            RequestSync();
    }
}

using Zoqa.Engine;

namespace Zoqa.Common;

/// <summary>Takes a time or what remains until then, in milliseconds.</summary>
public delegate void RefreshDelegate(long value);

/// <summary>
/// Calls features back when something of theirs begins anew, such as each day at an hour. They keep the time that they are
/// given, and hand it in again at the next start.
/// </summary>
public sealed class TimeToRefreshControl : Component
{
    static TimeToRefreshControl? instance;

    /// <summary>Replaced, never changed, so that features may come and go while they are called.</summary>
    RefreshEntry[] entries = [];
    float tickTimer;

    public static TimeToRefreshControl I => Helper.Single(ref instance);

    /// <param name="hour">The hour of the day at which it begins anew.</param>
    /// <param name="lastRefreshTimeStamp">When it last did; 0 for never.</param>
    /// <param name="onRefresh">Called with the time at which it was due, so late as the player comes.</param>
    /// <param name="onCountDown">Called every second with the time that remains.</param>
    public void AddRefreshHandle(int hour, long lastRefreshTimeStamp, RefreshDelegate onRefresh, RefreshDelegate? onCountDown, int intervalSeconds) =>
        entries = [.. entries, new(hour, TimeSpan.FromSeconds(intervalSeconds), onRefresh, onCountDown) { LastRefreshTime = lastRefreshTimeStamp }];

    public void RemoveRefreshHandle(int hour, RefreshDelegate onRefresh) =>
        entries = [.. entries.Where(entry => entry.Hour != hour || entry.OnRefresh != onRefresh)];

    protected override void Awake() => MsgDispatcher.AddEventListener(GlobalEventType.ExitGame, OnExitGame);

    protected override void OnDestroy() => MsgDispatcher.RemoveEventListener(GlobalEventType.ExitGame, OnExitGame);

    protected override void Update()
    {
        tickTimer += Time.DeltaTime;
        if (tickTimer < 1)
            return;
        tickTimer -= 1;
        var now = TimeUtil.Now;
        foreach (var entry in entries)
            Safely.Call(entry, now, static (entry, now) => entry.Check(now));
    }

    void OnExitGame(object[] args) => entries = [];

    sealed record RefreshEntry(int Hour, TimeSpan Interval, RefreshDelegate OnRefresh, RefreshDelegate? OnCountDown)
    {
        public long LastRefreshTime { get; set; }

        public void Check(long now)
        {
            var date = TimeHelper.ToDateTime(now);
            // Where the player was then, the day may have begun at another moment.
            var last = LatestBoundary(TimeHelper.ToDateTime(LastRefreshTime));
            // The last time may lie far ahead: the machine's clock was wrong then, and is right now.
            if ((date - last).Duration() >= Interval)
            {
                last = LatestBoundary(date);
                LastRefreshTime = TimeHelper.ToTimestampLong(last);
                OnRefresh(LastRefreshTime);
            }
            OnCountDown?.Invoke(TimeHelper.ToTimestampLong(last + Interval) - now);
        }

        /// <summary>Several times a day, they count from the hour on.</summary>
        DateTime LatestBoundary(DateTime now)
        {
            var boundary = now.Date.AddHours(now.Hour < Hour ? Hour - 24 : Hour);
            return boundary + Interval * Math.Floor((now - boundary) / Interval);
        }
    }
}

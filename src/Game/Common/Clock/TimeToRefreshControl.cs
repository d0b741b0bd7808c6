using Zoqa.Engine;

namespace Zoqa.Common;

/// <summary>Receives a time, or the time left until then, in milliseconds.</summary>
public delegate void RefreshDelegate(long value);

/// <summary>
/// Calls features back at regular times, such as every day at a certain hour. The features save the time that they receive, and
/// pass it in again at the next start.
/// </summary>
public sealed class TimeToRefreshControl : Component
{
    static TimeToRefreshControl? instance;

    /// <summary>Replaced and never modified, so that features can be added and removed during the callbacks.</summary>
    RefreshEntry[] entries = [];
    float tickTimer;

    public static TimeToRefreshControl I => Helper.Single(ref instance);

    /// <param name="hour">Hour of the day at which the interval begins.</param>
    /// <param name="lastRefreshTimeStamp">Time of the last call in milliseconds since 1970; 0 if there was none.</param>
    /// <param name="onRefresh">Called with the time when the call was due, which may be long ago.</param>
    /// <param name="onCountDown">Called every second with the time left.</param>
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
            // The player may be in another time zone now, where the interval begins at another time.
            var last = LatestBoundary(TimeHelper.ToDateTime(LastRefreshTime));
            // The last time may be far in the future, if the clock was wrong then.
            if ((date - last).Duration() >= Interval)
            {
                last = LatestBoundary(date);
                LastRefreshTime = TimeHelper.ToTimestampLong(last);
                OnRefresh(LastRefreshTime);
            }
            OnCountDown?.Invoke(TimeHelper.ToTimestampLong(last + Interval) - now);
        }

        /// <summary>The start of the current interval. Intervals shorter than a day are counted from the hour.</summary>
        DateTime LatestBoundary(DateTime now)
        {
            var boundary = now.Date.AddHours(now.Hour < Hour ? Hour - 24 : Hour);
            return boundary + Interval * Math.Floor((now - boundary) / Interval);
        }
    }
}

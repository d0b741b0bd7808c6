using System.Globalization;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// The game's clock and timers. Countdowns run on steady time, so that nobody shortens them by setting the clock.
/// All timers share their ids, from 1 up; one that is added or removed during a pass is so at once, but first called in the next.
/// </summary>
public sealed class TimeModule : GameFrameModule
{
    const float LongestPlay = 1;

    /// <summary>The moment from which the clock counts, as a timestamp.</summary>
    static long zero;

    readonly List<ClockTimer> clockTimers = [];
    readonly List<FrameTimer> frameTimers = [];
    int lastId;
    double serverOffset;
    bool gamePaused, hasFocus = GameFrameMono.HasFocus;

    public override int Priority => 60;

    static double Running => Time.RealNow * 1000;

    /// <summary>Lets the clock count from a day of the game's own, in place of 1970.</summary>
    public static void SetStartTime(int year, int month, int day) => zero = TimeHelper.ToTimestampLong(new(year, month, day));

    /// <summary>The coming midnight of the player, in seconds on the clock.</summary>
    public static int GetToDayZeroTime() => Midnight(1);

    /// <summary>The midnight after that.</summary>
    public static int GetNextDayTwoTime() => Midnight(2);

    /// <summary>Milliseconds since 1970, put right by the server's time once it is known.</summary>
    public double GetNowTime() => TimeHelper.NowTimestamp - zero + serverOffset;

    /// <summary>The same on the player's calendar, from whatever day the clock counts.</summary>
    public DateTime Date => TimeHelper.ToDateTime((long)GetNowTime() + zero);

    /// <summary>Seconds since 1970 on this device's clock.</summary>
    public int GetNowTimeInt() => (int)GetNowTimeLong();

    /// <inheritdoc cref="GetNowTimeInt"/>
    public long GetNowTimeLong() => (TimeHelper.NowTimestamp - zero) / 1000;

    /// <summary>Milliseconds since the program started, whatever its clocks are set to.</summary>
    public double RealtimeSinceStartup() => Running;

    public void SetServerTime(double seconds) => serverOffset += seconds * 1000 - GetNowTime();

    /// <param name="onSecond">Called every second with the seconds that remain.</param>
    /// <returns>The timer's id, or -1 without a handler.</returns>
    public int SetCountDown(int seconds, CompleteHandler? onComplete, EveryHandle? onSecond = null) =>
        AddDeadline(Running + seconds * 1000.0, false, 1000, onComplete, onSecond);

    /// <param name="onFrame">Called every frame with the milliseconds that remain.</param>
    /// <inheritdoc cref="SetCountDown"/>
    public int SetCountDownByMillisecond(int ms, CompleteHandler? onComplete, EveryHandle? onFrame = null) =>
        AddDeadline(Running + ms, false, 1, onComplete, onFrame);

    /// <summary>Waits for a moment of <see cref="GetNowTime"/>, given in seconds.</summary>
    /// <inheritdoc cref="SetCountDown"/>
    public int SetDeadLine(double clockSeconds, CompleteHandler? onComplete, EveryHandle? onSecond = null) =>
        AddDeadline(clockSeconds * 1000, true, 1000, onComplete, onSecond);

    /// <summary>The same for a moment in milliseconds.</summary>
    /// <inheritdoc cref="SetCountDown"/>
    public int SetDeadLineMs(double clockMs, CompleteHandler? onComplete, EveryHandle? onSecond = null) =>
        AddDeadline(clockMs, true, 1000, onComplete, onSecond);

    /// <summary>The same for seconds as tables and servers write them.</summary>
    /// <inheritdoc cref="SetCountDown"/>
    public int SetDeadLineStr(string clockSeconds, CompleteHandler? onComplete, EveryHandle? onSecond = null) =>
        SetDeadLine(double.Parse(clockSeconds, CultureInfo.InvariantCulture), onComplete, onSecond);

    /// <returns>The timer's id, or -1 without a handler.</returns>
    public int SetEverySecond(EveryHandle? handle, int seconds = 1) => AddInterval(handle, 1000, seconds);

    /// <inheritdoc cref="SetEverySecond"/>
    public int SetEveryMilliSecond(EveryHandle? handle, int ms) => AddInterval(handle, 1, ms);

    /// <inheritdoc cref="SetEverySecond"/>
    public int SetEveryMinute(EveryHandle? handle, int minutes = 1) => AddInterval(handle, 60_000, minutes);

    /// <summary>
    /// Calls again and again with the seconds counted: the interval, or less when the game is paused in between. Frames over a
    /// second are no play and do not count: the program stood still.
    /// </summary>
    /// <param name="useGamePause">Stands still while the game is paused.</param>
    public int AddLoopTimer(float interval, bool useGamePause, bool useTimeScale, Action<float> callback)
    {
        var id = Add(new FrameTimer(++lastId, interval, useTimeScale, callback) { UseGamePause = useGamePause, LongestFrame = LongestPlay });
        CLog.Log(LogTAG.Time, "当前循环计时器个数：" + frameTimers.Count);
        return id;
    }

    /// <summary>Calls once after some seconds, and meanwhile every frame with the time counted and every second.</summary>
    public int AddFrameTimer(float duration, bool useTimeScale, Action? onComplete, Action<float>? onUpdate = null, Action? onEverySecond = null)
    {
        var id = ++lastId;
        if (onEverySecond != null)
            Add(new FrameTimer(id, 1, useTimeScale, _ => onEverySecond()));
        return Add(new FrameTimer(id, duration, useTimeScale, _ =>
        {
            RemoveTime(id);
            onComplete?.Invoke();
        }) { OnUpdate = onUpdate });
    }

    public int AddFrameEverySecondTimer(bool useTimeScale, Action callback) =>
        Add(new FrameTimer(++lastId, 1, useTimeScale, _ => callback()));

    public int AddFrameEveryMinuteTimer(bool useTimeScale, Action callback) =>
        Add(new FrameTimer(++lastId, 60, useTimeScale, _ => callback()));

    /// <summary>Ends a timer of any kind; an id that is over does nothing.</summary>
    public void RemoveTime(int id)
    {
        foreach (var timer in clockTimers)
            timer.Removed |= timer.Id == id;
        foreach (var timer in frameTimers)
            timer.Removed |= timer.Id == id;
    }

    /// <returns>The whole seconds counted since the last call.</returns>
    public int RemoveLoopTimer(int id)
    {
        var counted = (int)(Find(id, nameof(RemoveLoopTimer))?.Elapsed ?? 0);
        RemoveTime(id);
        return counted;
    }

    /// <inheritdoc cref="RemoveLoopTimer"/>
    public int PauseLoopTimer(int id)
    {
        if (Find(id, nameof(PauseLoopTimer)) is not { } timer)
            return 0;
        timer.Paused = true;
        return (int)timer.Elapsed;
    }

    public void PlayLoopTimer(int id)
    {
        if (Find(id, nameof(PlayLoopTimer)) is { } timer)
            timer.Paused = false;
    }

    public void ResetLoopTimer(int id, bool resetTotal)
    {
        if (Find(id, nameof(ResetLoopTimer)) is not { } timer)
            return;
        timer.Elapsed = 0;
        if (resetTotal)
            timer.Total = 0;
    }

    /// <summary>All whole seconds that the timer counted.</summary>
    public int GetLoopTimerValue(int id) => (int)(Find(id, nameof(GetLoopTimerValue))?.Total ?? 0);

    public override void Init(object[] args)
    {
        zero = 0;
        base.Init(args);
    }

    public override void Start()
    {
        MsgDispatcher.AddEventListener(GlobalEventType.NewGamePause, OnGamePause);
        MsgDispatcher.AddEventListener(GlobalEventType.GameFocus, OnFocus);
    }

    public override void Update(float elapsed, float realElapsed)
    {
        clockTimers.RemoveAll(static timer => timer.Removed);
        var date = GetNowTime();
        for (int i = 0, count = clockTimers.Count; i < count; i++)
            if (!clockTimers[i].Removed)
                Safely.Call(clockTimers[i], (Running, date), static (timer, now) => timer.Update(now.Running, now.date));

        frameTimers.RemoveAll(static timer => timer.Removed);
        if (!hasFocus)
            return;
        for (int i = 0, count = frameTimers.Count; i < count; i++)
            if (frameTimers[i] is { Removed: false, Paused: false } timer && !(gamePaused && timer.UseGamePause))
                Safely.Call(timer, (elapsed, realElapsed), static (timer, time) => timer.Update(time.elapsed, time.realElapsed));
    }

    public override void Shutdown()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.NewGamePause, OnGamePause);
        MsgDispatcher.RemoveEventListener(GlobalEventType.GameFocus, OnFocus);
        clockTimers.Clear();
        frameTimers.Clear();
    }

    static int Midnight(int days) => (int)((TimeHelper.ToTimestampLong(TimeHelper.Now.Date.AddDays(days)) - zero) / 1000);

    void OnGamePause(object[] args)
    {
        gamePaused = (bool)args[0];
        for (int i = 0, count = frameTimers.Count; gamePaused && i < count; i++)
            if (frameTimers[i] is { Removed: false, UseGamePause: true })
                Safely.Call(frameTimers[i], static timer => timer.Flush());
    }

    void OnFocus(object[] args) => hasFocus = (bool)args[0];

    int AddDeadline(double deadline, bool isDate, int unit, CompleteHandler? onComplete, EveryHandle? every) =>
        onComplete == null ? -1 : Add(new ClockTimer(++lastId, Running, unit, 1, every) { Deadline = deadline, IsDate = isDate, Complete = onComplete });

    int AddInterval(EveryHandle? handle, int unit, int interval) =>
        handle == null ? -1 : Add(new ClockTimer(++lastId, Running, unit, interval, handle));

    int Add(ClockTimer timer)
    {
        clockTimers.Add(timer);
        return timer.Id;
    }

    int Add(FrameTimer timer)
    {
        frameTimers.Add(timer);
        return timer.Id;
    }

    FrameTimer? Find(int id, string operation)
    {
        var found = frameTimers.Find(timer => timer.Id == id && !timer.Removed);
        if (found == null)
            CLog.Warning($"{operation}，未找到对应ID[{id}]的数据类");
        return found;
    }
}

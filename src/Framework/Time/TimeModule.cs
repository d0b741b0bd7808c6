using System.Globalization;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// The game's clock and timers. Countdowns run independently of the computer's clock, so players cannot shorten them by changing
/// it. A timer that is added during an update is first called in the next one.
/// </summary>
public sealed class TimeModule : GameFrameModule
{
    const float MaxFrameSeconds = 1;

    /// <summary>The game's clock counts from this timestamp, in milliseconds.</summary>
    static long clockStart;

    readonly List<ClockTimer> clockTimers = [];
    readonly List<FrameTimer> frameTimers = [];
    int lastId;

    /// <summary>Milliseconds by which the server's clock is ahead of this computer's.</summary>
    double serverOffset;

    bool isGamePaused, hasFocus = GameFrameMono.HasFocus;

    public override int Priority => 60;

    static double RunningMs => Time.RealNow * 1000;

    /// <summary>Sets the day from which the game's clock counts, instead of 1970.</summary>
    public static void SetStartTime(int year, int month, int day) => clockStart = TimeHelper.ToTimestampLong(new(year, month, day));

    /// <summary>The player's next midnight, in seconds on the game's clock.</summary>
    public static int GetToDayZeroTime() => Midnight(1);

    /// <summary>The midnight after the next one, in seconds on the game's clock.</summary>
    public static int GetNextDayTwoTime() => Midnight(2);

    /// <summary>
    /// Current time of the game's clock, in milliseconds since 1970 or the day of <see cref="SetStartTime"/>. It is corrected as
    /// soon as the server's time is known.
    /// </summary>
    public double GetNowTime() => TimeHelper.NowTimestamp - clockStart + serverOffset;

    /// <summary>Current date and time of the game's clock, in the player's time zone.</summary>
    public DateTime Date => TimeHelper.ToDateTime((long)GetNowTime() + clockStart);

    /// <summary>
    /// Current time of this computer's clock, in seconds since 1970 or the day of <see cref="SetStartTime"/>. It is not corrected
    /// by the server's time.
    /// </summary>
    public int GetNowTimeInt() => (int)GetNowTimeLong();

    /// <inheritdoc cref="GetNowTimeInt"/>
    public long GetNowTimeLong() => (TimeHelper.NowTimestamp - clockStart) / 1000;

    /// <summary>Milliseconds since the program started. Changes of the computer's clock do not affect it.</summary>
    public double RealtimeSinceStartup() => RunningMs;

    /// <summary>Corrects the game's clock by the current time of the server.</summary>
    public void SetServerTime(double seconds) => serverOffset += seconds * 1000 - GetNowTime();

    /// <param name="onSecond">Called every second with the seconds that remain.</param>
    /// <returns>The timer's id, or -1 without a handler.</returns>
    public int SetCountDown(int seconds, CompleteHandler? onComplete, EveryHandle? onSecond = null) =>
        AddDeadline(RunningMs + seconds * 1000.0, isDate: false, unit: 1000, onComplete, onSecond);

    /// <param name="onFrame">Called every frame with the milliseconds that remain.</param>
    /// <inheritdoc cref="SetCountDown"/>
    public int SetCountDownByMillisecond(int ms, CompleteHandler? onComplete, EveryHandle? onFrame = null) =>
        AddDeadline(RunningMs + ms, isDate: false, unit: 1, onComplete, onFrame);

    /// <summary>Starts a timer that ends at a certain time of <see cref="GetNowTime"/>, given in seconds.</summary>
    /// <inheritdoc cref="SetCountDown"/>
    public int SetDeadLine(double clockSeconds, CompleteHandler? onComplete, EveryHandle? onSecond = null) =>
        AddDeadline(clockSeconds * 1000, isDate: true, unit: 1000, onComplete, onSecond);

    /// <summary>Starts a timer that ends at a certain time of <see cref="GetNowTime"/>, given in milliseconds.</summary>
    /// <inheritdoc cref="SetCountDown"/>
    public int SetDeadLineMs(double clockMs, CompleteHandler? onComplete, EveryHandle? onSecond = null) =>
        AddDeadline(clockMs, isDate: true, unit: 1000, onComplete, onSecond);

    /// <summary>Starts a timer that ends at a certain time of <see cref="GetNowTime"/>, given in seconds as text.</summary>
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
    /// Calls a function with the seconds counted: after each interval, and when the game pauses before its end. Frames longer
    /// than a second are not counted.
    /// </summary>
    /// <param name="useGamePause">Whether the timer stops while the game is paused.</param>
    public int AddLoopTimer(float interval, bool useGamePause, bool useTimeScale, Action<float> callback)
    {
        var id = Add(new FrameTimer(++lastId, interval, useTimeScale, callback)
        {
            UseGamePause = useGamePause,
            MaxFrameSeconds = MaxFrameSeconds,
        });
        CLog.Log(LogTAG.Time, "当前循环计时器个数：" + frameTimers.Count);
        return id;
    }

    /// <summary>Calls a function once after some seconds.</summary>
    /// <param name="onUpdate">Called every frame with the seconds counted so far.</param>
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

    /// <summary>Removes a timer of any kind. Does nothing if it has already ended.</summary>
    public void RemoveTime(int id)
    {
        foreach (var timer in clockTimers)
            timer.Removed |= timer.Id == id;
        foreach (var timer in frameTimers)
            timer.Removed |= timer.Id == id;
    }

    /// <returns>Whole seconds counted since the timer last called its function.</returns>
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

    /// <summary>Total time that the timer has counted, in whole seconds.</summary>
    public int GetLoopTimerValue(int id) => (int)(Find(id, nameof(GetLoopTimerValue))?.Total ?? 0);

    public override void Init(object[] args)
    {
        clockStart = 0;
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
                Safely.Call(clockTimers[i], (RunningMs, date), static (timer, now) => timer.Update(now.RunningMs, now.date));

        frameTimers.RemoveAll(static timer => timer.Removed);
        if (!hasFocus)
            return;
        for (int i = 0, count = frameTimers.Count; i < count; i++)
            if (frameTimers[i] is { Removed: false, Paused: false } timer && !(isGamePaused && timer.UseGamePause))
                Safely.Call(timer, (elapsed, realElapsed), static (timer, time) => timer.Update(time.elapsed, time.realElapsed));
    }

    public override void Shutdown()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.NewGamePause, OnGamePause);
        MsgDispatcher.RemoveEventListener(GlobalEventType.GameFocus, OnFocus);
        clockTimers.Clear();
        frameTimers.Clear();
    }

    static int Midnight(int days) => (int)((TimeHelper.ToTimestampLong(TimeHelper.Now.Date.AddDays(days)) - clockStart) / 1000);

    void OnGamePause(object[] args)
    {
        isGamePaused = (bool)args[0];
        // A handler may end the pause, so the state is checked for each timer.
        for (int i = 0, count = frameTimers.Count; isGamePaused && i < count; i++)
            if (frameTimers[i] is { Removed: false, UseGamePause: true })
                Safely.Call(frameTimers[i], static timer => timer.Flush());
    }

    void OnFocus(object[] args) => hasFocus = (bool)args[0];

    /// <inheritdoc cref="ClockTimer"/>
    int AddDeadline(double deadline, bool isDate, int unit, CompleteHandler? onComplete, EveryHandle? every) => onComplete == null
        ? -1
        : Add(new ClockTimer(++lastId, RunningMs, unit, 1, every) { Deadline = deadline, IsDate = isDate, Complete = onComplete });

    int AddInterval(EveryHandle? handle, int unit, int interval) =>
        handle == null ? -1 : Add(new ClockTimer(++lastId, RunningMs, unit, interval, handle));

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

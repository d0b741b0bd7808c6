namespace Zoqa.Common;

/// <summary>
/// Kinds of timers: countdowns in seconds or milliseconds, and timers that run every second without an end. Engine timers count
/// frame times, and can therefore follow the game's time scale.
/// </summary>
public enum TimeType { SecTimeCount, SecTimeCount_Engine, MillTimeCount, EverySec, EverySec_Engine }

/// <summary>A timer of a screen or feature. Its owner can start and stop it without storing a timer id.</summary>
/// <param name="time">
/// Seconds, or milliseconds for <see cref="TimeType.MillTimeCount"/>. Timers without an end do not use it.
/// </param>
/// <param name="useScaledTime">Whether engine timers follow the scaled game time instead of real time.</param>
public sealed class NormalTimeHelper(TimeType timeType, float time, bool useScaledTime)
{
    float timeValue = time;

    public NormalTimeHelper(TimeType timeType, bool useScaledTime) : this(timeType, -1, useScaledTime)
    {
    }

    /// <summary>Id of the running timer; -1 if there is none.</summary>
    public int timeId { get; private set; } = -1;

    static TimeModule Clock => GameFrameEntry.GetModule<TimeModule>();

    /// <inheritdoc cref="TimeUtil.Now"/>
    public static long GetCurTimeSpan() => TimeUtil.Now;

    /// <inheritdoc cref="TimeUtil.Now"/>
    public static long GetCurTimeSpan_Zero() => TimeUtil.Now;

    public static bool CheckIsOneDay(DateTime a, DateTime b) => TimeUtil.IsSameDay(a, b);

    public static bool CheckIsOneDay(long a, long b) => TimeUtil.IsSameDay(a, b);

    /// <summary>Sets the duration for the next start.</summary>
    public void SetTimeV(float time) => timeValue = time;

    /// <summary>
    /// Starts the timer, unless it is running. After its end, call <see cref="RemoveTimeCount"/> before starting it again.
    /// </summary>
    /// <param name="onEngineTimer">Called by engine timers, at the end or every second.</param>
    public void AddTimeCount(CompleteHandler? onComplete = null, EveryHandle? onEverySecond = null, Action? onEngineTimer = null)
    {
        if (timeId != -1)
            return;
        timeId = timeType switch
        {
            TimeType.SecTimeCount when timeValue >= 1 => Clock.SetCountDown((int)timeValue, onComplete, onEverySecond),
            TimeType.SecTimeCount_Engine when timeValue > 0 => Clock.AddFrameTimer(timeValue, useScaledTime, onEngineTimer),
            TimeType.MillTimeCount when timeValue >= 1 => Clock.SetCountDownByMillisecond((int)timeValue, onComplete, onEverySecond),
            TimeType.EverySec => Clock.SetEverySecond(onEverySecond),
            TimeType.EverySec_Engine => Clock.AddFrameEverySecondTimer(useScaledTime, onEngineTimer ?? (static () => { })),
            _ => -1,
        };
    }

    public void RemoveTimeCount()
    {
        if (timeId != -1)
            Clock.RemoveTime(timeId);
        timeId = -1;
    }
}

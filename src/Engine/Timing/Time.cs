namespace Zoqa.Engine;

/// <summary>The clocks of the running frame. The host moves them, so a script or test can play faster than life.</summary>
public static class Time
{
    /// <summary>How often hosts let a frame pass, in seconds.</summary>
    public const double HostFrame = 1 / 60.0;

    /// <summary>A longer frame (a breakpoint, a dragged window) is shortened, so that nothing leaps.</summary>
    public const float LongestFrame = 0.1f;

    public const float FixedDeltaTime = 0.02f;

    static double fixedDebt;

    /// <summary>Seconds of game time since the last frame: stretched by <see cref="TimeScale"/>, 0 while paused.</summary>
    public static float DeltaTime { get; private set; }

    public static float UnscaledDeltaTime { get; private set; }

    public static float TimeScale { get; set; } = 1;

    /// <summary>Game time since the start.</summary>
    public static double Now { get; private set; }

    /// <summary>The same, blind to the time scale.</summary>
    public static double UnscaledNow { get; private set; }

    /// <summary>The host's monotonic time since the start, with the pauses that frames leave out.</summary>
    public static double RealNow { get; private set; }

    public static int FrameCount { get; private set; }

    internal static void Reset()
    {
        (DeltaTime, UnscaledDeltaTime, TimeScale) = (0, 0, 1);
        (Now, UnscaledNow, RealNow, fixedDebt, FrameCount) = (0, 0, 0, 0, 0);
    }

    internal static void Advance(double elapsed)
    {
        RealNow += elapsed;
        UnscaledDeltaTime = (float)Math.Min(elapsed, LongestFrame);
        DeltaTime = UnscaledDeltaTime * TimeScale;
        UnscaledNow += UnscaledDeltaTime;
        Now += DeltaTime;
        fixedDebt += DeltaTime;
        FrameCount++;
    }

    internal static bool TakeFixedStep()
    {
        if (fixedDebt < FixedDeltaTime)
            return false;
        fixedDebt -= FixedDeltaTime;
        return true;
    }
}

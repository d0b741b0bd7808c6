namespace Zoqa.Engine;

/// <summary>
/// The clocks of the game, which advance once per frame. Scripts and tests can make them run faster than real time.
/// </summary>
public static class Time
{
    /// <summary>Usual time between two frames, in seconds.</summary>
    public const double SecondsPerFrame = 1 / 60.0;

    /// <summary>
    /// Longest time by which a frame advances the game, in seconds, so that nothing jumps after a delay or a breakpoint.
    /// </summary>
    public const float MaxDeltaTime = 0.1f;

    /// <summary>Seconds of game time between two calls of <see cref="Component.FixedUpdate"/>.</summary>
    public const float FixedDeltaTime = 0.02f;

    static double fixedStepTime;

    /// <summary>Seconds since the last frame, multiplied by <see cref="TimeScale"/>; 0 while the game is paused.</summary>
    public static float DeltaTime { get; private set; }

    /// <summary>Seconds since the last frame, at most <see cref="MaxDeltaTime"/>. Ignores the time scale.</summary>
    public static float UnscaledDeltaTime { get; private set; }

    public static float TimeScale { get; set; } = 1;

    /// <summary>Seconds of game time since the start: the sum of all <see cref="DeltaTime"/>.</summary>
    public static double Now { get; private set; }

    /// <summary>Seconds since the start. Ignores the time scale.</summary>
    public static double UnscaledNow { get; private set; }

    /// <summary>
    /// Seconds of real time since the start, including the parts of long frames that the other clocks leave out.
    /// </summary>
    public static double RealNow { get; private set; }

    public static int FrameCount { get; private set; }

    internal static void Reset()
    {
        DeltaTime = 0;
        UnscaledDeltaTime = 0;
        TimeScale = 1;
        Now = 0;
        UnscaledNow = 0;
        RealNow = 0;
        fixedStepTime = 0;
        FrameCount = 0;
    }

    internal static void Advance(double elapsed)
    {
        RealNow += elapsed;
        UnscaledDeltaTime = (float)Math.Min(elapsed, MaxDeltaTime);
        DeltaTime = UnscaledDeltaTime * TimeScale;
        UnscaledNow += UnscaledDeltaTime;
        Now += DeltaTime;
        fixedStepTime += DeltaTime;
        FrameCount++;
    }

    internal static bool TakeFixedStep()
    {
        if (fixedStepTime < FixedDeltaTime)
            return false;
        fixedStepTime -= FixedDeltaTime;
        return true;
    }
}

namespace GameFrame;

/// <summary>Adds up the time of frames, and calls a handler after each interval. Stops while the window has no focus.</summary>
sealed class FrameTimer(int id, float interval, bool useTimeScale, Action<float>? onInterval)
{
    public int Id => id;

    public bool UseGamePause { get; init; }

    /// <summary>Called every frame with the seconds since the last full interval.</summary>
    public Action<float>? OnUpdate { get; init; }

    /// <summary>Frames that take more seconds than this are not counted.</summary>
    public float MaxFrameSeconds { get; init; } = float.MaxValue;

    public bool Paused { get; set; }

    public bool Removed { get; set; }

    public float Elapsed { get; set; }

    public float Total { get; set; }

    public void Update(float scaled, float real)
    {
        var passed = useTimeScale ? scaled : real;
        if (passed > MaxFrameSeconds)
            return;
        Elapsed += passed;
        Total += passed;
        OnUpdate?.Invoke(Elapsed);
        if (Elapsed < interval || Removed)
            return;
        Elapsed -= interval;
        onInterval?.Invoke(interval);
    }

    /// <summary>Ends the current interval early: calls the handler with the seconds counted so far.</summary>
    public void Flush()
    {
        var counted = Elapsed;
        Elapsed = 0;
        onInterval?.Invoke(counted);
    }
}

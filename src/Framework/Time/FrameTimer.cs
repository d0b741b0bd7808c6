namespace GameFrame;

/// <summary>Counts the time of frames, game time or real time, and calls each time an interval is full. Stands still without focus.</summary>
sealed class FrameTimer(int id, float interval, bool useTimeScale, Action<float>? onInterval)
{
    public int Id => id;

    public bool UseGamePause { get; init; }

    /// <summary>Called every frame with the time counted since the last full interval.</summary>
    public Action<float>? OnUpdate { get; init; }

    /// <summary>Longer ones do not count.</summary>
    public float LongestFrame { get; init; } = float.MaxValue;

    public bool Paused { get; set; }

    public bool Removed { get; set; }

    public float Elapsed { get; set; }

    public float Total { get; set; }

    public void Update(float scaled, float real)
    {
        var passed = useTimeScale ? scaled : real;
        if (passed > LongestFrame)
            return;
        Elapsed += passed;
        Total += passed;
        OnUpdate?.Invoke(Elapsed);
        if (Elapsed < interval || Removed)
            return;
        Elapsed -= interval;
        onInterval?.Invoke(interval);
    }

    /// <summary>Hands over what was counted since the last full interval.</summary>
    public void Flush()
    {
        var counted = Elapsed;
        Elapsed = 0;
        onInterval?.Invoke(counted);
    }
}

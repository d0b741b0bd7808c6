namespace GameFrame;

/// <summary>Frames a second, counted anew after each interval.</summary>
public sealed class FpsCounter(float updateInterval)
{
    int frames;
    float passed;

    public float CurrentFps { get; private set; }

    /// <returns>Whether there is a new count.</returns>
    public bool Update(float realElapseSeconds)
    {
        (frames, passed) = (frames + 1, passed + realElapseSeconds);
        if (passed < updateInterval)
            return false;
        (CurrentFps, frames, passed) = (frames / passed, 0, 0);
        return true;
    }
}

namespace GameFrame;

/// <summary>Counts the frames per second, and updates the result after each interval.</summary>
/// <param name="updateInterval">In seconds.</param>
public sealed class FpsCounter(float updateInterval)
{
    int frames;
    float passed;

    public float CurrentFps { get; private set; }

    /// <returns>Whether <see cref="CurrentFps"/> was updated.</returns>
    public bool Update(float realElapseSeconds)
    {
        frames++;
        passed += realElapseSeconds;
        if (passed < updateInterval)
            return false;
        CurrentFps = frames / passed;
        frames = 0;
        passed = 0;
        return true;
    }
}

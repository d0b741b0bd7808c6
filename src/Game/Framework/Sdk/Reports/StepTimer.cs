namespace GameFrame;

/// <summary>Counts real time, and tells it in steps of half a minute; when it halts, what has begun of the next one.</summary>
sealed class StepTimer(Action<int> onStep)
{
    const float StepSeconds = 30;

    /// <summary>A longer frame is no play: the program stood still.</summary>
    const float LongestFrame = 1;

    float total, step;
    bool isStarted, isPaused;

    /// <summary>Whole seconds since the start.</summary>
    public int TotalTime => (int)total;

    public void Start() => (total, step, isStarted, isPaused) = (0, 0, true, false);

    public void Update(float elapsed)
    {
        if (!isStarted || isPaused || elapsed > LongestFrame)
            return;
        total += elapsed;
        step += elapsed;
        if (step >= StepSeconds)
            TellStep();
    }

    public void Pause()
    {
        if (!isStarted)
            return;
        isPaused = true;
        TellStep();
    }

    public void Continue() => isPaused = false;

    public void Stop()
    {
        Pause();
        (total, isStarted) = (0, false);
    }

    void TellStep()
    {
        var seconds = (int)step;
        step = 0;
        if (seconds > 0)
            onStep(seconds);
    }
}

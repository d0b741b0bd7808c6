namespace GameFrame;

/// <summary>Measures playing time. Every half minute and at each pause, reports the seconds since the last report.</summary>
sealed class StepTimer(Action<int> onStep)
{
    const float StepSeconds = 30;

    TimeModule? clock;
    int id;

    /// <summary>Whole seconds since the start.</summary>
    public int TotalTime => clock?.GetLoopTimerValue(id) ?? 0;

    public void Start()
    {
        clock?.RemoveTime(id);
        clock = GameFrameEntry.GetModule<TimeModule>();
        id = clock.AddLoopTimer(StepSeconds, useGamePause: false, useTimeScale: false, ReportTime);
    }

    public void Pause()
    {
        if (clock == null)
            return;
        var begun = clock.PauseLoopTimer(id);
        clock.ResetLoopTimer(id, resetTotal: false);
        ReportTime(begun);
    }

    public void Continue() => clock?.PlayLoopTimer(id);

    public void Stop()
    {
        Pause();
        clock?.RemoveTime(id);
        clock = null;
    }

    void ReportTime(float seconds)
    {
        if (seconds >= 1)
            onStep((int)seconds);
    }
}

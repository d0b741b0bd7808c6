namespace GameFrame;

/// <summary>How an agent takes a task: finished at once, running, not possible now, or failed.</summary>
public enum StartTaskStatus { Done, CanResume, HasToWait, UnknownError }

/// <summary>Works on one task at a time.</summary>
public interface ITaskAgent<T> where T : TaskBase
{
    /// <summary>Seconds without work.</summary>
    float FreeWaitTimes { get; set; }

    T? Task { get; }

    void Initialize();

    StartTaskStatus Start(T task);

    void Update(float elapsed, float realElapsed);

    /// <summary>Drops the task.</summary>
    void Reset();

    void Shutdown();
}

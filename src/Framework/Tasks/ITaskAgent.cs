namespace GameFrame;

/// <summary>Result of starting a task: finished immediately, running, not possible yet, or failed.</summary>
public enum StartTaskStatus { Done, CanResume, HasToWait, UnknownError }

/// <summary>Works on one task at a time.</summary>
public interface ITaskAgent<T> where T : TaskBase
{
    /// <summary>Seconds since the agent last had a task.</summary>
    float FreeWaitTimes { get; set; }

    T? Task { get; }

    void Initialize();

    StartTaskStatus Start(T task);

    void Update(float elapsed, float realElapsed);

    /// <summary>Removes the current task.</summary>
    void Reset();

    void Shutdown();
}

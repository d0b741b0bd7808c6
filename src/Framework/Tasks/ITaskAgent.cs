namespace GameFrame;

/// <summary>Result of starting a task.</summary>
public enum StartTaskStatus
{
    /// <summary>The task was finished immediately.</summary>
    Done,

    /// <summary>The task has started and continues.</summary>
    CanResume,

    /// <summary>The task cannot start yet.</summary>
    HasToWait,

    /// <summary>The task has failed.</summary>
    UnknownError,
}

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

namespace Zoqa.Container;

public enum CoroutineState
{
    Working,

    /// <summary>Paused.</summary>
    Yied,

    /// <summary>Finished for good.</summary>
    Reset,
}

/// <summary>A routine of the <see cref="ICoroutineManager"/>; it can be awaited.</summary>
public interface ICoroutine
{
    event Action Completed;

    CoroutineState State { get; }

    bool IsDone { get; }

    void Pause();

    void Resume();

    void Complete();

    CoroutineAwaiter GetAwaiter();
}

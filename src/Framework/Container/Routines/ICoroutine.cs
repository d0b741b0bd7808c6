namespace Zoqa.Container;

public enum CoroutineState
{
    Working,

    /// <summary>Paused.</summary>
    Yied,

    /// <summary>Finished.</summary>
    Reset,
}

/// <summary>A coroutine run by <see cref="ICoroutineManager"/>. It can be awaited.</summary>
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

namespace GameFrame;

/// <summary>A state machine that belongs to an owner.</summary>
public interface IFsm<T> where T : class
{
    string Name { get; }

    string FullName { get; }

    T Owner { get; }

    int FsmStateCount { get; }

    bool IsRunning { get; }

    bool IsDestroyed { get; }

    FsmState<T>? CurrentState { get; }

    /// <summary>Seconds of game time since the current state was entered.</summary>
    float CurrentStateTime { get; }

    void Start<TState>() where TState : FsmState<T>;

    void Start(Type state);

    bool HasState<TState>() where TState : FsmState<T>;

    bool HasState(Type state);

    TState? GetState<TState>() where TState : FsmState<T>;

    FsmState<T>? GetState(Type state);

    void FireEvent(object? sender, int eventId, object? userData = null);

    bool HasData(string name);

    TData? GetData<TData>(string name);

    void SetData<TData>(string name, TData? data);

    bool RemoveData(string name);
}

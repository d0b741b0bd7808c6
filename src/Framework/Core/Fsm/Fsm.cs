/*
 * Runs a state machine that holds one state object per class and at most one current state. The
 * constructor registers and initialises the states, Start enters the first, and Update then drives
 * the current one. States switch through FsmState.ChangeState, which ends in the internal
 * ChangeState here. FsmManager creates and updates the machines, and drops one after Shutdown has
 * set IsDestroyed. FsmBase lets it keep machines with different owner types in one list.
 */
namespace GameFrame;

/// <summary>Base class of all state machines, for code that does not depend on the type of their owner.</summary>
public abstract class FsmBase(string? name, Type ownerType)
{
    /// <summary>
    /// Null becomes the empty name, which is also FsmManager's default for lookups.
    /// </summary>
    public string Name { get; } = name ?? "";

    /// <summary>The owner's type and the name. Two machines may have the same name if the types of their owners differ.</summary>
    public string FullName => Utility.Text.GetFullName(OwnerType, Name);

    public Type OwnerType { get; } = ownerType;

    public abstract int FsmStateCount { get; }

    public abstract bool IsRunning { get; }

    public abstract string? CurrentStateName { get; }

    public bool IsDestroyed { get; protected set; }

    public float CurrentStateTime { get; protected set; }

    internal abstract void Update(float elapseSeconds, float realElapseSeconds);

    internal abstract void Shutdown();

    public override string ToString() => $"FSM '{FullName}'";
}

sealed class Fsm<T> : FsmBase, IFsm<T> where T : class
{
    /// <summary>
    /// The key is the state's runtime class, so looking up a base class of a registered state finds
    /// nothing.
    /// </summary>
    readonly Dictionary<Type, FsmState<T>> states = [];
    /// <summary>
    /// Shared by all states and kept across state changes until Shutdown.
    /// </summary>
    readonly Dictionary<string, object?> dataByName = [];

    public Fsm(string? name, T owner, FsmState<T>[] states) : base(name, typeof(T))
    {
        Owner = owner ?? throw new GameFrameException("FSM owner is invalid.");
        if (states is not { Length: > 0 })
            throw new GameFrameException("FSM states is invalid.");
        foreach (var state in states)
        {
            if (state == null)
                throw new GameFrameException("FSM states is invalid.");
            if (!this.states.TryAdd(state.GetType(), state))
                throw new GameFrameException($"FSM '{FullName}' state '{state.GetType().FullName}' is already exist.");
            // Runs while the loop is still registering, so OnInit can find its own state and
            // earlier ones through GetState, but not later ones.
            state.OnInit(this);
        }
    }

    public T Owner { get; }

    public FsmState<T>? CurrentState { get; private set; }

    public override int FsmStateCount => states.Count;

    public override bool IsRunning => CurrentState != null;

    public override string? CurrentStateName => CurrentState?.GetType().FullName;

    public void Start<TState>() where TState : FsmState<T> => Start(typeof(TState));

    public void Start(Type state)
    {
        if (IsRunning)
            throw new GameFrameException("FSM is running, can not start again.");
        // After Shutdown the table of states is empty, so a destroyed machine cannot be started
        // again.
        Enter(GetState(state)
            ?? throw new GameFrameException($"FSM '{FullName}' can not start state '{state.FullName}' which is not exist."));
    }

    public bool HasState<TState>() where TState : FsmState<T> => HasState(typeof(TState));

    public bool HasState(Type state) => states.ContainsKey(state);

    public TState? GetState<TState>() where TState : FsmState<T> => (TState?)GetState(typeof(TState));

    public FsmState<T>? GetState(Type state) => states.GetValueOrDefault(state);

    /// <summary>
    /// Reaches only the handlers of the current state, and throws if the machine is not running.
    /// </summary>
    public void FireEvent(object? sender, int eventId, object? userData = null) =>
        Current.DispatchEvent(this, eventId, sender, userData);

    public bool HasData(string name) => dataByName.ContainsKey(CheckName(name));

    /// <summary>
    /// A missing name and a stored null both give the default, such as 0 for int; HasData tells
    /// them apart. The cast does not convert: an int read as long throws InvalidCastException.
    /// </summary>
    public TData? GetData<TData>(string name) => dataByName.GetValueOrDefault(CheckName(name)) is { } data ? (TData)data : default;

    public void SetData<TData>(string name, TData? data) => dataByName[CheckName(name)] = data;

    public bool RemoveData(string name) => dataByName.Remove(CheckName(name));

    internal void ChangeState(Type state)
    {
        var previous = Current;
        // Looked up before OnLeave, so an unknown target throws while the old state is still
        // current and has not been left.
        var next = GetState(state)
            ?? throw new GameFrameException($"FSM '{FullName}' can not change state to '{state.FullName}' which is not exist.");
        previous.OnLeave(this, false);
        Enter(next);
    }

    internal override void Update(float elapseSeconds, float realElapseSeconds)
    {
        if (CurrentState == null)
            return;
        // Added first, so OnUpdate sees a time that includes this frame. If it changes state, the
        // new state starts at 0 and gets its first update in the next call.
        CurrentStateTime += elapseSeconds;
        CurrentState.OnUpdate(this, elapseSeconds, realElapseSeconds);
    }

    internal override void Shutdown()
    {
        CurrentState?.OnLeave(this, true);
        CurrentState = null;
        CurrentStateTime = 0;
        // The machine no longer runs at this point, but its data can still be read in OnDestroy,
        // as it is cleared afterwards.
        foreach (var state in states.Values)
            state.OnDestroy(this);
        states.Clear();
        dataByName.Clear();
        IsDestroyed = true;
    }

    FsmState<T> Current => CurrentState ?? throw new GameFrameException("Current state is invalid.");

    void Enter(FsmState<T> state)
    {
        // Set before OnEnter, so that OnEnter may itself fire events or change state.
        CurrentState = state;
        CurrentStateTime = 0;
        state.OnEnter(this);
    }

    static string CheckName(string name) =>
        string.IsNullOrEmpty(name) ? throw new GameFrameException("Data name is invalid.") : name;
}

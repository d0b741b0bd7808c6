/*
 * Base for the behaviour of one state: the machine calls the On methods, and subclasses override
 * those they need. Events fired on the machine arrive through DispatchEvent and go to the handlers
 * subscribed here.
 */
using Zoqa.Engine;

namespace GameFrame;

public delegate void FsmEventHandler<T>(IFsm<T> fsm, object? sender, object? userData) where T : class;

/// <summary>A state of a state machine. Each state of a machine needs its own class.</summary>
public abstract class FsmState<T> where T : class
{
    /// <summary>
    /// Handlers survive leaving the state. One subscribed in OnEnter must be removed in OnLeave, or
    /// it is added again on each entry and called repeatedly.
    /// </summary>
    readonly Dictionary<int, FsmEventHandler<T>> eventHandlers = [];

    protected internal virtual void OnInit(IFsm<T> fsm) { }

    protected internal virtual void OnEnter(IFsm<T> fsm) { }

    protected internal virtual void OnUpdate(IFsm<T> fsm, float elapseSeconds, float realElapseSeconds) { }

    /// <summary>
    /// The flag is true when the machine shuts down and false when another state follows.
    /// </summary>
    protected internal virtual void OnLeave(IFsm<T> fsm, bool isShutdown) { }

    /// <summary>
    /// An override must call the base method for the handlers to be released.
    /// </summary>
    protected internal virtual void OnDestroy(IFsm<T> fsm) => eventHandlers.Clear();

    /// <summary>Adds a handler, which is called when the machine fires the event while it is in this state.</summary>
    protected void SubscribeEvent(int eventId, FsmEventHandler<T> handler) =>
        eventHandlers[eventId] = eventHandlers.GetValueOrDefault(eventId) + Check(handler);

    protected void UnsubscribeEvent(int eventId, FsmEventHandler<T> handler)
    {
        // Removes one occurrence: A + A minus A leaves A. When none remains the result is null,
        // and the entry goes.
        if (eventHandlers.GetValueOrDefault(eventId) - Check(handler) is { } rest)
            eventHandlers[eventId] = rest;
        else
            eventHandlers.Remove(eventId);
    }

    protected void ChangeState<TState>(IFsm<T> fsm) where TState : FsmState<T> => ChangeState(fsm, typeof(TState));

    /// <summary>
    /// Switches at once, so code after this call runs when the new state has already been entered.
    /// </summary>
    protected void ChangeState(IFsm<T> fsm, Type state) =>
        ((Fsm<T>)(fsm ?? throw new GameFrameException("FSM is invalid."))).ChangeState(state);

    internal void DispatchEvent(IFsm<T> fsm, int eventId, object? sender, object? userData) =>
        Safely.Each(eventHandlers.GetValueOrDefault(eventId), (fsm, sender, userData),
            static (handler, args) => handler(args.fsm, args.sender, args.userData));

    static FsmEventHandler<T> Check(FsmEventHandler<T> handler) =>
        handler ?? throw new GameFrameException("Event handler is invalid.");
}

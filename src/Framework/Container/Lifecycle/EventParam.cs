namespace Zoqa.Container;

/// <summary>An event that a listener can stop, so that the remaining listeners are not called.</summary>
public interface IStoppableEvent
{
    bool IsStopEvent { get; }

    EventParam StopEvent();

    /// <summary>Reverses <see cref="StopEvent"/>.</summary>
    EventParam DeliverEvent();
}

/// <summary>The data that an event passes to its listeners.</summary>
public class EventParam(params object?[] value) : EventArgs, IStoppableEvent
{
    public object?[] Value { get; } = value;

    public bool IsStopEvent { get; private set; }

    public EventParam StopEvent()
    {
        IsStopEvent = true;
        return this;
    }

    public EventParam DeliverEvent()
    {
        IsStopEvent = false;
        return this;
    }
}

namespace Zoqa.Container;

/// <summary>An event that a listener can keep from those after it.</summary>
public interface IStoppableEvent
{
    bool IsStopEvent { get; }

    EventParam StopEvent();

    EventParam DeliverEvent();
}

/// <summary>What an event carries to its listeners.</summary>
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

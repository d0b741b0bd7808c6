namespace Zoqa.Container;

public delegate void EventListener(object? sender, EventParam args);

/// <summary>Calls listeners of named events, in the order in which they were added.</summary>
public interface IEventDispatcher
{
    /// <summary>Returns false if the listener is already registered, or if the name or the listener is missing.</summary>
    bool AddListener(string name, EventListener handler);

    /// <summary>Removes a listener, or all listeners of the event if none is given.</summary>
    bool RemoveListener(string name, EventListener? handler = null);

    IReadOnlyList<EventListener> GetListeners(string name);

    bool HasListener(string name);

    void Raise(string name, object? sender, EventParam? args = null);
}

public sealed class EventDispatcher : IEventDispatcher
{
    readonly Dictionary<string, List<EventListener>> listeners = [];

    public bool AddListener(string name, EventListener handler)
    {
        if (string.IsNullOrEmpty(name) || handler is null)
            return false;
        if (!listeners.TryGetValue(name, out var handlers))
            listeners.Add(name, handlers = []);
        if (handlers.Contains(handler))
            return false;

        handlers.Add(handler);
        return true;
    }

    public bool RemoveListener(string name, EventListener? handler = null)
    {
        if (handler is null)
            return listeners.Remove(name);
        if (!listeners.TryGetValue(name, out var handlers) || !handlers.Remove(handler))
            return false;

        if (handlers.Count == 0)
            listeners.Remove(name);
        return true;
    }

    public IReadOnlyList<EventListener> GetListeners(string name) => listeners.GetValueOrDefault(name) ?? [];

    public bool HasListener(string name) => listeners.ContainsKey(name);

    public void Raise(string name, object? sender, EventParam? args = null)
    {
        args ??= new EventParam();
        foreach (var handler in GetListeners(name).ToArray())
        {
            if (args.IsStopEvent)
                return;
            handler(sender, args);
        }
    }
}

namespace GameFrame;

/// <summary>Messages by name, from anybody to everybody who listens. Main thread only.</summary>
public static class MsgDispatcher
{
    static readonly Dictionary<string, EventHandler> handlers = [];

#nullable disable annotations
    /// <param name="args">Null for a message without arguments; who listens to a name knows what it carries.</param>
    public delegate void EventHandler(object[] args);
#nullable restore annotations

    public static void AddEventListener(string name, EventHandler handler) =>
        handlers[name] = handlers.GetValueOrDefault(name) + handler;

    public static void RemoveEventListener(string name, EventHandler handler)
    {
        if (!handlers.TryGetValue(name, out var registered))
            return;
        if (registered - handler is { } rest)
            handlers[name] = rest;
        else
            handlers.Remove(name);
    }

    public static bool HasEventListener(string name) => handlers.ContainsKey(name);

    public static void ClearEvent() => handlers.Clear();

    public static void SendMessage(string name) => SendMessage(name, null);

    /// <summary>Who starts or stops listening during the call does so from the next message on.</summary>
    public static void SendMessage(string name, params object?[]? args) =>
        Safely.Each(handlers.GetValueOrDefault(name), args, static (handler, args) => handler(args));

    /// <summary>Adds the message's name behind the arguments, for a handler that serves several names.</summary>
    public static void SendMessageGetKey(string name, params object?[] args) => SendMessage(name, [.. args, name]);
}

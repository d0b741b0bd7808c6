namespace GameFrame;

#nullable disable annotations
/// <param name="args">Null for a message without arguments; who listens to a name knows what it carries.</param>
public delegate void MessageHandler(object[] args);
#nullable restore annotations

/// <summary>Brings messages by name to all who listen to it. Main thread only.</summary>
public sealed class MessageBus
{
    readonly Dictionary<string, MessageHandler> handlers = [];

    public void Add(string name, MessageHandler handler) => handlers[name] = handlers.GetValueOrDefault(name) + handler;

    /// <summary>Ends the latest registration of an equal handler.</summary>
    public void Remove(string name, MessageHandler handler)
    {
        if (!handlers.TryGetValue(name, out var registered))
            return;
        if (registered - handler is { } rest)
            handlers[name] = rest;
        else
            handlers.Remove(name);
    }

    public bool Has(string name) => handlers.ContainsKey(name);

    public void Clear() => handlers.Clear();

    /// <summary>Who starts or stops listening during the call does so from the next message on.</summary>
    public void Send(string name, object?[]? args) =>
        Safely.Each(handlers.GetValueOrDefault(name), args, static (handler, args) => handler(args));
}

using Zoqa.Engine;

namespace GameFrame;

#nullable disable annotations
/// <param name="args">Null if the message has none. Not declared nullable, so that other handlers need no check.</param>
public delegate void MessageHandler(object[] args);
#nullable restore annotations

/// <summary>Sends messages to all handlers that listen to their name. For the main thread only.</summary>
public sealed class MessageBus
{
    readonly Dictionary<string, MessageHandler> handlers = [];

    public void Add(string name, MessageHandler handler) => handlers[name] = handlers.GetValueOrDefault(name) + handler;

    /// <summary>Removes a handler. If it was added several times, only the last registration is removed.</summary>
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

    /// <summary>Calls the message's handlers. If one of them adds or removes a handler, it affects only later messages.</summary>
    public void Send(string name, object?[]? args) =>
        Safely.Each(handlers.GetValueOrDefault(name), args, static (handler, args) => handler(args));
}

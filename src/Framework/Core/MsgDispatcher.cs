namespace GameFrame;

/// <summary>Sends messages between the framework, controllers and screens.</summary>
public static class MsgDispatcher
{
    static readonly MessageBus bus = new();

    public static void AddEventListener(string name, MessageHandler handler) => bus.Add(name, handler);

    public static void RemoveEventListener(string name, MessageHandler handler) => bus.Remove(name, handler);

    public static bool HasEventListener(string name) => bus.Has(name);

    public static void ClearEvent() => bus.Clear();

    public static void SendMessage(string name) => bus.Send(name, null);

    /// <summary>Calls the message's handlers. If one of them adds or removes a handler, it affects only later messages.</summary>
    public static void SendMessage(string name, params object?[]? args) => bus.Send(name, args);

    /// <summary>Sends a message with its name as the last argument, for handlers that listen to several messages.</summary>
    public static void SendMessageGetKey(string name, params object?[] args) => bus.Send(name, [.. args, name]);
}

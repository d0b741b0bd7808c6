namespace GameFrame;

/// <summary>The messages that the framework, controllers and screens send each other.</summary>
public static class MsgDispatcher
{
    static readonly MessageBus bus = new();

    public static void AddEventListener(string name, MessageHandler handler) => bus.Add(name, handler);

    public static void RemoveEventListener(string name, MessageHandler handler) => bus.Remove(name, handler);

    public static bool HasEventListener(string name) => bus.Has(name);

    public static void ClearEvent() => bus.Clear();

    public static void SendMessage(string name) => bus.Send(name, null);

    /// <summary>Who starts or stops listening during the call does so from the next message on.</summary>
    public static void SendMessage(string name, params object?[]? args) => bus.Send(name, args);

    /// <summary>Adds the message's name behind the arguments, for a handler that serves several names.</summary>
    public static void SendMessageGetKey(string name, params object?[] args) => bus.Send(name, [.. args, name]);
}

namespace Zoqa.Common;

/// <summary>The messages of activities, stores and statistics, separate from those of <see cref="MsgDispatcher"/>.</summary>
public static class CommonMsgDispatcher
{
    static readonly MessageBus bus = new();

    public static void AddEventListener(string key, MessageHandler handler) => bus.Add(key, handler);

    public static void RemoveEventListener(string key, MessageHandler handler) => bus.Remove(key, handler);

    public static bool HasEventListener(string key) => bus.Has(key);

    /// <summary>Removes all listeners.</summary>
    public static void ResetListeners() => bus.Clear();

    public static void SendMessage(string key) => bus.Send(key, null);

    public static void SendMessage(string key, params object?[]? args) => bus.Send(key, args);

    /// <summary>
    /// Sends a message with its key as an additional last argument, so that one handler can serve several keys.
    /// </summary>
    public static void SendMessageGetKey(string key, params object?[] args) => bus.Send(key, [.. args, key]);
}

using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Logs and reports errors with the player's files and with the game's texts. The operator of a server can count them by code.
/// </summary>
public static class ClientError
{
    public const int UnreadableSettings = 1001;
    public const int NoTexts = 1003;
    public const int UnsavedFile = 1005;
    public const int UnreadableSave = 1006;

    /// <summary>Raised for each error with its code and a description, which never contains the content of a file.</summary>
    public static event Action<int, string>? Reported;

    public static void Report(int code, string message)
    {
        Log.Warning($"[{code}] {message}");
        Reported?.Invoke(code, message);
    }
}

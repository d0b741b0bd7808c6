using Zoqa.Engine;

namespace GameFrame;

/// <summary>Troubles with the player's files and texts that are counted over all players.</summary>
public static class ClientError
{
    public const int UnreadableSettings = 1001;
    public const int NoTexts = 1003;
    public const int UnsavedFile = 1005;
    public const int UnreadableSave = 1006;

    /// <summary>The number of the trouble and what it was about; never the content of a file.</summary>
    public static event Action<int, string>? Reported;

    public static void Report(int code, string message)
    {
        Log.Warning($"[{code}] {message}");
        Reported?.Invoke(code, message);
    }
}

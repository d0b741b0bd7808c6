namespace Zoqa.Engine;

/// <summary>What the program asks of the machine it runs on, and what the machine tells the program.</summary>
public static class Platform
{
    /// <summary>The window gained (true) or lost the player's attention. Losing it is a good moment to save.</summary>
    public static event Action<bool>? FocusChanged;

    /// <summary>The program is about to end: the last chance to save.</summary>
    public static event Action? Quitting;

    /// <summary>Where everything that belongs to the player is kept.</summary>
    public static string UserFolder { get; set; } = DefaultUserFolder;

    public static bool QuitRequested { get; private set; }

    /// <summary>The player's language as the system writes it, such as "en-US"; empty when nobody knows.</summary>
    public static string Language { get; set; } = "";

    /// <summary>The date and time. They pass with the frames where those pass faster than life.</summary>
    public static DateTime UtcNow => Calendar?.Invoke() ?? DateTime.UtcNow;

    internal static Func<DateTime>? Calendar { get; set; }

    internal static IClipboard Clipboard { get; set; } = new PrivateClipboard();

    public static string ClipboardText
    {
        get => Clipboard.Text;
        set => Clipboard.Text = value;
    }

    /// <summary>Ends the program after this frame.</summary>
    public static void Quit() => QuitRequested = true;

    /// <summary>Hosts report what happens to their window.</summary>
    public static void SetFocus(bool focused) => Tell(FocusChanged, call => ((Action<bool>)call)(focused));

    /// <summary>Hosts call it behind the last frame.</summary>
    public static void End() => Tell(Quitting, static call => ((Action)call)());

    static void Tell(Delegate? listeners, Action<Delegate> call)
    {
        foreach (var listener in listeners?.GetInvocationList() ?? [])
            World.Guard(listener, call);
    }

    /// <summary>Need not be there yet: whoever writes into it makes it.</summary>
    static string DefaultUserFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Zoqa");

    internal interface IClipboard
    {
        string Text { get; set; }
    }

    /// <summary>Serves where there is no window system: copy and paste work within the program.</summary>
    sealed class PrivateClipboard : IClipboard
    {
        public string Text { get; set; } = "";
    }
}

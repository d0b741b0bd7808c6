using SDL;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>Access to the operating system: folders, clock, clipboard, browser, and what happens to the window.</summary>
public static class Platform
{
    /// <summary>The text that this program has copied last. It replaces the clipboard when there is no window.</summary>
    static string copiedText = "";

    static TimeZoneInfo? timeZone;

    /// <summary>
    /// Raised when the window gets the keyboard focus (true) or loses it (false). Losing it is a good moment to save.
    /// </summary>
    public static Signal<bool> FocusChanged { get; set; } = new();

    /// <summary>Raised when the window is minimised (false) or restored (true).</summary>
    public static Signal<bool> VisibilityChanged { get; set; } = new();

    /// <summary>Raised when the program is about to end: the last chance to save.</summary>
    public static Signal Quitting { get; set; } = new();

    /// <summary>Folder for everything that belongs to the player, such as saved data and settings. May not exist yet.</summary>
    public static string UserFolder { get; set; } = DefaultUserFolder;

    /// <summary>Whether the program ends after this frame.</summary>
    public static bool QuitRequested { get; set; }

    /// <summary>The player's language as the system reports it, such as "en-US"; empty when it is unknown.</summary>
    public static string Language { get; set; } = "";

    /// <summary>
    /// Current date and time. In tests and scripts, they advance with the frames, which run faster than in reality.
    /// </summary>
    public static DateTime UtcNow => Calendar?.Invoke() ?? DateTime.UtcNow;

    /// <summary>The player's time zone.</summary>
    public static TimeZoneInfo TimeZone { get => timeZone ?? TimeZoneInfo.Local; set => timeZone = value; }

    /// <summary>Returns the time for <see cref="UtcNow"/>; null to use the system's clock.</summary>
    public static Func<DateTime>? Calendar { get; set; }

    /// <summary>Text on the system's clipboard. Without a window, copy and paste only work within the program.</summary>
    public static string ClipboardText
    {
        get => SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) != 0 ? SDL_GetClipboardText() ?? "" : copiedText;
        set
        {
            copiedText = value;
            SDL_SetClipboardText(value);
        }
    }

    /// <summary>
    /// Folder for pictures that the player saves. If <see cref="UserFolder"/> was changed, it is inside that folder.
    /// </summary>
    public static string PicturesFolder =>
        UserFolder == DefaultUserFolder && FolderOf(Environment.SpecialFolder.MyPictures) is { Length: > 0 } folder
            ? Path.Combine(folder, "Zoqa")
            : Path.Combine(UserFolder, "Pictures");

    /// <summary>
    /// The player's desktop, which may not exist. If <see cref="UserFolder"/> was changed, it is inside that folder.
    /// </summary>
    public static string DesktopFolder => UserFolder == DefaultUserFolder
        ? FolderOf(Environment.SpecialFolder.DesktopDirectory)
        : Path.Combine(UserFolder, "Desktop");

    /// <summary>Copies a picture to the clipboard.</summary>
    /// <param name="png">The content of a PNG file.</param>
    /// <returns>False without a window, because there is no clipboard then.</returns>
    public static bool CopyPicture(byte[] png) => ClipboardPicture.Set(png);

    /// <summary>Opens a web page in the system's browser.</summary>
    /// <returns>False if the address is not a web page, or if the game runs without a window.</returns>
    public static bool OpenPage(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is "https" or "http"
        && SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) != 0 && SDL_OpenURL(page.AbsoluteUri);

    /// <summary>Opens a file or folder of the game with the program that the system uses for it.</summary>
    public static bool OpenFile(string path)
    {
        path = Path.GetFullPath(path);
        // Windows also accepts a path, and fails to open an address with escaped letters, such as the "ü" in a user's name.
        return SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) != 0
            && SDL_OpenURL(OperatingSystem.IsWindows() ? path : new Uri(path).AbsoluteUri);
    }

    /// <summary>
    /// Draws the player's attention to the window, for example by flashing it in the task bar. Null without a window.
    /// </summary>
    public static Action? RequestAttention { get; set; }

    /// <summary>Vibration and motion sensors of this computer or a controller. Null without a window.</summary>
    public static Handheld? Handheld { get; set; }

    /// <summary>Ends the program after this frame.</summary>
    public static void Quit() => QuitRequested = true;

    internal static string DefaultUserFolder => Path.Combine(FolderOf(Environment.SpecialFolder.LocalApplicationData), "Zoqa");

    static string FolderOf(Environment.SpecialFolder kind) => Environment.GetFolderPath(kind, Environment.SpecialFolderOption.DoNotVerify);
}

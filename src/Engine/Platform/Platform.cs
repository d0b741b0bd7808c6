using SDL;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>What the program asks of the machine it runs on, and what the machine tells the program.</summary>
public static class Platform
{
    static string copied = "";
    static TimeZoneInfo? timeZone;

    /// <summary>The window gained (true) or lost the player's attention. Losing it is a good moment to save.</summary>
    public static Signal<bool> FocusChanged { get; set; } = new();

    /// <summary>The window was put away (false) or is back (true).</summary>
    public static Signal<bool> VisibilityChanged { get; set; } = new();

    /// <summary>The program is about to end: the last chance to save.</summary>
    public static Signal Quitting { get; set; } = new();

    /// <summary>Where everything that belongs to the player is kept.</summary>
    public static string UserFolder { get; set; } = DefaultUserFolder;

    /// <summary>The program ends after this frame.</summary>
    public static bool QuitRequested { get; set; }

    /// <summary>The player's language as the system writes it, such as "en-US"; empty when nobody knows.</summary>
    public static string Language { get; set; } = "";

    /// <summary>The date and time. They pass with the frames where those pass faster than life.</summary>
    public static DateTime UtcNow => Calendar?.Invoke() ?? DateTime.UtcNow;

    /// <summary>Where the player is, by the clock.</summary>
    public static TimeZoneInfo TimeZone { get => timeZone ?? TimeZoneInfo.Local; set => timeZone = value; }

    /// <summary>Tells the date and time in place of the machine's clock.</summary>
    public static Func<DateTime>? Calendar { get; set; }

    /// <summary>Shared with all programs by the window system; without one, copy and paste work within this program.</summary>
    public static string ClipboardText
    {
        get => SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) != 0 ? SDL_GetClipboardText() ?? "" : copied;
        set
        {
            copied = value;
            SDL_SetClipboardText(value);
        }
    }

    /// <summary>Where the player looks for pictures. One who keeps his things elsewhere has them there.</summary>
    public static string PicturesFolder => UserFolder == DefaultUserFolder && FolderOf(Environment.SpecialFolder.MyPictures) is { Length: > 0 } folder
        ? Path.Combine(folder, "Zoqa") : Path.Combine(UserFolder, "Pictures");

    /// <summary>Need not be there. One who keeps his things elsewhere has it among them.</summary>
    public static string DesktopFolder => UserFolder == DefaultUserFolder ? FolderOf(Environment.SpecialFolder.DesktopDirectory) : Path.Combine(UserFolder, "Desktop");

    /// <summary>Lets other programs paste a picture.</summary>
    /// <param name="png">Encoded.</param>
    /// <returns>False where there are no others.</returns>
    public static bool CopyPicture(byte[] png) => ClipboardPicture.Set(png);

    /// <summary>Shows a page of the web in the system's browser.</summary>
    /// <returns>False for anything else than a page, and where nobody would see it.</returns>
    public static bool OpenPage(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is "https" or "http"
        && SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) != 0 && SDL_OpenURL(page.AbsoluteUri);

    /// <summary>Opens a file or folder of the game's own with the program that the player has for it.</summary>
    public static bool OpenFile(string path) =>
        SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) != 0 && SDL_OpenURL(new Uri(Path.GetFullPath(path)).AbsoluteUri);

    /// <summary>Lets the window call a player who is elsewhere, as the system does it. Null without a window.</summary>
    public static Action? CallPlayer { get; set; }

    /// <summary>Null without a window.</summary>
    public static Handheld? Handheld { get; set; }

    /// <summary>Ends the program after this frame.</summary>
    public static void Quit() => QuitRequested = true;

    /// <summary>Need not be there yet: whoever writes into it makes it.</summary>
    static string DefaultUserFolder => Path.Combine(FolderOf(Environment.SpecialFolder.LocalApplicationData), "Zoqa");

    static string FolderOf(Environment.SpecialFolder kind) => Environment.GetFolderPath(kind, Environment.SpecialFolderOption.DoNotVerify);
}

using SkiaSharp;

namespace Zoqa.Engine;

/// <summary>Creates a shortcut to this program on the player's desktop.</summary>
public static class DesktopShortcut
{
    /// <summary>
    /// Characters with a special meaning in the commands of Linux desktops. Programs with one of them in their path get no
    /// shortcut.
    /// </summary>
    const string SpecialCharacters = "\"`$\\%\r\n";

    /// <summary>
    /// Whether a shortcut can be created: the player has a desktop, this program can be started from there, and no shortcut leads
    /// to it yet.
    /// </summary>
    public static bool IsMissing => Directory.Exists(Platform.DesktopFolder) && Command is { } command && !LeadsTo(command);

    /// <summary>
    /// Target of the shortcut: an app on macOS, a program on Windows, a command line on Linux. Null if a shortcut cannot start
    /// the game as it is running now.
    /// </summary>
    static string? Command
    {
        get
        {
            if (OperatingSystem.IsMacOS())
                return AppContext.BaseDirectory.IndexOf(".app/", StringComparison.Ordinal) is > 0 and var end ? AppContext.BaseDirectory[..(end + 4)] : null;
            var program = Environment.ProcessPath ?? "";
            var isRuntime = Path.GetFileNameWithoutExtension(program) == "dotnet";
            if (OperatingSystem.IsWindows())
                return isRuntime || program == "" ? null : program;
            string[] words = isRuntime ? [program, Path.GetFullPath(Environment.GetCommandLineArgs()[0])] : [program];
            return program == "" || string.Concat(words).AsSpan().ContainsAny(SpecialCharacters) ? null : string.Join(' ', words.Select(static word => $"\"{word}\""));
        }
    }

    static string File => Path.Combine(Platform.DesktopFolder, OperatingSystem.IsWindows() ? "Zoqa.url" : OperatingSystem.IsMacOS() ? "Zoqa" : "zoqa.desktop");

    /// <returns>Whether a shortcut was created.</returns>
    public static bool Make(SKImage icon)
    {
        if (!IsMissing || Command is not { } command)
            return false;
        try
        {
            if (OperatingSystem.IsMacOS())
            {
                System.IO.File.Delete(File);
                Directory.CreateSymbolicLink(File, command);
            }
            else if (OperatingSystem.IsWindows())
                System.IO.File.WriteAllText(File, $"[InternetShortcut]\r\nURL={new Uri(command).AbsoluteUri}\r\nIconFile={command}\r\nIconIndex=0\r\n");
            else
                WriteEntry(command, icon);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"No way on the desktop: {error.Message}");
            return false;
        }
    }

    /// <summary>
    /// Whether the shortcut on the desktop opens this program. Also true for files that must not be replaced: those that cannot
    /// be read, and on macOS those that are no links.
    /// </summary>
    static bool LeadsTo(string command)
    {
        try
        {
            return OperatingSystem.IsMacOS()
                ? Path.Exists(File) && (new FileInfo(File).LinkTarget ?? command) == command
                : Path.Exists(File) && System.IO.File.ReadAllText(File).Contains(command);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return true;
        }
    }

    /// <summary>
    /// Writes a shortcut for Linux desktops. It is marked as executable, because some desktops do not open it otherwise.
    /// </summary>
    static void WriteEntry(string command, SKImage icon)
    {
        var picture = Path.Combine(Platform.UserFolder, "icon.png");
        using (var png = icon.Encode(SKEncodedImageFormat.Png, 100))
            System.IO.File.WriteAllBytes(picture, png.ToArray());
        System.IO.File.WriteAllText(File, $"[Desktop Entry]\nType=Application\nName=Zoqa\nExec={command}\nIcon={picture}\nCategories=Game;\n");
        if (!OperatingSystem.IsWindows())
            System.IO.File.SetUnixFileMode(File, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute | UnixFileMode.GroupRead | UnixFileMode.OtherRead);
    }
}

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
    /// Whether a shortcut can be created: the player has a desktop, this program can be started from there, and has no
    /// shortcut yet.
    /// </summary>
    public static bool IsMissing => Directory.Exists(Platform.DesktopFolder) && Target is { } target && !HasShortcutTo(target);

    /// <summary>
    /// What the shortcut starts: the path of an app on macOS or of a program on Windows, a command on Linux. Null if a shortcut
    /// cannot start the game as it is running now.
    /// </summary>
    static string? Target
    {
        get
        {
            if (OperatingSystem.IsMacOS())
            {
                var folder = AppContext.BaseDirectory;
                return folder.IndexOf(".app/", StringComparison.Ordinal) is > 0 and var end ? folder[..(end + ".app".Length)] : null;
            }
            var program = Environment.ProcessPath ?? "";
            var isRuntime = Path.GetFileNameWithoutExtension(program) == "dotnet";
            if (program == "")
                return null;
            if (OperatingSystem.IsWindows())
                return isRuntime ? null : program;
            string[] words = isRuntime ? [program, Path.GetFullPath(Environment.GetCommandLineArgs()[0])] : [program];
            return string.Concat(words).AsSpan().ContainsAny(SpecialCharacters)
                ? null
                : string.Join(' ', words.Select(static word => $"\"{word}\""));
        }
    }

    static string FilePath => Path.Combine(
        Platform.DesktopFolder,
        OperatingSystem.IsWindows() ? "Zoqa.url" : OperatingSystem.IsMacOS() ? "Zoqa" : "zoqa.desktop");

    /// <returns>Whether a shortcut was created.</returns>
    public static bool Make(SKImage icon)
    {
        if (!IsMissing || Target is not { } target)
            return false;
        try
        {
            if (OperatingSystem.IsMacOS())
            {
                File.Delete(FilePath);
                Directory.CreateSymbolicLink(FilePath, target);
            }
            else if (OperatingSystem.IsWindows())
                File.WriteAllText(
                    FilePath, $"[InternetShortcut]\r\nURL={new Uri(target).AbsoluteUri}\r\nIconFile={target}\r\nIconIndex=0\r\n");
            else
                WriteEntry(target, icon);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The shortcut on the desktop cannot be created: {error.Message}");
            return false;
        }
    }

    /// <summary>
    /// Whether the shortcut on the desktop starts this program. Also true for a file that must not be replaced, because it cannot
    /// be read or, on macOS, is no link.
    /// </summary>
    static bool HasShortcutTo(string target)
    {
        try
        {
            return OperatingSystem.IsMacOS()
                ? Path.Exists(FilePath) && (new FileInfo(FilePath).LinkTarget ?? target) == target
                : Path.Exists(FilePath) && File.ReadAllText(FilePath).Contains(target);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return true;
        }
    }

    /// <summary>
    /// Writes a shortcut for Linux desktops. It is marked as executable, because some desktops do not open it otherwise.
    /// </summary>
    static void WriteEntry(string target, SKImage icon)
    {
        var picture = Path.Combine(Platform.UserFolder, "icon.png");
        using (var png = icon.Encode(SKEncodedImageFormat.Png, 100))
            File.WriteAllBytes(picture, png.ToArray());
        File.WriteAllText(FilePath, $"[Desktop Entry]\nType=Application\nName=Zoqa\nExec={target}\nIcon={picture}\nCategories=Game;\n");
        if (!OperatingSystem.IsWindows())
            File.SetUnixFileMode(
                FilePath,
                UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute | UnixFileMode.GroupRead | UnixFileMode.OtherRead);
    }
}

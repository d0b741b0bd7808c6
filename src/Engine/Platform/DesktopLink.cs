using SkiaSharp;

namespace Zoqa.Engine;

/// <summary>A way to this program on the player's desktop, made as his system knows it.</summary>
public static class DesktopLink
{
    /// <summary>In such a path they would mean something to the system.</summary>
    const string Special = "\"`$\\%\r\n";

    /// <summary>There is a desktop without one, and a program that can be opened from there. The program may have moved since it was made.</summary>
    public static bool IsMissing => Directory.Exists(Platform.DesktopFolder) && Command is { } command && !LeadsTo(command);

    /// <summary>An application of macOS, a program of Windows, or a line for a Linux desktop. Null where nothing of this kind runs.</summary>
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
            return program == "" || string.Concat(words).AsSpan().ContainsAny(Special) ? null : string.Join(' ', words.Select(static word => $"\"{word}\""));
        }
    }

    static string File => Path.Combine(Platform.DesktopFolder, OperatingSystem.IsWindows() ? "Zoqa.url" : OperatingSystem.IsMacOS() ? "Zoqa" : "zoqa.desktop");

    /// <returns>Whether it is there now.</returns>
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

    /// <summary>What is no link of ours, or cannot be read, is left alone.</summary>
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

    /// <summary>Some desktops open only what may be run.</summary>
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

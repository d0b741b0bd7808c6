namespace GameFrame;

public static partial class FileManager
{
    static readonly EnumerationOptions deep = new() { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint };

    public static bool IsDirectoryExists(string path) => Directory.Exists(path);

    /// <summary>Creates a folder if it does not exist.</summary>
    public static void CheckDirection(string path) => Directory.CreateDirectory(path);

    /// <summary>Moves a folder. The destination must be empty or missing.</summary>
    public static void MoveFolder(string from, string to)
    {
        if (!Directory.Exists(from))
            return;
        Directory.CreateDirectory(to);
        Directory.Delete(to);
        Directory.Move(from, to);
    }

    /// <summary>Deletes a folder and everything in it, including write-protected files.</summary>
    public static void DelFolder(string path)
    {
        if (!Directory.Exists(path))
            return;
        foreach (var file in Directory.EnumerateFiles(path, "*", deep))
            File.SetAttributes(file, FileAttributes.Normal);
        Directory.Delete(path, recursive: true);
    }

    /// <summary>Deletes everything in a folder.</summary>
    /// <returns>Whether it is empty now.</returns>
    public static bool DeletDir(string path)
    {
        try
        {
            DelFolder(path);
            Directory.CreateDirectory(path);
            return true;
        }
        catch (Exception error)
        {
            CLog.Error("删除文件夹发生异常=" + error);
            return false;
        }
    }

    /// <summary>Deletes a folder and its subfolders, as far as they do not contain any files.</summary>
    /// <returns>Whether the folder itself has been deleted.</returns>
    public static bool RemoveEmptyDirectory(string path)
    {
        if (string.IsNullOrEmpty(path))
            throw new GameFrameException("Directory name is invalid.");
        try
        {
            var empty = true;
            foreach (var folder in Directory.GetDirectories(path))
                empty &= RemoveEmptyDirectory(folder);
            if (!empty || Directory.EnumerateFiles(path).Any())
                return false;
            Directory.Delete(path);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>
    /// Returns all files below a folder, or only those with an extension such as ".json". Null if the folder does not exist.
    /// </summary>
    public static List<string>? GetAllFiles(string folder, string extension = "") =>
        Directory.Exists(folder) ? List(folder, true, file => extension == "" || HasExtension(file, extension)) : null;

    public static List<string> GetAllFilesExcept(string folder, string extension) =>
        List(folder, true, file => !HasExtension(file, extension));

    public static List<string> GetAllFilesIncludeList(string folder, IReadOnlyCollection<string> extensions) =>
        List(folder, true, file => extensions.Any(extension => HasExtension(file, extension)));

    public static List<string> GetAllFilesExceptList(string folder, IReadOnlyCollection<string> extensions) =>
        List(folder, true, file => !extensions.Any(extension => HasExtension(file, extension)));

    /// <summary>Returns the files in a folder, without those in its subfolders.</summary>
    public static List<string> GetSubFiles(string folder, string extension = "") =>
        List(folder, false, file => extension == "" || HasExtension(file, extension));

    public static List<string> GetSubFilesExcept(string folder, string extension) =>
        List(folder, false, file => !HasExtension(file, extension));

    public static List<string>? GetSubFolders(string folder) =>
        Directory.Exists(folder) ? [.. Directory.EnumerateDirectories(folder).Select(StringTools.ChangePathFormat)] : null;

    /// <summary>Lists files. Those in the folder itself come before those in its subfolders.</summary>
    static List<string> List(string folder, bool recursive, Func<string, bool> wanted)
    {
        var found = new List<string>();
        if (!Directory.Exists(folder))
            return found;
        found.AddRange(Directory.EnumerateFiles(folder).Where(wanted).Select(StringTools.ChangePathFormat));
        if (recursive)
            foreach (var inner in Directory.EnumerateDirectories(folder))
                found.AddRange(List(inner, true, wanted));
        return found;
    }

    static bool HasExtension(string file, string extension) =>
        Path.GetExtension(file).Equals(extension, StringComparison.OrdinalIgnoreCase);
}

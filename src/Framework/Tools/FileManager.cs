using System.Text;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Reads and writes local files. All paths are absolute. A missing file is read as null or as an empty text. When a file is
/// saved, it is replaced in a single step, so that it never contains only a part of the new content.
/// </summary>
public static partial class FileManager
{
    const double SecondsBetweenMessages = 3;

    static double nextMessageTime;

    public static bool IsFileExists(string path) => File.Exists(path);

    public static byte[]? ReadFileBytes(string path) => File.Exists(path) ? File.ReadAllBytes(path) : null;

    public static string[]? ReadAllLines(string path) => File.Exists(path) ? File.ReadAllLines(path) : null;

    public static string ReadFileText(string path) => File.Exists(path) ? File.ReadAllText(path) : "";

    public static long GetFileSize(string path) => File.Exists(path) ? new FileInfo(path).Length : 0;

    /// <returns>Whether the file has been saved. If not, the error is logged, reported and shown to the player.</returns>
    public static bool SaveFile(string path, string text) => SaveFileByCode(path, text, new UTF8Encoding(false));

    /// <inheritdoc cref="SaveFile"/>
    public static bool SaveFileByCode(string path, string text, Encoding encoding) =>
        SaveFileSafely(path, [.. encoding.GetPreamble(), .. encoding.GetBytes(text)]);

    /// <inheritdoc cref="SaveFile"/>
    public static bool SaveAllLines(string path, IEnumerable<string> lines) =>
        SaveFile(path, string.Concat(lines.Select(static line => line + Environment.NewLine)));

    /// <inheritdoc cref="SaveFile"/>
    public static bool SaveFileSafely(string path, byte[] bytes)
    {
        try
        {
            AtomicFile.Write(path, bytes);
            return true;
        }
        catch (Exception error)
        {
            SaveQueue.RunOnMainThread(() => ReportUnsaved(path, error));
            return false;
        }
    }

    /// <summary>Appends a line to a file.</summary>
    public static void SaveLine(string path, string text)
    {
        PrepareFolder(path);
        File.AppendAllText(path, text + Environment.NewLine);
    }

    public static void CopyFile(string from, string to)
    {
        if (!File.Exists(from))
            return;
        PrepareFolder(to);
        File.Copy(from, to, overwrite: true);
    }

    public static void MoveFile(string from, string to)
    {
        if (File.Exists(from))
            File.Move(from, to, overwrite: true);
    }

    public static void DelFile(string path)
    {
        if (File.Exists(path))
            AtomicFile.Retry(() => File.Delete(path));
    }

    static void PrepareFolder(string path)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
            Directory.CreateDirectory(folder);
    }

    /// <summary>Logs and reports that a file cannot be saved, and informs the player.</summary>
    internal static void ReportUnsaved(string path, Exception error)
    {
        CLog.Error($"'{path}' cannot be saved: {error}");
        ClientError.Report(ClientError.UnsavedFile, $"path={path} exceptionName={error.GetType().Name}");
        if (Time.UnscaledNow < nextMessageTime)
            return;
        nextMessageTime = Time.UnscaledNow + SecondsBetweenMessages;
        GlobalData.Device.ShowToast(GameFrameLang.Get("GF.SaveDataError"));
    }
}

using Zoqa.Engine;

namespace GameFrame;

/// <summary>Result of reading a saved file, from the best to the worst.</summary>
public enum SaveReading
{
    /// <summary>The file does not exist yet.</summary>
    Missing,
    Read,

    /// <summary>The newest copy is invalid, so the older one was read.</summary>
    OlderCopy,

    /// <summary>All copies are invalid.</summary>
    Damaged,

    /// <summary>
    /// The file cannot be read now, because another program locks it or access is denied. Its content is unknown.
    /// </summary>
    Busy,
}

/// <summary>
/// Reads and writes files that must never be lost. A file is replaced in one step, its previous content is kept as an older copy,
/// and an invalid copy is renamed instead of overwritten.
/// </summary>
public static class SaveFile
{
    const string Older = ".old";

    /// <summary>Replaces the content of the file. If that fails, throws and leaves the old content.</summary>
    public static void Write(string path, byte[] bytes)
    {
        if (Directory.Exists(path))
            PutAside(path);
        try
        {
            // After a crash the same content may be written again. It must not replace the older copy.
            if (FileManager.ReadFileBytes(path)?.AsSpan().SequenceEqual(bytes) == true)
                return;
            FileManager.CopyFile(path, path + Older);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"'{path}' is saved without an older copy: {error.Message}");
        }
        AtomicFile.Write(path, bytes);
    }

    /// <summary>Reads the newest copy of the file, or the older one if the newest is invalid.</summary>
    /// <param name="load">Loads the content. Returns false or throws if it is invalid.</param>
    public static SaveReading Read(string path, Func<byte[], bool> load)
    {
        var reading = SaveReading.Missing;
        foreach (var copy in (string[])[path, path + Older])
        {
            if (!Path.Exists(copy))
                continue;
            byte[] bytes = [];
            try
            {
                if (!Directory.Exists(copy))
                    AtomicFile.Retry(() => bytes = File.ReadAllBytes(copy));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"'{copy}' cannot be read now: {error.Message}");
                return SaveReading.Busy;
            }
            if (TryLoad(copy, bytes, load))
                return copy == path ? SaveReading.Read : SaveReading.OlderCopy;
            PutAside(copy);
            reading = SaveReading.Damaged;
        }
        return reading;
    }

    /// <summary>Whether a file or folder exists but cannot be read now.</summary>
    public static bool IsBusy(string path) => FindReadError(path) != null;

    /// <summary>
    /// Whether access to the file or folder is denied, for example because another user owns it. Trying again does not help then.
    /// </summary>
    public static bool IsForbidden(string path) => FindReadError(path) is UnauthorizedAccessException;

    public static void Delete(string path)
    {
        FileManager.DelFile(path);
        FileManager.DelFile(path + Older);
    }

    static Exception? FindReadError(string path)
    {
        try
        {
            if (Directory.Exists(path))
                Directory.GetFileSystemEntries(path);
            else if (Path.Exists(path))
                File.OpenRead(path).Dispose();
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return error;
        }
    }

    static bool TryLoad(string path, byte[] bytes, Func<byte[], bool> load)
    {
        try
        {
            if (bytes.Length > 0 && load(bytes))
                return true;
            ClientError.Report(ClientError.UnreadableSave, $"path={path}");
        }
        catch (Exception error)
        {
            ClientError.Report(ClientError.UnreadableSave, $"path={path} exceptionName={error.GetType().Name}");
        }
        return false;
    }

    static void PutAside(string path)
    {
        var aside = $"{path}.bad-{DateTime.UtcNow:yyyyMMddHHmmssfff}";
        try
        {
            Directory.Move(path, aside);
            CLog.Error($"'{path}' is invalid and is kept as '{aside}'");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            CLog.Error($"'{path}' is invalid and cannot be put aside: {error.Message}");
        }
    }
}

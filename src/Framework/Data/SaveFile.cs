using Zoqa.Engine;

namespace GameFrame;

/// <summary>What came of the wish to read a saved file.</summary>
public enum SaveReading
{
    /// <summary>There is none yet.</summary>
    Missing,
    Read,

    /// <summary>The newest copy makes no sense; the one before does.</summary>
    OlderCopy,

    /// <summary>There was one, but no copy makes sense.</summary>
    Damaged,

    /// <summary>Another program holds it, or this one may not read it: nobody knows what is in it.</summary>
    Busy,
}

/// <summary>
/// A file that players never forgive to lose. It is replaced in one step, the content before is kept beside it, and a
/// copy that makes no sense is put aside instead of being written over.
/// </summary>
public static class SaveFile
{
    const string Older = ".old";

    /// <summary>Replaces the content, or fails and leaves the old one.</summary>
    public static void Write(string path, byte[] bytes)
    {
        if (Directory.Exists(path))
            PutAside(path);
        try
        {
            // Written once more after a crash, the same content is no older copy.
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

    /// <summary>Offers the newest copy, then the older one, until one is understood.</summary>
    /// <param name="understand">Takes the content over; answers false, or fails, when it makes no sense.</param>
    public static SaveReading Read(string path, Func<byte[], bool> understand)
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
            if (Understands(copy, bytes, understand))
                return copy == path ? SaveReading.Read : SaveReading.OlderCopy;
            PutAside(copy);
            reading = SaveReading.Damaged;
        }
        return reading;
    }

    public static bool IsBusy(string path) => FindHindrance(path) != null;

    /// <summary>It is another user's, and waiting does not help.</summary>
    public static bool IsForbidden(string path) => FindHindrance(path) is UnauthorizedAccessException;

    public static void Delete(string path)
    {
        FileManager.DelFile(path);
        FileManager.DelFile(path + Older);
    }

    static Exception? FindHindrance(string path)
    {
        try
        {
            using var file = Path.Exists(path) && !Directory.Exists(path) ? File.OpenRead(path) : null;
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return error;
        }
    }

    static bool Understands(string path, byte[] bytes, Func<byte[], bool> understand)
    {
        try
        {
            if (bytes.Length > 0 && understand(bytes))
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
            CLog.Error($"'{path}' makes no sense and is kept as '{aside}'");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            CLog.Error($"'{path}' makes no sense and cannot be put aside: {error.Message}");
        }
    }
}

namespace GameFrame;

/// <summary>
/// A file that players never forgive to lose. It is replaced in one step, the content before is kept beside it, and a
/// copy that cannot be read is put aside instead of being written over.
/// </summary>
public static class SaveFile
{
    const string Older = ".old";

    /// <returns>Whether the new content is on the disk. If not, the old one still is.</returns>
    public static bool Write(string path, byte[] bytes)
    {
        try
        {
            FileManager.CopyFile(path, path + Older);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            CLog.Warning($"'{path}' is saved without an older copy: {error.Message}");
        }
        return FileManager.SaveFileSafely(path, bytes) || TryAgain(path, bytes);
    }

    /// <summary>Offers the newest copy, then the older one, until one is understood.</summary>
    /// <param name="understand">Takes the content over; answers false, or fails, when it makes no sense.</param>
    public static bool Read(string path, Func<byte[], bool> understand)
    {
        foreach (var copy in (string[])[path, path + Older])
            if (FileManager.IsFileExists(copy))
            {
                if (Understands(copy, understand))
                    return true;
                PutAside(copy);
            }
        return false;
    }

    public static void Delete(string path)
    {
        FileManager.DelFile(path);
        FileManager.DelFile(path + Older);
    }

    /// <summary>Virus scanners and backups hold a file for a moment only.</summary>
    static bool TryAgain(string path, byte[] bytes)
    {
        Thread.Sleep(50);
        return FileManager.SaveFileSafely(path, bytes);
    }

    static bool Understands(string path, Func<byte[], bool> understand)
    {
        try
        {
            if (FileManager.ReadFileBytes(path) is { Length: > 0 } bytes && understand(bytes))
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
        CLog.Error($"'{path}' cannot be read and is kept as '{aside}'");
        FileManager.MoveFile(path, aside);
    }
}

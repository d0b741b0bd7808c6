namespace Zoqa.Engine;

/// <summary>Replaces files as a whole: after a crash or a power cut, a file has either its old or its new content.</summary>
public static class AtomicFile
{
    const int Attempts = 5, FirstPauseMilliseconds = 20;

    /// <summary>
    /// Whether to wait until the data is on the disk. Turned off in tests, which would spend most of their time waiting.
    /// </summary>
    public static bool FlushToDisk { get; set; } = true;

    public static void Write(string path, byte[] content)
    {
        var folder = Path.GetDirectoryName(Path.GetFullPath(path))!;
        Directory.CreateDirectory(folder);
        var draft = path + ".new";
        try
        {
            Retry(() =>
            {
                using (var stream = new FileStream(draft, FileMode.Create, FileAccess.Write))
                {
                    stream.Write(content);
                    stream.Flush(flushToDisk: FlushToDisk);
                }
                File.Move(draft, path, overwrite: true);
            });
        }
        finally
        {
            // After a failure, perhaps because the disk is full, the draft would only take up space.
            if (File.Exists(draft))
                File.Delete(draft);
        }
    }

    /// <summary>
    /// Runs a file operation. If it fails, tries it again after a short pause, because virus scanners and backups lock files for
    /// a moment.
    /// </summary>
    public static void Retry(Action call)
    {
        for (var attempt = 0; ; attempt++)
            try
            {
                call();
                return;
            }
            catch (Exception error) when (attempt < Attempts - 1 && error is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(FirstPauseMilliseconds << attempt);
            }
    }
}

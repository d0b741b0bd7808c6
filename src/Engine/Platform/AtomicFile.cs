namespace Zoqa.Engine;

/// <summary>Writes a file so that at any moment, power cut included, either the old or the new content is there.</summary>
public static class AtomicFile
{
    const int Attempts = 5, FirstPauseInMilliseconds = 20;

    /// <summary>Off, a power cut may lose what was written last: for runs whose files nobody would miss, and which would mostly wait for the disk.</summary>
    public static bool OutlastsPowerCuts { get; set; } = true;

    public static void Write(string path, byte[] content)
    {
        var folder = Path.GetDirectoryName(Path.GetFullPath(path))!;
        Directory.CreateDirectory(folder);
        var draft = path + ".new";
        try
        {
            Patiently(() =>
            {
                using (var stream = new FileStream(draft, FileMode.Create, FileAccess.Write))
                {
                    stream.Write(content);
                    stream.Flush(flushToDisk: OutlastsPowerCuts);
                }
                File.Move(draft, path, overwrite: true);
            });
        }
        finally
        {
            // On a full disk every byte counts.
            if (File.Exists(draft))
                File.Delete(draft);
        }
    }

    /// <summary>Virus scanners and backups hold a file for a moment only: what fails is tried again, then a little later once more.</summary>
    public static void Patiently(Action call)
    {
        for (var attempt = 0; ; attempt++)
            try
            {
                call();
                return;
            }
            catch (Exception error) when (attempt < Attempts - 1 && error is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(FirstPauseInMilliseconds << attempt);
            }
    }
}

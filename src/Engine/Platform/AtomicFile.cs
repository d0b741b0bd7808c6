namespace Zoqa.Engine;

/// <summary>Writes a file so that at any moment, power cut included, either the old or the new content is there.</summary>
public static class AtomicFile
{
    /// <summary>Off, a power cut may lose what was written last: for runs whose files nobody would miss, and which would mostly wait for the disk.</summary>
    public static bool OutlastsPowerCuts { get; set; } = true;

    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        var folder = Path.GetDirectoryName(Path.GetFullPath(path))!;
        Directory.CreateDirectory(folder);
        var draft = path + ".new";
        try
        {
            using (var stream = new FileStream(draft, FileMode.Create, FileAccess.Write))
            {
                stream.Write(content);
                stream.Flush(flushToDisk: OutlastsPowerCuts);
            }
            File.Move(draft, path, overwrite: true);
        }
        finally
        {
            // On a full disk every byte counts.
            if (File.Exists(draft))
                File.Delete(draft);
        }
    }
}

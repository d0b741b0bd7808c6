using System.Formats.Tar;
using System.IO.Compression;

namespace Zoqa.Pack;

/// <summary>Packs a folder into an archive. The result is the same on every operating system.</summary>
static class Archive
{
    const UnixFileMode Readable = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.GroupRead | UnixFileMode.OtherRead;
    const UnixFileMode Executable = Readable | UnixFileMode.UserExecute | UnixFileMode.GroupExecute | UnixFileMode.OtherExecute;

    public static void Zip(string folder, string archive)
    {
        File.Delete(archive);
        ZipFile.CreateFromDirectory(folder, archive, CompressionLevel.SmallestSize, includeBaseDirectory: true);
    }

    /// <summary>Packs a folder into a .tar.gz file.</summary>
    /// <param name="executable">
    /// Name of the files to mark as executable. Their own permissions are not used, because Windows has no such permission.
    /// </param>
    public static void Tar(string folder, string archive, string executable)
    {
        using var packed = new GZipStream(File.Create(archive), CompressionLevel.SmallestSize);
        using var tar = new TarWriter(packed, TarEntryFormat.Pax);
        var parent = Path.GetDirectoryName(folder)!;
        foreach (var path in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            using var data = File.OpenRead(path);
            tar.WriteEntry(new PaxTarEntry(TarEntryType.RegularFile, Path.GetRelativePath(parent, path).Replace('\\', '/'))
            {
                DataStream = data,
                Mode = Path.GetFileName(path) == executable ? Executable : Readable,
                ModificationTime = File.GetLastWriteTimeUtc(path),
            });
        }
    }
}

/*
 * Reads the files below a root folder into memory at construction and answers lookups from that
 * snapshot, so later changes on disk are not seen.
 */
namespace Zoqa.Content;

/// <summary>All files of the content folder, sorted by path.</summary>
public sealed class ContentTree
{
    /// <summary>
    /// Ordinal order is the same under any culture, which keeps the build key stable, as it hashes
    /// the files in this order. Lookups are case-sensitive.
    /// </summary>
    readonly SortedDictionary<string, ContentFile> files = new(StringComparer.Ordinal);

    public ContentTree(string root)
    {
        // Only the file name is tested for a leading dot: "a/.b" is left out, but ".a/b" is kept.
        var paths = Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories)
            .Select(path => Path.GetRelativePath(root, path).Replace('\\', '/'))
            .Where(path => !Path.GetFileName(path).StartsWith('.'));
        foreach (var file in paths.ToList().SelectOnAllCores(path => new ContentFile(root, path)))
            files.Add(file.Path, file);
    }

    public IEnumerable<ContentFile> All => files.Values;

    /// <summary>
    /// Needs the exact relative path with "/"; returns null if there is no such file.
    /// </summary>
    public ContentFile? Find(string path) => files.GetValueOrDefault(path);

    /// <summary>The files in a folder and its subfolders.</summary>
    public IEnumerable<ContentFile> Below(string folder, string extension = "") => files.Values
        .Where(file => file.Path.StartsWith(folder + "/", StringComparison.Ordinal))
        .Where(file => file.Path.EndsWith(extension, StringComparison.Ordinal));

    /// <summary>The names of a folder's direct subfolders.</summary>
    public IEnumerable<string> Folders(string folder) => Below(folder)
        .Select(file => file.Path[(folder.Length + 1)..])
        .Where(path => path.Contains('/'))
        .Select(path => path[..path.IndexOf('/')])
        .Distinct();
}

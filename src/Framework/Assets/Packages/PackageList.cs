namespace GameFrame;

/// <summary>List of the files in a package, by their names.</summary>
public sealed class PackageList
{
    public int version;
    public Dictionary<string, PackageFile> files = [];

    internal static PackageList Read(string path) => Json.ToObject<PackageList>(FileManager.ReadFileText(path)) ?? new();
}

/// <summary>File in a package.</summary>
/// <param name="digest">MD5 of the file as it is stored.</param>
/// <param name="tags">The words in the path of the bundle, such as "christmas".</param>
public sealed record PackageFile(BundleForm form, string digest, ulong size, string[] tags);

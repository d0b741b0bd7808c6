namespace GameFrame;

/// <summary>The files of a package by their names.</summary>
public sealed class PackageList
{
    public int version;
    public Dictionary<string, PackageFile> files = [];

    internal static PackageList Read(string path) => Json.ToObject<PackageList>(FileManager.ReadFileText(path)) ?? new();
}

/// <param name="digest">Of the file as it is stored.</param>
/// <param name="tags">The words of the bundle's path, such as "christmas".</param>
public sealed record PackageFile(BundleForm form, string digest, ulong size, string[] tags);

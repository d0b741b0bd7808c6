using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>
/// Folder with bundles, and a list that describes how each of them is stored. Bundles that are missing in the folder are
/// downloaded by <see cref="PackagePatch"/>, to a separate folder.
/// </summary>
public sealed class AssetPackage
{
    /// <summary>Name of the package's folder within the installed content, unless the release uses a keyword for it.</summary>
    public const string FolderName = "ResPackage";

    internal const string ListName = "DefaultPackage.json";

    readonly string folder;

    /// <summary>Reads the list of a package. Without a list, the package is empty.</summary>
    public AssetPackage(string folder)
    {
        this.folder = folder;
        var own = PackageList.Read(Path.Combine(folder, ListName));
        var newer = PackageList.Read(PackagePatch.ListPath);
        List = newer.version > own.version && own.files.Count > 0 ? newer : own;
    }

    /// <summary>The package that the game uses.</summary>
    public static AssetPackage Current { get; private set; } = new("");

    public PackageList List { get; internal set; }

    /// <summary>Whether all files that are present are undamaged.</summary>
    public bool IsWhole => List.files.All(file => PathOf(file.Key, file.Value) is not { } path || Downloads.IsWhole(path, file.Value.digest));

    /// <summary>Makes the game use the package in a folder, if there is one.</summary>
    public static void Use(string folder)
    {
        Current = new(folder);
        AppSetting.UseNewRes = Current.List.files.Count > 0;
        PackagePatch.DeleteOthers(Current.List);
    }

    /// <summary>Name of a bundle's file in the package: "ui_panel.prefab.bundle" for "ui/panel.prefab.bundle".</summary>
    public static string NameOf(string bundle) => bundle.ToLowerInvariant().Replace('/', '_');

    /// <summary>Creates a package from bundles.</summary>
    /// <param name="bundles">Names of the bundles, below the source folder.</param>
    public static void Write(string folder, string source, IEnumerable<string> bundles, IBundleEncryption encryption, int version = 1)
    {
        Directory.CreateDirectory(folder);
        var list = new PackageList { version = version };
        foreach (var bundle in bundles)
        {
            var name = NameOf(bundle);
            var (form, bytes) = encryption.Encrypt(name, Path.Combine(source, bundle));
            var tags = bundle.ToLowerInvariant().Split('/', '.')[..^1];
            list.files[name] = new(form, MD5Utils.MD5ByteFile(bytes), (ulong)bytes.Length, tags);
            File.WriteAllBytes(Path.Combine(folder, name), bytes);
        }
        File.WriteAllText(Path.Combine(folder, ListName), Json.ToJson(list));
    }

    /// <summary>Returns a function that opens a bundle in any storage format; null if its file is not present.</summary>
    internal Func<BundleFile>? Find(string bundle)
    {
        var name = NameOf(bundle);
        if (!List.files.TryGetValue(name, out var file) || PathOf(name, file) is not { } path)
            return null;
        return () => file.form switch
        {
            BundleForm.FileOffset => BundleFile.Open(path, name.Length),
            BundleForm.Memory => BundleFile.Open(EncryptedFileStore.ReadFileDecryptedFixedKey(path)),
            BundleForm.Stream => BundleFile.Open(() => new BundleStream(path)),
            _ => BundleFile.Open(path),
        };
    }

    /// <summary>Whether a bundle is in the list, but its file still has to be downloaded.</summary>
    internal bool IsMissing(string bundle) => List.files.TryGetValue(NameOf(bundle), out var file) && PathOf(NameOf(bundle), file) == null;

    /// <summary>Path of a file; null if it still has to be downloaded.</summary>
    internal string? PathOf(string name, PackageFile file) =>
        new[] { PackagePatch.PathOf(file.digest), Path.Combine(folder, name) }.FirstOrDefault(File.Exists);
}

using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>
/// Bundles in one flat folder, and the list that tells how each of them is stored. What the list names and the folder lacks is
/// fetched by <see cref="PackagePatch"/>, and lies elsewhere.
/// </summary>
public sealed class AssetPackage
{
    /// <summary>Beside the program's other content, unless the release has another word for it.</summary>
    public const string FolderName = "ResPackage";

    internal const string ListName = "DefaultPackage.json";

    readonly string folder;

    /// <summary>A folder without a list is an empty package.</summary>
    public AssetPackage(string folder)
    {
        this.folder = folder;
        var (own, newer) = (PackageList.Read(Path.Combine(folder, ListName)), PackageList.Read(PackagePatch.ListPath));
        List = newer.version > own.version && own.files.Count > 0 ? newer : own;
    }

    /// <summary>The one that lies beside the program.</summary>
    public static AssetPackage Current { get; private set; } = new("");

    public PackageList List { get; internal set; }

    /// <summary>Every file that should be here is here, and as it was made.</summary>
    public bool IsWhole => List.files.All(file => PathOf(file.Key, file.Value) is not { } path || Downloads.IsWhole(path, file.Value.digest));

    /// <summary>From now on the game plays from the package in this folder, if there is one.</summary>
    public static void Use(string folder)
    {
        Current = new(folder);
        AppSetting.UseNewRes = Current.List.files.Count > 0;
        PackagePatch.DeleteOthers(Current.List);
    }

    /// <summary>"ui/panel.prefab.bundle" lies in the package as "ui_panel.prefab.bundle".</summary>
    public static string NameOf(string bundle) => bundle.ToLowerInvariant().Replace('/', '_');

    /// <summary>Makes a package of bundles.</summary>
    /// <param name="bundles">Their names, below the source folder.</param>
    public static void Write(string folder, string source, IEnumerable<string> bundles, IBundleEncryption encryption, int version = 1)
    {
        Directory.CreateDirectory(folder);
        var list = new PackageList { version = version };
        foreach (var bundle in bundles)
        {
            var name = NameOf(bundle);
            var (form, bytes) = encryption.Encrypt(name, Path.Combine(source, bundle));
            list.files[name] = new(form, MD5Utils.MD5ByteFile(bytes), (ulong)bytes.Length, bundle.ToLowerInvariant().Split('/', '.')[..^1]);
            File.WriteAllBytes(Path.Combine(folder, name), bytes);
        }
        File.WriteAllText(Path.Combine(folder, ListName), Json.ToJson(list));
    }

    /// <summary>Reads a bundle, whatever its disguise; null when the package does not have it.</summary>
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

    /// <summary>The package knows the bundle, but does not have it.</summary>
    internal bool Lacks(string bundle) => List.files.TryGetValue(NameOf(bundle), out var file) && PathOf(NameOf(bundle), file) == null;

    /// <summary>Null for a file that is left out until somebody fetches it.</summary>
    internal string? PathOf(string name, PackageFile file) =>
        new[] { PackagePatch.PathOf(file.digest), Path.Combine(folder, name) }.FirstOrDefault(File.Exists);
}

using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>Bundles in one flat folder, and the list that tells how each of them is stored.</summary>
public sealed class AssetPackage
{
    const string ListName = "DefaultPackage.json";

    readonly string folder;
    readonly Dictionary<string, BundleForm> forms;

    /// <summary>A folder without a list is an empty package.</summary>
    public AssetPackage(string folder)
    {
        this.folder = folder;
        var list = Path.Combine(folder, ListName);
        forms = File.Exists(list) ? Json.ToObject<Dictionary<string, BundleForm>>(File.ReadAllText(list)) ?? [] : [];
    }

    /// <summary>"ui/panel.prefab.bundle" lies in the package as "ui_panel.prefab.bundle".</summary>
    public static string NameOf(string bundle) => bundle.ToLowerInvariant().Replace('/', '_');

    /// <summary>Makes a package of bundles.</summary>
    /// <param name="bundles">Their names, below the source folder.</param>
    public static void Write(string folder, string source, IEnumerable<string> bundles, IBundleEncryption encryption)
    {
        Directory.CreateDirectory(folder);
        var forms = new Dictionary<string, BundleForm>();
        foreach (var bundle in bundles)
        {
            var name = NameOf(bundle);
            (forms[name], var bytes) = encryption.Encrypt(name, Path.Combine(source, bundle));
            File.WriteAllBytes(Path.Combine(folder, name), bytes);
        }
        File.WriteAllText(Path.Combine(folder, ListName), Json.ToJson(forms));
    }

    /// <summary>Reads a bundle, whatever its disguise; null when the package does not have it.</summary>
    internal Func<BundleFile>? Find(string bundle)
    {
        var name = NameOf(bundle);
        if (!forms.TryGetValue(name, out var form))
            return null;
        var path = Path.Combine(folder, name);
        return () => form switch
        {
            BundleForm.FileOffset => BundleFile.Open(path, name.Length),
            BundleForm.Memory => BundleFile.Open(EncryptedFileStore.ReadFileDecryptedFixedKey(path)),
            BundleForm.Stream => BundleFile.Open(() => new BundleStream(path)),
            _ => BundleFile.Open(path),
        };
    }
}

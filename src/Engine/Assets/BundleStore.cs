using System.Runtime.InteropServices;
using Zoqa.Engine.Templates;

namespace Zoqa.Engine.Assets;

/// <summary>The bundles of one folder, and every bundle that is open. May be used from any thread.</summary>
public sealed class BundleStore(string folder)
{
    readonly Lock gate = new();
    readonly Dictionary<string, Bundle> open = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<string> reported = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<(string Bundle, BundleEntry Entry), WeakReference<object?>> pictures = [];
    BundleManifest? manifest;

    /// <summary>The program's own content.</summary>
    public static BundleStore Content { get; set; } = new(ContentFolder.Find());

    public string Folder { get; } = folder;

    /// <summary>Newer bundles that lie elsewhere, by their names: they take the place of those in the folder.</summary>
    public IReadOnlyDictionary<string, Func<BundleFile>> Patches { get; init; } = new Dictionary<string, Func<BundleFile>>();

    /// <summary>Finds bundles that are packed in another form.</summary>
    public Func<string, Func<BundleFile>?> Package { get; init; } = static _ => null;

    /// <summary>Everything loaded "in the background" is loaded in the very next frame instead, so that runs repeat exactly.</summary>
    public bool Repeatable { get; set; }

    /// <summary>Empty when the folder has none.</summary>
    public BundleManifest Manifest => manifest ??= Open(BundleManifest.BundleName)?.Load<BundleManifest>(BundleManifest.AssetName) ?? new([]);

    /// <summary>Everything that was read from open bundles and is still held, for whoever looks for what takes so much room.</summary>
    public List<object> LoadedAssets()
    {
        lock (gate)
            return [.. open.Values.SelectMany(static bundle => bundle.LoadedAssets)];
    }

    /// <summary>
    /// Pictures and templates that nobody has asked for in such a time are left to those who show them. What nobody shows goes
    /// with the next collection, and is read again when it is wanted.
    /// </summary>
    /// <returns>Whether there were any. Runs that are to repeat exactly keep everything.</returns>
    public bool LetGo(TimeSpan unasked)
    {
        List<Bundle> bundles;
        lock (gate)
            bundles = Repeatable ? [] : [.. open.Values];
        return bundles.Sum(bundle => bundle.LetGo(unasked)) > 0;
    }

    /// <summary>An open bundle.</summary>
    public Bundle? Find(string name)
    {
        lock (gate)
            return open.GetValueOrDefault(name);
    }

    /// <summary>Opens a bundle of the folder by its name; null when it is missing or broken.</summary>
    public Bundle? Open(string name) => Open(name, Patches.GetValueOrDefault(name.ToLowerInvariant()) ?? Package(name) ?? (() => BundleFile.Open(FileOf(name))));

    /// <summary>Opens a bundle that lies elsewhere or is stored in another way. One that is open already is given as it is.</summary>
    public Bundle? Open(string name, Func<BundleFile> file)
    {
        lock (gate)
        {
            if (open.TryGetValue(name, out var bundle))
                return bundle;
            try
            {
                bundle = new(this, file());
                open.Add(name, bundle);
                return bundle;
            }
            catch (Exception error)
            {
                Report($"Bundle '{name}' cannot be opened: {error.Message}");
                return null;
            }
        }
    }

    /// <summary>Answers on the main thread in a later frame.</summary>
    public Task<Bundle?> OpenAsync(string name) => InBackground(() => Open(name));

    /// <summary>
    /// The asset at a path such as "UI/MainMenu/CoinLackUI.prefab"; a name chooses another one than the bundle's main asset.
    /// Never null: what is missing is logged once and gets a stand-in.
    /// </summary>
    public T Load<T>(string path, string? name = null) where T : class
    {
        name ??= AssetPath.Name(path);
        if (Open(AssetPath.Bundle(path)) is { } bundle)
        {
            if (bundle.Load<T>(name) is { } asset)
                return asset;
            if (!bundle.Has<T>(name))
                Report($"Bundle '{bundle.Name}' has no {typeof(T).Name} '{name}'");
        }
        return AssetKinds.Placeholder<T>(name);
    }

    /// <summary>The sprite named "atlas/sprite", or "Textures/FOLDER/NAME" for a picture by itself; or a stand-in.</summary>
    public Sprite Sprite(string reference)
    {
        var path = AssetPath.OfSprite(reference);
        if (path.StartsWith(AssetPath.TextureFolder, StringComparison.OrdinalIgnoreCase))
            return Load<Sprite>(path);
        var name = reference[(reference.LastIndexOf('/') + 1)..];
        if (Load<SpriteAtlas>(path).Find(name) is { } sprite)
            return sprite;
        Report($"There is no sprite '{reference}'");
        return AssetKinds.Placeholder<Sprite>(name);
    }

    /// <summary>Reads a template with its pictures beside whatever comes first. Whoever loads it then need not wait.</summary>
    public void ReadAhead(string path) => Open(AssetPath.Bundle(path))?.LoadAsync<Template>(AssetPath.Name(path));

    /// <summary>Leads to a picture for as long as somebody shows it, also after its bundle was closed: opened again, it gives the same.</summary>
    internal WeakReference<object?> Picture(string bundle, BundleEntry entry)
    {
        lock (gate)
            return CollectionsMarshal.GetValueRefOrAddDefault(pictures, (bundle, entry), out _) ??= new(null);
    }

    /// <summary>Pictures that this frame has not shown in full size go back to the half.</summary>
    internal void ShrinkTextures()
    {
        lock (gate)
            foreach (var picture in pictures.Values)
                if (picture.TryGetTarget(out var known))
                    (known as Texture)?.ShrinkUnlessNeeded();
    }

    internal void Forget(Bundle bundle)
    {
        lock (gate)
            if (open.GetValueOrDefault(bundle.Name) == bundle)
                open.Remove(bundle.Name);
    }

    /// <summary>Runs on another thread and answers on the main thread in a later frame.</summary>
    public async Task<T> InBackground<T>(Func<T> work)
    {
        if (!Repeatable)
            return await Task.Run(work);
        await Task.Yield();
        return work();
    }

    string FileOf(string name)
    {
        var path = Path.GetFullPath(name, Folder);
        return path.StartsWith(Path.GetFullPath(Folder) + Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? path
            : throw new InvalidDataException("it lies outside the content folder");
    }

    void Report(string message)
    {
        lock (gate)
            if (!reported.Add(message))
                return;
        Log.Error(message);
    }
}

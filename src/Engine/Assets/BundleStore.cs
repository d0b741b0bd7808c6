using System.Runtime.InteropServices;
using Zoqa.Engine.Templates;

namespace Zoqa.Engine.Assets;

/// <summary>Opens bundles, usually from one folder, and loads assets from them. Can be used on any thread.</summary>
public sealed class BundleStore(string folder)
{
    readonly Lock gate = new();
    readonly Dictionary<string, Bundle> open = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<string> reported = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<(string Bundle, BundleEntry Entry), WeakReference<object?>> texturesInUse = [];
    BundleManifest? manifest;

    /// <summary>The store with the game's content.</summary>
    public static BundleStore Content { get; set; } = new(ContentFolder.Find());

    public string Folder { get; } = folder;

    /// <summary>Newer versions of bundles, by name in lower case. They are used instead of those in the folder.</summary>
    public IReadOnlyDictionary<string, Func<BundleFile>> Patches { get; init; } = new Dictionary<string, Func<BundleFile>>();

    /// <summary>Finds a bundle by name in a package. If it returns null, the bundle is opened from the folder.</summary>
    public Func<string, Func<BundleFile>?> Package { get; init; } = static _ => null;

    /// <summary>Whether background work is done on the main thread in the next frame, so that runs repeat exactly.</summary>
    public bool IsDeterministic { get; set; }

    /// <summary>The list of the folder's bundles; empty if the folder has none.</summary>
    public BundleManifest Manifest =>
        manifest ??= Open(BundleManifest.BundleName)?.Load<BundleManifest>(BundleManifest.AssetName) ?? new([]);

    /// <summary>Returns all assets of open bundles that are in memory, for measuring how much they need.</summary>
    public List<object> LoadedAssets()
    {
        lock (gate)
            return [.. open.Values.SelectMany(static bundle => bundle.LoadedAssets)];
    }

    /// <summary>
    /// Removes assets from the cache that were not requested for some time, except sounds and fonts. The garbage collector then
    /// frees those that are not in use; they are read again on the next request.
    /// </summary>
    /// <returns>Whether any asset was removed. In <see cref="IsDeterministic"/> runs, all stay in the cache.</returns>
    public bool ReleaseUnused(TimeSpan unused)
    {
        List<Bundle> bundles;
        lock (gate)
            bundles = IsDeterministic ? [] : [.. open.Values];
        return bundles.Sum(bundle => bundle.ReleaseUnused(unused)) > 0;
    }

    /// <summary>Returns a bundle if it is open already; otherwise null.</summary>
    public Bundle? Find(string name)
    {
        lock (gate)
            return open.GetValueOrDefault(name);
    }

    /// <summary>Opens a bundle by name. Returns null if it is missing or broken.</summary>
    public Bundle? Open(string name)
    {
        var patch = Patches.GetValueOrDefault(name.ToLowerInvariant());
        return Open(name, patch ?? Package(name) ?? (() => BundleFile.Open(FileOf(name))));
    }

    /// <summary>Opens a bundle from any file. If a bundle of this name is open already, returns that one.</summary>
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

    /// <summary>Opens a bundle in the background. The task completes on the main thread in a later frame.</summary>
    public Task<Bundle?> OpenAsync(string name) => InBackground(() => Open(name));

    /// <summary>
    /// Loads the asset at a path such as "UI/MainMenu/CoinLackUI.prefab". Never returns null: a missing asset is logged once and
    /// replaced by a placeholder.
    /// </summary>
    /// <param name="name">Name of the asset within its bundle, if it differs from the file name in the path.</param>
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

    /// <summary>Loads the sprite "atlas/sprite" or "Textures/FOLDER/NAME". A missing one is replaced by a placeholder.</summary>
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

    /// <summary>Loads a template and its textures in the background, so that a later <see cref="Load"/> takes no time.</summary>
    public void Preload(string path) => Open(AssetPath.Bundle(path))?.LoadAsync<Template>(AssetPath.Name(path));

    /// <summary>Returns the weak reference through which a reopened bundle finds a texture that is still in use.</summary>
    internal WeakReference<object?> TextureInUse(string bundle, BundleEntry entry)
    {
        lock (gate)
            return CollectionsMarshal.GetValueRefOrAddDefault(texturesInUse, (bundle, entry), out _) ??= new(null);
    }

    /// <summary>Reduces textures to half size, except those that the current frame has shown in full size.</summary>
    internal void ShrinkTextures()
    {
        lock (gate)
            foreach (var reference in texturesInUse.Values)
                if (reference.TryGetTarget(out var texture))
                    (texture as Texture)?.ShrinkUnlessNeeded();
    }

    /// <summary>Called when a bundle has been closed.</summary>
    internal void Forget(Bundle bundle)
    {
        lock (gate)
            if (open.GetValueOrDefault(bundle.Name) == bundle)
                open.Remove(bundle.Name);
    }

    /// <summary>
    /// Runs a function on another thread, or on the main thread in <see cref="IsDeterministic"/> runs. The task completes on the
    /// main thread in a later frame.
    /// </summary>
    public async Task<T> InBackground<T>(Func<T> work)
    {
        if (!IsDeterministic)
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

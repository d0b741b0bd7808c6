using Zoqa.Engine.Templates;

namespace Zoqa.Engine.Assets;

/// <summary>
/// A file with named assets, the main one first. Opening it reads only the directory. Each asset is read when it is first
/// requested; later requests return the same object for as long as it is in use.
/// </summary>
public sealed class Bundle
{
    readonly Asset[] assets;
    readonly Dictionary<string, Asset[]> byName;

    internal Bundle(BundleStore store, BundleFile file)
    {
        Store = store;
        Name = file.Name;
        assets = [.. file.Entries.Select(entry => new Asset(this, file, entry))];
        byName = assets.GroupBy(asset => asset.Name, StringComparer.OrdinalIgnoreCase)
            .ToDictionary(group => group.Key, group => group.ToArray(), StringComparer.OrdinalIgnoreCase);
        AssetNames = [.. assets.Select(asset => asset.Name)];
    }

    public BundleStore Store { get; }

    public string Name { get; }

    /// <summary>Names of all assets, in the order of the bundle. A name that several assets share occurs several times.</summary>
    public IReadOnlyList<string> AssetNames { get; }

    public bool IsOpen { get; private set; } = true;

    /// <summary>The first asset; null if the bundle is empty or unloaded, or if the asset cannot be read.</summary>
    public object? MainAsset => IsOpen && assets.Length > 0 ? assets[0].Value : null;

    internal IEnumerable<object> LoadedAssets => assets.Select(static asset => asset.LoadedValue).OfType<object>();

    /// <summary>Removes assets from the cache that were not requested for some time. Returns their number.</summary>
    internal int ReleaseUnused(TimeSpan unused) => assets.Count(asset => asset.Release(unused));

    /// <summary>Whether the bundle lists such an asset, even if it cannot be read.</summary>
    public bool Has<T>(string name) => Find(name, typeof(T)) != null;

    /// <summary>Returns the asset of this name and type; null if there is none or it cannot be read.</summary>
    public T? Load<T>(string name) where T : class => (T?)Load(name, typeof(T));

    public object? Load(string name, Type type) => Find(name, type)?.Value;

    /// <summary>Reads all assets, in the order of the bundle. Those that cannot be read are left out.</summary>
    public IReadOnlyList<object> LoadAll() => IsOpen ? [.. assets.Select(static asset => asset.Value).OfType<object>()] : [];

    /// <summary>
    /// Loads an asset in the background and decodes the textures that it uses. The task completes on the main thread in a later
    /// frame, or immediately if the asset is loaded already.
    /// </summary>
    public Task<object?> LoadAsync(string name, Type type)
    {
        if (Find(name, type) is not { } asset)
            return Task.FromResult<object?>(null);
        // Repeatable runs must not depend on which objects the garbage collector has freed already.
        var isLoaded = Store.IsDeterministic ? asset.IsCached : asset.LoadedValue != null;
        return isLoaded ? Task.FromResult(asset.Value) : Store.InBackground(() =>
        {
            if (!Store.IsDeterministic)
                foreach (var texture in TexturesOf(asset.Value))
                    _ = texture.Largest;
            return asset.Value;
        });
    }

    public async Task<T?> LoadAsync<T>(string name) where T : class => (T?)await LoadAsync(name, typeof(T));

    /// <summary>Closes the bundle.</summary>
    /// <param name="withObjects">Whether to destroy its loaded assets as well. Otherwise they can still be used.</param>
    public void Unload(bool withObjects)
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        Store.Forget(this);
        foreach (var asset in assets)
        {
            if (withObjects)
                (asset.LoadedValue as IDisposable)?.Dispose();
            // A texture that is still in use keeps the bundle in memory. The other assets must not stay there with it.
            asset.Release(TimeSpan.Zero);
        }
    }

    public override string ToString() => Name;

    Asset? Find(string name, Type type)
    {
        if (IsOpen && byName.TryGetValue(name, out var named))
            foreach (var asset in named)
                if (asset.Is(type))
                    return asset;
        return null;
    }

    static IEnumerable<Texture> TexturesOf(object? asset) => asset switch
    {
        Texture texture => [texture],
        Sprite sprite => [sprite.Texture],
        Template template => template.Assets.SelectMany(static named => TexturesOf(named.Load())),
        _ => [],
    };

    sealed class Asset
    {
        readonly AssetReader? reader;
        readonly Func<object?> read;
        readonly Lock gate = new();

        /// <summary>Finds an asset that is no longer cached, but still used somewhere.</summary>
        readonly WeakReference<object?> inUse;

        /// <summary>The asset, until <see cref="Release"/> removes it from the cache.</summary>
        object? cached;

        bool isBroken;
        long lastRequest;

        public Asset(Bundle bundle, BundleFile file, BundleEntry entry)
        {
            Name = entry.Name;
            reader = AssetKinds.Find(entry.Kind);
            read = () => Read(bundle, file, entry);
            inUse = reader is TextureReader ? bundle.Store.TextureInUse(bundle.Name, entry) : new(null);
        }

        public string Name { get; }

        public object? Value
        {
            get
            {
                lock (gate)
                {
                    lastRequest = Environment.TickCount64;
                    if (isBroken || (cached ??= LoadedValue) != null)
                        return cached;
                    cached = read();
                    inUse.SetTarget(cached);
                    isBroken = cached == null;
                    return cached;
                }
            }
        }

        /// <summary>The asset if it is in memory; otherwise null.</summary>
        public object? LoadedValue =>
            cached ?? (inUse.TryGetTarget(out var used) && used is not Texture { IsDestroyed: true } ? used : null);

        public bool IsCached => cached != null;

        public bool Is(Type type) => reader == null || type.IsAssignableFrom(reader.Type);

        /// <summary>
        /// Removes the asset from the cache if it was not requested for some time. Returns false if it stays there.
        /// </summary>
        public bool Release(TimeSpan unused)
        {
            if (cached is null or AudioClip or Font || Environment.TickCount64 - lastRequest < unused.TotalMilliseconds)
                return false;
            // If another thread holds the lock, it is requesting the asset at this moment, so the asset must stay.
            if (!gate.TryEnter())
                return false;
            cached = null;
            gate.Exit();
            return true;
        }

        object? Read(Bundle bundle, BundleFile file, BundleEntry entry)
        {
            try
            {
                if (reader == null)
                    throw new InvalidDataException($"nothing reads the kind '{entry.Kind}'");
                return reader.Read(new(Name, bundle, entry.Length, (start, count) => file.Read(entry, start, count)));
            }
            catch (Exception error)
            {
                // Do not report assets of a closed bundle, because nothing needs them any more.
                if (bundle.IsOpen)
                    Log.Error($"Asset '{Name}' of bundle '{bundle.Name}' cannot be read: {error.Message}");
                return null;
            }
        }
    }
}

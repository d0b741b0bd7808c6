using Zoqa.Engine.Templates;

namespace Zoqa.Engine.Assets;

/// <summary>
/// Named assets that belong together, the main one first. Opening reads only the directory; an asset is read when it
/// is asked for, and is the same object from then on.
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

    /// <summary>In the order of the bundle; a name occurs once for each kind that it has.</summary>
    public IReadOnlyList<string> AssetNames { get; }

    public bool IsOpen { get; private set; } = true;

    /// <summary>The first asset; null when the bundle is empty, unloaded or broken there.</summary>
    public object? MainAsset => IsOpen && assets.Length > 0 ? assets[0].Value : null;

    /// <inheritdoc cref="BundleStore.LetGo"/>
    internal int LetGo(TimeSpan unasked) => assets.Count(asset => asset.LetGo(unasked));

    internal IEnumerable<object> LoadedAssets => assets.Select(static asset => asset.LoadedValue).OfType<object>();

    /// <summary>Whether there is such an asset, be it broken.</summary>
    public bool Has<T>(string name) => Find(name, typeof(T)) != null;

    /// <summary>The asset of this name and type, or null.</summary>
    public T? Load<T>(string name) where T : class => (T?)Load(name, typeof(T));

    public object? Load(string name, Type type) => Find(name, type)?.Value;

    /// <summary>Everything that can be read, in the order of the bundle.</summary>
    public IReadOnlyList<object> LoadAll() => IsOpen ? [.. assets.Select(static asset => asset.Value).OfType<object>()] : [];

    /// <summary>
    /// Answers on the main thread in a later frame, with the pictures that the asset shows already decoded; at once when it
    /// was loaded before.
    /// </summary>
    public Task<object?> LoadAsync(string name, Type type)
    {
        var asset = Find(name, type);
        // Runs that are to repeat exactly may not depend on what the last collection has left.
        return asset == null || (Store.Repeatable ? asset.IsHeld : asset.LoadedValue != null) ? Task.FromResult(asset?.Value) : Store.InBackground(() =>
        {
            if (!Store.Repeatable)
                foreach (var texture in TexturesOf(asset.Value))
                    _ = texture.Level;
            return asset.Value;
        });
    }

    public async Task<T?> LoadAsync<T>(string name) where T : class => (T?)await LoadAsync(name, typeof(T));

    /// <summary>Closes the bundle. Its loaded objects live on, unless they are to go too.</summary>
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
            // A picture that is still shown keeps its bundle, but not all else that was read from it.
            asset.LetGo(TimeSpan.Zero);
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
        readonly WeakReference<object?> known;
        object? held;
        bool isBroken;
        long asked;

        public Asset(Bundle bundle, BundleFile file, BundleEntry entry)
        {
            Name = entry.Name;
            reader = AssetKinds.Find(entry.Kind);
            read = () => Read(bundle, file, entry);
            known = reader is TextureReader ? bundle.Store.Picture(bundle.Name, entry) : new(null);
        }

        public string Name { get; }

        public object? Value
        {
            get
            {
                lock (gate)
                {
                    asked = Environment.TickCount64;
                    if (isBroken || (held ??= LoadedValue) != null)
                        return held;
                    known.SetTarget(held = read());
                    isBroken = held == null;
                    return held;
                }
            }
        }

        public object? LoadedValue => held ?? (known.TryGetTarget(out var shown) && shown is not Texture { IsDestroyed: true } ? shown : null);

        public bool IsHeld => held != null;

        public bool Is(Type type) => reader == null || type.IsAssignableFrom(reader.Type);

        public bool LetGo(TimeSpan unasked)
        {
            // Whoever reads it now asks for it.
            if (held is null or AudioClip or Font || Environment.TickCount64 - asked < unasked.TotalMilliseconds || !gate.TryEnter())
                return false;
            held = null;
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
                // Nobody misses what was still to be read when the bundle was closed.
                if (bundle.IsOpen)
                    Log.Error($"Asset '{Name}' of bundle '{bundle.Name}' cannot be read: {error.Message}");
                return null;
            }
        }
    }
}

using System.Globalization;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace GameFrame;

/// <summary>
/// Opens bundles together with their dependencies, counts the references to them, and closes them some time after the last
/// reference has been removed. Names are not case-sensitive.
/// </summary>
public static class AssetBundleManager
{
    /// <summary>Seconds after which an unused bundle is closed. The time scale applies.</summary>
    public const int AssetUnloadinterval = 60;

    /// <summary>
    /// Time after which unused textures and templates are removed from memory. Before that, the player may need them again.
    /// </summary>
    static readonly TimeSpan unusedAssetLifetime = TimeSpan.FromMinutes(2);

    /// <summary>All open bundles, by name.</summary>
    static readonly Dictionary<string, LoadedAssetBundle> loaded = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Tasks that are opening a bundle, by its name.</summary>
    static readonly Dictionary<string, Task<LoadedAssetBundle?>> opening = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Open bundles without references.</summary>
    static readonly List<LoadedAssetBundle> unused = [];

    /// <summary>Seconds since the last search for unused textures and templates.</summary>
    static float secondsSinceCheck;

    /// <summary>List of all bundles and their dependencies; null until <see cref="LoadManifest"/> has loaded it.</summary>
    public static BundleManifest? AssetBundleManifestObject { get; private set; }

    /// <summary>Whether bundles stay open even without references.</summary>
    public static bool CloseAutoUnLoadAssetBundle { get; set; }

    /// <summary>
    /// Preferred variants of assets, the most important first. With "night", "sky.night.png" is used instead of "sky.png" if it
    /// exists.
    /// </summary>
    public static IReadOnlyList<string> ActiveVariants { get; set; } = [];

    /// <summary>Loads the list of bundles. Call this again after the game has been updated.</summary>
    /// <returns>False if the list cannot be loaded. The previous one is then kept.</returns>
    public static bool LoadManifest(string manifestBundleName)
    {
        var name = manifestBundleName.ToLowerInvariant();
        BundleStore.Content.Find(name)?.Unload(withObjects: false);
        if (BundleStore.Content.Open(name)?.Load<BundleManifest>(BundleManifest.AssetName) is not { } manifest)
            return false;
        AssetBundleManifestObject = manifest;
        return true;
    }

    /// <summary>
    /// Opens a bundle and adds a reference, which <see cref="UnloadAssetBundle"/> removes. Returns null if the bundle is missing
    /// or damaged.
    /// </summary>
    public static async Task<LoadedAssetBundle?> LoadAssetBundleAsync(string name)
    {
        if (GetLoadedAssetBundle(name) is not { Dependencies: not null } bundle)
        {
            var dependencies = Task.WhenAll(DependenciesOf(name).Select(Open));
            bundle = await Open(name);
            if (bundle == null)
                return null;
            bundle.Dependencies ??= [.. (await dependencies).OfType<LoadedAssetBundle>()];
        }
        Retain(bundle);
        foreach (var dependency in bundle.Dependencies)
            Retain(dependency);
        return bundle;
    }

    /// <summary>
    /// Loads the main asset of a bundle before returning, so that later requests for it are answered immediately.
    /// </summary>
    public static void OpenNow(string name)
    {
        foreach (var dependency in DependenciesOf(name))
            Opened(dependency, BundleStore.Content.Open(dependency));
        _ = Opened(name, BundleStore.Content.Open(name))?.m_AssetBundle.MainAsset;
    }

    /// <summary>Returns the path of the preferred variant, or the same path if there is none.</summary>
    public static string RemapVariantName(string path)
    {
        foreach (var variant in ActiveVariants)
        {
            var variantPath = Path.ChangeExtension(path, variant + Path.GetExtension(path));
            if (AssetBundleManifestObject?.Find(AssetPath.Bundle(variantPath)) != null)
                return variantPath;
        }
        return path;
    }

    /// <summary>Loads an asset and keeps its bundle open. Returns null if there is none with this name and type.</summary>
    public static async Task<T?> LoadAssetAsync<T>(string bundleName, string assetName) where T : class
    {
        if (await LoadAssetBundleAsync(bundleName) is not { } bundle)
            return null;
        var asset = await bundle.m_AssetBundle.LoadAsync<T>(assetName);
        // The bundle may have been closed in the meantime because the game has ended. That is no error.
        if (asset == null && GetLoadedAssetBundle(bundleName) == bundle)
        {
            CLog.Error($"加载资源失败:{bundleName}  AssName:{assetName}");
            ReportManager.Send(Report.res_read_fail, new() { gameres_name = bundleName, res_name = assetName });
        }
        return asset;
    }

    /// <summary>Loads a scene, which replaces the current one or is added to it. If it is missing, nothing changes.</summary>
    /// <param name="onProgress">Called with the progress, which ends with 1.</param>
    /// <returns>Name of the scene that is current afterwards.</returns>
    public static async Task<string> LoadLevelAsync(string levelName, bool isAdditive, Action<float>? onProgress = null)
    {
        var start = Time.RealNow;
        await LoadAssetAsync<Template>(AssetPath.Bundle(AssetPath.Scene(levelName)), AssetPath.Name(levelName));
        onProgress?.Invoke(0.5f);
        await Scenes.Load(levelName, isAdditive);
        onProgress?.Invoke(1);
        CLog.AssetBundleLog($"Finished loading scene {levelName} in {Time.RealNow - start:0.###} seconds");
        return Scenes.Current;
    }

    /// <summary>Returns an open bundle without adding a reference; null if it is not open.</summary>
    public static LoadedAssetBundle? GetLoadedAssetBundle(string name) => loaded.GetValueOrDefault(name);

    /// <summary>Removes a reference to a bundle and its dependencies.</summary>
    public static void UnloadAssetBundle(string name)
    {
        if (CloseAutoUnLoadAssetBundle || GetLoadedAssetBundle(name) is not { } bundle)
            return;
        Release(bundle);
        foreach (var dependency in bundle.Dependencies ?? [])
            Release(dependency);
    }

    /// <summary>
    /// Closes a bundle immediately, even if there are references to it. Assets that are already loaded can still be used.
    /// </summary>
    public static void ForceUnloadAssetBundle(string name)
    {
        if (GetLoadedAssetBundle(name) is { } bundle)
            Close(bundle);
    }

    /// <summary>Closes all bundles immediately, except for these and their dependencies.</summary>
    /// <returns>Names of the closed bundles.</returns>
    public static IReadOnlyList<string> UnloadAllExcept(IEnumerable<string> names)
    {
        var kept = names
            .SelectMany(static name => DependenciesOf(name).Append(name))
            .ToHashSet(StringComparer.OrdinalIgnoreCase);
        List<string> closed = [.. loaded.Keys.Where(name => !kept.Contains(name))];
        closed.ForEach(ForceUnloadAssetBundle);
        FreeTextures();
        return closed;
    }

    public static DebugReport GetDebugReport() => new()
    {
        FrameCount = Time.FrameCount,
        BundleCount = loaded.Count,
        AssetCount = loaded.Values.Sum(static bundle => bundle.m_AssetBundle.AssetNames.Count),
        ProviderInfos = [.. loaded.Values.Select(Describe)],
    };

    public static void Shutdown()
    {
        foreach (var bundle in loaded.Values.ToList())
            Close(bundle);
        FreeTextures();
        opening.Clear();
        CloseAutoUnLoadAssetBundle = false;
    }

    /// <summary>Closes all unused bundles immediately.</summary>
    public static void UnloadUnused() => Update(AssetUnloadinterval);

    /// <summary>
    /// Closes bundles that have been unused for long. Waits while any bundle is being opened, because it may depend on them.
    /// </summary>
    internal static void Update(float elapsed)
    {
        var hasClosedBundles = opening.Count == 0 && CloseExpired(elapsed);
        secondsSinceCheck += elapsed;
        var hasReleasedAssets = secondsSinceCheck >= AssetUnloadinterval && ReleaseUnusedAssets();
        if (hasClosedBundles || hasReleasedAssets)
            FreeTextures();
    }

    /// <returns>Whether a bundle has been closed.</returns>
    static bool CloseExpired(float elapsed)
    {
        var countBefore = loaded.Count;
        for (var i = unused.Count - 1; i >= 0; i--)
        {
            unused[i].m_retrieveStartTime -= elapsed;
            if (unused[i].m_retrieveStartTime <= 0)
                Close(unused[i]);
        }
        return loaded.Count < countBefore;
    }

    /// <returns>Whether an asset has been removed from memory.</returns>
    static bool ReleaseUnusedAssets()
    {
        secondsSinceCheck = 0;
        if (!BundleStore.Content.IsDeterministic)
            World.Current.ShrinkTextures();
        return BundleStore.Content.ReleaseUnused(unusedAssetLifetime);
    }

    static IReadOnlyList<string> DependenciesOf(string name) => AssetBundleManifestObject?.AllDependenciesOf(name) ?? [];

    /// <summary>Opens a bundle without its dependencies. Simultaneous requests share one task.</summary>
    static Task<LoadedAssetBundle?> Open(string name)
    {
        if (loaded.TryGetValue(name, out var bundle))
            return Task.FromResult<LoadedAssetBundle?>(bundle);
        if (opening.TryGetValue(name, out var running))
            return running;
        var work = OpenFile(name);
        if (!work.IsCompleted)
            opening[name] = work;
        return work;
    }

    /// <summary>Opens the file of a bundle. If it is not installed, it is downloaded first.</summary>
    static async Task<LoadedAssetBundle?> OpenFile(string name)
    {
        if (HttpManager.Files != null && AssetPackage.Current.IsMissing(name))
            await new PackagePatch(AssetPackage.Current).DownloadAsset(name);
        else
            await PatchManager.DownloadOnDemand(name);
        var bundle = await BundleStore.Content.OpenAsync(name);
        opening.Remove(name);
        return Opened(name, bundle);
    }

    static LoadedAssetBundle? Opened(string name, Bundle? bundle)
    {
        if (bundle != null && !loaded.ContainsKey(name))
            CountDown(loaded[name] = new(name, bundle));
        return GetLoadedAssetBundle(name);
    }

    /// <summary>Opens the file of a bundle, whether it is obfuscated or not.</summary>
    public static BundleFile FileAt(BundleAssetInfo place) => place switch
    {
        { LocalPath: "" } => throw new FileNotFoundException("no list of files has it"),
        { IsEncrypAB: false } => BundleFile.Open(place.LocalPath),
        _ when place.BundleName.StartsWith("data/", StringComparison.Ordinal) =>
            BundleFile.Open(EncryptedFileStore.DecryptBytes(File.ReadAllBytes(place.LocalPath), place.RandomSeed)),
        _ => BundleFile.Open(place.LocalPath, AppSetting.BundleOffset),
    };

    static DebugProviderInfo Describe(LoadedAssetBundle bundle)
    {
        var needs = DependenciesOf(bundle.m_assetBundleName);
        return new()
        {
            BundleName = bundle.m_assetBundleName,
            DependCount = needs.Count,
            SpawnTime = bundle.m_SpawnTime.ToString(CultureInfo.InvariantCulture),
            RefCount = bundle.m_ReferencedCount,
            DependBundleInfos = [.. needs.Select(static name => GetLoadedAssetBundle(name) is { } open
                ? new DependBundle(name, open.m_ReferencedCount, 0)
                : new DependBundle(name, 0, 5))],
        };
    }

    static void Retain(LoadedAssetBundle bundle)
    {
        if (bundle.m_ReferencedCount++ == 0)
            unused.Remove(bundle);
    }

    static void Release(LoadedAssetBundle bundle)
    {
        if (bundle.m_ReferencedCount > 0 && --bundle.m_ReferencedCount == 0)
            CountDown(bundle);
    }

    static void CountDown(LoadedAssetBundle bundle)
    {
        bundle.m_retrieveStartTime = AssetUnloadinterval;
        unused.Add(bundle);
    }

    /// <summary>
    /// Runs the garbage collector in the background, to free the textures of closed bundles that are no longer shown. By itself,
    /// it might not run for hours, because the game allocates so little memory.
    /// </summary>
    static void FreeTextures() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);

    static void Close(LoadedAssetBundle bundle)
    {
        unused.Remove(bundle);
        loaded.Remove(bundle.m_assetBundleName);
        bundle.m_AssetBundle.Unload(withObjects: false);
        CLog.Log(LogTAG.AssetBundlesDetailed, bundle.m_assetBundleName + " has been unloaded successfully");
    }
}

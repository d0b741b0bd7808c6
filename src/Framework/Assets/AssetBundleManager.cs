using System.Globalization;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace GameFrame;

/// <summary>
/// Opens bundles together with those they refer to, counts who needs them, and closes them some time after the last has
/// let go. Names come without regard to letter case.
/// </summary>
public static class AssetBundleManager
{
    /// <summary>Seconds of game time that a bundle stays open for nobody.</summary>
    public const int AssetUnloadinterval = 60;

    /// <summary>Pictures and templates stay so long for nobody: the player may come back to where he was.</summary>
    static readonly TimeSpan rest = TimeSpan.FromMinutes(2);

    /// <summary>Bytes in front of a disguised bundle.</summary>
    const int DisguiseLength = 512;

    static readonly Dictionary<string, LoadedAssetBundle> loaded = new(StringComparer.OrdinalIgnoreCase);
    static readonly Dictionary<string, Task<LoadedAssetBundle?>> opening = new(StringComparer.OrdinalIgnoreCase);
    static readonly List<LoadedAssetBundle> unused = [];
    static float sinceLook;

    /// <summary>Knows every bundle and what it refers to; null until <see cref="LoadManifest"/> found it.</summary>
    public static BundleManifest? AssetBundleManifestObject { get; private set; }

    /// <summary>Keeps everything open, whoever lets go.</summary>
    public static bool CloseAutoUnLoadAssetBundle { get; set; }

    /// <summary>Other versions of assets, the most wanted first: with "night", "sky.night.png" takes the place of "sky.png" where there is one.</summary>
    public static IReadOnlyList<string> ActiveVariants { get; set; } = [];

    /// <summary>Reads the list of bundles, anew when the game was updated.</summary>
    /// <returns>False when it cannot be read; the old one stays.</returns>
    public static bool LoadManifest(string manifestBundleName)
    {
        var name = manifestBundleName.ToLowerInvariant();
        BundleStore.Content.Find(name)?.Unload(withObjects: false);
        if (BundleStore.Content.Open(name)?.Load<BundleManifest>(BundleManifest.AssetName) is not { } manifest)
            return false;
        AssetBundleManifestObject = manifest;
        return true;
    }

    /// <summary>The bundle, needed by one more until <see cref="UnloadAssetBundle"/>; null when it is missing or broken.</summary>
    public static async Task<LoadedAssetBundle?> LoadAssetBundleAsync(string name)
    {
        if (GetLoadedAssetBundle(name) is not { Dependencies: not null } bundle)
        {
            var dependencies = Task.WhenAll((AssetBundleManifestObject?.AllDependenciesOf(name) ?? []).Select(Open));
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

    /// <summary>Reads the main asset of a bundle within this call; who loads it next is answered at once.</summary>
    public static void OpenNow(string name)
    {
        foreach (var dependency in AssetBundleManifestObject?.AllDependenciesOf(name) ?? [])
            Opened(dependency, BundleStore.Content.Open(dependency));
        _ = Opened(name, BundleStore.Content.Open(name))?.m_AssetBundle.MainAsset;
    }

    /// <summary>The path of the version that is wanted now.</summary>
    public static string RemapVariantName(string path)
    {
        foreach (var variant in ActiveVariants)
            if (Path.ChangeExtension(path, variant + Path.GetExtension(path)) is var other && AssetBundleManifestObject?.Find(AssetPath.Bundle(other)) != null)
                return other;
        return path;
    }

    /// <summary>An asset of a bundle that stays open; null when there is none of this name and type.</summary>
    public static async Task<T?> LoadAssetAsync<T>(string bundleName, string assetName) where T : class
    {
        if (await LoadAssetBundleAsync(bundleName) is not { } bundle)
            return null;
        var asset = await bundle.m_AssetBundle.LoadAsync<T>(assetName);
        // A game that ends meanwhile closes it.
        if (asset == null && GetLoadedAssetBundle(bundleName) == bundle)
        {
            CLog.Error($"加载资源失败:{bundleName}  AssName:{assetName}");
            ReportManager.Send(Report.res_read_fail, new() { gameres_name = bundleName, res_name = assetName });
        }
        return asset;
    }

    /// <summary>Changes the scene, or adds to it. A scene that is missing changes nothing.</summary>
    /// <param name="onProgress">Called with the part that is done, at last with 1.</param>
    /// <returns>The scene that shows then.</returns>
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

    /// <summary>An open bundle; asking does not keep it open.</summary>
    public static LoadedAssetBundle? GetLoadedAssetBundle(string name) => loaded.GetValueOrDefault(name);

    /// <summary>One fewer needs the bundle and those it refers to.</summary>
    public static void UnloadAssetBundle(string name)
    {
        if (CloseAutoUnLoadAssetBundle || GetLoadedAssetBundle(name) is not { } bundle)
            return;
        Release(bundle);
        foreach (var dependency in bundle.Dependencies ?? [])
            Release(dependency);
    }

    /// <summary>Closes a bundle at once, whoever needs it. What was read from it lives on; who wants more opens it again.</summary>
    public static void ForceUnloadAssetBundle(string name)
    {
        if (GetLoadedAssetBundle(name) is { } bundle)
            Close(bundle);
    }

    /// <summary>The same for all bundles but these and those that they refer to.</summary>
    /// <returns>The names of what was closed.</returns>
    public static IReadOnlyList<string> UnloadAllExcept(IEnumerable<string> names)
    {
        var kept = names.SelectMany(static name => (AssetBundleManifestObject?.AllDependenciesOf(name) ?? []).Append(name)).ToHashSet(StringComparer.OrdinalIgnoreCase);
        List<string> closed = [.. loaded.Keys.Where(name => !kept.Contains(name))];
        closed.ForEach(ForceUnloadAssetBundle);
        FreePictures();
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
        FreePictures();
        opening.Clear();
        CloseAutoUnLoadAssetBundle = false;
    }

    /// <summary>Closes at once what nobody needs.</summary>
    public static void UnloadUnused() => Update(AssetUnloadinterval);

    /// <summary>Closes what nobody has needed for long; nothing while another bundle is on its way, perhaps from the server: it may need any of them.</summary>
    internal static void Update(float elapsed)
    {
        var open = loaded.Count;
        for (var i = unused.Count - 1; i >= 0 && opening.Count == 0; i--)
            if ((unused[i].m_retrieveStartTime -= elapsed) <= 0)
                Close(unused[i]);
        var isTime = (sinceLook += elapsed) >= AssetUnloadinterval;
        if (isTime)
        {
            sinceLook = 0;
            if (!BundleStore.Content.Repeatable)
                World.Current.ShrinkTextures();
        }
        if (loaded.Count < open | (isTime && BundleStore.Content.LetGo(rest)))
            FreePictures();
    }

    /// <summary>Opens a bundle for itself; all who ask meanwhile share the work.</summary>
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

    /// <summary>What a package leaves out comes from the server now that it is wanted.</summary>
    static async Task<LoadedAssetBundle?> OpenFile(string name)
    {
        if (HttpManager.Files != null && AssetPackage.Current.Lacks(name))
            await new PackagePatch(AssetPackage.Current).DownloadAsset(name);
        else
            await PatchManager.Bring(name);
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

    /// <summary>The bundle at its place, through its disguise.</summary>
    public static BundleFile FileAt(BundleAssetInfo place) => place switch
    {
        { LocalPath: "" } => throw new FileNotFoundException("no list of files has it"),
        { IsEncrypAB: false } => BundleFile.Open(place.LocalPath),
        _ when place.BundleName.StartsWith("data/", StringComparison.Ordinal) =>
            BundleFile.Open(EncryptedFileStore.DecryptBytes(File.ReadAllBytes(place.LocalPath), place.RandomSeed)),
        _ => BundleFile.Open(place.LocalPath, DisguiseLength),
    };

    static DebugProviderInfo Describe(LoadedAssetBundle bundle)
    {
        var needs = AssetBundleManifestObject?.AllDependenciesOf(bundle.m_assetBundleName) ?? [];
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
    /// Pictures of closed bundles live as long as somebody shows them: a scene may have got them by another road. The rest
    /// goes now, beside the game; left to itself that might take hours, so little does a frame allocate.
    /// </summary>
    static void FreePictures() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);

    static void Close(LoadedAssetBundle bundle)
    {
        unused.Remove(bundle);
        loaded.Remove(bundle.m_assetBundleName);
        bundle.m_AssetBundle.Unload(withObjects: false);
        CLog.Log(LogTAG.AssetBundlesDetailed, bundle.m_assetBundleName + " has been unloaded successfully");
    }
}

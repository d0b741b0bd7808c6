using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>
/// Loads bundles by the path of their main asset, and shares them between all callers. Handlers are called later, even if loading
/// fails. Each caller has to release the bundle.
/// </summary>
public sealed class ResourcesModule : GameFrameModule
{
    /// <summary>Name of the bundle with all tables.</summary>
    public const string Tables = "data/config";

    readonly Dictionary<string, ResourcesInfo> bundles = [];
    bool isShutDown;

    public delegate void LoadAssetCompleteHandler(ResourcesInfo? info);

    public override int Priority => 119;

    /// <param name="name">Path with its extension, such as "Textures/CityBg/Harbour.png".</param>
    public ResourcesInfo LoadAsset(string name, LoadAssetCompleteHandler? onComplete = null, params object[] args) =>
        LoadAssetNoExtName(AssetPath.Bundle(name), onComplete, args);

    /// <param name="name">Path of a template, such as "UI/Items/CoinEffect".</param>
    public ResourcesInfo LoadPrefab(string name, LoadAssetCompleteHandler? onComplete = null, params object[] args) =>
        LoadAsset(AssetPath.Template(name), onComplete, args);

    /// <param name="name">Name of the bundle.</param>
    public ResourcesInfo LoadAssetNoExtName(string name, LoadAssetCompleteHandler? onComplete = null, params object[] args)
    {
        var info = Request(name);
        CallHandlerLater(info, onComplete, args);
        return info;
    }

    /// <summary>Calls the handler immediately if the bundle is loaded.</summary>
    /// <inheritdoc cref="LoadAsset"/>
    public void LoadAssetNow(string name, LoadAssetCompleteHandler? onComplete = null, params object[] args)
    {
        var info = Request(AssetPath.Bundle(name));
        if (info.isReady)
            info.CallHandler(onComplete, args);
        else
            CallHandlerLater(info, onComplete, args);
    }

    /// <summary>Loads a scene, which replaces the current one or is added to it. The handler receives null.</summary>
    public void LoadScene(
        string scenePath, LoadAssetCompleteHandler? onComplete = null, bool isAdditive = false, Action<float>? onProgress = null) =>
        AssetBundleManager.LoadLevelAsync(scenePath, isAdditive, onProgress).Then(_ => onComplete?.Invoke(null));

    /// <summary>Releases a bundle for one caller. Some time after the last one has released it, it is closed.</summary>
    public void UnloadUnusedBundle(ResourcesInfo? info)
    {
        if (info == null)
            return;
        if (info.refCount == 0)
            CLog.Warning($"卸载资源失败,资源已经被释放了[{info.bundleName}]");
        else if (--info.refCount == 0)
            Forget(info);
    }

    /// <param name="name">Path with its extension.</param>
    /// <inheritdoc cref="UnloadUnusedBundle(ResourcesInfo)"/>
    public void UnloadUnusedBundle(string name)
    {
        if (GetBundleInfo(AssetPath.Bundle(name)) is { } info)
            UnloadUnusedBundle(info);
        else
            CLog.Warning($"卸载资源失败，未找到资源：[{AssetPath.Bundle(name)}]");
    }

    /// <summary>Closes an atlas immediately, even if it is still needed. Sprites that are shown remain visible.</summary>
    public void UnloadAtlasForce(string atlasName)
    {
        var bundle = AssetPath.Bundle(AssetPath.Atlas(atlasName));
        bundles.Remove(bundle);
        AssetBundleManager.ForceUnloadAssetBundle(bundle);
    }

    /// <summary>
    /// Closes all bundles immediately, except for the tables and the given assets. Everything that is shown remains visible.
    /// </summary>
    /// <param name="keep">Paths with their extensions.</param>
    public void UnloadAllAssetBundle(params IEnumerable<string> keep)
    {
        foreach (var name in AssetBundleManager.UnloadAllExcept(keep.Append(Tables).Select(AssetPath.Bundle)))
            bundles.Remove(name);
    }

    /// <summary>Returns the bundle with this name; null if it has not been requested.</summary>
    public ResourcesInfo? GetBundleInfo(string bundleName) => bundles.GetValueOrDefault(bundleName);

    public override void Shutdown()
    {
        bundles.Clear();
        isShutDown = true;
    }

    /// <summary>Calls a handler when the bundle is loaded, unless the game has ended in the meantime.</summary>
    async void CallHandlerLater(ResourcesInfo info, LoadAssetCompleteHandler? onComplete, object[] args)
    {
        await Task.Yield();
        await info.Loading;
        if (!isShutDown)
            info.CallHandler(onComplete, args);
    }

    /// <summary>Removes a bundle without users. After an error, a new request may already have replaced it.</summary>
    void Forget(ResourcesInfo info)
    {
        if (GetBundleInfo(info.bundleName) == info)
            bundles.Remove(info.bundleName);
        info.Unload();
    }

    ResourcesInfo Request(string bundleName)
    {
        bundleName = bundleName.ToLowerInvariant();
        var hasFailed = bundles.TryGetValue(bundleName, out var info) && info is { isReady: true, MyAssetBundle: null };
        if (info == null || hasFailed)
            return bundles[bundleName] = new(bundleName);
        info.refCount++;
        return info;
    }
}

using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>
/// Loads bundles by the path of their main asset and shares each among all who need it. Whoever asks is answered later,
/// also when the load failed, and lets go of the bundle by himself.
/// </summary>
public sealed class ResourcesModule : GameFrameModule
{
    /// <summary>The bundle of all tables.</summary>
    public const string Tables = "data/config";

    readonly Dictionary<string, ResourcesInfo> bundles = [];
    bool isOver;

    public delegate void LoadAssetCompleteHandler(ResourcesInfo? info);

    public override int Priority => 119;

    /// <param name="name">The path with its extension, such as "Textures/CityBg/Harbour.png".</param>
    public ResourcesInfo LoadAsset(string name, LoadAssetCompleteHandler? onComplete = null, params object[] args) =>
        LoadAssetNoExtName(AssetPath.Bundle(name), onComplete, args);

    /// <param name="name">The path of a template, such as "UI/Items/CoinEffect".</param>
    public ResourcesInfo LoadPrefab(string name, LoadAssetCompleteHandler? onComplete = null, params object[] args) =>
        LoadAsset(AssetPath.Template(name), onComplete, args);

    /// <param name="name">The name of the bundle itself.</param>
    public ResourcesInfo LoadAssetNoExtName(string name, LoadAssetCompleteHandler? onComplete = null, params object[] args)
    {
        var info = Need(name);
        AnswerLater(info, onComplete, args);
        return info;
    }

    /// <summary>Answers within the call when the bundle is loaded.</summary>
    /// <inheritdoc cref="LoadAsset"/>
    public void LoadAssetNow(string name, LoadAssetCompleteHandler? onComplete = null, params object[] args)
    {
        var info = Need(AssetPath.Bundle(name));
        if (info.isReady)
            info.Answer(onComplete, args);
        else
            AnswerLater(info, onComplete, args);
    }

    /// <summary>Changes the scene, or adds to it; the handlers get no bundle.</summary>
    public void LoadScene(string scenePath, LoadAssetCompleteHandler? onComplete = null, bool isAdditive = false, Action<float>? onProgress = null) =>
        AssetBundleManager.LoadLevelAsync(scenePath, isAdditive, onProgress).Answer(_ => onComplete?.Invoke(null));

    /// <summary>One fewer needs the bundle; some time after the last it is closed.</summary>
    public void UnloadUnusedBundle(ResourcesInfo? info)
    {
        if (info == null)
            return;
        if (info.refCount == 0)
            CLog.Warning($"卸载资源失败,资源已经被释放了[{info.bundleName}]");
        else if (--info.refCount == 0)
            Forget(info);
    }

    /// <param name="name">The path with its extension.</param>
    /// <inheritdoc cref="UnloadUnusedBundle(ResourcesInfo)"/>
    public void UnloadUnusedBundle(string name)
    {
        if (GetBundleInfo(AssetPath.Bundle(name)) is { } info)
            UnloadUnusedBundle(info);
        else
            CLog.Warning($"卸载资源失败，未找到资源：[{AssetPath.Bundle(name)}]");
    }

    /// <summary>Closes an atlas at once, whoever needs it; who shows its sprites keeps them.</summary>
    public void UnloadAtlasForce(string atlasName)
    {
        var bundle = AssetPath.Bundle(AssetPath.Atlas(atlasName));
        bundles.Remove(bundle);
        AssetBundleManager.ForceUnloadAssetBundle(bundle);
    }

    /// <summary>Closes everything at once but the tables and these assets, whoever needs it; what is shown stays as it is.</summary>
    /// <param name="keep">Paths with their extensions.</param>
    public void UnloadAllAssetBundle(params IEnumerable<string> keep)
    {
        foreach (var name in AssetBundleManager.UnloadAllExcept(keep.Append(Tables).Select(AssetPath.Bundle)))
            bundles.Remove(name);
    }

    /// <summary>The loaded bundle of this name.</summary>
    public ResourcesInfo? GetBundleInfo(string bundleName) => bundles.GetValueOrDefault(bundleName);

    public override void Shutdown()
    {
        bundles.Clear();
        isOver = true;
    }

    /// <summary>Whoever asked in a game that is over hears nothing in the next.</summary>
    async void AnswerLater(ResourcesInfo info, LoadAssetCompleteHandler? onComplete, object[] args)
    {
        await Task.Yield();
        await info.Loading;
        if (!isOver)
            info.Answer(onComplete, args);
    }

    /// <summary>After a failed load another may have taken its place already.</summary>
    void Forget(ResourcesInfo info)
    {
        if (GetBundleInfo(info.bundleName) == info)
            bundles.Remove(info.bundleName);
        info.Unload();
    }

    ResourcesInfo Need(string bundleName)
    {
        bundleName = bundleName.ToLowerInvariant();
        if (!bundles.TryGetValue(bundleName, out var info) || info is { isReady: true, MyAssetBundle: null })
            return bundles[bundleName] = new(bundleName);
        info.refCount++;
        return info;
    }
}

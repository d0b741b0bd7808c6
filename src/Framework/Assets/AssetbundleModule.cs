using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace GameFrame;

/// <summary>
/// Loads assets by their paths. Those that are still in use are returned immediately. If an asset is missing, logs an error and
/// returns null.
/// </summary>
public sealed class AssetbundleModule : GameFrameModule
{
    readonly Dictionary<(Type, string), WeakReference<object>> cache = [];

    public override int Priority => 120;

    public override void Init(object[] args)
    {
        if (!IsInitialized)
        {
            if (AppSetting.UseNewRes)
                GameFrameEntry.Initialize(GameFrameEntry.GetModule<PackageResourcesModule>());
            if (!AssetBundleManager.LoadManifest(AppSetting.MineGameName))
                CLog.Error(AppSetting.MineGameName + "的Manifest文件加载失败");
        }
        Complete();
    }

    public override void Update(float elapsed, float realElapsed) => AssetBundleManager.Update(elapsed);

    public override void Shutdown()
    {
        cache.Clear();
        AssetBundleManager.Shutdown();
    }

    /// <summary>Creates objects from the template at a path such as "UI/Items/CoinEffect".</summary>
    public async Task<GameObject?> LoadPrefab(string assetBundleName, string? assetName = null) =>
        (await LoadAsset<Template>(AssetPath.Template(assetBundleName), assetName))?.Instantiate();

    /// <param name="assetBundleName">Path with its extension, such as "Textures/CityBg/Harbour.png".</param>
    /// <param name="assetName">Name of the asset, if it is not the one in the path.</param>
    public Task<T?> LoadAsset<T>(string assetBundleName, string? assetName = null) where T : class
    {
        assetBundleName = AssetBundleManager.RemapVariantName(assetBundleName);
        var bundle = AssetPath.Bundle(assetBundleName);
        var name = string.IsNullOrEmpty(assetName) ? AssetPath.Name(assetBundleName) : assetName;
        return GetOrCreate($"{bundle}/{name}", () => AssetBundleManager.LoadAssetAsync<T>(bundle, name));
    }

    public Task<SpriteAtlas?> LoadSpriteAtlas(string atlasName) => LoadAsset<SpriteAtlas>(AssetPath.Atlas(atlasName));

    /// <param name="cbProgress">Called with the progress, which ends with 1.</param>
    /// <returns>Name of the scene that is current afterwards.</returns>
    public Task<string> LoadScene(string sceneName, bool isAdditive = false, Action<float>? cbProgress = null) =>
        AssetBundleManager.LoadLevelAsync(sceneName, isAdditive, cbProgress);

    /// <summary>Returns the cached object with this name, or creates one and caches it.</summary>
    internal async Task<T?> GetOrCreate<T>(string name, Func<Task<T?>> make) where T : class
    {
        var key = (typeof(T), name.ToLowerInvariant());
        if (cache.TryGetValue(key, out var cached) && cached.TryGetTarget(out var known))
            return (T)known;
        var made = await make();
        if (made != null)
            cache[key] = new(made);
        return made;
    }
}

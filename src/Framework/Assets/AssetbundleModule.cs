using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace GameFrame;

/// <summary>
/// Loads assets by their path: what was loaded once and is still shown is there at once. What is missing is logged and answered
/// with null.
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

    /// <summary>New objects from the template at a path such as "UI/Items/CoinEffect".</summary>
    public async Task<GameObject?> LoadPrefab(string assetBundleName, string? assetName = null) =>
        (await LoadAsset<Template>(AssetPath.Template(assetBundleName), assetName))?.Instantiate();

    /// <param name="assetBundleName">The path with its extension, such as "Textures/CityBg/Harbour.png".</param>
    /// <param name="assetName">The name in the path, unless another asset of the bundle is meant.</param>
    public Task<T?> LoadAsset<T>(string assetBundleName, string? assetName = null) where T : class
    {
        assetBundleName = AssetBundleManager.RemapVariantName(assetBundleName);
        var bundle = AssetPath.Bundle(assetBundleName);
        var name = string.IsNullOrEmpty(assetName) ? AssetPath.Name(assetBundleName) : assetName;
        return Keep($"{bundle}/{name}", () => AssetBundleManager.LoadAssetAsync<T>(bundle, name));
    }

    public Task<SpriteAtlas?> LoadSpriteAtlas(string atlasName) => LoadAsset<SpriteAtlas>(AssetPath.Atlas(atlasName));

    /// <param name="cbProgress">Called with the part that is done, at last with 1.</param>
    /// <returns>The scene that shows then.</returns>
    public Task<string> LoadScene(string sceneName, bool isAdditive = false, Action<float>? cbProgress = null) =>
        AssetBundleManager.LoadLevelAsync(sceneName, isAdditive, cbProgress);

    /// <summary>What was kept under this name, or what is made now.</summary>
    internal async Task<T?> Keep<T>(string name, Func<Task<T?>> make) where T : class
    {
        var key = (typeof(T), name.ToLowerInvariant());
        if (cache.TryGetValue(key, out var kept) && kept.TryGetTarget(out var known))
            return (T)known;
        var made = await make();
        if (made != null)
            cache[key] = new(made);
        return made;
    }
}

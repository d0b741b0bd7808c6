using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace GameFrame;

/// <summary>
/// Loads assets by their path and keeps them: what was loaded once is there at once. What is missing is logged and answered
/// with null. The forms that begin with "Syn" call back, within the call when they can.
/// </summary>
public sealed class AssetbundleModule : GameFrameModule
{
    readonly Dictionary<(Type Type, string Bundle, string Asset), object> cache = [];

    public override int Priority => 120;

    public override void Init(object[] args)
    {
        if (!IsInitialized)
        {
            AssetKinds.Register(new AtlasReader());
            AssetBundleManager.LoadManifest(AppSetting.MineGameName);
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

    public void SynLoadPrefab(string assetBundleName, Action<GameObject?>? result, string? assetName = null) =>
        LoadPrefab(assetBundleName, assetName).Answer(result);

    /// <param name="assetBundleName">The path with its extension, such as "Textures/CityBg/Harbour.png".</param>
    /// <param name="assetName">The name in the path, unless another asset of the bundle is meant.</param>
    public async Task<T?> LoadAsset<T>(string assetBundleName, string? assetName = null) where T : class
    {
        if (string.IsNullOrEmpty(assetName))
            assetName = AssetPath.Name(assetBundleName);
        var key = (typeof(T), AssetPath.Bundle(assetBundleName), assetName.ToLowerInvariant());
        if (cache.TryGetValue(key, out var known))
            return (T)known;
        var asset = await AssetBundleManager.LoadAssetAsync<T>(key.Item2, assetName);
        if (asset != null)
            cache[key] = asset;
        return asset;
    }

    public void SynLoadAsset<T>(string assetBundleName, string? assetName, Action<T?>? result) where T : class =>
        LoadAsset<T>(assetBundleName, assetName).Answer(result);

    public Task<SpriteAtlas?> LoadSpriteAtlas(string atlasName) => LoadAsset<SpriteAtlas>(AssetPath.Atlas(atlasName));

    public void SynLoadSpriteAtlas(string atlasName, Action<SpriteAtlas?>? result) => LoadSpriteAtlas(atlasName).Answer(result);

    /// <param name="cbProgress">Called with the part that is done, at last with 1.</param>
    public Task LoadScene(string sceneName, bool isAdditive = false, Action<float>? cbProgress = null) =>
        AssetBundleManager.LoadLevelAsync(sceneName, isAdditive, cbProgress);

    /// <param name="complete">Called with the name of the scene that shows then.</param>
    public async void SynLoadScene(string sceneName, bool isAdditive, Action<string>? complete, Action<float>? cbProgress = null)
    {
        await LoadScene(sceneName, isAdditive, cbProgress);
        complete?.Invoke(Scenes.Current);
    }
}

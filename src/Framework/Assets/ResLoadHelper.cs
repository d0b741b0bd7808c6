using Zoqa.Engine.Assets;
using static GameFrame.ResourcesModule;

namespace GameFrame;

/// <summary>
/// Loads assets by type and name from bundles. Handlers and arguments are used as in <see cref="ResourcesModule"/>.
/// </summary>
public static class ResLoadHelper
{
    static ResourcesModule? Resources => UsesBundles() ? GameFrameEntry.GetModule<ResourcesModule>() : null;

    /// <param name="path">Path with its extension.</param>
    public static ResourcesInfo? LoadAsset(string path, LoadAssetCompleteHandler? onComplete = null, params object[] args) =>
        Resources?.LoadAsset(path, onComplete, args);

    /// <summary>Calls the handler immediately if the asset is loaded.</summary>
    /// <inheritdoc cref="LoadAsset"/>
    public static void LoadAssetNow(string path, LoadAssetCompleteHandler? onComplete = null, params object[] args) =>
        Resources?.LoadAssetNow(path, onComplete, args);

    /// <param name="name">Name of the bundle.</param>
    public static void LoadAssetNoExtName(string name, LoadAssetCompleteHandler? onComplete = null, params object[] args) =>
        Resources?.LoadAssetNoExtName(name, onComplete, args);

    /// <param name="path">Full path of a template.</param>
    public static void LoadPrefabOri(string path, LoadAssetCompleteHandler? onComplete = null, params object[] args) =>
        Resources?.LoadPrefab(path, onComplete, args);

    /// <param name="name">Path below "Prefabs".</param>
    public static void LoadPrefab(string name, LoadAssetCompleteHandler? onComplete = null, params object[] args) =>
        LoadPrefabOri("Prefabs/" + name, onComplete, args);

    /// <param name="name">Path below "Model".</param>
    public static void LoadModelPrefab(string name, LoadAssetCompleteHandler? onComplete = null, params object[] args) =>
        LoadPrefabOri("Model/" + name, onComplete, args);

    /// <param name="name">Path below "Textures", with its extension.</param>
    public static void LoadTexture(string name, LoadAssetCompleteHandler? onComplete = null, params object[] args) =>
        LoadAsset("Textures/" + name, onComplete, args);

    /// <param name="name">Name of a look, such as "words/gold".</param>
    public static void LoadMaterial(string name, LoadAssetCompleteHandler? onComplete = null, params object[] args) =>
        LoadAsset(AssetPath.Look(name), onComplete, args);

    public static void LoadScene(
        string sceneName, LoadAssetCompleteHandler? onComplete = null, bool isAdditive = false, Action<float>? onProgress = null) =>
        Resources?.LoadScene(sceneName, onComplete, isAdditive, onProgress);

    public static void LoadSpriteAtlas(string uiAtlasName, Action<SpriteAtlas?>? callback) =>
        LoadSpriteAtlasAsync(uiAtlasName).Then(callback);

    public static async Task<SpriteAtlas?> LoadSpriteAtlasAsync(string uiAtlasName) =>
        UsesBundles() ? await GameFrameEntry.GetModule<AssetbundleModule>().LoadSpriteAtlas(uiAtlasName) : null;

    static bool UsesBundles()
    {
        if (AppSetting.UseNewRes)
            CLog.Error("当前使用的是新资源加载，请使用NewResLoadHelper");
        return !AppSetting.UseNewRes;
    }
}

using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>Loads assets by type and name from the package. <see cref="ResLoadHelper"/> does the same for bundles.</summary>
public static class NewResLoadHelper
{
    static PackageResourcesModule Module => GameFrameEntry.GetModule<PackageResourcesModule>();

    static PackageResourcesModule? ModuleInUse
    {
        get
        {
            if (AppSetting.UseNewRes)
                return Module;
            CLog.Error("当前使用的是旧资源加载，请使用ResLoadHelper");
            return null;
        }
    }

    /// <inheritdoc cref="PackageResourcesModule.LoadAsset"/>
    public static AssetHandle? LoadAsset(string location, Action<AssetHandle>? callback = null, params object[] args) =>
        ModuleInUse?.LoadAsset(location, callback, args);

    /// <inheritdoc cref="PackageResourcesModule.LoadPrefab"/>
    public static AssetHandle? LoadPrefabOri(string path, Action<AssetHandle>? callback = null, params object[] args) =>
        ModuleInUse?.LoadPrefab(path, callback, args);

    /// <param name="name">Path below "Prefabs".</param>
    public static AssetHandle? LoadPrefab(string name, Action<AssetHandle>? callback = null, params object[] args) =>
        LoadPrefabOri("Prefabs/" + name, callback, args);

    /// <param name="name">Path below "Textures", with its extension.</param>
    public static AssetHandle? LoadTexture(string name, Action<AssetHandle>? callback = null, params object[] args) =>
        LoadAsset("Textures/" + name, callback, args);

    /// <param name="name">Name of a look, such as "words/gold".</param>
    public static AssetHandle? LoadMaterial(string name, Action<AssetHandle>? callback = null, params object[] args) =>
        LoadAsset(AssetPath.Look(name), callback, args);

    public static AssetHandle? LoadSpriteAtlas(string name, Action<SpriteAtlas?> callback) =>
        ModuleInUse?.LoadSpriteAtlas(name, handle => callback(handle.mainObject as SpriteAtlas));

    /// <inheritdoc cref="PackageResourcesModule.LoadScene"/>
    public static AssetHandle? LoadScene(string sceneName, Action<AssetHandle>? callback = null) =>
        ModuleInUse?.LoadScene(sceneName, callback);

    /// <inheritdoc cref="PackageResourcesModule.LoadAssetSync"/>
    public static AssetHandle? LoadAssetSync(string location) => Module.LoadAssetSync(location);

    public static Task<AssetHandle?> LoadAssetAsync(string location) => TaskOf(LoadAsset(location));

    public static Task<AssetHandle?> LoadSpriteAtlasAsync(string atlasName) => LoadAssetAsync(AssetPath.Atlas(atlasName));

    /// <param name="name">Path below "Textures", without its extension.</param>
    public static Task<AssetHandle?> LoadTextureAsync(string name) => LoadAssetAsync(AssetPath.Picture(name));

    public static void UnloadUnusedAssets() => Module.UnloadUnusedAssets();

    static async Task<AssetHandle?> TaskOf(AssetHandle? handle) => handle == null ? null : await handle.Task;
}

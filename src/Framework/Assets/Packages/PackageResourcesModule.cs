using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>
/// Loads assets and returns handles for them, from a package if there is one. Callbacks are also called if loading fails. Names
/// are not case-sensitive.
/// </summary>
public sealed class PackageResourcesModule : GameFrameModule
{
    static ResourcesModule Resources => GameFrameEntry.GetModule<ResourcesModule>();

    /// <param name="name">Path with its extension.</param>
    public AssetHandle LoadAsset(string name, Action<AssetHandle>? callback = null, params object[] args)
    {
        var handle = new AssetHandle(Resources.LoadAsset(name), args);
        handle.OnCompleted(callback);
        return handle;
    }

    /// <param name="name">Path of a template.</param>
    public AssetHandle LoadPrefab(string name, Action<AssetHandle>? callback = null, params object[] args) =>
        LoadAsset(AssetPath.Template(name), callback, args);

    public AssetHandle LoadSpriteAtlas(string name, Action<AssetHandle>? callback = null, params object[] args) =>
        LoadAsset(AssetPath.Atlas(name), callback, args);

    /// <summary>Loads a scene, and returns a handle for its template.</summary>
    public AssetHandle LoadScene(string sceneName, Action<AssetHandle>? callback = null, params object[] args)
    {
        var handle = LoadAsset(AssetPath.Scene(sceneName), null, args);
        AssetBundleManager.LoadLevelAsync(sceneName, isAdditive: false).Then(_ => callback?.Invoke(handle));
        return handle;
    }

    /// <summary>Loads an asset before returning. Returns null if the module has not started yet.</summary>
    /// <inheritdoc cref="LoadAsset"/>
    public AssetHandle? LoadAssetSync(string name)
    {
        if (!IsInitialized)
        {
            CLog.Error("not Initialize");
            return null;
        }
        AssetBundleManager.OpenNow(AssetPath.Bundle(name));
        return LoadAsset(name);
    }

    /// <inheritdoc cref="LoadAsset"/>
    public Task<AssetHandle> LoadAssetAsync(string location) => LoadAsset(location).Task;

    /// <inheritdoc cref="LoadPrefab"/>
    public Task<AssetHandle> LoadPrefabAsync(string path) => LoadPrefab(path).Task;

    public Task<AssetHandle> LoadSpriteAtlasAsync(string atlasName) => LoadSpriteAtlas(atlasName).Task;

    /// <param name="name">Name of a texture, or its full path.</param>
    public Task<AssetHandle> GetSpriteByTexture(string name) =>
        LoadAssetAsync(name.Contains("Textures/", StringComparison.Ordinal) ? name : AssetPath.Picture(name));

    /// <summary>Name that the package uses for the bundle with the asset at this path.</summary>
    public string GetBundleName(string location) => AssetPackage.NameOf(AssetPath.Bundle(location));

    /// <summary>Closes all bundles that no handle needs any more.</summary>
    public void UnloadUnusedAssets() => AssetBundleManager.UnloadUnused();
}

using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>
/// Gives out assets by handles, from a package where one lies beside the content. Every load is answered, also one that
/// failed; letter case does not matter.
/// </summary>
public sealed class PackageResourcesModule : GameFrameModule
{
    static ResourcesModule Resources => GameFrameEntry.GetModule<ResourcesModule>();

    /// <param name="name">The path with its extension.</param>
    public AssetHandle LoadAsset(string name, Action<AssetHandle>? callback = null, params object[] args)
    {
        var handle = new AssetHandle(Resources.LoadAsset(name), args);
        handle.OnCompleted(callback);
        return handle;
    }

    /// <param name="name">The path of a template.</param>
    public AssetHandle LoadPrefab(string name, Action<AssetHandle>? callback = null, params object[] args) =>
        LoadAsset(AssetPath.Template(name), callback, args);

    public AssetHandle LoadSpriteAtlas(string name, Action<AssetHandle>? callback = null, params object[] args) =>
        LoadAsset(AssetPath.Atlas(name), callback, args);

    /// <summary>Changes the scene; the handle is that of its template.</summary>
    public AssetHandle LoadScene(string sceneName, Action<AssetHandle>? callback = null, params object[] args)
    {
        var handle = LoadAsset(AssetPath.Scene(sceneName), null, args);
        AssetBundleManager.LoadLevelAsync(sceneName, isAdditive: false).Answer(_ => callback?.Invoke(handle));
        return handle;
    }

    /// <summary>Loads within this call. Null before the module has started.</summary>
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

    /// <param name="name">The name of a picture, or its whole path.</param>
    public Task<AssetHandle> GetSpriteByTexture(string name) =>
        LoadAssetAsync(name.Contains("Textures/", StringComparison.Ordinal) ? name : AssetPath.Picture(name));

    /// <summary>The bundle that holds the asset at this path, as the package names it.</summary>
    public string GetBundleName(string location) => AssetPackage.NameOf(AssetPath.Bundle(location));

    /// <summary>Closes what no handle holds any more.</summary>
    public void UnloadUnusedAssets() => AssetBundleManager.UnloadUnused();
}

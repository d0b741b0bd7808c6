using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace GameFrame;

/// <summary>
/// Loads assets by type and name through <see cref="AssetbundleModule"/>. The methods with callbacks number their requests: the
/// caller receives the number before loading starts, and again together with the asset.
/// </summary>
public static class LoadHelper
{
    static int lastId;

    static AssetbundleModule Module => GameFrameEntry.GetModule<AssetbundleModule>();

    /// <param name="PrefabsName">Path below "Prefabs".</param>
    public static Task<GameObject?> LoadPrefab(string PrefabsName) => Module.LoadPrefab("Prefabs/" + PrefabsName);

    /// <inheritdoc cref="LoadPrefab(string)"/>
    public static void LoadPrefab(string PrefabsName, Action<int, GameObject?>? CallBack, Action<int>? LoadTakId = null) =>
        Load(() => LoadPrefab(PrefabsName), CallBack, LoadTakId);

    /// <param name="PrefabsName">Path below "Model".</param>
    public static Task<GameObject?> LoadModelPrefab(string PrefabsName) => Module.LoadPrefab("Model/" + PrefabsName);

    /// <inheritdoc cref="LoadModelPrefab(string)"/>
    public static void LoadModelPrefab(string PrefabsName, Action<int, GameObject?>? CallBack, Action<int>? LoadTakId = null) =>
        Load(() => LoadModelPrefab(PrefabsName), CallBack, LoadTakId);

    /// <param name="assetBundleName">Path below "Textures", without its extension.</param>
    public static Task<Texture?> LoadTexture(string assetBundleName) => Module.LoadAsset<Texture>(AssetPath.Picture(assetBundleName));

    /// <inheritdoc cref="LoadTexture(string)"/>
    public static void LoadTexture(string assetBundleName, Action<int, Texture?>? CallBack, Action<int>? LoadTakId = null) =>
        Load(() => LoadTexture(assetBundleName), CallBack, LoadTakId);

    /// <summary>Loads a texture as a sprite, with its pivot at the lower left.</summary>
    /// <param name="assetBundleName">Path below "Textures", without its extension.</param>
    public static Task<Sprite?> LoadSprite(string assetBundleName) => LoadSpriteForAll(AssetPath.Picture(assetBundleName));

    /// <inheritdoc cref="LoadSprite"/>
    /// <param name="assetBundleName">Full path with its extension.</param>
    public static Task<Sprite?> LoadSpriteForAll(string assetBundleName)
    {
        return Module.GetOrCreate(AssetBundleManager.RemapVariantName(assetBundleName), Load);

        async Task<Sprite?> Load() =>
            await Module.LoadAsset<Texture>(assetBundleName) is { } texture ? new Sprite(texture) { Pivot = default } : null;
    }

    /// <summary>Copies a sprite of an atlas to a new texture.</summary>
    public static Task<Texture?> LoadTexture2DForAtlas(string uiAtlas, string spriteName) =>
        Module.GetOrCreate($"{uiAtlas}/{spriteName}", async () => (await Module.LoadSpriteAtlas(uiAtlas))?.Find(spriteName)?.CutOut());

    /// <summary>Loads a look that several objects can share, such as "words/gold".</summary>
    public static Task<Look?> LoadMaterial(string name) => Module.LoadAsset<Look>(AssetPath.Look(name));

    /// <param name="assetBundleName">Full path with its extension.</param>
    public static Task<AudioClip?> LoadSound(string assetBundleName) => Module.LoadAsset<AudioClip>(assetBundleName);

    /// <param name="assetBundleName">Full path with its extension.</param>
    /// <param name="assetName">Name of the asset, if it is not the one in the path.</param>
    public static Task<T?> LoadAsset<T>(string assetBundleName, string? assetName = null) where T : class =>
        Module.LoadAsset<T>(assetBundleName, assetName);

    /// <inheritdoc cref="LoadAsset{T}(string, string?)"/>
    public static void LoadAsset<T>(
        string assetBundleName, Action<int, T?>? CallBack, Action<int>? LoadTakId = null, string? assetName = null) where T : class =>
        Load(() => LoadAsset<T>(assetBundleName, assetName), CallBack, LoadTakId);

    /// <inheritdoc cref="AssetbundleModule.LoadScene"/>
    public static Task LoadScene(string sceneName, bool isAdditive = false, Action<float>? cbProgress = null) =>
        Module.LoadScene(sceneName, isAdditive, cbProgress);

    /// <inheritdoc cref="AssetbundleModule.LoadScene"/>
    public static void LoadScene(
        string sceneName,
        Action<int>? CallBack,
        Action<int>? LoadTakId = null,
        bool isAdditive = false,
        Action<float>? cbProgress = null) =>
        Load(() => Module.LoadScene(sceneName, isAdditive, cbProgress), (id, _) => CallBack?.Invoke(id), LoadTakId);

    static void Load<T>(Func<Task<T>> load, Action<int, T>? callBack, Action<int>? takeId)
    {
        lastId = lastId == int.MaxValue - 1 ? 0 : lastId + 1;
        var id = lastId;
        takeId?.Invoke(id);
        load().Then(asset => callBack?.Invoke(id, asset));
    }
}

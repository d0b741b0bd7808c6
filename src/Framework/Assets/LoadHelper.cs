using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace GameFrame;

/// <summary>
/// Loads assets by kind and name through <see cref="AssetbundleModule"/>. The forms with a callback number their loads, so
/// that a caller with several under way can tell them apart: he gets the number before anything is loaded, and again with
/// the asset.
/// </summary>
public static class LoadHelper
{
    static int lastId;

    static AssetbundleModule Module => GameFrameEntry.GetModule<AssetbundleModule>();

    /// <param name="PrefabsName">The path below "Prefabs".</param>
    public static Task<GameObject?> LoadPrefab(string PrefabsName) => Module.LoadPrefab("Prefabs/" + PrefabsName);

    /// <inheritdoc cref="LoadPrefab(string)"/>
    public static void LoadPrefab(string PrefabsName, Action<int, GameObject?>? CallBack, Action<int>? LoadTakId = null) =>
        Load(() => LoadPrefab(PrefabsName), CallBack, LoadTakId);

    /// <param name="PrefabsName">The path below "Model".</param>
    public static Task<GameObject?> LoadModelPrefab(string PrefabsName) => Module.LoadPrefab("Model/" + PrefabsName);

    /// <inheritdoc cref="LoadModelPrefab(string)"/>
    public static void LoadModelPrefab(string PrefabsName, Action<int, GameObject?>? CallBack, Action<int>? LoadTakId = null) =>
        Load(() => LoadModelPrefab(PrefabsName), CallBack, LoadTakId);

    /// <param name="assetBundleName">The path below "Textures", without its extension.</param>
    public static Task<Texture?> LoadTexture(string assetBundleName) => Module.LoadAsset<Texture>(AssetPath.Picture(assetBundleName));

    /// <inheritdoc cref="LoadTexture(string)"/>
    public static void LoadTexture(string assetBundleName, Action<int, Texture?>? CallBack, Action<int>? LoadTakId = null) =>
        Load(() => LoadTexture(assetBundleName), CallBack, LoadTakId);

    /// <summary>A texture as a sprite with its pivot at the lower left.</summary>
    /// <param name="assetBundleName">The path below "Textures", without its extension.</param>
    public static Task<Sprite?> LoadSprite(string assetBundleName) => LoadSpriteForAll(AssetPath.Picture(assetBundleName));

    /// <inheritdoc cref="LoadSprite"/>
    /// <param name="assetBundleName">The whole path with its extension.</param>
    public static Task<Sprite?> LoadSpriteForAll(string assetBundleName) => Module.Keep(AssetBundleManager.RemapVariantName(assetBundleName), async () =>
        await Module.LoadAsset<Texture>(assetBundleName) is { } texture ? new Sprite(texture) { Pivot = default } : null);

    /// <summary>A sprite of an atlas as a texture of its own.</summary>
    public static Task<Texture?> LoadTexture2DForAtlas(string uiAtlas, string spriteName) => Module.Keep($"{uiAtlas}/{spriteName}", async () =>
        (await Module.LoadSpriteAtlas(uiAtlas))?.Find(spriteName)?.CutOut());

    /// <summary>What several things wear, such as "words/gold".</summary>
    public static Task<Look?> LoadMaterial(string name) => Module.LoadAsset<Look>(AssetPath.Look(name));

    /// <param name="assetBundleName">The whole path with its extension.</param>
    public static Task<AudioClip?> LoadSound(string assetBundleName) => Module.LoadAsset<AudioClip>(assetBundleName);

    /// <param name="assetBundleName">The whole path with its extension.</param>
    /// <param name="assetName">The name in the path, unless another asset of the bundle is meant.</param>
    public static Task<T?> LoadAsset<T>(string assetBundleName, string? assetName = null) where T : class =>
        Module.LoadAsset<T>(assetBundleName, assetName);

    /// <inheritdoc cref="LoadAsset{T}(string, string?)"/>
    public static void LoadAsset<T>(string assetBundleName, Action<int, T?>? CallBack, Action<int>? LoadTakId = null, string? assetName = null) where T : class =>
        Load(() => LoadAsset<T>(assetBundleName, assetName), CallBack, LoadTakId);

    /// <inheritdoc cref="AssetbundleModule.LoadScene"/>
    public static Task LoadScene(string sceneName, bool isAdditive = false, Action<float>? cbProgress = null) =>
        Module.LoadScene(sceneName, isAdditive, cbProgress);

    /// <inheritdoc cref="AssetbundleModule.LoadScene"/>
    public static void LoadScene(string sceneName, Action<int>? CallBack, Action<int>? LoadTakId = null, bool isAdditive = false, Action<float>? cbProgress = null) =>
        Load(() => Module.LoadScene(sceneName, isAdditive, cbProgress), (id, _) => CallBack?.Invoke(id), LoadTakId);

    static void Load<T>(Func<Task<T>> load, Action<int, T>? callBack, Action<int>? takeId)
    {
        lastId = lastId == int.MaxValue - 1 ? 0 : lastId + 1;
        var id = lastId;
        takeId?.Invoke(id);
        load().Answer(asset => callBack?.Invoke(id, asset));
    }
}

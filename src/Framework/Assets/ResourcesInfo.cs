using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace GameFrame;

/// <summary>
/// Bundle that is loading or loaded, shared by all callers who need it. Each of them releases it once with <see
/// cref="ResourcesModule.UnloadUnusedBundle(ResourcesInfo)"/>. It is empty if loading has failed or all callers have released it.
/// </summary>
public sealed class ResourcesInfo
{
    object[] args = [];
    Sprite? sprite;

    internal ResourcesInfo(string bundleName)
    {
        this.bundleName = bundleName;
        Loading = Load();
    }

    public string bundleName { get; }

    /// <summary>Whether loading has ended, successfully or not.</summary>
    public bool isReady => Loading.IsCompleted;

    /// <summary>Number of callers who need the bundle.</summary>
    public int refCount { get; internal set; } = 1;

    public Bundle? MyAssetBundle { get; private set; }

    /// <summary>The main asset: a template, a texture, an atlas, or whatever the path names.</summary>
    public object? mainObject => MyAssetBundle?.MainAsset;

    internal Task Loading { get; }

    public T? LoadAsset<T>(string assetName) where T : class => MyAssetBundle?.Load<T>(assetName);

    /// <summary>Returns an argument that the caller passed with the request. Only valid while the handler is running.</summary>
    public T? GetArg<T>(int index) => index >= 0 && index < args.Length && args[index] is T arg ? arg : default;

    /// <summary>Returns the first argument of this type.</summary>
    public T? GetArg<T>() => args.OfType<T>().FirstOrDefault();

    /// <summary>Returns the texture as a sprite. Later calls return the same sprite, whatever their pivot.</summary>
    public Sprite? LoadSprite(float pivotX, float pivotY) =>
        sprite ??= mainObject is Texture texture ? new(texture) { Pivot = new(pivotX, pivotY) } : null;

    /// <summary>Copies a sprite of the atlas to a new texture.</summary>
    public Texture? LoadTextureForAtlas(string spriteName) => (mainObject as SpriteAtlas)?.Find(spriteName)?.CutOut();

    /// <summary>Creates objects from the template. Returns null if the bundle contains none.</summary>
    public GameObject? Instantiate(bool active = true) => (mainObject as Template)?.Instantiate(active: active);

    public GameObject? Instantiate(Vector3 position, Quaternion rotation, bool active = true)
    {
        if (Instantiate(active: false) is not { } instance)
            return null;
        instance.Transform.Position = position;
        instance.Transform.Rotation = rotation;
        instance.SetActive(active);
        return instance;
    }

    /// <summary>Calls a handler, which can read its own arguments with <see cref="GetArg{T}(int)"/>.</summary>
    internal void CallHandler(ResourcesModule.LoadAssetCompleteHandler? handler, object[] args)
    {
        this.args = args;
        if (handler != null)
            Safely.Call(handler, this, static (handler, info) => handler(info));
    }

    /// <summary>Releases the bundle: immediately, or as soon as it is loaded.</summary>
    internal void Unload()
    {
        refCount = 0;
        if (MyAssetBundle != null)
            AssetBundleManager.UnloadAssetBundle(bundleName);
        MyAssetBundle = null;
        sprite = null;
    }

    async Task Load()
    {
        var bundle = (await AssetBundleManager.LoadAssetBundleAsync(bundleName))?.m_AssetBundle;
        if (bundle is { AssetNames: [var main, ..] })
            await bundle.LoadAsync(main, typeof(object));
        if (refCount > 0)
            MyAssetBundle = bundle;
        else if (bundle != null)
            AssetBundleManager.UnloadAssetBundle(bundleName);
    }
}

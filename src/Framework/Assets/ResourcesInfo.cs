using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace GameFrame;

/// <summary>
/// A bundle on its way into memory or there, the same for all who ask for it. Each of them lets go of it once, through
/// <see cref="ResourcesModule.UnloadUnusedBundle(ResourcesInfo)"/>; it is empty when the load failed or all have.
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

    /// <summary>The load has ended, well or badly.</summary>
    public bool isReady => Loading.IsCompleted;

    /// <summary>How many need the bundle.</summary>
    public int refCount { get; internal set; } = 1;

    public Bundle? MyAssetBundle { get; private set; }

    /// <summary>The first asset: a template, a texture, an atlas or whatever the path names.</summary>
    public object? mainObject => MyAssetBundle?.MainAsset;

    internal Task Loading { get; }

    public T? LoadAsset<T>(string assetName) where T : class => MyAssetBundle?.Load<T>(assetName);

    /// <summary>What the caller passed with the load, to be read while he is being answered.</summary>
    public T? GetArg<T>(int index) => index >= 0 && index < args.Length && args[index] is T arg ? arg : default;

    /// <summary>The first argument of this type.</summary>
    public T? GetArg<T>() => args.OfType<T>().FirstOrDefault();

    /// <summary>The texture as a sprite; the first pivot holds for all.</summary>
    public Sprite? LoadSprite(float pivotX, float pivotY) =>
        sprite ??= mainObject is Texture texture ? new(texture) { Pivot = new(pivotX, pivotY) } : null;

    /// <summary>A sprite of the atlas as a texture of its own, made anew for each call.</summary>
    public Texture? LoadTextureForAtlas(string spriteName) => (mainObject as SpriteAtlas)?.Find(spriteName)?.CutOut();

    /// <summary>New objects from the template; null when the bundle holds none.</summary>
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

    /// <summary>Calls the handler with the arguments that belong to it.</summary>
    internal void Answer(ResourcesModule.LoadAssetCompleteHandler? handler, object[] args)
    {
        this.args = args;
        if (handler != null)
            Safely.Call(handler, this, static (handler, info) => handler(info));
    }

    /// <summary>Lets go of the bundle, now or when it arrives.</summary>
    internal void Unload()
    {
        refCount = 0;
        if (MyAssetBundle != null)
            AssetBundleManager.UnloadAssetBundle(bundleName);
        (MyAssetBundle, sprite) = (null, null);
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

using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Shows sprites by the names of atlas and sprite: at once when they are in memory, otherwise as soon as they are.</summary>
public static class AtlasExtension
{
    /// <param name="autoSetSize">Makes the image as large as the sprite is meant to be.</param>
    /// <param name="callback">Called when the atlas is there and the image still exists.</param>
    public static void SetSpriteNew(this Image? img, string spriteName, string uiAtlas, bool autoSetSize = false, Action? callback = null) =>
        Show(img, () => Load(spriteName, uiAtlas), callback, sprite => Put(img!, sprite, autoSetSize));

    /// <summary>For a picture that must be there in this frame, which waits for an atlas that is not in memory.</summary>
    /// <inheritdoc cref="SetSpriteNew"/>
    public static void SetSpriteNow(this Image? img, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false) =>
        Show(img, () => Task.FromResult(Read(spriteName, uiAtlas)), null, sprite => Put(img!, sprite, autoSetSize));

    /// <inheritdoc cref="SetSpriteNew"/>
    public static void SetSpriteImageNew(this SpriteRenderer? img, string spriteName, string uiAtlas, Action? callback = null) =>
        Show(img, () => Load(spriteName, uiAtlas), callback, sprite => img!.Sprite = sprite);

    static void Put(Image image, Sprite sprite, bool autoSetSize)
    {
        image.Sprite = sprite;
        if (autoSetSize)
            image.SetNativeSize();
    }

    static async void Show(Component? target, Func<Task<Sprite?>> load, Action? callback, Action<Sprite> show)
    {
        var hasAtlas = false;
        await Wishes.Show(target, async () =>
        {
            var sprite = await load();
            hasAtlas = sprite != null;
            return sprite;
        }, sprite =>
        {
            if (sprite != null)
                show(sprite);
        });
        if (hasAtlas && target.Exists())
            callback?.Invoke();
    }

    static async Task<Sprite?> Load(string name, string uiAtlas)
    {
        if (await GameFrameEntry.GetModule<AssetbundleModule>().LoadSpriteAtlas(uiAtlas) == null)
            return null;
        var sprite = BundleStore.Content.Sprite($"{uiAtlas}/{name}");
        await sprite.Texture.Preload();
        return sprite;
    }

    static Sprite? Read(string name, string uiAtlas) =>
        BundleStore.Content.Open(AssetPath.Bundle(AssetPath.Atlas(uiAtlas))) == null ? null : BundleStore.Content.Sprite($"{uiAtlas}/{name}");
}

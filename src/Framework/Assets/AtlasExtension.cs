using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Shows sprites by the names of their atlas and sprite: immediately if they are loaded, otherwise as soon as they are.
/// </summary>
public static class AtlasExtension
{
    /// <param name="autoSetSize">Whether to give the image the size of the sprite.</param>
    /// <param name="callback">Called when the atlas is loaded, if the image still exists.</param>
    public static void SetSpriteNew(this Image? img, string spriteName, string uiAtlas, bool autoSetSize = false, Action? callback = null) =>
        Show(img, () => Load(spriteName, uiAtlas), callback, sprite => SetSprite(img!, sprite, autoSetSize));

    /// <summary>Shows a sprite in the current frame. If the atlas is not loaded yet, the game waits for it.</summary>
    /// <inheritdoc cref="SetSpriteNew"/>
    public static void SetSpriteNow(this Image? img, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false) =>
        Show(img, () => Task.FromResult(Read(spriteName, uiAtlas)), null, sprite => SetSprite(img!, sprite, autoSetSize));

    /// <inheritdoc cref="SetSpriteNew"/>
    public static void SetSpriteImageNew(this SpriteRenderer? img, string spriteName, string uiAtlas, Action? callback = null) =>
        Show(img, () => Load(spriteName, uiAtlas), callback, sprite => img!.Sprite = sprite);

    static void SetSprite(Image image, Sprite sprite, bool autoSetSize)
    {
        image.Sprite = sprite;
        if (autoSetSize)
            image.SetNativeSize();
    }

    static async void Show(Component? target, Func<Task<Sprite?>> load, Action? callback, Action<Sprite> show)
    {
        var hasAtlas = false;
        await ImageRequests.Show(target, async () =>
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

    static Sprite? Read(string name, string uiAtlas)
    {
        var bundle = BundleStore.Content.Open(AssetPath.Bundle(AssetPath.Atlas(uiAtlas)));
        return bundle == null ? null : BundleStore.Content.Sprite($"{uiAtlas}/{name}");
    }
}

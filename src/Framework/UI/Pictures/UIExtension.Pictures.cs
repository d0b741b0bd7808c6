using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Pictures by their names: shown at once when they are in memory, otherwise as soon as they are.</summary>
public static partial class UIExtension
{
    /// <param name="autoSetSize">Makes the image as large as the sprite is meant to be.</param>
    public static void SetSprite(this Image? img, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false) =>
        img.SetSpriteNew(spriteName, uiAtlas, autoSetSize);

    public static void SetSpriteImage(this SpriteRenderer? renderer, string spriteName, string uiAtlas = UIAtlas.PublickBg) =>
        renderer.SetSpriteImageNew(spriteName, uiAtlas);

    /// <summary>For games whose assets come from a package.</summary>
    /// <returns>Holds the atlas until it is released, unless that happens by itself.</returns>
    public static AssetHandle? SetSpriteForNewRes(this Image? img, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false, bool autoRelease = false) =>
        Hold(img, uiAtlas, autoRelease, () => img.SetSprite(spriteName, uiAtlas, autoSetSize));

    /// <inheritdoc cref="SetSpriteForNewRes"/>
    public static AssetHandle? SetSpriteImageForNewRes(this SpriteRenderer? renderer, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoRelease = false) =>
        Hold(renderer, uiAtlas, autoRelease, () => renderer.SetSpriteImage(spriteName, uiAtlas));

    /// <param name="name">The path of a picture below "Textures", without its extension.</param>
    public static void SetTexturesSprite(this Image? img, string name, bool autoSetSize = false) =>
        ShowSprite(img, name, autoSetSize, LoadHelper.LoadSprite);

    /// <param name="assetBundleName">The whole path with its extension.</param>
    public static void SetTexturesSpriteForAll(this Image? img, string assetBundleName, bool autoSetSize = false) =>
        ShowSprite(img, assetBundleName, autoSetSize, LoadHelper.LoadSpriteForAll);

    /// <summary>A picture that is missing leaves the image empty.</summary>
    /// <inheritdoc cref="SetTexturesSprite"/>
    public static async void SetTextures(this RawImage? img, string name) => await img.SetTexturesAwait(name);

    /// <returns>Ends when the picture is shown.</returns>
    /// <inheritdoc cref="SetTextures"/>
    public static Task SetTexturesAwait(this RawImage? img, string name) =>
        Wishes.Show(img, () => LoadHelper.LoadTexture(name), texture => img!.Texture = texture);

    /// <summary>Shows one cell of a picture that has as many rows as columns.</summary>
    /// <param name="cell">From 1, in the order of reading.</param>
    public static void ShowCell(this RawImage image, int cell, int columns = 5)
    {
        var (row, column) = Math.DivRem(cell - 1, columns);
        var share = 1f / columns;
        image.UvRect = new(column * share, 1 - (row + 1) * share, share, share);
    }

    static async void ShowSprite(Image? img, string name, bool autoSetSize, Func<string, Task<Sprite?>> load) =>
        await Wishes.Show(img, () => load(name), sprite =>
        {
            if (sprite == null)
            {
                CLog.Error($"图片加载失败[{name}]");
                return;
            }
            img!.Sprite = sprite;
            if (autoSetSize)
                img.SetNativeSize();
        });

    static AssetHandle? Hold(Component? target, string uiAtlas, bool autoRelease, Action show)
    {
        if (!AppSetting.UseNewRes)
        {
            CLog.Error("此接口只支持新资源加载");
            return null;
        }
        if (!target.Exists())
            return null;
        show();
        return NewResLoadHelper.LoadAsset(AssetPath.Atlas(uiAtlas), handle =>
        {
            if (autoRelease)
                handle.Release();
        });
    }
}

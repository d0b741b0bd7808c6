using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

// Sprites and textures by their names. They are shown immediately if they are loaded, otherwise as soon as they have loaded.
public static partial class UIExtension
{
    /// <param name="autoSetSize">Whether to give the image the size of the sprite.</param>
    public static void SetSprite(this Image? img, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false) =>
        img.SetSpriteNew(spriteName, uiAtlas, autoSetSize);

    public static void SetSpriteImage(this SpriteRenderer? renderer, string spriteName, string uiAtlas = UIAtlas.PublickBg) =>
        renderer.SetSpriteImageNew(spriteName, uiAtlas);

    /// <summary>Shows a sprite in games that load their assets from a package.</summary>
    /// <returns>
    /// Handle that keeps the atlas loaded. The caller must release it, unless <paramref name="autoRelease"/> is set.
    /// </returns>
    public static AssetHandle? SetSpriteForNewRes(
        this Image? img, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false, bool autoRelease = false) =>
        ShowAndLoadAtlas(img, uiAtlas, autoRelease, () => img.SetSprite(spriteName, uiAtlas, autoSetSize));

    /// <inheritdoc cref="SetSpriteForNewRes"/>
    public static AssetHandle? SetSpriteImageForNewRes(
        this SpriteRenderer? renderer, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoRelease = false) =>
        ShowAndLoadAtlas(renderer, uiAtlas, autoRelease, () => renderer.SetSpriteImage(spriteName, uiAtlas));

    /// <param name="name">Path below "Textures", without its extension.</param>
    public static void SetTexturesSprite(this Image? img, string name, bool autoSetSize = false) =>
        ShowSprite(img, name, autoSetSize, LoadHelper.LoadSprite);

    /// <param name="assetBundleName">Full path with its extension.</param>
    public static void SetTexturesSpriteForAll(this Image? img, string assetBundleName, bool autoSetSize = false) =>
        ShowSprite(img, assetBundleName, autoSetSize, LoadHelper.LoadSpriteForAll);

    /// <summary>Shows a texture. If it is missing, the image is empty.</summary>
    /// <param name="name">Path below "Textures", without its extension.</param>
    public static async void SetTextures(this RawImage? img, string name) => await img.SetTexturesAwait(name);

    /// <summary>Like <see cref="SetTextures"/>, but returns a task that ends when the texture is shown.</summary>
    public static Task SetTexturesAwait(this RawImage? img, string name) =>
        ImageRequests.Show(img, () => LoadHelper.LoadTexture(name), texture => img!.Texture = texture);

    /// <summary>Shows one cell of a texture that is divided into as many rows as columns.</summary>
    /// <param name="cell">Number of the cell, from 1 in the upper left corner, row by row.</param>
    public static void ShowCell(this RawImage image, int cell, int columns = 5)
    {
        var (row, column) = Math.DivRem(cell - 1, columns);
        var cellSize = 1f / columns;
        image.UvRect = new(column * cellSize, 1 - (row + 1) * cellSize, cellSize, cellSize);
    }

    static async void ShowSprite(Image? img, string name, bool autoSetSize, Func<string, Task<Sprite?>> load) =>
        await ImageRequests.Show(img, () => load(name), sprite =>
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

    static AssetHandle? ShowAndLoadAtlas(Component? target, string uiAtlas, bool autoRelease, Action show)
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

using System.Runtime.CompilerServices;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Shows sprites by the names of atlas and sprite: at once when the atlas is loaded, otherwise as soon as it is.</summary>
public static class AtlasExtension
{
    /// <summary>What each picture was last asked to show, so that a slow atlas does not undo a later wish.</summary>
    static readonly ConditionalWeakTable<Component, Action<Sprite?>> wishes = [];

    /// <param name="autoSetSize">Makes the image as large as the sprite is meant to be.</param>
    /// <param name="callback">Called when the image shows the sprite, or when there is no such atlas.</param>
    public static void SetSpriteNew(this Image? img, string spriteName, string uiAtlas, bool autoSetSize = false, Action? callback = null) =>
        Show(img, spriteName, uiAtlas, callback, sprite =>
        {
            img!.Sprite = sprite;
            if (autoSetSize)
                img.SetNativeSize();
        });

    /// <inheritdoc cref="SetSpriteNew"/>
    public static void SetSpriteImageNew(this SpriteRenderer? img, string spriteName, string uiAtlas, Action? callback = null) =>
        Show(img, spriteName, uiAtlas, callback, sprite => img!.Sprite = sprite);

    static void Show(Component? target, string spriteName, string uiAtlas, Action? callback, Action<Sprite?> show)
    {
        if (!target.Exists())
            return;
        wishes.AddOrUpdate(target, show);
        GameFrameEntry.GetModule<ResourcesModule>().LoadAssetNow($"UIAtlas/{uiAtlas}.asset", info =>
        {
            if (!target.Exists())
                return;
            if (info?.mainObject is Atlas atlas && wishes.TryGetValue(target, out var wish) && wish == show)
                show(atlas.GetSprite(spriteName));
            callback?.Invoke();
        });
    }
}

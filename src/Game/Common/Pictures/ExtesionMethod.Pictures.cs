using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Common;

/// <summary>Pictures of drinks and cities by the names that the tables give them.</summary>
public static partial class ExtesionMethod
{
    const string Drinks = "MilkTeaRes/", Cities = "CityIllustrateUI/", Events = "CityEventIcon/", Backgrounds = "CityBg/";

    public static void ShowDrink(this Image? image, string name) => image.SetTexturesSprite(Drinks + name);

    public static void ShowCity(this Image? image, string name) => image.SetTexturesSprite(Backgrounds + name);

    /// <param name="callback">Shows the drink. It is not called when the image shows it already, or is to show another one by then.</param>
    public static void SetMilkTeaSprite(this Image? image, string spriteName, Action<Sprite> callback)
    {
        if (image.Exists() && image.Sprite?.Name == spriteName)
        {
            Wishes.End(image);
            image.SetNativeSize();
        }
        else
            Load(image, Drinks + spriteName, callback);
    }

    /// <inheritdoc cref="SetMilkTeaSprite"/>
    public static void SetMilkTeaSpriteRenderer(this SpriteRenderer? renderer, string spriteName, Action<Sprite> callback)
    {
        if (renderer.Exists() && renderer.Sprite?.Name == spriteName)
            Wishes.End(renderer);
        else
            Load(renderer, Drinks + spriteName, callback);
    }

    /// <summary>Out of sight until the picture is there.</summary>
    /// <param name="autoSetSize">Makes the image as large as the picture is meant to be.</param>
    public static void SetCityBgIconSprite(this Image? image, string name, bool autoSetSize) => Show(image, Cities + name, autoSetSize);

    /// <inheritdoc cref="SetCityBgIconSprite"/>
    public static void SetEventCityIconSprite(this Image? image, string name, bool autoSetSize) => Show(image, Events + name, autoSetSize);

    /// <summary>The picture keeps its proportions, as high as it may be unless it gets too wide.</summary>
    public static void SetEventCityIconSprite(this Image? image, string name, float maxH, float maxW) =>
        Show(image, Events + name, sprite => image!.RectTransform.SetSize(sprite.Size * MathF.Min(maxH / sprite.Size.Y, maxW / sprite.Size.X)));

    /// <inheritdoc cref="SetCityBgIconSprite"/>
    public static void SetCityBgSprite(this Image? image, string name, bool autoSetSize) => Show(image, Backgrounds + name, autoSetSize);

    static void Show(Image? image, string picture, bool autoSetSize) => Show(image, picture, _ =>
    {
        if (autoSetSize)
            image!.SetNativeSize();
    });

    static void Show(Image? image, string picture, Action<Sprite> fit)
    {
        if (!image.Exists())
            return;
        image.Sprite = null;
        Load(image, picture, sprite =>
        {
            image.Sprite = sprite;
            fit(sprite);
            image.Color = image.Color.WithAlpha(1);
        });
    }

    static void Load(Component? target, string picture, Action<Sprite> show) => _ = Wishes.Show(target, () => LoadHelper.LoadSprite(picture), sprite =>
    {
        if (sprite != null)
            show(sprite);
    });
}

using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Common;

// Loads the pictures of drinks and cities by their names in the tables.
public static partial class ExtesionMethod
{
    const string Drinks = "MilkTeaRes/", Cities = "CityIllustrateUI/", Events = "CityEventIcon/", Backgrounds = "CityBg/";

    public static void ShowDrink(this Image? image, string name) => image.SetTexturesSprite(Drinks + name);

    public static void ShowCity(this Image? image, string name) => image.SetTexturesSprite(Backgrounds + name);

    /// <param name="callback">
    /// Shows the drink. Not called if the image already shows it, or if another drink was requested in the meantime.
    /// </param>
    public static void SetMilkTeaSprite(this Image? image, string spriteName, Action<Sprite> callback)
    {
        if (image.Exists() && image.Sprite?.Name == spriteName)
        {
            ImageRequests.End(image);
            image.SetNativeSize();
        }
        else
            Load(image, Drinks + spriteName, callback);
    }

    /// <inheritdoc cref="SetMilkTeaSprite"/>
    public static void SetMilkTeaSpriteRenderer(this SpriteRenderer? renderer, string spriteName, Action<Sprite> callback)
    {
        if (renderer.Exists() && renderer.Sprite?.Name == spriteName)
            ImageRequests.End(renderer);
        else
            Load(renderer, Drinks + spriteName, callback);
    }

    /// <summary>Shows a picture of a city. The image is empty until the picture is loaded.</summary>
    /// <param name="autoSetSize">Whether to give the image the size of the picture.</param>
    public static void SetCityBgIconSprite(this Image? image, string name, bool autoSetSize) => Show(image, Cities + name, autoSetSize);

    /// <inheritdoc cref="SetCityBgIconSprite"/>
    public static void SetEventCityIconSprite(this Image? image, string name, bool autoSetSize) => Show(image, Events + name, autoSetSize);

    /// <summary>Shows a picture of a fair, scaled to fit a maximum height and width.</summary>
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

    static void Load(Component? target, string picture, Action<Sprite> show) =>
        _ = ImageRequests.Show(target, () => LoadHelper.LoadSprite(picture), sprite =>
        {
            if (sprite != null)
                show(sprite);
        });
}

using System.Numerics;
using System.Runtime.CompilerServices;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Looks that say something: grey for locked, light and flash for what matters now. Each ends the one before.</summary>
public static partial class UIExtension
{
    static readonly LightLook light = new();

    /// <summary>What things wore by themselves before, such as a gradient.</summary>
    static readonly ConditionalWeakTable<Graphic, Look> ownLooks = [];

    public static void SetGray(this Image? img, bool flag = true) => Wear(img, Look.Grey, flag);

    /// <summary>Everything active below the object, too; texts lose their rims and shadows meanwhile.</summary>
    public static void SetGray(this GameObject? target, bool flag = true)
    {
        foreach (var graphic in target?.GetComponentsInChildren<Graphic>() ?? [])
        {
            Wear(graphic, Look.Grey, flag);
            if (graphic is Text text)
                text.Decorated = !flag;
        }
    }

    /// <summary>The button and all images on it.</summary>
    public static void SetGray(this Button? button, bool flag = true) => WearAll(button, Look.Grey, flag);

    /// <summary>A darker grey, for what is taken or done.</summary>
    public static void SetGrayByUIMark(this Image? img, bool flag = true) => Wear(img, Look.MarkGrey, flag);

    /// <inheritdoc cref="SetGrayByUIMark(Image, bool)"/>
    public static void SetGrayByUIMark(this GameObject? target, bool flag = true)
    {
        foreach (var graphic in target?.GetComponentsInChildren<Graphic>() ?? [])
            Wear(graphic, Look.MarkGrey, flag);
    }

    /// <summary>The last brightness holds for everything that is lit.</summary>
    public static void SetLight(this Image? img, bool flag = true, float brightness = 1.5f)
    {
        if (flag)
            light.Brightness = brightness;
        Wear(img, light, flag);
    }

    /// <inheritdoc cref="SetGray(Button, bool)"/>
    public static void SetLight(this Button? button, bool flag = true)
    {
        light.Brightness = 1.5f;
        WearAll(button, light, flag);
    }

    public static void Setflash(this Image? img, bool flag = true) => Wear(img, Look.Flash, flag);

    /// <inheritdoc cref="SetGray(Button, bool)"/>
    public static void Setflash(this Button? button, bool flag = true) => WearAll(button, Look.Flash, flag);

    /// <summary>Ends grey, light and flash alike.</summary>
    public static void CloseAllLight(this Image? img) => Wear(img, light, false);

    /// <summary>Taps go through where the button's picture is nearly clear.</summary>
    public static void AlphaUnClick(this Button? button) => button?.GetComponent<Image>()?.AlphaHitThreshold = 0.3f;

    public static void SetAlpha<T>(this T? graphic, float alpha) where T : Graphic => graphic?.Color = graphic.Color.WithAlpha(alpha);

    public static List<Transform> GetChildrenTransform(this GameObject target) =>
        [.. Enumerable.Range(0, target.Transform.ChildCount).Select(target.Transform.GetChild)];

    /// <summary>The corners of a rectangle as pixels: upper left, lower left, upper right, lower right. Its pivot counts as its middle.</summary>
    public static Vector2[] GetRect4ScreenPointPoint(this RectTransform rect, Camera camera)
    {
        var (x, y) = (rect.Size.X / 2, rect.Size.Y / 2);
        return [.. new Vector3[] { new(-x, y, 0), new(-x, -y, 0), new(x, y, 0), new(x, -y, 0) }
            .Select(corner => camera.WorldToScreen(rect.TransformPoint(corner) with { Z = 0 }))];
    }

    /// <summary>Ends all cells and empties the list.</summary>
    public static void Dispose<T>(this List<T> items) where T : BaseItem
    {
        var ending = items.ToList();
        items.Clear();
        ending.ForEach(static item => item.Dispose());
    }

    static void WearAll(Button? button, Look look, bool flag)
    {
        Wear(button?.GetComponent<Image>(), look, flag);
        foreach (var image in button?.GameObject.GetComponentsInChildren<Image>() ?? [])
            Wear(image, look, flag);
    }

    static void Wear(Graphic? graphic, Look look, bool flag)
    {
        if (graphic == null)
            return;
        var worn = graphic.Look;
        var isOwn = worn != light && worn != Look.Grey && worn != Look.MarkGrey && worn != Look.Flash;
        if (isOwn && !flag)
            return;
        if (isOwn)
            ownLooks.Remove(graphic);
        if (isOwn && worn != null)
            ownLooks.Add(graphic, worn);
        graphic.Look = flag ? look : ownLooks.TryGetValue(graphic, out var own) ? own : null;
    }
}

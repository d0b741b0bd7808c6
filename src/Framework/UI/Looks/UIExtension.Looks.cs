using System.Numerics;
using System.Runtime.CompilerServices;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

// Looks that show a state: grey for locked things, light and flashing for important ones. Each replaces the previous one.
public static partial class UIExtension
{
    static readonly LightLook light = new();

    /// <summary>The original looks of graphics, such as a gradient, which are restored later.</summary>
    static readonly ConditionalWeakTable<Graphic, Look> ownLooks = [];

    public static void SetGray(this Image? img, bool flag = true) => SetLook(img, Look.Grey, flag);

    /// <summary>Turns everything active on the object grey. Grey texts have no rims or shadows.</summary>
    public static void SetGray(this GameObject? target, bool flag = true)
    {
        foreach (var graphic in target?.GetComponentsInChildren<Graphic>() ?? [])
        {
            SetLook(graphic, Look.Grey, flag);
            if (graphic is Text text)
                text.ShowRim = !flag;
        }
    }

    /// <summary>Changes the button and all images on it.</summary>
    public static void SetGray(this Button? button, bool flag = true) => SetLooks(button, Look.Grey, flag);

    /// <summary>Uses a darker grey, for things that are taken or done.</summary>
    public static void SetGrayByUIMark(this Image? img, bool flag = true) => SetLook(img, Look.MarkGrey, flag);

    /// <inheritdoc cref="SetGrayByUIMark(Image, bool)"/>
    public static void SetGrayByUIMark(this GameObject? target, bool flag = true)
    {
        foreach (var graphic in target?.GetComponentsInChildren<Graphic>() ?? [])
            SetLook(graphic, Look.MarkGrey, flag);
    }

    /// <summary>Brightens an image. All brightened images share the last brightness that was set.</summary>
    public static void SetLight(this Image? img, bool flag = true, float brightness = 1.5f)
    {
        if (flag)
            light.Brightness = brightness;
        SetLook(img, light, flag);
    }

    /// <inheritdoc cref="SetGray(Button, bool)"/>
    public static void SetLight(this Button? button, bool flag = true)
    {
        if (flag)
            light.Brightness = 1.5f;
        SetLooks(button, light, flag);
    }

    public static void Setflash(this Image? img, bool flag = true) => SetLook(img, Look.Flash, flag);

    /// <inheritdoc cref="SetGray(Button, bool)"/>
    public static void Setflash(this Button? button, bool flag = true) => SetLooks(button, Look.Flash, flag);

    /// <summary>Ends any of these looks: grey, light or flashing.</summary>
    public static void CloseAllLight(this Image? img) => SetLook(img, light, false);

    /// <summary>Lets taps pass through the almost transparent parts of the button's image.</summary>
    public static void AlphaUnClick(this Button? button) => button?.GetComponent<Image>()?.AlphaHitThreshold = 0.3f;

    public static void SetAlpha<T>(this T? graphic, float alpha) where T : Graphic => graphic?.Color = graphic.Color.WithAlpha(alpha);

    public static List<Transform> GetChildrenTransform(this GameObject target) =>
        [.. Enumerable.Range(0, target.Transform.ChildCount).Select(target.Transform.GetChild)];

    /// <summary>
    /// Corners of a rectangle in pixels: upper left, lower left, upper right, lower right. Assumes that the pivot is at the
    /// centre.
    /// </summary>
    public static Vector2[] GetRect4ScreenPointPoint(this RectTransform rect, Camera camera)
    {
        var (x, y) = (rect.Size.X / 2, rect.Size.Y / 2);
        return [.. new Vector3[] { new(-x, y, 0), new(-x, -y, 0), new(x, y, 0), new(x, -y, 0) }
            .Select(corner => camera.WorldToScreen(rect.TransformPoint(corner) with { Z = 0 }))];
    }

    /// <summary>Disposes of all items and empties the list.</summary>
    public static void Dispose<T>(this List<T> items) where T : BaseItem
    {
        var ending = items.ToList();
        items.Clear();
        ending.ForEach(static item => item.Dispose());
    }

    static void SetLooks(Button? button, Look look, bool flag)
    {
        SetLook(button?.GetComponent<Image>(), look, flag);
        foreach (var image in button?.GameObject.GetComponentsInChildren<Image>() ?? [])
            SetLook(image, look, flag);
    }

    static void SetLook(Graphic? graphic, Look look, bool flag)
    {
        if (graphic == null)
            return;
        var current = graphic.Look;
        var isOwn = current != light && current != Look.Grey && current != Look.MarkGrey && current != Look.Flash;
        if (isOwn && !flag)
            return;
        if (isOwn)
            ownLooks.Remove(graphic);
        if (isOwn && current != null)
            ownLooks.Add(graphic, current);
        graphic.Look = flag ? look : ownLooks.TryGetValue(graphic, out var own) ? own : null;
    }
}

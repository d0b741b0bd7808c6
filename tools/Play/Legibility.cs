using System.Numerics;
using GameFrame;
using SkiaSharp;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace Zoqa.Play;

/// <summary>
/// Measures the contrast of the texts on the screen. Compares two pictures of the same moment, with the texts and without them.
/// </summary>
static class Legibility
{
    /// <summary>Two pixels count as different if a colour channel differs by more than this.</summary>
    const int Tolerance = 8;

    /// <summary>Texts with fewer visible pixels are skipped, because their result would be random.</summary>
    const int MinPixels = 30;

    /// <summary>Share of the darkest and of the brightest pixels to ignore, such as the edges of letters and sparks.</summary>
    const float IgnoredShare = 0.05f;

    /// <summary>Returns the contrast of each text that nothing covers, from 1 (invisible) to 21 (black on white).</summary>
    public static IEnumerable<(float Contrast, string Text, GameObject Where)> Measure(Offscreen host) =>
        World.Current.Roots.SelectMany(static root => root.GetComponentsInChildren<Component>()).Where(static part => part is Text or TextRenderer)
            .GroupBy(static part => part is Text).ToList().SelectMany(words => Measure(host, [.. words]));

    /// <summary>
    /// Measures either the texts of the scene or those of the screens. They are never hidden together, because a screen's text
    /// would then be measured in place of the scene's text behind it.
    /// </summary>
    static IEnumerable<(float Contrast, string Text, GameObject Where)> Measure(Offscreen host, List<Component> words)
    {
        using var with = Picture(host);
        var colors = words.ConvertAll(static text => ((ITinted)text).Color);
        words.ForEach(static text => ((ITinted)text).Color = Color.Clear);
        using var without = Picture(host);
        foreach (var (text, color) in words.Zip(colors))
            ((ITinted)text).Color = color;
        foreach (var text in words.Where(static text => IsWhole(text) && IsInFront(text)))
            if (Contrast(with, without, Area(text)) is { } contrast)
                yield return (contrast, text is Text graphic ? graphic.Value : ((TextRenderer)text).Value, text.GameObject);
    }

    static SKBitmap Picture(Offscreen host)
    {
        using var shot = host.TakeScreenshot();
        return SKBitmap.FromImage(shot);
    }

    static Rect Area(Component text)
    {
        var area = text is Text graphic ? graphic.Placed.Extent : ((TextRenderer)text).Bounds;
        var (from, to) = (text.Transform.LocalToScreen(area.Min), text.Transform.LocalToScreen(area.Max));
        return Rect.FromMinMax(Vector2.Max(Vector2.Min(from, to), default), Vector2.Min(Vector2.Max(from, to), Screen.Size));
    }

    /// <summary>Whether the text is not cut off, as it may be at the end of a list.</summary>
    static bool IsWhole(Component text) => text.GameObject.GetComponentInParent<RectMask>() is not { Transform: RectTransform mask }
        || Rect.FromMinMax(mask.LocalToScreen(mask.Rect.Min), mask.LocalToScreen(mask.Rect.Max)).Contains(Area(text).Min);

    /// <summary>
    /// Whether the text is in front. Texts behind another screen are darkened on purpose. The screens that surround a board leave
    /// its texts visible.
    /// </summary>
    static bool IsInFront(Component text) => EventSystem.FrontmostAt(Area(text).Center) is not { } cover
        || (text is Text ? ScreenOf(cover) == ScreenOf(text.GameObject) : ScreenOf(cover).Parent?.GameObject.Name == nameof(EUINode.UIWindow));

    /// <summary>The screen that an object belongs to: its topmost parent below a layer of the user interface.</summary>
    static Transform ScreenOf(GameObject part)
    {
        var at = part.Transform;
        while (at.Parent is { } parent && !Enum.TryParse<EUINode>(parent.Name, out _))
            at = parent;
        return at;
    }

    /// <summary>Contrast of the letters with their background or their outline. Null if hardly anything is visible.</summary>
    static float? Contrast(SKBitmap with, SKBitmap without, Rect area)
    {
        List<float> letters = [], background = [];
        for (var y = (int)(with.Height - area.Max.Y); y < with.Height - area.Min.Y; y++)
            for (var x = (int)area.Min.X; x < area.Max.X; x++)
            {
                var a = with.GetPixel(x, y);
                var b = without.GetPixel(x, y);
                if (!Differ(a, b))
                    continue;
                letters.Add(Luminance(a));
                background.Add(Luminance(b));
            }
        if (letters.Count < MinPixels)
            return null;
        letters.Sort();
        background.Sort();
        var darkest = letters[(int)(letters.Count * IgnoredShare)];
        var brightest = letters[(int)(letters.Count * (1 - IgnoredShare))];
        float[] lights = [darkest, brightest, background[background.Count / 2]];
        return (lights.Max() + 0.05f) / (lights.Min() + 0.05f);
    }

    static bool Differ(SKColor a, SKColor b) =>
        Math.Max(Math.Abs(a.Red - b.Red), Math.Max(Math.Abs(a.Green - b.Green), Math.Abs(a.Blue - b.Blue))) > Tolerance;

    /// <summary>The relative luminance of a colour, from 0 to 1.</summary>
    static float Luminance(SKColor color)
    {
        return 0.2126f * Linear(color.Red) + 0.7152f * Linear(color.Green) + 0.0722f * Linear(color.Blue);

        static float Linear(byte value)
        {
            var v = value / 255f;
            return v <= 0.04045f ? v / 12.92f : MathF.Pow((v + 0.055f) / 1.055f, 2.4f);
        }
    }
}

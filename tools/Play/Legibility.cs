using System.Numerics;
using GameFrame;
using SkiaSharp;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace Zoqa.Play;

/// <summary>Measures how well the words on screen stand out: from two pictures of the same moment, with them and without.</summary>
static class Legibility
{
    /// <summary>Two pixels differ when one colour does by more than this.</summary>
    const int Difference = 8;

    /// <summary>Of fewer pixels nothing can be said.</summary>
    const int FewestPixels = 30;

    /// <summary>The share of pixels that is left out at both ends: edges of letters, sparks.</summary>
    const float Ends = 0.05f;

    /// <summary>The contrast of each text that nothing covers, from 1 (not to be seen) to 21 (black on white).</summary>
    public static IEnumerable<(float Contrast, string Text, GameObject Where)> Measure(Offscreen host) =>
        World.Current.Roots.SelectMany(static root => root.GetComponentsInChildren<Component>()).Where(static part => part is Text or TextRenderer)
            .GroupBy(static part => part is Text).ToList().SelectMany(words => Measure(host, [.. words]));

    /// <summary>Words of the scene are taken away alone: where a screen hides them, its own would be measured in their place.</summary>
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
        using var shot = host.Shot();
        return SKBitmap.FromImage(shot);
    }

    static Rect Area(Component text)
    {
        var area = text is Text graphic ? graphic.Placed.Extent : ((TextRenderer)text).Bounds;
        var (from, to) = (text.Transform.LocalToScreen(area.Min), text.Transform.LocalToScreen(area.Max));
        return Rect.FromMinMax(Vector2.Max(Vector2.Min(from, to), default), Vector2.Min(Vector2.Max(from, to), Screen.Size));
    }

    /// <summary>At the end of a list the half of a text may be cut off.</summary>
    static bool IsWhole(Component text) => text.GameObject.GetComponentInParent<RectMask>() is not { Transform: RectTransform mask }
        || Rect.FromMinMax(mask.LocalToScreen(mask.Rect.Min), mask.LocalToScreen(mask.Rect.Max)).Contains(Area(text).Min);

    /// <summary>What lies behind another screen is darkened on purpose. The screens around a board leave it to be seen.</summary>
    static bool IsInFront(Component text) => EventSystem.FrontMost(Area(text).Center) is not { } cover
        || (text is Text ? ScreenOf(cover) == ScreenOf(text.GameObject) : ScreenOf(cover).Parent?.GameObject.Name == nameof(EUINode.UIWindow));

    /// <summary>What lies on a layer of the user interface.</summary>
    static Transform ScreenOf(GameObject part)
    {
        var at = part.Transform;
        while (at.Parent is { } parent && !Enum.TryParse<EUINode>(parent.Name, out _))
            at = parent;
        return at;
    }

    /// <summary>Letters are told from what lies behind them, or from their own rim.</summary>
    static float? Contrast(SKBitmap with, SKBitmap without, Rect area)
    {
        List<float> letters = [], ground = [];
        for (var y = (int)(with.Height - area.Max.Y); y < with.Height - area.Min.Y; y++)
            for (var x = (int)area.Min.X; x < area.Max.X; x++)
                if (with.GetPixel(x, y) is var a && without.GetPixel(x, y) is var b && Differ(a, b))
                {
                    letters.Add(Light(a));
                    ground.Add(Light(b));
                }
        if (letters.Count < FewestPixels)
            return null;
        letters.Sort();
        ground.Sort();
        float[] lights = [letters[(int)(letters.Count * Ends)], letters[(int)(letters.Count * (1 - Ends))], ground[ground.Count / 2]];
        return (lights.Max() + 0.05f) / (lights.Min() + 0.05f);
    }

    static bool Differ(SKColor a, SKColor b) =>
        Math.Max(Math.Abs(a.Red - b.Red), Math.Max(Math.Abs(a.Green - b.Green), Math.Abs(a.Blue - b.Blue))) > Difference;

    /// <summary>Relative luminance.</summary>
    static float Light(SKColor color)
    {
        return 0.2126f * Linear(color.Red) + 0.7152f * Linear(color.Green) + 0.0722f * Linear(color.Blue);

        static float Linear(byte value) => value / 255f is var v && v <= 0.04045f ? v / 12.92f : MathF.Pow((v + 0.055f) / 1.055f, 2.4f);
    }
}

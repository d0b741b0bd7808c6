using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Typography;

/// <summary>
/// Draws a text as letters while it rests, which is crisp, and as a kept picture while it grows, shrinks, turns or
/// fades: letters in a new size every frame would cost thirty times as much.
/// </summary>
sealed class TextPicture
{
    /// <summary>Texts larger than the screen are not worth a picture.</summary>
    const int MaxPixels = 2048;

    /// <summary>A picture may be shown a little larger than it is.</summary>
    const float MaxStretch = 1.25f;

    readonly record struct Shape(float A, float B, float C, float D)
    {
        public float Scale => MathF.Max(MathF.Sqrt(A * A + C * C), MathF.Sqrt(B * B + D * D));

        public bool IsCloseTo(Shape o) => MathF.Abs(A - o.A) + MathF.Abs(B - o.B) + MathF.Abs(C - o.C) + MathF.Abs(D - o.D) < 1e-4f;
    }

    Shape last;
    SKImage? image;
    SKRect area;
    float resolution;
    Color color;

    /// <summary>Pixels of a layout unit that nothing scales.</summary>
    static float UnitPixels => Screen.Height / 1920f;

    /// <summary>Call it when the text no longer looks the same.</summary>
    public void Clear()
    {
        image?.Dispose();
        image = null;
    }

    public void Draw(Painter painter, TextInk ink, Color color, TextDecoration decoration)
    {
        var canvas = painter.Canvas;
        var m = canvas.TotalMatrix;
        var shape = new Shape(m.ScaleX, m.SkewX, m.SkewY, m.ScaleY);
        if (last == default)
            last = new(UnitPixels, 0, 0, UnitPixels);
        var rests = shape.IsCloseTo(last);
        last = shape;
        if (!rests)
            World.Current.Redraw();
        var isSolid = color.A * painter.Alpha >= 1 || decoration is { HasRim: false, HasShadow: false };
        if (rests && isSolid || !Prepare(painter, ink, color, decoration, shape.Scale))
        {
            ink.Draw(canvas, painter, color, decoration with { RimDrop = ToPixels(decoration.RimDrop, m) }, filtered: true);
            return;
        }
        var paint = painter.Fill(Color.White.WithAlpha(color.A));
        paint.Shader = null;
        if (shape.IsCloseTo(new(resolution, 0, 0, resolution)))
            canvas.Translate((MathF.Round(m.TransX) - m.TransX) / resolution, (MathF.Round(m.TransY) - m.TransY) / resolution);
        canvas.DrawImage(image!, area, Texture.Sampling, paint);
    }

    /// <summary>Skia puts letters at rest on whole pixels: the distance of the two rims must not depend on where that is.</summary>
    static float ToPixels(float length, SKMatrix m) =>
        m is { SkewX: 0, ScaleY: > 0 } ? MathF.Round(length * m.ScaleY) / m.ScaleY : length;

    bool Prepare(Painter painter, TextInk ink, Color wanted, TextDecoration decoration, float scale)
    {
        wanted = wanted.WithAlpha(1);
        if (image != null && scale <= resolution * MaxStretch && color == wanted && painter.Fill(wanted).Shader == null)
            return true;
        Clear();
        color = wanted;
        resolution = UnitPixels;
        while (scale > resolution * MaxStretch)
            resolution *= 2;
        var covered = ink.Bounds;
        covered.Inflate(decoration.Reach, decoration.Reach);
        var pixels = SKRectI.Floor(SKRect.Create(covered.Left * resolution, covered.Top * resolution, covered.Width * resolution + 1, covered.Height * resolution + 1));
        if (pixels.Width > MaxPixels || pixels.Height > MaxPixels)
            return false;
        area = SKRect.Create(pixels.Left / resolution, pixels.Top / resolution, pixels.Width / resolution, pixels.Height / resolution);
        using var surface = SKSurface.Create(new SKImageInfo(pixels.Width, pixels.Height));
        surface.Canvas.Translate(-pixels.Left, -pixels.Top);
        surface.Canvas.Scale(resolution);
        var alpha = painter.Alpha;
        painter.Alpha = 1;
        ink.Draw(surface.Canvas, painter, color, decoration, filtered: false);
        painter.Alpha = alpha;
        image = surface.Snapshot();
        return true;
    }
}

using SkiaSharp;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Typography;

/// <summary>
/// Draws a text as sharp letters while it does not move. While it is scaled, rotated or faded, draws a cached image of it
/// instead, because letters whose size changes in every frame take twenty times as long.
/// </summary>
sealed class TextPicture
{
    /// <summary>Maximum width and height of the cached image, in pixels. Larger texts are always drawn as letters.</summary>
    const int MaxPixels = 2048;

    /// <summary>Factor by which the cached image may be enlarged before it is replaced by a larger one.</summary>
    const float MaxStretch = 1.25f;

    /// <summary>The scale and rotation of a canvas, without its position.</summary>
    readonly record struct Shape(float ScaleX, float SkewX, float SkewY, float ScaleY)
    {
        public float Scale => MathF.Max(MathF.Sqrt(ScaleX * ScaleX + SkewY * SkewY), MathF.Sqrt(SkewX * SkewX + ScaleY * ScaleY));

        public bool IsCloseTo(Shape other) =>
            MathF.Abs(ScaleX - other.ScaleX) + MathF.Abs(SkewX - other.SkewX)
            + MathF.Abs(SkewY - other.SkewY) + MathF.Abs(ScaleY - other.ScaleY) < 1e-4f;
    }

    /// <summary>Scale and rotation at the last two times that the text was drawn.</summary>
    Shape last, beforeLast;

    /// <summary>The cached image; null if there is none.</summary>
    SKImage? image;

    /// <summary>The part of the text's coordinates that the image shows.</summary>
    SKRect area;

    /// <summary>Pixels of the image per layout unit.</summary>
    float resolution;

    /// <summary>Colours with which the image was drawn.</summary>
    (Color Letters, Color Tint) colors;

    /// <summary>Releases the cached image. Call this when the text looks different.</summary>
    public void Clear()
    {
        image?.Dispose();
        image = null;
    }

    public void Draw(TextInk ink, InkBrush brush)
    {
        var m = brush.Canvas.TotalMatrix;
        var shape = new Shape(m.ScaleX, m.SkewX, m.SkewY, m.ScaleY);
        var isStill = IsStill(shape);
        if (!isStill)
            brush.Painter.DrawAgain();
        var letters = brush.Letters();
        // As separate letters, a translucent text would show its rim through them.
        var isSolid = letters.Color.Alpha == 255 || !brush.Rim.IsVisible;
        if (isStill && isSolid || !Prepare(ink, brush, shape.Scale, letters.Shader != null))
            ink.Draw(brush);
        else
            Show(brush, m, shape);
    }

    /// <summary>
    /// Whether scale and rotation are the same as before. Compares them with the last two times, because two cameras may draw the
    /// same text alternately.
    /// </summary>
    bool IsStill(Shape shape)
    {
        // A new text is probably neither scaled nor rotated.
        if (last == default)
            last = new(Screen.UnitPixels, 0, 0, Screen.UnitPixels);
        var isStill = shape.IsCloseTo(last) || shape.IsCloseTo(beforeLast);
        beforeLast = last;
        last = shape;
        return isStill;
    }

    /// <summary>Draws the cached image. Aligns it to whole pixels if it is neither scaled nor rotated.</summary>
    void Show(InkBrush brush, SKMatrix m, Shape shape)
    {
        if (shape.IsCloseTo(new(resolution, 0, 0, resolution)))
            brush.Canvas.Translate((MathF.Round(m.TransX) - m.TransX) / resolution, (MathF.Round(m.TransY) - m.TransY) / resolution);
        brush.Canvas.DrawImage(image!, area, Texture.Sampling, brush.Picture());
    }

    /// <summary>Creates the cached image if necessary. Returns false if the text is too large for one.</summary>
    bool Prepare(TextInk ink, InkBrush brush, float scale, bool hasGradient)
    {
        var painter = brush.Painter;
        var wanted = (brush.Color.WithAlpha(1), painter.Tint.WithAlpha(1));
        if (image != null && scale <= resolution * MaxStretch && colors == wanted && !hasGradient)
            return true;
        Clear();
        colors = wanted;
        resolution = Screen.UnitPixels;
        while (scale > resolution * MaxStretch)
            resolution *= 2;
        var pixels = PixelsOf(ink.Bounds, brush.Rim.Reach);
        if (pixels.Width > MaxPixels || pixels.Height > MaxPixels)
            return false;
        area = SKRect.Create(pixels.Left / resolution, pixels.Top / resolution, pixels.Width / resolution, pixels.Height / resolution);
        using var surface = SKSurface.Create(new SKImageInfo(pixels.Width, pixels.Height));
        surface.Canvas.Translate(-pixels.Left, -pixels.Top);
        surface.Canvas.Scale(resolution);
        var before = (painter.Alpha, painter.Tint);
        (painter.Alpha, painter.Tint) = (1, colors.Tint);
        ink.Draw(brush with { Canvas = surface.Canvas, Color = colors.Letters, Filtered = false });
        (painter.Alpha, painter.Tint) = before;
        image = surface.Snapshot();
        return true;
    }

    SKRectI PixelsOf(SKRect bounds, float margin)
    {
        bounds.Inflate(margin, margin);
        return new((int)MathF.Floor(bounds.Left * resolution), (int)MathF.Floor(bounds.Top * resolution),
            (int)MathF.Ceiling(bounds.Right * resolution), (int)MathF.Ceiling(bounds.Bottom * resolution));
    }
}

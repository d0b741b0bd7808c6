using SkiaSharp;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Typography;

/// <summary>The canvas for drawing a text, and its colours. The y axis points down, as in fonts.</summary>
/// <param name="Area">The area for gradients: from the baseline of the last line to the top of the first one.</param>
/// <param name="Pitch">Distance between two lines.</param>
/// <param name="Filtered">Whether to apply the colour filter of the look. Off for cached images, which get it when drawn.</param>
readonly record struct InkBrush(SKCanvas Canvas, Painter Painter, Color Color, TextDecoration Decoration, Rect Area, float Pitch, bool Filtered)
{
    public SKPaint Letters(Color? own = null) => Filter(Painter.Fill(own is { } tag ? tag.WithAlpha(tag.A * Color.A) : Color, Area, Pitch));

    /// <summary>The paint for the rim, which is drawn behind the letters.</summary>
    public SKPaint Rim()
    {
        var color = Decoration.Rim;
        var paint = Filter(Painter.Stroke(color.WithAlpha(color.A * Color.A), Decoration.RimWidth));
        paint.Style = SKPaintStyle.StrokeAndFill;
        paint.Shader = null;
        return paint;
    }

    public SKPaint Picture()
    {
        var paint = Filter(Painter.Fill(Color.White.WithAlpha(Color.A)));
        paint.Shader = null;
        paint.IsAntialias = false;
        return paint;
    }

    SKPaint Filter(SKPaint paint)
    {
        if (!Filtered)
            paint.ColorFilter = null;
        return paint;
    }
}

using SkiaSharp;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Typography;

/// <summary>The canvas for drawing a text, and its colours. The y axis points down, as in fonts.</summary>
/// <param name="Area">The area for gradients: from the baseline of the last line to the top of the first one.</param>
/// <param name="LineDistance">Distance between two lines.</param>
/// <param name="Filtered">Whether to apply the colour filter of the look. Off for cached images, which get it when drawn.</param>
readonly record struct InkBrush(SKCanvas Canvas, Painter Painter, Color Color, TextRim Rim, Rect Area, float LineDistance, bool Filtered)
{
    /// <param name="own">Colour that a tag sets for the letters; null for the colour of the text.</param>
    public SKPaint Letters(Color? own = null)
    {
        var color = own is { } tag ? tag.WithAlpha(tag.A * Color.A) : Color;
        return Filter(Painter.Fill(color, Area, LineDistance));
    }

    /// <summary>The paint for the rim, which is drawn behind the letters.</summary>
    public SKPaint RimPaint()
    {
        var paint = Filter(Painter.Stroke(Rim.Color.WithAlpha(Rim.Color.A * Color.A), Rim.Width));
        paint.Style = SKPaintStyle.StrokeAndFill;
        paint.Shader = null;
        return paint;
    }

    /// <summary>The paint for sprites in the text, and for a cached image of it.</summary>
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

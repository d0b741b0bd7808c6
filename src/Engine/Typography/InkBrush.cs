using SkiaSharp;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Typography;

/// <summary>Where a text is drawn and with which colours. The y axis points down, as it does in fonts.</summary>
/// <param name="Area">What gradients run over: from the feet of the last line to the top of the first one.</param>
/// <param name="Pitch">The way from line to line.</param>
/// <param name="Filtered">Off for pictures that are kept: they get the look's filter when they are shown.</param>
readonly record struct InkBrush(SKCanvas Canvas, Painter Painter, Color Color, TextDecoration Decoration, Rect Area, float Pitch, bool Filtered)
{
    public SKPaint Letters(Color? own = null) => Filter(Painter.Fill(own is { } tag ? tag.WithAlpha(tag.A * Color.A) : Color, Area, Pitch));

    /// <summary>For what lies below the letters: as wide as the rim, or as they are themselves.</summary>
    public SKPaint Below(Color color)
    {
        var paint = Filter(Painter.Stroke(color.WithAlpha(color.A * Color.A), Decoration.RimWidth));
        paint.Style = Decoration.HasRim ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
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

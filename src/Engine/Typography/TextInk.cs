using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Typography;

/// <summary>The letters, sprites and underlines of a text, ready for drawing. The y axis points down.</summary>
sealed class TextInk
{
    /// <summary>Distance by which letters may extend beyond their own area, relative to the font size.</summary>
    const float Overhang = 0.3f;

    static readonly SKFont font = new() { Subpixel = true, Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None };
    static readonly SKTextBlobBuilder builder = new();

    readonly record struct Underline(SKRect Area, Color? Color);
    readonly record struct PlacedSprite(Sprite Sprite, SKRect Area);

    /// <summary>The letters, one blob for each of the <see cref="colors"/>. Blobs beyond those are kept to be reused.</summary>
    readonly List<GlyphBlob> blobs = [];
    readonly List<Color?> colors = [];
    readonly List<Underline> underlines = [];
    readonly List<PlacedSprite> sprites = [];

    /// <summary>Colour of the letters that are being collected; null for the colour of the text.</summary>
    Color? color;

    /// <summary>Whether letters have been collected that are not in a blob yet.</summary>
    bool isBuilding;

    /// <summary>The area that contains everything except the rim.</summary>
    public SKRect Bounds { get; private set; }

    public bool IsEmpty => Bounds.IsEmpty;

    public void Clear()
    {
        colors.Clear();
        underlines.Clear();
        sprites.Clear();
        Bounds = SKRect.Empty;
    }

    /// <summary>Adds adjacent glyphs of the same run.</summary>
    /// <param name="pens">Positions of the glyphs on the baseline.</param>
    /// <param name="text">The area that all lines take up.</param>
    public void Add(GlyphRun run, ReadOnlySpan<Glyph> glyphs, ReadOnlySpan<Vector2> pens, float size, TextWarp? warp, Rect text)
    {
        var start = pens[0];
        var end = pens[^1].X + glyphs[^1].Advance * size;
        ExtendBounds(new(start.X, start.Y - size * run.Height, end, start.Y), size * run.Height * Overhang);
        if (run.Box is { } box)
        {
            if (box.Picture is { } sprite)
                sprites.Add(new(sprite, box.Place(start, size)));
            return;
        }
        if (isBuilding && color != run.Style.Color)
            Finish();
        isBuilding = true;
        color = run.Style.Color;
        font.Typeface = run.Face!.Typeface;
        font.Size = size * run.Style.Scale;
        font.Embolden = run.Style.Bold;
        font.SkewX = run.Style.Italic ? -0.2f : 0;
        if (warp == null)
            AddStraight(glyphs, pens, size);
        else
            AddWarped(glyphs, pens, size, warp, text);
        if (run.Style.Underline)
            underlines.Add(new(new(start.X, start.Y + font.Size * 0.1f, end, start.Y + font.Size * 0.17f), color));
    }

    /// <summary>Completes the letters of the current colour. Call this after the last glyph.</summary>
    public void Finish()
    {
        if (!isBuilding)
            return;
        isBuilding = false;
        if (blobs.Count == colors.Count)
            blobs.Add(new());
        blobs[colors.Count].Fill(builder);
        colors.Add(color);
    }

    public void Draw(InkBrush brush)
    {
        var canvas = brush.Canvas;
        if (brush.Rim.IsVisible)
        {
            DrawRim(canvas, brush.RimPaint(), RoundToPixels(brush.Rim.Drop, canvas.TotalMatrix));
            DrawRim(canvas, brush.RimPaint(), 0);
        }
        for (var i = 0; i < colors.Count; i++)
            blobs[i].Draw(canvas, 0, 0, brush.Letters(colors[i]));
        foreach (var line in underlines)
            canvas.DrawRect(line.Area, brush.Letters(line.Color));
        foreach (var (sprite, area) in sprites)
        {
            var place = sprite.Place(new(area.Left, -area.Bottom, area.Width, area.Height));
            var density = place.Width / sprite.Source.Width * canvas.TotalMatrix.MapRadius(1);
            var level = sprite.Texture.For(density, isLasting: true);
            var target = new SKRect(place.X, -place.Top, place.Right, -place.Y);
            canvas.DrawImage(level.Image, level.PartOf(sprite.Source), target, level.Sampling(density), brush.Picture());
        }
    }

    /// <summary>
    /// Rounds the distance between the two rims to whole pixels. Skia rounds the position of unrotated letters, so the distance
    /// would otherwise differ from text to text.
    /// </summary>
    static float RoundToPixels(float drop, SKMatrix m) =>
        m is { SkewX: 0, ScaleY: > 0 } ? MathF.Round(drop * m.ScaleY) / m.ScaleY : drop;

    void DrawRim(SKCanvas canvas, SKPaint paint, float drop)
    {
        for (var i = 0; i < colors.Count; i++)
            blobs[i].Draw(canvas, 0, drop, paint);
        foreach (var line in underlines)
            canvas.DrawRect(line.Area.Left, line.Area.Top + drop, line.Area.Width, line.Area.Height, paint);
    }

    void AddStraight(ReadOnlySpan<Glyph> glyphs, ReadOnlySpan<Vector2> pens, float size)
    {
        var run = builder.AllocateRawPositionedRun(font, glyphs.Length, null);
        for (var i = 0; i < glyphs.Length; i++)
        {
            var place = pens[i] + glyphs[i].Offset * size;
            run.Glyphs[i] = glyphs[i].Id;
            run.Positions[i] = new(place.X, place.Y);
        }
    }

    void AddWarped(ReadOnlySpan<Glyph> glyphs, ReadOnlySpan<Vector2> pens, float size, TextWarp warp, Rect text)
    {
        var run = builder.AllocateRawRotationScaleRun(font, glyphs.Length, null);
        for (var i = 0; i < glyphs.Length; i++)
        {
            var half = glyphs[i].Advance * size / 2;
            var foot = pens[i] with { X = pens[i].X + half };
            var (offset, turn) = warp(new(foot.X, -foot.Y), text);
            foot += new Vector2(offset.X, -offset.Y);
            run.Glyphs[i] = glyphs[i].Id;
            run.Positions[i] = SKRotationScaleMatrix.CreateDegrees(1, -turn, foot.X, foot.Y, half, 0);
            ExtendBounds(new(foot.X - half, foot.Y - size, foot.X + half, foot.Y), size * Overhang);
        }
    }

    void ExtendBounds(SKRect area, float margin)
    {
        area.Inflate(margin, margin);
        Bounds = Bounds.IsEmpty ? area : SKRect.Union(Bounds, area);
    }
}

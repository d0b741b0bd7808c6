/*
 * Draws one sweet from vector paths and reuses it for sprites, textures and whole pictures that
 * cannot be loaded. Sprites share one lazily created texture, while each named texture draws its
 * own image when it is decoded. Texture falls back to Picture if its decoder throws.
 */
using SkiaSharp;

namespace Zoqa.Engine.Assets;

/// <summary>Draws the image that replaces missing ones: a pink sweet with a question mark.</summary>
static class Placeholder
{
    const int SweetSize = 96;

    static readonly Lazy<SKImage> sweet = new(DrawSweet);
    static readonly Lazy<Texture> texture = new(() => new("missing", sweet.Value));

    public static Sprite Sprite(string name) => new(texture.Value) { Name = name };

    /// <summary>
    /// Passes the drawing method instead of the shared image, because a texture disposes of its
    /// image when it is cleared or replaced.
    /// </summary>
    public static Texture Texture(string name) => new(name, SweetSize, SweetSize, DrawSweet);

    /// <summary>Creates an image of a given size that is filled with sweets.</summary>
    public static SKImage Picture(int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        using var paint = new SKPaint { Shader = sweet.Value.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat) };
        surface.Canvas.DrawPaint(paint);
        return surface.Snapshot();
    }

    static SKImage DrawSweet()
    {
        using var surface = SKSurface.Create(new SKImageInfo(SweetSize, SweetSize));
        var canvas = surface.Canvas;
        using var rim = new SKPaint
        {
            IsAntialias = true, Color = new(0xFF9A1F52), Style = SKPaintStyle.StrokeAndFill, StrokeWidth = 10, StrokeJoin = SKStrokeJoin.Round,
        };
        using var body = new SKPaint { IsAntialias = true, Color = new(0xFFFF5586) };
        using var mark = new SKPaint
        {
            IsAntialias = true, Color = SKColors.White, Style = SKPaintStyle.Stroke, StrokeWidth = 8, StrokeCap = SKStrokeCap.Round,
        };
        using var sweetShape = SKPath.ParseSvgPathData("M48 20A28 28 0 1 1 47.9 20ZM22 40L8 30V66L22 56ZM74 40L88 30V66L74 56Z");
        // The rim goes first: the outer half of its 10 pixel stroke, 5 pixels, stays visible
        // around the body.
        canvas.DrawPath(sweetShape, rim);
        canvas.DrawPath(sweetShape, body);
        // The last line is only 0.1 long; its round caps turn it into the dot.
        using var question = SKPath.ParseSvgPathData("M39 40A9 9 0 1 1 51 48Q48 50 48 54M48 64V64.1");
        canvas.DrawPath(question, mark);
        return surface.Snapshot();
    }
}

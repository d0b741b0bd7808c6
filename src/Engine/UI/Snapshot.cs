using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>Takes a picture of a part of a canvas, without what is in front of it or behind it.</summary>
public static class Snapshot
{
    /// <param name="scale">Pixels per layout unit.</param>
    public static Texture Take(RectTransform part, float scale = 1)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)(part.Rect.Width * scale), (int)(part.Rect.Height * scale)));
        Draw(part, surface.Canvas, scale);
        return new(part.GameObject.Name, surface.Snapshot());
    }

    /// <summary>
    /// Draws a part of a canvas at the upper left corner of a Skia canvas, including what extends beyond its rectangle.
    /// </summary>
    /// <inheritdoc cref="Take"/>
    public static void Draw(RectTransform part, SKCanvas canvas, float scale)
    {
        var area = part.Rect;
        Matrix4x4.Invert(part.LocalToWorld, out var toPart);
        var painter = new Painter();
        painter.Begin(canvas, toPart * Matrix4x4.CreateTranslation(-area.X, -area.Top, 0) * Matrix4x4.CreateScale(scale, -scale, 1));
        new CanvasContent(part).Draw(painter);
        painter.End();
    }

    public static byte[] ToPng(this Texture picture)
    {
        using var png = picture.Image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}

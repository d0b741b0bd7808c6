/*
 * Draws the 95 characters from space to tilde into a grid of square cells and wraps the picture in
 * a SpriteFont. The caller's upload turns the picture into a texture. The lists of letters, places
 * and kernings run in parallel, so one index means the same letter in each.
 */
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Zoqa.Bench;

/// <summary>Draws outlined letters into a texture, to be used by MonoGame's sprite batch.</summary>
static class BakedFont
{
    const int Columns = 16, Margin = 1;

    public static SpriteFont Make(SKTypeface typeface, float size, Func<SKImage, Texture2D> upload)
    {
        var letters = Enumerable.Range(' ', '~' - ' ' + 1).Select(static code => (char)code).ToList();
        var cell = (int)MathF.Ceiling(size * 1.6f);
        var rim = size * 0.1f;
        using var surface = SKSurface.Create(new SKImageInfo(cell * Columns, cell * (letters.Count / Columns + 1)));
        using var font = new SKFont(typeface, size);
        using var edge = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2 * rim, StrokeJoin = SKStrokeJoin.Round };
        using var ink = new SKPaint { IsAntialias = true, Color = SKColors.White };
        var places = new List<Rectangle>();
        var kernings = new List<Vector3>();
        foreach (var letter in letters)
        {
            var place = new Rectangle(places.Count % Columns * cell, places.Count / Columns * cell, cell, cell);
            // The stroke is centred on the contour, so the fill drawn after it covers its inner
            // half and leaves a rim outside.
            foreach (var paint in (SKPaint[])[edge, ink])
                surface.Canvas.DrawText(letter.ToString(), place.X + rim + Margin, place.Y + size * 1.1f, SKTextAlign.Left, font, paint);
            places.Add(place);
            var width = font.MeasureText(letter.ToString());
            // The three values add up to the measured width, so neither the rim nor the empty part
            // of the cell moves the next letter.
            kernings.Add(new(-rim - Margin, cell, width + rim + Margin - cell));
        }
        using var image = surface.Snapshot();
        return new(upload(image), places, [.. places.Select(place => new Rectangle(0, 0, cell, cell))], letters, cell, 0, kernings, null);
    }
}

using SkiaSharp;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Assets;

/// <summary>Finds the opaque part of a texture. Whatever is behind it need not be drawn.</summary>
static class SolidPart
{
    /// <summary>Size of the squares that are examined, in pixels of the full texture. A rough result is enough.</summary>
    const int Step = 8;

    const byte Opaque = 255;

    /// <summary>
    /// Finds the largest opaque rectangle in an area of a texture. The result is relative to that area: (0, 0) is its lower left
    /// corner, (1, 1) the upper right one.
    /// </summary>
    /// <param name="area">In pixels of the full texture.</param>
    public static Rect Of(TextureLevel texture, SKRect area)
    {
        var scale = texture.Scale;
        var step = (int)(Step * scale);
        var part = SKRectI.Floor(new(area.Left * scale, area.Top * scale, area.Right * scale, area.Bottom * scale), inwards: true);
        var (width, height) = (part.Width / step, part.Height / step);
        using var pixmap = texture.Image.PeekPixels();
        if (pixmap is not { BytesPerPixel: 4 } || width == 0 || height == 0)
            return default;
        var pixels = pixmap.GetPixelSpan<uint>();
        var stride = pixmap.RowBytes / sizeof(uint);
        var best = default(SKRectI);
        var heights = new int[width];
        for (var row = 0; row < height; row++)
        {
            for (var column = 0; column < width; column++)
                heights[column] = IsSolid(pixels[((part.Top + row * step) * stride + part.Left + column * step)..], stride, step) ? heights[column] + 1 : 0;
            for (var left = 0; left < width; left++)
                // If the column to the left is at least as tall, a rectangle that begins here is part of a larger one.
                if (left == 0 || heights[left - 1] < heights[left])
                    for (int right = left, lowest = heights[left]; right < width && (lowest = Math.Min(lowest, heights[right])) > 0; right++)
                        if (lowest * (right - left + 1) > best.Width * best.Height)
                            best = new(left, row + 1 - lowest, right + 1, row + 1);
        }
        var (x, y) = (1 / (scale * area.Width), 1 / (scale * area.Height));
        return new(
            (part.Left + best.Left * step - area.Left * scale) * x, (area.Bottom * scale - part.Top - best.Bottom * step) * y,
            best.Width * step * x, best.Height * step * y);
    }

    static bool IsSolid(ReadOnlySpan<uint> pixels, int stride, int step)
    {
        for (var y = 0; y < step; y++)
            foreach (var pixel in pixels.Slice(y * stride, step))
                if (pixel >> 24 != Opaque)
                    return false;
        return true;
    }
}

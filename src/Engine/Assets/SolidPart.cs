using SkiaSharp;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Assets;

/// <summary>Finds the opaque part of a texture. Whatever is behind it need not be drawn.</summary>
static class SolidPart
{
    /// <summary>Size of the squares into which the texture is divided, in pixels of its full size.</summary>
    const int SquareSize = 8;

    const byte Opaque = 255;

    /// <summary>
    /// Finds the largest opaque rectangle in an area of a texture. The result is relative to that area: (0, 0) is its lower left
    /// corner, (1, 1) the upper right one.
    /// </summary>
    /// <param name="area">In pixels of the full texture.</param>
    public static Rect Of(TextureLevel texture, SKRect area)
    {
        var scale = texture.Scale;
        var step = (int)(SquareSize * scale);
        var part = SKRectI.Floor(new(area.Left * scale, area.Top * scale, area.Right * scale, area.Bottom * scale), inwards: true);
        var (width, height) = (part.Width / step, part.Height / step);
        using var pixmap = texture.Image.PeekPixels();
        if (pixmap is not { BytesPerPixel: 4 } || width == 0 || height == 0)
            return default;
        var pixels = pixmap.GetPixelSpan<uint>();
        var stride = pixmap.RowBytes / sizeof(uint);
        var best = default(SKRectI);
        // For each column, the number of opaque squares above each other that end in the current row.
        var heights = new int[width];
        for (var row = 0; row < height; row++)
        {
            for (var column = 0; column < width; column++)
            {
                var square = pixels[((part.Top + row * step) * stride + part.Left + column * step)..];
                heights[column] = IsSolid(square, stride, step) ? heights[column] + 1 : 0;
            }
            FindLarger(ref best, heights, bottom: row + 1);
        }
        var (perWidth, perHeight) = (1 / (scale * area.Width), 1 / (scale * area.Height));
        return new(
            (part.Left + best.Left * step - area.Left * scale) * perWidth,
            (area.Bottom * scale - part.Top - best.Bottom * step) * perHeight,
            best.Width * step * perWidth, best.Height * step * perHeight);
    }

    /// <summary>Replaces the best rectangle by the largest one that ends in the current row, if that is larger.</summary>
    static void FindLarger(ref SKRectI best, int[] heights, int bottom)
    {
        for (var left = 0; left < heights.Length; left++)
        {
            // If the column to the left is at least as tall, a rectangle that begins here is part of a larger one.
            if (left > 0 && heights[left - 1] >= heights[left])
                continue;
            var lowest = heights[left];
            for (var right = left; right < heights.Length && heights[right] > 0; right++)
            {
                lowest = Math.Min(lowest, heights[right]);
                if (lowest * (right - left + 1) > best.Width * best.Height)
                    best = new(left, bottom - lowest, right + 1, bottom);
            }
        }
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

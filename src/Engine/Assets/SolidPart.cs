using SkiaSharp;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Assets;

/// <summary>Finds where a picture hides everything behind it.</summary>
static class SolidPart
{
    /// <summary>Pixels of the full picture a step: a coarse answer will do.</summary>
    const int Step = 8;

    const byte Opaque = 255;

    /// <summary>The largest solid rectangle of a part of a picture, as shares of that part from its lower left corner.</summary>
    /// <param name="whole">In pixels of the full picture.</param>
    public static Rect Of(TextureLevel picture, SKRect whole)
    {
        var (scale, step) = (picture.Scale, (int)(Step * picture.Scale));
        var part = SKRectI.Floor(new(whole.Left * scale, whole.Top * scale, whole.Right * scale, whole.Bottom * scale), inwards: true);
        var (width, height) = (part.Width / step, part.Height / step);
        using var pixmap = picture.Image.PeekPixels();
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
                // Beside a neighbour as tall it would only be a part of a larger one.
                if (left == 0 || heights[left - 1] < heights[left])
                    for (int right = left, lowest = heights[left]; right < width && (lowest = Math.Min(lowest, heights[right])) > 0; right++)
                        if (lowest * (right - left + 1) > best.Width * best.Height)
                            best = new(left, row + 1 - lowest, right + 1, row + 1);
        }
        var (x, y) = (1 / (scale * whole.Width), 1 / (scale * whole.Height));
        return new(
            (part.Left + best.Left * step - whole.Left * scale) * x, (whole.Bottom * scale - part.Top - best.Bottom * step) * y,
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

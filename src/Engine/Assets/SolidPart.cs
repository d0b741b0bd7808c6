using SkiaSharp;

namespace Zoqa.Engine.Assets;

/// <summary>Finds where a picture hides everything behind it.</summary>
static class SolidPart
{
    /// <summary>Pixels a step: a coarse answer will do.</summary>
    const int Step = 8;

    const byte Opaque = 255;

    /// <summary>The largest solid rectangle of a part of a picture, as shares of that part from its lower left corner.</summary>
    public static Rect Of(SKImage picture, SKRectI part)
    {
        var (width, height) = (part.Width / Step, part.Height / Step);
        using var pixmap = picture.PeekPixels();
        if (pixmap is not { BytesPerPixel: 4 } || width == 0 || height == 0)
            return default;
        var pixels = pixmap.GetPixelSpan<uint>();
        var stride = pixmap.RowBytes / sizeof(uint);
        var best = default(SKRectI);
        var heights = new int[width];
        for (var row = 0; row < height; row++)
        {
            for (var column = 0; column < width; column++)
                heights[column] = IsSolid(pixels[((part.Top + row * Step) * stride + part.Left + column * Step)..], stride) ? heights[column] + 1 : 0;
            for (var left = 0; left < width; left++)
                // Beside a neighbour as tall it would only be a part of a larger one.
                if (left == 0 || heights[left - 1] < heights[left])
                    for (int right = left, lowest = heights[left]; right < width && (lowest = Math.Min(lowest, heights[right])) > 0; right++)
                        if (lowest * (right - left + 1) > best.Width * best.Height)
                            best = new(left, row + 1 - lowest, right + 1, row + 1);
        }
        var (x, y) = ((float)Step / part.Width, (float)Step / part.Height);
        return new(best.Left * x, 1 - best.Bottom * y, best.Width * x, best.Height * y);
    }

    static bool IsSolid(ReadOnlySpan<uint> pixels, int stride)
    {
        for (var y = 0; y < Step; y++)
            foreach (var pixel in pixels.Slice(y * stride, Step))
                if (pixel >> 24 != Opaque)
                    return false;
        return true;
    }
}

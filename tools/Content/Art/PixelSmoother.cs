using SkiaSharp;

namespace Zoqa.Content.Art;

/// <summary>
/// Prepares pixels for smaller PNG files, because PNG compresses equal neighbours well. Each pixel takes the colour of the one
/// above it if the visible difference is at most 1 of 255. Fully transparent and opaque pixels stay so.
/// </summary>
static class PixelSmoother
{
    const int Opaque = 255;

    public static SKBitmap Copy(SKBitmap page)
    {
        var copy = new SKBitmap(page.Info.WithAlphaType(SKAlphaType.Unpremul));
        using (var pixels = page.PeekPixels())
            pixels.ReadPixels(copy.Info, copy.GetPixels(), copy.RowBytes);
        var bytes = copy.GetPixelSpan();
        for (var at = copy.RowBytes; at < bytes.Length; at += 4)
            Follow(bytes.Slice(at - copy.RowBytes, 4), bytes.Slice(at, 4));
        return copy;
    }

    static void Follow(ReadOnlySpan<byte> above, Span<byte> pixel)
    {
        var alpha = pixel[3];
        if (alpha is > 0 and < Opaque && above[3] is > 0 and < Opaque && Math.Abs(alpha - above[3]) <= 1)
            pixel[3] = above[3];
        for (var i = 0; i < 3; i++)
            if (Math.Abs(Shown(pixel[i], alpha) - Shown(above[i], pixel[3])) <= 1)
                pixel[i] = above[i];
    }

    static int Shown(int colour, int alpha) => (colour * alpha + Opaque / 2) / Opaque;
}

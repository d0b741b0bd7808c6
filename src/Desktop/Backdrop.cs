/*
 * Paints vertical stripes over the whole canvas, then a translucent shade around the area of the
 * game.
 */
using SkiaSharp;

namespace Zoqa.Desktop;

/// <summary>The wallpaper of the shop, seen on both sides of the game in a wide window.</summary>
static class Backdrop
{
    const float Stripe = 48;

    static readonly SKPaint light = new() { Color = new(0xFFFFE6EE) };
    static readonly SKPaint dark = new() { Color = new(0xFFFFD9E5) };
    static readonly SKPaint shade = new() { Color = new(0x205B2A2E) };

    public static void Paint(SKCanvas canvas, SKSize size)
    {
        canvas.DrawRect(0, 0, size.Width, size.Height, light);
        // Starts left of the canvas so that a dark stripe begins exactly at the middle: for a
        // width of 1000, at 500 % 96 - 96 = -76, then 20, and so on to 500.
        for (var x = size.Width / 2 % (2 * Stripe) - 2 * Stripe; x < size.Width; x += 2 * Stripe)
            canvas.DrawRect(x, 0, Stripe, size.Height, dark);
        var width = Math.Min(size.Width, size.Height * Engine.Screen.Aspect);
        var height = Math.Min(size.Height, size.Width / Engine.Screen.Aspect);
        canvas.DrawRect((size.Width - width) / 2 - 8, (size.Height - height) / 2 - 8, width + 16, height + 16, shade);
    }
}

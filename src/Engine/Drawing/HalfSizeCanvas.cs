using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// Off-screen canvas with half the width and height of the screen. Its content is shown enlarged, and is only valid for one
/// frame.
/// </summary>
sealed class HalfSizeCanvas : IDisposable
{
    readonly SKBitmap pixels;

    public HalfSizeCanvas(SKSizeI screenSize)
    {
        ScreenSize = screenSize;
        pixels = new(new SKImageInfo((screenSize.Width + 1) / 2, (screenSize.Height + 1) / 2));
        Canvas = new(pixels);
        // The image shares the pixels of the canvas, because copying them in every frame would take longer than the half size
        // saves.
        Image = SKImage.FromPixels(pixels.PeekPixels());
    }

    public SKSizeI ScreenSize { get; }

    public SKCanvas Canvas { get; }

    public SKImage Image { get; }

    public void Dispose()
    {
        Image.Dispose();
        Canvas.Dispose();
        pixels.Dispose();
    }
}

using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>A canvas of half the screen's width and height. What is drawn there is shown enlarged, and is there until the next picture.</summary>
sealed class HalfSize : IDisposable
{
    readonly SKBitmap pixels;

    public HalfSize(SKSizeI screen)
    {
        Screen = screen;
        pixels = new(new SKImageInfo((screen.Width + 1) / 2, (screen.Height + 1) / 2));
        Canvas = new(pixels);
        // Shares the pixels: a copy for each picture would cost more than it saves.
        Image = SKImage.FromPixels(pixels.PeekPixels());
    }

    /// <summary>How large the screen is.</summary>
    public SKSizeI Screen { get; }

    public SKCanvas Canvas { get; }

    public SKImage Image { get; }

    public void Dispose()
    {
        Image.Dispose();
        Canvas.Dispose();
        pixels.Dispose();
    }
}

using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>
/// Drawn by the processor where no graphics processor answers. The picture is written down first; then all cores draw
/// it, each a strip.
/// </summary>
sealed unsafe class SoftwareSurface(SDL_Window* window) : WindowSurface
{
    readonly SKPictureRecorder recorder = new();
    readonly SKSurface?[] strips = new SKSurface?[Math.Min(Environment.ProcessorCount, 8)];
    SKBitmap? pixels;

    public override SKCanvas Begin()
    {
        var canvas = recorder.BeginRecording(new(0, 0, Box.Width, Box.Height), true);
        canvas.Clear(SKColors.Black);
        return canvas;
    }

    public override void Present()
    {
        using (var picture = recorder.EndRecording())
            Parallel.ForEach(strips, strip => strip?.Canvas.DrawPicture(picture));
        var screen = SDL_GetWindowSurface(window);
        if (screen == null)
            return;
        // A window may have shrunk since the picture was begun.
        SDL_ConvertPixels(Math.Min(Box.Width, screen->w), Math.Min(Box.Height, screen->h), SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, pixels!.GetPixels(), pixels.RowBytes,
            screen->format, screen->pixels, screen->pitch);
        SDL_UpdateWindowSurface(window);
    }

    public override void Dispose()
    {
        Release();
        recorder.Dispose();
    }

    protected override void Renew()
    {
        Release();
        pixels = new(new SKImageInfo(Box.Width, Box.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        for (var i = 0; i < strips.Length; i++)
        {
            var (top, bottom) = (Box.Height * i / strips.Length, Box.Height * (i + 1) / strips.Length);
            strips[i] = SKSurface.Create(pixels.Info.WithSize(Box.Width, bottom - top), pixels.GetPixels() + top * pixels.RowBytes, pixels.RowBytes);
            strips[i]?.Canvas.Translate(0, -top);
        }
    }

    void Release()
    {
        foreach (var strip in strips)
            strip?.Dispose();
        pixels?.Dispose();
    }
}

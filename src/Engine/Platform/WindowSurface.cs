using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>What a window's pictures are drawn on.</summary>
abstract class WindowSurface : IDisposable
{
    public Letterbox Box { get; private set; } = new(1, 1);

    public void Resize(int width, int height)
    {
        Box = new(width, height);
        Renew();
    }

    /// <summary>A canvas of the whole window, to be filled anew.</summary>
    public abstract SKCanvas Begin();

    public abstract void Present();

    public abstract void Dispose();

    protected abstract void Renew();
}

/// <summary>Drawn by the graphics processor.</summary>
sealed unsafe class GlSurface : WindowSurface
{
    const uint Rgba8 = 0x8058, Renderer = 0x1F01;

    /// <summary>Drivers without a graphics processor behind them; drawing ourselves is many times faster.</summary>
    static readonly string[] emulators = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "Software", "GDI Generic"];

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly GRContext gpu;
    GRBackendRenderTarget? target;
    SKSurface? surface;

    GlSurface(SDL_Window* window, SDL_GLContextState* context, GRContext gpu)
    {
        this.window = window;
        this.context = context;
        this.gpu = gpu;
        SDL_GL_SetSwapInterval(1);
    }

    public static GlSurface? TryCreate(SDL_Window* window)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        var context = SDL_GL_CreateContext(window);
        if (context == null)
            return null;
        using var gl = IsEmulated ? null : GRGlInterface.Create();
        if (gl != null && GRContext.CreateGl(gl) is { } gpu)
            return new(window, context, gpu);
        SDL_GL_DestroyContext(context);
        return null;
    }

    static bool IsEmulated
    {
        get
        {
            var ask = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString");
            var name = ask == null ? null : Marshal.PtrToStringUTF8(ask(Renderer));
            return Array.Exists(emulators, emulator => name?.Contains(emulator, StringComparison.OrdinalIgnoreCase) == true);
        }
    }

    public override SKCanvas Begin()
    {
        surface!.Canvas.Clear(SKColors.Black);
        return surface.Canvas;
    }

    public override void Present()
    {
        surface!.Flush();
        SDL_GL_SwapWindow(window);
    }

    public override void Dispose()
    {
        surface?.Dispose();
        target?.Dispose();
        gpu.Dispose();
        SDL_GL_DestroyContext(context);
    }

    protected override void Renew()
    {
        surface?.Dispose();
        target?.Dispose();
        target = new(Box.Width, Box.Height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
        surface = SKSurface.Create(gpu, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }
}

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

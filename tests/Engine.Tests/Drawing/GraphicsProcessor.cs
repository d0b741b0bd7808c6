/*
 * Creates an OpenGL context on a hidden SDL window and a Skia context on top of it, for tests that
 * draw with the GPU. Each step of the constructor depends on the one before, and a failure leaves
 * the remaining fields null, which IsThere reports. GraphicsFact tries this once and skips its
 * tests if it fails.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zoqa.Engine.Tests.Drawing;

/// <summary>The machine's driver for OpenGL, without a window. An emulated one is slow, but draws the same.</summary>
sealed unsafe class GraphicsProcessor : IDisposable
{
    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly GRContext? gpu;

    public GraphicsProcessor()
    {
        // Must be set before SDL_Init, which chooses the video driver.
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            return;
        window = SDL_CreateWindow("", 1, 1, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        context = window == null ? null : SDL_GL_CreateContext(window);
        using var gl = context == null ? null : GRGlInterface.Create(static name => SDL_GL_GetProcAddress(name));
        gpu = gl == null ? null : GRContext.CreateGl(gl);
    }

    public bool IsThere => gpu != null;

    /// <summary>
    /// Requires that IsThere is true.
    /// </summary>
    public SKSurface CreateSurface(int width, int height) => SKSurface.Create(gpu, true, new SKImageInfo(width, height, SKColorType.Rgba8888));

    public void Dispose()
    {
        // Skia releases its resources while the OpenGL context still exists; the window goes last
        // because the context was made for it.
        gpu?.AbandonContext(releaseResources: true);
        gpu?.Dispose();
        if (context != null)
            SDL_GL_DestroyContext(context);
        if (window != null)
            SDL_DestroyWindow(window);
    }
}

/// <summary>A test that is skipped where no driver for OpenGL is installed.</summary>
sealed class GraphicsFactAttribute : FactAttribute
{
    /// <summary>
    /// Static, so that the trial runs once and not for each attribute.
    /// </summary>
    static readonly bool canRun = CanRun();

    public GraphicsFactAttribute() => Skip = canRun ? null : "There is no driver for OpenGL";

    static bool CanRun()
    {
        using var processor = new GraphicsProcessor();
        return processor.IsThere;
    }
}

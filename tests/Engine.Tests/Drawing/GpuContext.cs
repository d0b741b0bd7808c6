using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zoqa.Engine.Tests.Drawing;

/// <summary>Draws with OpenGL, but without a window. On a computer without a GPU, a driver that emulates one is enough.</summary>
sealed unsafe class GpuContext : IDisposable
{
    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly GRContext? gpu;

    public GpuContext()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            return;
        window = SDL_CreateWindow("", 1, 1, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        context = window == null ? null : SDL_GL_CreateContext(window);
        using var gl = context == null ? null : GRGlInterface.Create(static name => SDL_GL_GetProcAddress(name));
        gpu = gl == null ? null : GRContext.CreateGl(gl);
    }

    public bool IsAvailable => gpu != null;

    public SKSurface CreateSurface(int width, int height) => SKSurface.Create(gpu, true, new SKImageInfo(width, height, SKColorType.Rgba8888));

    public void Dispose()
    {
        gpu?.AbandonContext(releaseResources: true);
        gpu?.Dispose();
        if (context != null)
            SDL_GL_DestroyContext(context);
        if (window != null)
            SDL_DestroyWindow(window);
    }
}

/// <summary>A test that is skipped if no OpenGL driver is installed.</summary>
sealed class GpuFactAttribute : FactAttribute
{
    static readonly bool canRun = CanRun();

    public GpuFactAttribute() => Skip = canRun ? null : "No OpenGL driver is installed";

    static bool CanRun()
    {
        using var context = new GpuContext();
        return context.IsAvailable;
    }
}

using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>Draws a window with the GPU.</summary>
sealed unsafe class GlSurface : WindowSurface
{
    const uint Rgba8 = 0x8058, Vendor = 0x1F00, Renderer = 0x1F01, Version = 0x1F02;

    /// <summary>
    /// GPU memory for textures. A large display shows up to 220 MB at once; with a lower limit, they would be uploaded again for
    /// each frame.
    /// </summary>
    const long MaxCacheBytes = 256 << 20;

    /// <summary>Milliseconds after which unused textures are freed. Otherwise they would stay until the cache is full.</summary>
    const long UnusedMilliseconds = 10_000;

    /// <summary>Drivers that only emulate a GPU. Drawing with the CPU ourselves is many times faster.</summary>
    static readonly string[] emulators = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "Software", "Basic Render", "GDI Generic"];

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly GRContext gpu;
    readonly delegate* unmanaged<uint> getResetStatus;
    GRBackendRenderTarget? target;
    SKSurface? surface;

    GlSurface(SDL_Window* window, SDL_GLContextState* context, GRContext gpu)
    {
        this.window = window;
        this.context = context;
        this.gpu = gpu;
        gpu.SetResourceCacheLimit(MaxCacheBytes);
        getResetStatus = (delegate* unmanaged<uint>)SDL_GL_GetProcAddress("glGetGraphicsResetStatus");
        SDL_GL_SetSwapInterval(1);
        Log.Info($"Drawn by {Painter}");
    }

    /// <summary>
    /// Requests a stencil buffer, which masks need. Call it before the window is created; later it has no effect.
    /// </summary>
    public static void Prepare() => SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);

    public static GlSurface? TryCreate(SDL_Window* window, bool mayBeEmulated)
    {
        // Asks the driver to report when it restarts; otherwise it may end the program then. Old drivers do not support this.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, (int)SDL_GLContextResetNotification.SDL_GL_CONTEXT_RESET_LOSE_CONTEXT);
        var context = SDL_GL_CreateContext(window);
        if (context == null)
        {
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, (int)SDL_GLContextResetNotification.SDL_GL_CONTEXT_RESET_NO_NOTIFICATION);
            context = SDL_GL_CreateContext(window);
        }
        if (context == null)
            return null;
        // Skia finds the driver's functions by itself, except those of EGL, which the window uses on Linux.
        using var gl = IsEmulated && !mayBeEmulated ? null : GRGlInterface.Create() ?? GRGlInterface.Create(static name => SDL_GL_GetProcAddress(name));
        if (gl != null && GRContext.CreateGl(gl) is { } gpu)
            return new(window, context, gpu);
        SDL_GL_DestroyContext(context);
        return null;
    }

    public override string Painter { get; } = Ask(Renderer);

    public override IEnumerable<(string Name, string Value)> Facts
    {
        get
        {
            gpu.GetResourceCacheUsage(out var pictures, out var bytes);
            return
            [
                ("Maker of the driver", Ask(Vendor)),
                ("Version of the driver", Ask(Version)),
                ("Largest picture", $"{gpu.MaxTextureSize} x {gpu.MaxTextureSize}"),
                ("Held by the driver", $"{pictures}, {bytes >> 20} MB"),
            ];
        }
    }

    static bool IsEmulated => Ask(Renderer) is var driver && Array.Exists(emulators, emulator => driver.Contains(emulator, StringComparison.OrdinalIgnoreCase));

    public override SKCanvas Begin() => surface!.Canvas;

    public override void Present(IReadOnlyList<SKRectI> changes)
    {
        surface!.Flush();
        SDL_GL_SwapWindow(window);
        gpu.PurgeUnusedResources(UnusedMilliseconds);
        IsLost = getResetStatus != null && getResetStatus() != 0;
    }

    public override void Dispose()
    {
        surface?.Dispose();
        target?.Dispose();
        // Other code may still hold images. After this, they can be disposed of without the driver.
        gpu.AbandonContext(releaseResources: !IsLost);
        gpu.Dispose();
        SDL_GL_DestroyContext(context);
    }

    static string Ask(uint name)
    {
        var ask = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString");
        return (ask == null ? null : Marshal.PtrToStringUTF8(ask(name))) ?? "";
    }

    protected override void OnResized()
    {
        surface?.Dispose();
        target?.Dispose();
        int stencil;
        SDL_GL_GetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, &stencil);
        target = new(Box.Width, Box.Height, 0, stencil, new GRGlFramebufferInfo(0, Rgba8));
        surface = SKSurface.Create(gpu, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        IsLost = surface == null;
    }
}

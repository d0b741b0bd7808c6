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
    /// Maximum GPU memory for textures. A large display shows up to 220 MB of them at once; with a lower limit, they would be
    /// uploaded again for each frame.
    /// </summary>
    const long MaxCacheBytes = 256 << 20;

    /// <summary>Milliseconds after which unused textures are freed. Otherwise they would stay until the cache is full.</summary>
    const long UnusedMilliseconds = 10_000;

    /// <summary>Drivers that only emulate a GPU. <see cref="SoftwareSurface"/> is many times faster than they are.</summary>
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
        Log.Info($"Drawn by {RendererName}");
    }

    /// <summary>
    /// Requests a stencil buffer, which masks need. Call it before the window is created; later it has no effect.
    /// </summary>
    public static void Prepare() => SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);

    public static GlSurface? TryCreate(SDL_Window* window, bool allowEmulator)
    {
        // Ask the driver to report when it restarts, because it might otherwise end the program. Old drivers do not support this.
        SetResetNotification(SDL_GLContextResetNotification.SDL_GL_CONTEXT_RESET_LOSE_CONTEXT);
        var context = SDL_GL_CreateContext(window);
        if (context == null)
        {
            SetResetNotification(SDL_GLContextResetNotification.SDL_GL_CONTEXT_RESET_NO_NOTIFICATION);
            context = SDL_GL_CreateContext(window);
        }
        if (context == null)
            return null;
        using var gl = IsEmulated && !allowEmulator ? null : LoadFunctions();
        if (gl != null && GRContext.CreateGl(gl) is { } gpu)
            return new(window, context, gpu);
        SDL_GL_DestroyContext(context);
        return null;
    }

    public override string RendererName { get; } = GetString(Renderer);

    public override IEnumerable<(string Name, string Value)> Facts
    {
        get
        {
            gpu.GetResourceCacheUsage(out var textures, out var bytes);
            return
            [
                ("Maker of the driver", GetString(Vendor)),
                ("Version of the driver", GetString(Version)),
                ("Largest picture", $"{gpu.MaxTextureSize} x {gpu.MaxTextureSize}"),
                ("Held by the driver", $"{textures}, {bytes >> 20} MB"),
            ];
        }
    }

    static bool IsEmulated
    {
        get
        {
            var driver = GetString(Renderer);
            return Array.Exists(emulators, emulator => driver.Contains(emulator, StringComparison.OrdinalIgnoreCase));
        }
    }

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

    static void SetResetNotification(SDL_GLContextResetNotification value) =>
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, (int)value);

    /// <summary>
    /// Finds the functions of the graphics driver. Skia does that by itself, except for EGL, which the window uses on Linux.
    /// </summary>
    static GRGlInterface? LoadFunctions() =>
        GRGlInterface.Create() ?? GRGlInterface.Create(static name => SDL_GL_GetProcAddress(name));

    /// <summary>Reads a property of the graphics driver, such as <see cref="Vendor"/>.</summary>
    static string GetString(uint name)
    {
        var getString = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString");
        return (getString == null ? null : Marshal.PtrToStringUTF8(getString(name))) ?? "";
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

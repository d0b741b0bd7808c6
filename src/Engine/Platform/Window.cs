using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>Runs the game in a native window until it is closed.</summary>
public sealed unsafe class Window : IDisposable
{
    const SDL_WindowFlags Flags =
        SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

    readonly SDL_Window* handle;
    readonly WindowSurface surface;
    readonly WindowInput input;
    bool exposed = true, isOpen;

    public Window(string title, int width, int height)
    {
        // With it a click comes twice where the window manager looks at it first, as most do to raise a window.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");
        // The usual road to the driver ends the program where there is none; this one, which only Linux has, lets the processor draw.
        if (OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_VIDEO_FORCE_EGL, "1");
        // The task bar and the mixer would call it "dotnet".
        SDL_SetAppMetadata(title, null, title);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new InvalidOperationException($"No window can be opened here: {SDL_GetError()}");
        handle = Open(title, width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        surface = handle != null && GlSurface.TryCreate(handle) is { } gl ? gl : UseSoftware(title, width, height, ref handle);
        input = new WindowInput(handle);
        Platform.Language = PreferredLanguage();
        Platform.CallPlayer = () => SDL_FlashWindow(handle, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
        SDL_SetWindowMinimumSize(handle, 270, 480);
        WindowPlace.Restore(handle);
        MainThread.Claim();
        Audio.Connect();
        Fit();
    }

    /// <summary>Paints what lies around the upright area in a wide window.</summary>
    public Action<SKCanvas, SKSize>? Backdrop { get; set; }

    public void SetIcon(SKBitmap picture)
    {
        var icon = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, picture.GetPixels(), picture.RowBytes);
        SDL_SetWindowIcon(handle, icon);
        SDL_DestroySurface(icon);
    }

    /// <summary>For what the program cannot show by itself any more.</summary>
    public static void Alert(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    /// <summary>Brings the window before the player's eyes.</summary>
    public void Raise()
    {
        if ((SDL_GetWindowFlags(handle) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0)
            SDL_RestoreWindow(handle);
        SDL_RaiseWindow(handle);
    }

    public void Run()
    {
        try
        {
            for (var last = SteadyClock.Seconds; !Platform.QuitRequested;)
            {
                ReadEvents();
                var now = SteadyClock.Seconds;
                Frame(now - last);
                last = now;
                Rest(now + Time.HostFrame - SteadyClock.Seconds);
            }
        }
        finally
        {
            WindowPlace.Remember(handle);
            // The player need not see how long it takes to save.
            SDL_HideWindow(handle);
            // Also when the graphics processor gives up: the player loses the picture, not the game.
            Platform.Quitting.Raise();
            Prefs.Save();
        }
    }

    public void Dispose()
    {
        Audio.Disconnect();
        surface.Dispose();
        SDL_DestroyWindow(handle);
        SDL_Quit();
    }

    void Frame(double elapsed)
    {
        var world = World.Current;
        world.Step(elapsed);
        input.FollowCaret(surface.Box);
        if ((world.NeedsDrawing || exposed) && !IsHidden)
        {
            Draw(world);
            exposed = false;
        }
        world.EndFrame();
    }

    void Draw(World world)
    {
        var (canvas, box) = (surface.Begin(), surface.Box);
        var isAnew = exposed || !surface.KeepsPictures;
        if (isAnew)
            DrawAround(canvas, box);
        canvas.Save();
        canvas.ClipRect(box.Area);
        canvas.Translate(box.Area.Left, box.Area.Top);
        var changes = isAnew ? [new(0, 0, box.Width, box.Height)] : world.DrawChanges(canvas, box.Area.Width, box.Area.Height);
        if (isAnew)
            world.Draw(canvas, box.Area.Width, box.Area.Height);
        canvas.Restore();
        if (!isOpen)
            isOpen = SDL_ShowWindow(handle);
        surface.Present(changes);
    }

    void DrawAround(SKCanvas canvas, Letterbox box)
    {
        canvas.Clear(SKColors.Black);
        if (box.Area.Size != new SKSizeI(box.Width, box.Height))
            Backdrop?.Invoke(canvas, new(box.Width, box.Height));
    }

    /// <summary>Waits for the next frame's time, or less when the player does something: a tap is answered at once.</summary>
    static void Rest(double seconds)
    {
        if (seconds >= 0.001)
            SDL_WaitEventTimeout(null, (int)(seconds * 1000));
    }

    /// <summary>The window itself opens with its first picture, so that nobody sees an empty one.</summary>
    bool IsHidden => isOpen && (SDL_GetWindowFlags(handle) & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN)) != 0;

    void ReadEvents()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
            switch (e.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT:
                    Platform.Quit();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                    Fit();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED or SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                    (exposed, Audio.IsMuted) = (true, IsHidden);
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                    Audio.IsMuted = true;
                    break;
                case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED when !e.adevice.recording:
                    Audio.Connect();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                    TimeZoneInfo.ClearCachedData(); // the player may have travelled
                    Platform.FocusChanged.Raise(true);
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                    Input.CancelTouches();
                    Platform.FocusChanged.Raise(false);
                    Prefs.Save();
                    break;
                default:
                    input.Read(e, surface.Box);
                    break;
            }
    }

    void Fit()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(handle, &width, &height);
        surface.Resize(Math.Max(width, 1), Math.Max(height, 1));
        Screen.Resize(surface.Box.Area.Width, surface.Box.Area.Height);
        exposed = true;
    }

    /// <summary>As large as the player left it, at first as large as people like things on this display; never larger than its desktop.</summary>
    static SDL_Window* Open(string title, int width, int height, SDL_WindowFlags extra)
    {
        const int TitleBar = 40;
        var display = SDL_GetPrimaryDisplay();
        var scale = Math.Max(SDL_GetDisplayContentScale(display), 1);
        SDL_Rect desktop;
        var isKnown = (bool)SDL_GetDisplayUsableBounds(display, &desktop);
        if (isKnown && WindowPlace.Within(desktop) is { } last)
            return SDL_CreateWindow(title, last.Width, last.Height, Flags | extra);
        if (isKnown)
            scale = Math.Min(scale, Math.Min((float)desktop.w / width, (float)(desktop.h - TitleBar) / height));
        return SDL_CreateWindow(title, (int)MathF.Round(width * scale), (int)MathF.Round(height * scale), Flags | extra);
    }

    static string PreferredLanguage()
    {
        using var locales = SDL_GetPreferredLocales();
        return locales is { Count: > 0 } ? $"{PtrToStringUTF8(locales[0].language)}-{PtrToStringUTF8(locales[0].country)}".TrimEnd('-') : "";
    }

    static SoftwareSurface UseSoftware(string title, int width, int height, ref SDL_Window* handle)
    {
        // Else SDL would hand the finished picture to the very driver that is too slow.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        Log.Info($"There is no graphics processor to draw with; the processor does it. {SDL_GetError()}");
        if (handle != null)
            SDL_DestroyWindow(handle);
        handle = Open(title, width, height, 0);
        return handle != null ? new SoftwareSurface(handle) : throw new InvalidOperationException($"No window can be opened here: {SDL_GetError()}");
    }
}

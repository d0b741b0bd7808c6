using SDL;
using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.UI;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>Runs the game in a window until it is closed.</summary>
public sealed unsafe class Window : IDisposable
{
    const SDL_WindowFlags Flags =
        SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

    /// <summary>Height that is left free for the title bar, which is not part of the window's size.</summary>
    const int TitleBarHeight = 40;

    readonly string title;
    readonly SKSizeI defaultSize;
    SDL_Window* handle;
    WindowSurface surface;
    WindowInput input = null!;
    Texture? icon;

    /// <summary>Pixels beside the game, if the window has another format.</summary>
    SKRectI[] bars = [];

    double lastFrameTime = MonotonicClock.Seconds;

    /// <summary>Whether the next frame has to redraw everything, because the window may no longer show the last one.</summary>
    bool needsFullFrame = true;

    /// <summary>Whether the window has been opened. This happens when its first frame is drawn.</summary>
    bool isShown;

    bool isMinimized, fillsScreen;

    public Window(string title, int width, int height, RenderBackend backend = RenderBackend.Fastest)
    {
        this.title = title;
        defaultSize = new(width, height);
        // XInput2 would report a click twice if the window manager handles it first, as most do to raise the window.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");
        // The click that brings the window to the front also counts in the game.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        // Without a graphics driver, GLX would end the program. EGL, which only Linux has, reports an error, so the CPU can draw.
        if (OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_VIDEO_FORCE_EGL, "1");
        // SDL would otherwise keep the display on all the time; see KeepDisplayOn.
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
        // Otherwise, many Linux desktops would switch off shadows and transparency in all windows while the game is open.
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
        // Otherwise the task bar and the volume control would show the name "dotnet".
        SDL_SetAppMetadata(title, null, title);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new NoWindowException($"No window can be opened here: {SDL_GetError()}");
        var gpuSurface = backend == RenderBackend.Cpu ? null : TryOpenForGpu(allowEmulator: backend == RenderBackend.Driver);
        surface = gpuSurface ?? OpenForCpu();
        Platform.Language = PreferredLanguage();
        Platform.Handheld = new();
        Platform.RequestAttention = () => SDL_FlashWindow(handle, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
        MainThread.Claim();
        Audio.Connect();
        PrepareWindow();
        Current = this;
    }

    /// <summary>The window that shows the game; null in scripts and tests.</summary>
    public static Window? Current { get; private set; }

    /// <summary>Whether the window fills the screen. The player can also switch that with F11 or Alt+Enter.</summary>
    public bool FillsScreen
    {
        get => fillsScreen;
        set
        {
            if (value && isShown)
                WindowPlace.Remember(handle);
            fillsScreen = value;
            SDL_SetWindowFullscreen(handle, value);
        }
    }

    /// <summary>Technical details about the window and its display, for the developer tools.</summary>
    public (string Name, string Value)[] Facts => WindowFacts.Of(handle, surface);

    /// <summary>Fills the bars beside the game; null to leave them black.</summary>
    public IBackdrop? Backdrop { get; set; }

    bool HasBackdropChanged => bars.Length > 0 && Backdrop?.HasChanged == true;

    /// <summary>
    /// Whether the player cannot see the window, so that drawing is useless. False until the first frame is drawn, because the
    /// window opens only then.
    /// </summary>
    bool IsHidden
    {
        get
        {
            const SDL_WindowFlags Invisible = SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
            return isShown && (SDL_GetWindowFlags(handle) & Invisible) != 0;
        }
    }

    public void SetIcon(Texture texture)
    {
        icon = texture;
        var image = texture.Image;
        using var picture = new SKBitmap(new SKImageInfo(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        image.ReadPixels(picture.Info, picture.GetPixels(), picture.RowBytes, 0, 0);
        var pixels = SDL_CreateSurfaceFrom(
            picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, picture.GetPixels(), picture.RowBytes);
        SDL_SetWindowIcon(handle, pixels);
        SDL_DestroySurface(pixels);
    }

    /// <summary>Shows an error in a dialog of the system, for when the game itself can no longer show anything.</summary>
    public static void Alert(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    /// <summary>Brings the window to the front, even if it was minimised.</summary>
    public void Raise()
    {
        if ((SDL_GetWindowFlags(handle) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0)
            SDL_RestoreWindow(handle);
        SDL_RaiseWindow(handle);
    }

    /// <summary>Runs the game until the player quits, and saves it.</summary>
    public void Run()
    {
        try
        {
            lastFrameTime = MonotonicClock.Seconds;
            while (!Platform.QuitRequested)
                Frame();
        }
        finally
        {
            WindowPlace.Remember(handle);
            // Hide the window before saving, so that it closes without delay.
            SDL_HideWindow(handle);
            // Save even after an exception, so that no progress is lost.
            Platform.Quitting.Raise();
            Prefs.Save();
        }
    }

    /// <summary>Runs one frame, and waits until the next one is due.</summary>
    public void Frame()
    {
        ReadEvents();
        var now = MonotonicClock.Seconds;
        Step(now - lastFrameTime);
        lastFrameTime = now;
        WaitUntil(now + Time.SecondsPerFrame);
    }

    public void Dispose()
    {
        Current = null;
        Audio.Disconnect();
        surface.Dispose();
        SDL_DestroyWindow(handle);
        SDL_Quit();
    }

    void Step(double elapsed)
    {
        if (surface.IsLost)
            Reopen();
        var world = World.Current;
        world.Step(elapsed);
        input.FollowCaret(surface.Box);
        input.FollowPointer();
        if ((world.NeedsDrawing || needsFullFrame || HasBackdropChanged) && !IsHidden)
        {
            Draw(world);
            needsFullFrame = false;
        }
        world.EndFrame();
    }

    /// <summary>
    /// Continues in a new window that the CPU draws, after the GPU has failed. This happens, for example, when its driver is
    /// updated while the game runs.
    /// </summary>
    void Reopen()
    {
        Log.Warning("The GPU has failed");
        SDL_ClearError();
        WindowPlace.Remember(handle);
        surface.Dispose();
        surface = OpenForCpu();
        isShown = false;
        PrepareWindow();
        if (icon != null)
            SetIcon(icon);
    }

    void Draw(World world)
    {
        var canvas = surface.Begin();
        var box = surface.Box;
        var keepsLastFrame = surface.KeepsLastFrame;
        var haveBarsChanged = needsFullFrame || HasBackdropChanged;
        var redrawsAll = needsFullFrame || haveBarsChanged && !keepsLastFrame;
        if (redrawsAll || !keepsLastFrame)
            canvas.Clear(SKColors.Black);
        if (haveBarsChanged || !keepsLastFrame)
            DrawBars(canvas, box);
        canvas.Save();
        canvas.ClipRect(box.Area);
        canvas.Translate(box.Area.Left, box.Area.Top);
        IReadOnlyList<SKRectI> changes;
        if (redrawsAll)
        {
            world.Draw(canvas, box.Area.Width, box.Area.Height);
            changes = [new(0, 0, box.Width, box.Height)];
        }
        else
            changes = world.DrawChanges(canvas, box.Area.Width, box.Area.Height, keepsLastFrame);
        canvas.Restore();
        UpdatePointer(changes, box);
        if (!isShown)
            isShown = SDL_ShowWindow(handle);
        // A canvas that does not keep the last frame is empty if nothing was drawn. Then do not present it, because the window
        // still shows the last frame.
        if (keepsLastFrame || changes.Count > 0)
            surface.Present(haveBarsChanged && !redrawsAll ? [.. changes, .. bars] : changes);
    }

    /// <summary>
    /// Checks again which object is under the mouse if something has changed there, even though the mouse has not moved.
    /// </summary>
    static void UpdatePointer(IReadOnlyList<SKRectI> changes, Letterbox box)
    {
        if (!Input.IsPointing)
            return;
        var place = box.ToWindow(Input.MousePosition);
        for (var i = 0; i < changes.Count; i++)
            if (changes[i].Contains((int)place.X, (int)place.Y))
                EventSystem.RefreshPointedAt();
    }

    void DrawBars(SKCanvas canvas, Letterbox box)
    {
        foreach (var bar in bars)
        {
            canvas.Save();
            canvas.ClipRect(bar);
            Backdrop?.Paint(canvas, new(box.Width, box.Height), box.Area);
            canvas.Restore();
        }
    }

    /// <summary>
    /// Waits until a time of the <see cref="MonotonicClock"/>. Returns earlier when the player clicks or presses a key, so that
    /// the game responds immediately. Mere movements do not count: some mice report a thousand of them per second.
    /// </summary>
    void WaitUntil(double time)
    {
        SDL_Event e;
        while (time - MonotonicClock.Seconds is >= 0.001 and var seconds && SDL_WaitEventTimeout(&e, (int)(seconds * 1000)))
        {
            Read(e);
            if (e.Type is not (SDL_EventType.SDL_EVENT_MOUSE_MOTION or SDL_EventType.SDL_EVENT_FINGER_MOTION))
                return;
        }
    }

    void ReadEvents()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
            Read(e);
    }

    void Read(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                Platform.Quit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                FitToWindow();
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when WindowInput.SwitchesFullScreen(e.key):
                FillsScreen = !FillsScreen;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN or SDL_EventType.SDL_EVENT_WINDOW_LEAVE_FULLSCREEN:
                fillsScreen = e.Type == SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED or SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                needsFullFrame = true;
                SetMinimized(IsHidden);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                SetMinimized(true);
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED when !e.adevice.recording:
                Audio.Connect();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                TimeZoneInfo.ClearCachedData(); // The player may have travelled to another time zone.
                KeepDisplayOn(true);
                Platform.FocusChanged.Raise(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                Input.CancelTouches();
                KeepDisplayOn(false);
                Platform.FocusChanged.Raise(false);
                Prefs.Save();
                break;
            default:
                input.Read(e, surface.Box);
                break;
        }
    }

    /// <summary>Prevents the display from turning off while somebody plays. Otherwise it may, so that the computer can lock.</summary>
    static void KeepDisplayOn(bool isPlaying)
    {
        if (isPlaying)
            SDL_DisableScreenSaver();
        else
            SDL_EnableScreenSaver();
    }

    void SetMinimized(bool minimized)
    {
        if (isMinimized == minimized)
            return;
        isMinimized = minimized;
        Audio.IsMuted = minimized;
        Platform.VisibilityChanged.Raise(!minimized);
    }

    void PrepareWindow()
    {
        input = new(handle);
        SDL_SetWindowMinimumSize(handle, 270, 480);
        if (WindowPlace.FillsScreen)
            FillsScreen = true;
        else if (WindowPlace.IsMaximized)
            SDL_MaximizeWindow(handle);
        FitToWindow();
    }

    void FitToWindow()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(handle, &width, &height);
        surface.Resize(Math.Max(width, 1), Math.Max(height, 1));
        bars = surface.Box.Bars;
        Screen.Resize(surface.Box.Area.Width, surface.Box.Area.Height);
        needsFullFrame = true;
    }

    /// <summary>
    /// Creates the window with the position and size that it last had. At the first start, its size depends on the scale that the
    /// player has set for the display. The window is never larger than the desktop.
    /// </summary>
    SDL_Window* CreateWindow(SDL_WindowFlags extraFlags = 0)
    {
        var flags = Flags | extraFlags;
        var last = WindowPlace.Last;
        var place = last.GetValueOrDefault();
        var display = last == null ? SDL_GetPrimaryDisplay() : SDL_GetDisplayForRect(&place);
        var scale = Math.Max(SDL_GetDisplayContentScale(display), 1);
        SDL_Rect desktop;
        if (SDL_GetDisplayUsableBounds(display, &desktop))
        {
            var maxHeight = desktop.h - TitleBarHeight;
            if (last != null)
            {
                place.w = Math.Min(place.w, desktop.w);
                place.h = Math.Min(place.h, maxHeight);
                return CreateWindow(place, desktop, flags);
            }
            scale = Math.Min(scale, Math.Min((float)desktop.w / defaultSize.Width, (float)maxHeight / defaultSize.Height));
        }
        return SDL_CreateWindow(title, (int)MathF.Round(defaultSize.Width * scale), (int)MathF.Round(defaultSize.Height * scale), flags);
    }

    /// <summary>Creates the window at a position, or as close to it as the desktop allows.</summary>
    SDL_Window* CreateWindow(SDL_Rect place, SDL_Rect desktop, SDL_WindowFlags flags)
    {
        var window = SDL_CreateWindow(title, place.w, place.h, flags);
        var x = Math.Clamp(place.x, desktop.x, desktop.x + desktop.w - place.w);
        var y = Math.Clamp(place.y, desktop.y, desktop.y + desktop.h - place.h);
        SDL_SetWindowPosition(window, x, y);
        return window;
    }

    /// <summary>The player's language, such as "en-US"; empty if the system does not tell it.</summary>
    static string PreferredLanguage()
    {
        using var locales = SDL_GetPreferredLocales();
        return locales is { Count: > 0 } ? $"{PtrToStringUTF8(locales[0].language)}-{PtrToStringUTF8(locales[0].country)}".TrimEnd('-') : "";
    }

    /// <summary>Creates a window that the GPU draws. Returns null if there is no suitable GPU.</summary>
    WindowSurface? TryOpenForGpu(bool allowEmulator)
    {
        GlSurface.Prepare();
        handle = CreateWindow(SDL_WindowFlags.SDL_WINDOW_OPENGL);
        return handle == null ? null : GlSurface.TryCreate(handle, allowEmulator);
    }

    /// <summary>Creates a window that the CPU draws. It replaces the existing window, if any.</summary>
    SoftwareSurface OpenForCpu()
    {
        // Otherwise, SDL would show the finished frame with the graphics driver, which is too slow or has failed.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        Log.Info($"Drawn by the processor. {SDL_GetError()}");
        if (handle != null)
            SDL_DestroyWindow(handle);
        handle = CreateWindow();
        return handle != null
            ? new SoftwareSurface(handle)
            : throw new NoWindowException($"No window can be opened here: {SDL_GetError()}");
    }
}

using SDL;
using SkiaSharp;
using Zoqa.Engine.UI;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>Runs the game in a native window until it is closed.</summary>
public sealed unsafe class Window : IDisposable
{
    const SDL_WindowFlags Flags =
        SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

    readonly string title;
    readonly SKSizeI firstSize;
    SDL_Window* handle;
    WindowSurface surface;
    WindowInput input = null!;
    SKImage? icon;
    SKRectI[] bars = [];
    double lastFrame = SteadyClock.Seconds;
    bool exposed = true, isOpen, isAway, fillsScreen;

    public Window(string title, int width, int height, DrawnBy painter = DrawnBy.Fastest)
    {
        (this.title, firstSize) = (title, new(width, height));
        // With it a click comes twice where the window manager looks at it first, as most do to raise a window.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");
        // The click that brings the window to the front is meant for the game already.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        // The usual road to the driver ends the program where there is none; this one, which only Linux has, lets the processor draw.
        if (OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_VIDEO_FORCE_EGL, "1");
        // The task bar and the mixer would call it "dotnet".
        SDL_SetAppMetadata(title, null, title);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new InvalidOperationException($"No window can be opened here: {SDL_GetError()}");
        surface = (painter == DrawnBy.Processor ? null : TryDriver(mayBeEmulated: painter == DrawnBy.Driver)) ?? UseSoftware();
        Platform.Language = PreferredLanguage();
        Platform.Handheld = new();
        Platform.CallPlayer = () => SDL_FlashWindow(handle, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
        MainThread.Claim();
        Audio.Connect();
        Furnish();
        Current = this;
    }

    /// <summary>The one that the game is in; none in scripts and tests.</summary>
    public static Window? Current { get; private set; }

    /// <summary>Whether it takes the whole screen, which F11 and Alt with Enter change too.</summary>
    public bool FillsScreen
    {
        get => fillsScreen;
        set
        {
            if (value && isOpen)
                WindowPlace.Remember(handle);
            fillsScreen = value;
            SDL_SetWindowFullscreen(handle, value);
        }
    }

    /// <summary>Names and values about it and its display.</summary>
    public (string Name, string Value)[] Facts => WindowFacts.Of(handle, surface);

    /// <summary>Else the bars beside the upright area are black.</summary>
    public IBackdrop? Backdrop { get; set; }

    public void SetIcon(SKImage image)
    {
        icon = image;
        using var picture = new SKBitmap(new SKImageInfo(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        image.ReadPixels(picture.Info, picture.GetPixels(), picture.RowBytes, 0, 0);
        var pixels = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, picture.GetPixels(), picture.RowBytes);
        SDL_SetWindowIcon(handle, pixels);
        SDL_DestroySurface(pixels);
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
            lastFrame = SteadyClock.Seconds;
            while (!Platform.QuitRequested)
                Frame();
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

    /// <summary>Lives a frame, and waits until it is time for the next.</summary>
    public void Frame()
    {
        ReadEvents();
        var now = SteadyClock.Seconds;
        Step(now - lastFrame);
        lastFrame = now;
        Rest(now + Time.HostFrame);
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
        if ((world.NeedsDrawing || exposed || AreBarsStale) && !IsHidden)
        {
            Draw(world);
            exposed = false;
        }
        world.EndFrame();
    }

    /// <summary>
    /// The graphics processor has given up, as when its driver is renewed while the player plays. The game goes on in
    /// a new window.
    /// </summary>
    void Reopen()
    {
        Log.Warning("The graphics processor has given up");
        SDL_ClearError();
        WindowPlace.Remember(handle);
        surface.Dispose();
        surface = UseSoftware();
        isOpen = false;
        Furnish();
        if (icon != null)
            SetIcon(icon);
    }

    void Draw(World world)
    {
        var (canvas, box) = (surface.Begin(), surface.Box);
        var (isKept, areBarsNew) = (surface.KeepsPictures, exposed || AreBarsStale);
        var isAnew = exposed || areBarsNew && !isKept;
        if (isAnew || !isKept)
            canvas.Clear(SKColors.Black);
        if (areBarsNew || !isKept)
            DrawBars(canvas, box);
        canvas.Save();
        canvas.ClipRect(box.Area);
        canvas.Translate(box.Area.Left, box.Area.Top);
        var changes = isAnew ? [new(0, 0, box.Width, box.Height)] : world.DrawChanges(canvas, box.Area.Width, box.Area.Height, isKept);
        if (isAnew)
            world.Draw(canvas, box.Area.Width, box.Area.Height);
        canvas.Restore();
        LookUnderPointer(changes, box);
        if (!isOpen)
            isOpen = SDL_ShowWindow(handle);
        // Where nothing looks different the last picture stays, and the graphics processor rests.
        if (isKept || changes.Count > 0)
            surface.Present(areBarsNew && !isAnew ? [.. changes, .. bars] : changes);
    }

    /// <summary>What comes under a mouse that rests is noticed, too.</summary>
    static void LookUnderPointer(IReadOnlyList<SKRectI> changes, Letterbox box)
    {
        if (!Input.IsPointing)
            return;
        var place = box.ToWindow(Input.MousePosition);
        for (var i = 0; i < changes.Count; i++)
            if (changes[i].Contains((int)place.X, (int)place.Y))
                EventSystem.LookAgain();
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

    /// <summary>A window of the game's own shape has none, and then nobody need ask.</summary>
    bool AreBarsStale => bars.Length > 0 && Backdrop?.HasChanged == true;

    /// <summary>
    /// Waits for the next frame's time, or less when the player does something: a tap is answered at once. What only moves
    /// can wait; some mice tell it a thousand times a second.
    /// </summary>
    void Rest(double until)
    {
        SDL_Event e;
        while (until - SteadyClock.Seconds is >= 0.001 and var seconds && SDL_WaitEventTimeout(&e, (int)(seconds * 1000)))
        {
            Read(e);
            if (e.Type is not (SDL_EventType.SDL_EVENT_MOUSE_MOTION or SDL_EventType.SDL_EVENT_FINGER_MOTION))
                return;
        }
    }

    /// <summary>The window itself opens with its first picture, so that nobody sees an empty one.</summary>
    bool IsHidden => isOpen && (SDL_GetWindowFlags(handle) & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN)) != 0;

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
                Fit();
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when WindowInput.IsForWholeScreen(e.key):
                FillsScreen = !FillsScreen;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN or SDL_EventType.SDL_EVENT_WINDOW_LEAVE_FULLSCREEN:
                fillsScreen = e.Type == SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED or SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                exposed = true;
                PutAway(IsHidden);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                PutAway(true);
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

    void PutAway(bool away)
    {
        if (isAway == away)
            return;
        Audio.IsMuted = isAway = away;
        Platform.VisibilityChanged.Raise(!away);
    }

    /// <summary>What a new window needs.</summary>
    void Furnish()
    {
        input = new(handle);
        SDL_SetWindowMinimumSize(handle, 270, 480);
        if (WindowPlace.FillsScreen)
            FillsScreen = true;
        else if (WindowPlace.IsMaximized)
            SDL_MaximizeWindow(handle);
        Fit();
    }

    void Fit()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(handle, &width, &height);
        surface.Resize(Math.Max(width, 1), Math.Max(height, 1));
        bars = surface.Box.Bars;
        Screen.Resize(surface.Box.Area.Width, surface.Box.Area.Height);
        exposed = true;
    }

    /// <summary>Where the player left it, at first as large as people like things on this display; never larger than its desktop.</summary>
    SDL_Window* Open(SDL_WindowFlags extra)
    {
        const int TitleBar = 40;
        var last = WindowPlace.Last;
        var place = last.GetValueOrDefault();
        var display = last == null ? SDL_GetPrimaryDisplay() : SDL_GetDisplayForRect(&place);
        var scale = Math.Max(SDL_GetDisplayContentScale(display), 1);
        SDL_Rect desktop;
        var isKnown = (bool)SDL_GetDisplayUsableBounds(display, &desktop);
        if (isKnown && last != null)
        {
            (place.w, place.h) = (Math.Min(place.w, desktop.w), Math.Min(place.h, desktop.h - TitleBar));
            var window = SDL_CreateWindow(title, place.w, place.h, Flags | extra);
            SDL_SetWindowPosition(window, Math.Clamp(place.x, desktop.x, desktop.x + desktop.w - place.w), Math.Clamp(place.y, desktop.y, desktop.y + desktop.h - place.h));
            return window;
        }
        if (isKnown)
            scale = Math.Min(scale, Math.Min((float)desktop.w / firstSize.Width, (float)(desktop.h - TitleBar) / firstSize.Height));
        return SDL_CreateWindow(title, (int)MathF.Round(firstSize.Width * scale), (int)MathF.Round(firstSize.Height * scale), Flags | extra);
    }

    static string PreferredLanguage()
    {
        using var locales = SDL_GetPreferredLocales();
        return locales is { Count: > 0 } ? $"{PtrToStringUTF8(locales[0].language)}-{PtrToStringUTF8(locales[0].country)}".TrimEnd('-') : "";
    }

    WindowSurface? TryDriver(bool mayBeEmulated)
    {
        GlSurface.Prepare();
        handle = Open(SDL_WindowFlags.SDL_WINDOW_OPENGL);
        return handle == null ? null : GlSurface.TryCreate(handle, mayBeEmulated);
    }

    SoftwareSurface UseSoftware()
    {
        // Else SDL would hand the finished picture to the very driver that is too slow.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        Log.Info($"Drawn by the processor. {SDL_GetError()}");
        if (handle != null)
            SDL_DestroyWindow(handle);
        handle = Open(0);
        return handle != null ? new SoftwareSurface(handle) : throw new InvalidOperationException($"No window can be opened here: {SDL_GetError()}");
    }
}

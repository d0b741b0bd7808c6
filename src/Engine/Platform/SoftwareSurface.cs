using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>
/// Drawn by the processor where no graphics processor answers. The picture is written down first; then all cores draw
/// it, each a strip. What has not changed since the last picture is left as it is.
/// </summary>
sealed unsafe class SoftwareSurface(SDL_Window* window) : WindowSurface
{
    /// <summary>So many pixels are drawn sooner than other cores wake.</summary>
    const int Few = 1 << 17;

    readonly SKPictureRecorder recorder = new();
    readonly Strip[] strips = [.. Enumerable.Range(0, Math.Min(Environment.ProcessorCount, 8)).Select(static _ => new Strip())];
    readonly List<Strip> busy = [];
    SKBitmap? pixels;

    /// <summary>All strips share the pixels of one picture.</summary>
    sealed class Strip : IDisposable
    {
        public SKSurface? Surface { get; set; }
        public SKRectI Area { get; set; }

        public void Dispose() => Surface?.Dispose();
    }

    public override bool KeepsPictures => true;

    public override SKCanvas Begin() => recorder.BeginRecording(new(0, 0, Box.Width, Box.Height), true);

    public override void Present(IReadOnlyList<SKRectI> changes)
    {
        using (var picture = recorder.EndRecording())
            Draw(picture, changes);
        var screen = SDL_GetWindowSurface(window);
        if (screen == null)
            return;
        var places = stackalloc SDL_Rect[changes.Count];
        var count = 0;
        foreach (var change in changes)
        {
            // A window may have shrunk since the picture was begun.
            var area = SKRectI.Intersect(change, new(0, 0, Math.Min(Box.Width, screen->w), Math.Min(Box.Height, screen->h)));
            if (area.IsEmpty)
                continue;
            // Of equal pictures SDL copies whole rows, from the area's first pixel on: only from the left edge do they end where the picture does.
            area = new(0, area.Top, Math.Min(Box.Width, screen->w), area.Bottom);
            SDL_ConvertPixels(area.Width, area.Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, pixels!.GetAddress(area.Left, area.Top), pixels.RowBytes,
                screen->format, screen->pixels + area.Top * screen->pitch + area.Left * SDL_BYTESPERPIXEL(screen->format), screen->pitch);
            places[count++] = new() { x = area.Left, y = area.Top, w = area.Width, h = area.Height };
        }
        SDL_UpdateWindowSurfaceRects(window, places, count);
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
            strips[i].Area = new(0, Box.Height * i / strips.Length, Box.Width, Box.Height * (i + 1) / strips.Length);
            strips[i].Surface = SKSurface.Create(pixels.Info, pixels.GetPixels(), pixels.RowBytes);
            strips[i].Surface?.Canvas.ClipRect(strips[i].Area);
        }
    }

    void Draw(SKPicture picture, IReadOnlyList<SKRectI> changes)
    {
        busy.Clear();
        foreach (var strip in strips)
            if (Touch(changes, strip.Area))
                busy.Add(strip);
        if (CountPixels(changes) > Few)
            Parallel.ForEach(busy, strip => strip.Surface?.Canvas.DrawPicture(picture));
        else
            foreach (var strip in busy)
                strip.Surface?.Canvas.DrawPicture(picture);
    }

    static int CountPixels(IReadOnlyList<SKRectI> areas)
    {
        var count = 0;
        for (var i = 0; i < areas.Count; i++)
            count += areas[i].Width * areas[i].Height;
        return count;
    }

    static bool Touch(IReadOnlyList<SKRectI> changes, SKRectI area)
    {
        for (var i = 0; i < changes.Count; i++)
            if (changes[i].IntersectsWith(area))
                return true;
        return false;
    }

    void Release()
    {
        foreach (var strip in strips)
            strip.Dispose();
        pixels?.Dispose();
    }
}

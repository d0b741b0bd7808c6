using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>
/// Draws a window with the CPU, on computers without a GPU. Each frame is first recorded as a list of drawing commands. Then all
/// cores run these commands at the same time, each for its own strip of the window. Whatever has not changed stays as it is.
/// </summary>
sealed unsafe class SoftwareSurface(SDL_Window* window) : WindowSurface
{
    /// <summary>Number of changed pixels up to which a single core is faster than several, which first have to start.</summary>
    const int MaxPixelsForOneCore = 1 << 17;

    readonly SKPictureRecorder recorder = new();
    readonly Strip[] strips = [.. Enumerable.Range(0, Math.Min(Environment.ProcessorCount, 8)).Select(static _ => new Strip())];
    readonly List<Strip> changedStrips = [];
    SKBitmap? pixels;

    /// <summary>The part of the window that one core draws. All strips share the same pixels.</summary>
    sealed class Strip : IDisposable
    {
        public SKSurface? Surface { get; set; }
        public SKRectI Area { get; set; }

        public void Dispose() => Surface?.Dispose();
    }

    public override bool KeepsLastFrame => true;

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
            // The window may have shrunk since this frame was begun.
            var area = SKRectI.Intersect(change, new(0, 0, Math.Min(Box.Width, screen->w), Math.Min(Box.Height, screen->h)));
            if (area.IsEmpty)
                continue;
            places[count] = new() { x = area.Left, y = area.Top, w = area.Width, h = area.Height };
            WindowPixels.Copy(pixels!, screen, places[count++]);
        }
        SDL_UpdateWindowSurfaceRects(window, places, count);
    }

    public override void Dispose()
    {
        Release();
        recorder.Dispose();
    }

    protected override void OnResized()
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
        changedStrips.Clear();
        foreach (var strip in strips)
            if (AnyIntersects(changes, strip.Area))
                changedStrips.Add(strip);
        if (CountPixels(changes) > MaxPixelsForOneCore)
            Parallel.ForEach(changedStrips, strip => strip.Surface?.Canvas.DrawPicture(picture));
        else
            foreach (var strip in changedStrips)
                strip.Surface?.Canvas.DrawPicture(picture);
    }

    static int CountPixels(IReadOnlyList<SKRectI> areas)
    {
        var count = 0;
        for (var i = 0; i < areas.Count; i++)
            count += areas[i].Width * areas[i].Height;
        return count;
    }

    static bool AnyIntersects(IReadOnlyList<SKRectI> changes, SKRectI area)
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

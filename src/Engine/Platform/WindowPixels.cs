using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>The pixels of a window that no graphics processor draws.</summary>
public static unsafe class WindowPixels
{
    /// <summary>
    /// Copies a part of a picture to the same place. SDL_ConvertPixels is no way to do that: between equal formats it copies
    /// whole rows from the first pixel on, and so writes behind the end of the window.
    /// </summary>
    public static void Copy(SKBitmap from, SDL_Surface* to, SDL_Rect area)
    {
        var source = SDL_CreateSurfaceFrom(from.Width, from.Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, from.GetPixels(), from.RowBytes);
        SDL_BlitSurface(source, &area, to, &area);
        SDL_DestroySurface(source);
    }
}

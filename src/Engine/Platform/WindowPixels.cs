using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>Writes the pixels of a window that the CPU draws.</summary>
public static unsafe class WindowPixels
{
    /// <summary>
    /// Copies a part of a picture to the same position in the window. SDL_ConvertPixels cannot be used for that: if both have the
    /// same format, it copies whole rows starting at the first pixel of the part, and so writes beyond the end of the window's
    /// memory.
    /// </summary>
    public static void Copy(SKBitmap from, SDL_Surface* to, SDL_Rect area)
    {
        var source = SDL_CreateSurfaceFrom(from.Width, from.Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, from.GetPixels(), from.RowBytes);
        SDL_BlitSurface(source, &area, to, &area);
        SDL_DestroySurface(source);
    }
}

/*
 * Tests that WindowPixels.Copy stays within the given rectangle, using plain memory as the window.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zoqa.Engine.Tests;

public sealed unsafe class WindowPixelsTests
{
    [Fact]
    public void Copying_a_corner_writes_nothing_beyond_the_window()
    {
        const int Width = 20, Height = 10;
        const uint Untouched = 7, White = 0xFFFFFF;
        // The array is twice as large as the window, so writes past its end would show up in the
        // second half.
        var memory = Enumerable.Repeat(Untouched, 2 * Width * Height).ToArray();
        using var picture = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Bgra8888));
        picture.Erase(SKColors.White);
        fixed (uint* pixels = memory)
        {
            var window = SDL_CreateSurfaceFrom(Width, Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, (nint)pixels, Width * sizeof(uint));
            WindowPixels.Copy(picture, window, new() { x = 17, y = 8, w = 3, h = 2 });
            SDL_DestroySurface(window);
        }
        var changed = Enumerable.Range(0, memory.Length).Where(i => memory[i] != Untouched);
        // Row 8 starts at 8 * 20 = 160, so columns 17 to 19 are 177 to 179, and one row further
        // 197 to 199.
        Assert.Equal([177, 178, 179, 197, 198, 199], changed);
        // The format ignores the highest byte, so only the three colour bytes are compared.
        Assert.Equal(White, memory[199] & White);
    }
}

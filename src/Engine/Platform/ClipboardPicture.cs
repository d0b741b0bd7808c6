using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>A picture for other programs to paste. Some of them only know the plain form.</summary>
static unsafe class ClipboardPicture
{
    const string Png = "image/png", Plain = "image/bmp";

    /// <summary>Asked for whenever somebody pastes, so they stay where they are until another picture comes.</summary>
    static byte[] png = [], plain = [];

    public static bool Set(byte[] picture)
    {
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) == 0)
            return false;
        png = GC.AllocateUninitializedArray<byte>(picture.Length, pinned: true);
        picture.CopyTo(png, 0);
        plain = ToPlain(picture);
        return SDL_SetClipboardData(&Give, null, 0, [Png, Plain]);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static nint Give(nint data, byte* kind, nuint* length)
    {
        var form = Marshal.PtrToStringUTF8((nint)kind) switch { Png => png, Plain => plain, _ => [] };
        *length = (nuint)form.Length;
        return form.Length == 0 ? 0 : Marshal.UnsafeAddrOfPinnedArrayElement(form, 0);
    }

    static byte[] ToPlain(byte[] picture)
    {
        using var image = SKImage.FromEncodedData(picture);
        using var pixels = new SKBitmap(new SKImageInfo(image.Width, image.Height, SKColorType.Bgra8888));
        using (var canvas = new SKCanvas(pixels))
        {
            canvas.Clear(SKColors.White);
            canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default);
        }
        var surface = SDL_CreateSurfaceFrom(pixels.Width, pixels.Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, pixels.GetPixels(), pixels.RowBytes);
        var file = SDL_IOFromDynamicMem();
        SDL_SaveBMP_IO(surface, file, false);
        var bytes = GC.AllocateUninitializedArray<byte>((int)SDL_GetIOSize(file), pinned: true);
        SDL_SeekIO(file, 0, SDL_IOWhence.SDL_IO_SEEK_SET);
        SDL_ReadIO(file, Marshal.UnsafeAddrOfPinnedArrayElement(bytes, 0), (nuint)bytes.Length);
        SDL_CloseIO(file);
        SDL_DestroySurface(surface);
        return bytes;
    }
}

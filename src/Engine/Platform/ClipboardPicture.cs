using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>Copies a picture to the clipboard as PNG and as BMP, because some programs can only paste the latter.</summary>
static unsafe class ClipboardPicture
{
    const string Png = "image/png", Bmp = "image/bmp";

    /// <summary>
    /// The picture in both formats. Other programs read it whenever they paste, so it must stay at its place in memory until the
    /// next picture is copied.
    /// </summary>
    static byte[] png = [], bmp = [];

    public static bool Set(byte[] picture)
    {
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) == 0)
            return false;
        png = GC.AllocateUninitializedArray<byte>(picture.Length, pinned: true);
        picture.CopyTo(png, 0);
        bmp = ToBmp(picture);
        return SDL_SetClipboardData(&Read, null, 0, [Png, Bmp]);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static nint Read(nint data, byte* mimeType, nuint* length)
    {
        var bytes = Marshal.PtrToStringUTF8((nint)mimeType) switch { Png => png, Bmp => bmp, _ => [] };
        *length = (nuint)bytes.Length;
        return bytes.Length == 0 ? 0 : Marshal.UnsafeAddrOfPinnedArrayElement(bytes, 0);
    }

    static byte[] ToBmp(byte[] picture)
    {
        using var image = SKImage.FromEncodedData(picture);
        using var pixels = new SKBitmap(new SKImageInfo(image.Width, image.Height, SKColorType.Bgra8888));
        using (var canvas = new SKCanvas(pixels))
        {
            canvas.Clear(SKColors.White);
            canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default);
        }
        var surface = SDL_CreateSurfaceFrom(
            pixels.Width, pixels.Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, pixels.GetPixels(), pixels.RowBytes);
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

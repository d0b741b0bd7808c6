using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zoqa.Engine.Typography;

/// <summary>
/// Letters with their positions, in the form that Skia draws fastest. Unlike an SKTextBlob it can be refilled, so that a number
/// that changes in every frame does not allocate memory.
/// </summary>
sealed partial class GlyphBlob
{
    const string Skia = "libSkiaSharp";
    nint handle;

    ~GlyphBlob() => Clear();

    public void Fill(SKTextBlobBuilder builder)
    {
        Clear();
        handle = sk_textblob_builder_make(builder.Handle);
    }

    public void Clear()
    {
        if (handle != 0)
            sk_textblob_unref(handle);
        handle = 0;
    }

    public void Draw(SKCanvas canvas, float x, float y, SKPaint paint)
    {
        if (handle != 0)
            sk_canvas_draw_text_blob(canvas.Handle, handle, x, y, paint.Handle);
    }

    [LibraryImport(Skia)]
    private static partial nint sk_textblob_builder_make(nint builder);

    [LibraryImport(Skia)]
    private static partial void sk_textblob_unref(nint blob);

    [LibraryImport(Skia)]
    private static partial void sk_canvas_draw_text_blob(nint canvas, nint blob, float x, float y, nint paint);
}

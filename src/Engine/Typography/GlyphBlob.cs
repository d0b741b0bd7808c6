using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zoqa.Engine.Typography;

/// <summary>
/// Letters in their places, in the form that Skia draws quickest. It can be filled again and again, where an
/// SKTextBlob would be one more object for every number that ticks.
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

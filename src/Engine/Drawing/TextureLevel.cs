using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// A texture in full, half or quarter size. It is sharpest, and fastest to draw, in the size whose pixels are about as large as
/// those of the screen. A density says how many screen pixels a pixel of the full texture takes up.
/// </summary>
sealed class TextureLevel(SKImage image, float scale, TextureLevel? half = null) : IDisposable
{
    /// <summary>Screen pixels per pixel of this level below which it needs mipmaps to look smooth.</summary>
    const float MipmapsBelow = 0.7f;

    /// <summary>
    /// Highest density at which the quarter size is used. It is a little too small then, but that is not visible.
    /// </summary>
    const float MaxQuarterDensity = 0.255f;

    /// <summary>
    /// Highest density at which the half size is used. With 0.5, a window that fills a common display would need nearly every
    /// texture in full size, and so would sprites that pulse.
    /// </summary>
    public const float MaxHalfDensity = 0.6f;

    static readonly SKSamplingOptions plain = new(SKFilterMode.Linear), mipmapped = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    SKShader? plainShader, mipmappedShader;

    public SKImage Image => image;

    /// <summary>Size relative to the full texture: 1, 0.5 or 0.25.</summary>
    public float Scale => scale;

    public bool IsFull => scale == 1;

    /// <summary>Memory that this level and all smaller ones take up.</summary>
    public long Bytes => image.Info.BytesSize64 + (half?.Bytes ?? 0);

    public static bool NeedsFull(float density) => density > MaxHalfDensity;

    /// <summary>The smallest level that is large enough for a density.</summary>
    public TextureLevel For(float density)
    {
        var isNextTooSmall = density > (IsFull ? MaxHalfDensity : MaxQuarterDensity);
        if (isNextTooSmall || scale <= 0.25f)
            return this;
        // Images in GPU memory are not halved.
        if (half == null && image.IsTextureBacked)
            return this;
        half ??= HalfOf(image, scale);
        return half.For(density);
    }

    /// <summary>Disposes of this level and returns the half size.</summary>
    public TextureLevel Shrink()
    {
        var small = half ?? HalfOf(image, scale);
        half = null;
        Dispose();
        return small;
    }

    /// <summary>Converts a part of the texture from pixels of the full size to pixels of this level.</summary>
    public SKRect PartOf(SKRect full) => new(full.Left * scale, full.Top * scale, full.Right * scale, full.Bottom * scale);

    public SKSamplingOptions Sampling(float density) => NeedsMipmaps(density) ? mipmapped : plain;

    /// <summary>A shader that paints with the texture, for drawing many sprites in one call.</summary>
    public SKShader Shader(float density) => NeedsMipmaps(density) ? mipmappedShader ??= Create(mipmapped) : plainShader ??= Create(plain);

    public void Dispose()
    {
        plainShader?.Dispose();
        mipmappedShader?.Dispose();
        half?.Dispose();
        image.Dispose();
    }

    /// <summary>Halves an image; each pixel becomes the average of four.</summary>
    static TextureLevel HalfOf(SKImage image, float scale)
    {
        using var surface = SKSurface.Create(new SKImageInfo((image.Width + 1) / 2, (image.Height + 1) / 2));
        surface.Canvas.Scale(0.5f);
        surface.Canvas.DrawImage(image, 0, 0, plain);
        return new(surface.Snapshot(), scale / 2);
    }

    bool NeedsMipmaps(float density) => density < MipmapsBelow * scale;

    SKShader Create(SKSamplingOptions sampling) => image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, sampling);
}

using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// A texture in one of the sizes in which it is drawn: the full one, a half or a quarter. Where a pixel of it meets one
/// of the screen, it is crisp and quick.
/// </summary>
sealed class TextureLevel(SKImage image, float scale, TextureLevel? half = null) : IDisposable
{
    /// <summary>With fewer pixels of the screen for one of the picture, still smaller levels made by Skia smooth it.</summary>
    const float Shrunk = 0.7f;

    /// <summary>Of a quarter's pixels some may be missing.</summary>
    const float Enough = 0.51f;

    /// <summary>Of a half's more: else a window that fills a common display, and whatever pulses, would have every page held in full.</summary>
    public const float EnoughForHalf = 0.6f;

    static readonly SKSamplingOptions near = new(SKFilterMode.Linear), far = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    SKShader? nearShader, farShader;

    public SKImage Image => image;

    /// <summary>Its size in relation to the full one.</summary>
    public float Scale => scale;

    public bool IsFull => scale == 1;

    /// <summary>What it needs in memory, with the smaller ones.</summary>
    public long Bytes => image.Info.BytesSize64 + (half?.Bytes ?? 0);

    /// <summary>Whether a half would be too small.</summary>
    /// <param name="density">Pixels of the screen for one of the full picture.</param>
    public static bool NeedsFull(float density) => density > EnoughForHalf;

    /// <summary>The smallest level that is large enough.</summary>
    /// <inheritdoc cref="NeedsFull"/>
    public TextureLevel For(float density) =>
        density > (IsFull ? EnoughForHalf : Enough * scale) || scale <= 0.25f || half == null && image.IsTextureBacked ? this : (half ??= HalfOf(image, scale)).For(density);

    /// <summary>The half size alone; this one goes.</summary>
    public TextureLevel Shrink()
    {
        var small = half ?? HalfOf(image, scale);
        half = null;
        Dispose();
        return small;
    }

    /// <summary>In pixels of this level.</summary>
    public SKRect PartOf(SKRect full) => new(full.Left * scale, full.Top * scale, full.Right * scale, full.Bottom * scale);

    public SKSamplingOptions Sampling(float density) => IsShrunk(density) ? far : near;

    /// <summary>The picture as a paint, for many sprites at one stroke.</summary>
    public SKShader Shader(float density) => IsShrunk(density) ? farShader ??= Create(far) : nearShader ??= Create(near);

    public void Dispose()
    {
        nearShader?.Dispose();
        farShader?.Dispose();
        half?.Dispose();
        image.Dispose();
    }

    /// <summary>Each pixel is the mean of four.</summary>
    static TextureLevel HalfOf(SKImage image, float scale)
    {
        using var surface = SKSurface.Create(new SKImageInfo((image.Width + 1) / 2, (image.Height + 1) / 2));
        surface.Canvas.Scale(0.5f);
        surface.Canvas.DrawImage(image, 0, 0, near);
        return new(surface.Snapshot(), scale / 2);
    }

    bool IsShrunk(float density) => density < Shrunk * scale;

    SKShader Create(SKSamplingOptions sampling) => image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, sampling);
}

using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// A texture in one of the two sizes in which it is drawn: the full one, or half of it for small windows, where a pixel
/// of it then meets one of the screen, which is crisp and quick.
/// </summary>
sealed class TextureLevel(SKImage image, float scale) : IDisposable
{
    /// <summary>Below this many pixels of the screen for one of the picture, smaller levels made by Skia smooth it.</summary>
    const float Shrunk = 0.7f;

    const float Half = 0.51f;

    static readonly SKSamplingOptions near = new(SKFilterMode.Linear), far = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    SKShader? nearShader, farShader;

    public SKImage Image => image;

    /// <summary>Its size in relation to the full one.</summary>
    public float Scale => scale;

    public static bool IsHalfEnough(float density) => density <= Half;

    /// <param name="density">Pixels of the screen for one of the full picture.</param>
    public SKSamplingOptions Sampling(float density) => IsShrunk(density) ? far : near;

    /// <summary>The picture as a paint, for many sprites at one stroke.</summary>
    public SKShader Shader(float density) => IsShrunk(density) ? farShader ??= Create(far) : nearShader ??= Create(near);

    /// <summary>Every other pixel with its three neighbours.</summary>
    public static TextureLevel HalfOf(SKImage image)
    {
        using var surface = SKSurface.Create(new SKImageInfo((image.Width + 1) / 2, (image.Height + 1) / 2));
        surface.Canvas.Scale(0.5f);
        surface.Canvas.DrawImage(image, 0, 0, near);
        return new(surface.Snapshot(), 0.5f);
    }

    public void Dispose()
    {
        nearShader?.Dispose();
        farShader?.Dispose();
        if (scale < 1)
            image.Dispose();
    }

    bool IsShrunk(float density) => density < Shrunk * scale;

    SKShader Create(SKSamplingOptions sampling) => image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, sampling);
}

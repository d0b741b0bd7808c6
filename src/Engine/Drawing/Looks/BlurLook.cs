using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>Blurs a visual.</summary>
/// <param name="radius">Strength of the blur, in local units of the visual.</param>
public sealed class BlurLook(float radius) : Look
{
    readonly SKPaint layer = new() { ImageFilter = SKImageFilter.CreateBlur(radius, radius) };

    protected internal override float Reach => 3 * radius;

    protected internal override void Begin(SKCanvas canvas, Rect area) => canvas.SaveLayer(layer);
}

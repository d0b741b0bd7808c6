using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>Out of focus.</summary>
/// <param name="radius">In the units of what wears it.</param>
public sealed class BlurLook(float radius) : Look
{
    readonly SKPaint layer = new() { ImageFilter = SKImageFilter.CreateBlur(radius, radius) };

    protected internal override float Reach => 3 * radius;

    protected internal override void Begin(SKCanvas canvas, Rect area) => canvas.SaveLayer(layer);
}

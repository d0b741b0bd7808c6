using System.Numerics;
using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// Converts local coordinates to pixels. Stored as two vectors instead of a matrix, because a matrix is written number by number,
/// and reading it as a whole right after that stalls the CPU.
/// </summary>
/// <param name="Axes">One local unit in pixels: along the x axis (X, Y) and along the y axis (Z, W).</param>
/// <param name="Origin">Pixel at which the local origin lies.</param>
readonly record struct PixelTransform(Vector4 Axes, Vector2 Origin)
{
    public PixelTransform(Vector2 x, Vector2 y, Vector2 origin) : this(new Vector4(x, y.X, y.Y), origin) { }

    public Vector2 X => new(Axes.X, Axes.Y);

    public Vector2 Y => new(Axes.Z, Axes.W);

    public bool IsAxisAligned => Axes is { Y: 0, Z: 0 };

    public Vector2 ToPixels(Vector2 point) => X * point.X + Y * point.Y + Origin;

    /// <summary>The transform for units that are longer by these factors.</summary>
    public PixelTransform Scaled(float x, float y) => this with { Axes = Axes * new Vector4(x, x, y, y) };

    /// <summary>The transform for other local coordinates, given by their origin and by one unit along their x axis.</summary>
    public PixelTransform Turned(Vector2 origin, Vector2 xAxis) =>
        new(X * xAxis.X + Y * xAxis.Y, Y * xAxis.X - X * xAxis.Y, ToPixels(origin));

    public PixelTransform Moved(Vector2 pixels) => this with { Origin = Origin + pixels };

    public SKMatrix ToSkia() => new(Axes.X, Axes.Z, Origin.X, Axes.Y, Axes.W, Origin.Y, 0, 0, 1);
}

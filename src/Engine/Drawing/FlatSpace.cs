using System.Numerics;
using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// How a flat space lies among pixels. It is held in two vectors, as the numbers of a matrix are written one by one but read
/// together, and the processor has to wait for that.
/// </summary>
/// <param name="Axes">Where a unit along x leads, then where one along y does.</param>
readonly record struct FlatSpace(Vector4 Axes, Vector2 Origin)
{
    public FlatSpace(Vector2 x, Vector2 y, Vector2 origin) : this(new Vector4(x, y.X, y.Y), origin) { }

    public Vector2 X => new(Axes.X, Axes.Y);

    public Vector2 Y => new(Axes.Z, Axes.W);

    public bool IsUpright => Axes is { Y: 0, Z: 0 };

    public Vector2 ToPixels(Vector2 point) => X * point.X + Y * point.Y + Origin;

    /// <summary>A space within this one; each of its units is as long as so many of this one.</summary>
    public FlatSpace Scaled(float x, float y) => this with { Axes = Axes * new Vector4(x, x, y, y) };

    /// <summary>A space within this one: its origin, and where a unit along its x axis leads.</summary>
    public FlatSpace Turned(Vector2 at, Vector2 across) => new(X * across.X + Y * across.Y, Y * across.X - X * across.Y, ToPixels(at));

    public FlatSpace Moved(Vector2 pixels) => this with { Origin = Origin + pixels };

    public SKMatrix ToSkia() => new(Axes.X, Axes.Z, Origin.X, Axes.Y, Axes.W, Origin.Y, 0, 0, 1);
}

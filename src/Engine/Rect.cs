using System.Numerics;

namespace Zoqa.Engine;

/// <summary>A rectangle whose y axis points up: (X, Y) is the lower left corner.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Size => new(Width, Height);
    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(Right, Top);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public static Rect FromMinMax(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);

    /// <summary>A rectangle whose pivot, a share of its sides, lies at a point.</summary>
    public static Rect Around(Vector2 point, Vector2 size, Vector2 pivot) =>
        new(point.X - size.X * pivot.X, point.Y - size.Y * pivot.Y, size.X, size.Y);

    public bool Contains(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Top;

    /// <summary>The point at a share of the sides: (0, 0) lower left, (1, 1) upper right.</summary>
    public Vector2 At(Vector2 share) => new(X + Width * share.X, Y + Height * share.Y);

    /// <summary>How much room two have in common.</summary>
    public float Overlap(Rect other)
    {
        var shared = Vector2.Min(Max, other.Max) - Vector2.Max(Min, other.Min);
        return Math.Max(0, shared.X) * Math.Max(0, shared.Y);
    }

    public Rect Grow(float margin) => new(X - margin, Y - margin, Width + 2 * margin, Height + 2 * margin);
}

using System.Numerics;

namespace Zoqa.Engine;

/// <summary>A rectangle whose y axis points up: <paramref name="Min"/> is the lower left corner.</summary>
public readonly record struct Rect(Vector2 Min, Vector2 Size)
{
    public Rect(float x, float y, float width, float height) : this(new(x, y), new(width, height)) { }

    public float X { get => Min.X; init => Min = Min with { X = value }; }
    public float Y { get => Min.Y; init => Min = Min with { Y = value }; }
    public float Width { get => Size.X; init => Size = Size with { X = value }; }
    public float Height { get => Size.Y; init => Size = Size with { Y = value }; }
    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Max => Min + Size;
    public Vector2 Center => Min + Size / 2;

    public static Rect FromMinMax(Vector2 min, Vector2 max) => new(min, max - min);

    /// <summary>Creates a rectangle whose pivot is at a point.</summary>
    /// <param name="pivot">Relative to the size: (0, 0) is the lower left corner, (1, 1) the upper right one.</param>
    public static Rect Around(Vector2 point, Vector2 size, Vector2 pivot) => new(point - size * pivot, size);

    public bool Contains(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Top;

    /// <summary>Returns the point at a relative position: (0, 0) is the lower left corner, (1, 1) the upper right one.</summary>
    public Vector2 At(Vector2 relative) => Min + Size * relative;

    /// <summary>Size of the area that two rectangles have in common.</summary>
    public float Overlap(Rect other)
    {
        var shared = Vector2.Min(Max, other.Max) - Vector2.Max(Min, other.Min);
        return Math.Max(0, shared.X) * Math.Max(0, shared.Y);
    }

    public Rect Grow(float margin) => new(Min - new Vector2(margin), Size + new Vector2(2 * margin));
}

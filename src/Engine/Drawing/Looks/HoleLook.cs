using System.Numerics;
using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>A rectangle with rounded corners. If their radius is half its size, it is a circle.</summary>
public readonly record struct Hole(Rect Area, float Corner = 0);

/// <summary>Cuts one or two holes into a visual, given in its local coordinates.</summary>
public sealed class HoleLook : Look
{
    readonly SKRoundRect shape = new();
    Hole first, second;

    public Hole First { get => first; set => Change(ref first, value); }

    public Hole Second { get => second; set => Change(ref second, value); }

    /// <summary>Whether clicks and touches go through the holes, to what lies behind.</summary>
    public bool LetsPointersThrough { get; set; }

    protected internal override bool Covers(Vector2 point) =>
        !LetsPointersThrough || !first.Area.Contains(point) && !second.Area.Contains(point);

    protected internal override void Begin(SKCanvas canvas, Rect area)
    {
        Cut(canvas, first);
        Cut(canvas, second);
    }

    void Cut(SKCanvas canvas, Hole hole)
    {
        if (hole.Area.Width <= 0 || hole.Area.Height <= 0)
            return;
        shape.SetRect(new(hole.Area.X, hole.Area.Y, hole.Area.Right, hole.Area.Top), hole.Corner, hole.Corner);
        canvas.ClipRoundRect(shape, SKClipOperation.Difference, antialias: true);
    }

    static void Change(ref Hole hole, Hole value)
    {
        if (hole == value)
            return;
        hole = value;
        World.Current.Redraw();
    }
}

/*
 * Draws a line through points, either as one stroked path or as copies of a sprite laid along it.
 * The path is built when first needed and kept until the points change, so each edit of them has
 * to end in Changed, which drops the path and asks for a redraw. The pattern keeps nothing between
 * drawings: its sprites are placed anew each time.
 */
using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Drawing;

/// <summary>A line through a list of points, with rounded ends and joints. Points can be added at any time.</summary>
public sealed class LineRenderer : Renderer, ITinted
{
    readonly List<Vector2> points = [];
    readonly SKPathBuilder builder = new();
    /// <summary>
    /// Holds only the centre line; width and colour are applied when it is stroked, so changing
    /// those leaves it valid.
    /// </summary>
    SKPath? path;
    float width = 0.1f;
    Color color = Color.White;
    Sprite? pattern;

    public int Count => points.Count;

    public Vector2 this[int index]
    {
        get => points[index];
        set
        {
            if (points[index] == value)
                return;
            points[index] = value;
            Changed();
        }
    }

    /// <summary>All points in local coordinates, written as "x,y x,y".</summary>
    public string Points
    {
        get => PointList.Write(points);
        set
        {
            PointList.Read(value, points);
            Changed();
        }
    }

    public float Width { get => width; set => Change(ref width, value); }

    public Color Color { get => color; set => Change(ref color, value); }

    /// <summary>Sprite that is repeated along the line, scaled to its width. Without one the line has a plain colour.</summary>
    public Sprite? Pattern { get => pattern; set => Change(ref pattern, value); }

    internal override int Effort => 400_000;

    public override Rect Bounds
    {
        get
        {
            if (points.Count == 0)
                return default;
            var (min, max) = (points[0], points[0]);
            foreach (var point in points)
                (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
            return Rect.FromMinMax(min, max).Grow(width / 2);
        }
    }

    public void Add(Vector2 point)
    {
        points.Add(point);
        Changed();
    }

    public void Clear()
    {
        points.Clear();
        Changed();
    }

    protected internal override void Draw(Painter painter)
    {
        // Build relies on this check, because it reads the first point without one.
        if (points.Count < 2 || width <= 0)
            return;
        if (pattern != null)
            DrawPattern(pattern, painter);
        else
            DrawPlain(painter);
    }

    void DrawPlain(Painter painter)
    {
        path ??= Build();
        painter.Canvas.DrawPath(path, painter.Stroke(color, width));
    }

    SKPath Build()
    {
        builder.MoveTo(points[0].X, points[0].Y);
        for (var i = 1; i < points.Count; i++)
            builder.LineTo(points[i].X, points[i].Y);
        // Detaching also empties the builder, so the next path starts without the old points.
        return builder.Detach();
    }

    void Changed()
    {
        path?.Dispose();
        path = null;
        Redraw();
    }

    void DrawPattern(Sprite sprite, Painter painter)
    {
        var scale = width / sprite.Size.Y;
        var step = sprite.Size.X * scale;
        // Distance from the start of the current segment to the centre of the next sprite.
        var next = step / 2;
        for (var i = 1; i < points.Count; i++)
        {
            var segment = points[i] - points[i - 1];
            var length = segment.Length();
            for (; next <= length; next += step)
                painter.Draw(sprite, points[i - 1] + segment * (next / length), segment * (scale / length), color);
            // Carries the remainder around the corner, which keeps the spacing even. With a step
            // of 0.2 and a length of 0.45, sprites lie at 0.1 and 0.3, and the next one 0.05 into
            // the following segment. The remainder is above 0, so a segment between two equal
            // points gets no sprite and nothing is divided by its zero length.
            next -= length;
        }
    }
}

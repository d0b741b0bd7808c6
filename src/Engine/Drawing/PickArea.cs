using System.Numerics;

namespace Zoqa.Engine.Drawing;

/// <summary>The area in which an object of the world can be clicked or touched.</summary>
public abstract class PickArea : Component
{
    static readonly List<Renderer> children = [];

    /// <summary>Rectangle around the whole area, in local coordinates.</summary>
    public abstract Rect Bounds { get; }

    /// <summary>
    /// The frontmost area at a point of the world, in the order in which objects are drawn; null if there is none.
    /// </summary>
    public static PickArea? At(Vector3 world) => World.Current.Stage.Pick(world);

    /// <summary>
    /// Whether a point of the world is seen within the area. Takes the object's rotation and scale into account.
    /// </summary>
    public bool Contains(Vector3 world) => Covers(Transform.LocalPoint(world));

    /// <summary>
    /// Whether this area is in front of one that comes earlier in the tree. True if both belong to the same renderer.
    /// </summary>
    internal bool IsInFrontOf(PickArea earlier) => (Renderer, earlier.Renderer) switch
    {
        (null, not null) => false,
        ({ } mine, { } other) => mine.CompareTo(other) >= 0,
        _ => true,
    };

    /// <summary>
    /// The renderer that belongs to the area: on the same object, otherwise the frontmost one below it, otherwise the nearest one
    /// above it.
    /// </summary>
    Renderer? Renderer
    {
        get
        {
            if (GetComponent<Renderer>() is { } own)
                return own;
            children.Clear();
            GameObject.GetComponentsInChildren(children);
            return children.Max() ?? GameObject.GetComponentInParent<Renderer>();
        }
    }

    /// <summary>Whether a point in local coordinates lies in the area.</summary>
    protected abstract bool Covers(Vector2 point);
}

public sealed class BoxArea : PickArea
{
    public Vector2 Size { get; set; } = Vector2.One;

    public Vector2 Center { get; set; }

    public override Rect Bounds => Rect.Around(Center, Size, new(0.5f));

    protected override bool Covers(Vector2 point) => Bounds.Contains(point);
}

public sealed class PolygonArea : PickArea
{
    readonly List<Vector2> corners = [];

    /// <summary>The corners in local coordinates, written as "x,y x,y x,y".</summary>
    public string Points
    {
        get => PointList.Write(corners);
        set => PointList.Read(value, corners);
    }

    public override Rect Bounds => corners.Count == 0
        ? default
        : Rect.FromMinMax(corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));

    /// <summary>A point is inside when a ray from it to the right crosses an odd number of sides.</summary>
    protected override bool Covers(Vector2 point)
    {
        var inside = false;
        for (int i = 0, j = corners.Count - 1; i < corners.Count; j = i++)
        {
            var (a, b) = (corners[i], corners[j]);
            if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y))
                inside = !inside;
        }
        return inside;
    }
}

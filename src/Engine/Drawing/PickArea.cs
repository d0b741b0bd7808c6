using System.Numerics;

namespace Zoqa.Engine.Drawing;

/// <summary>Where an object of the world can be touched.</summary>
public abstract class PickArea : Component
{
    static readonly List<Renderer> below = [];

    /// <summary>Holds all of it, in this object's space.</summary>
    public abstract Rect Bounds { get; }

    /// <summary>The front-most area under a point of the world: the order is that in which things are drawn.</summary>
    public static PickArea? At(Vector3 world) => World.Current.Stage.Pick(world);

    /// <summary>Whether a point of the world lies on it, turned and tilted as it may be.</summary>
    public bool Contains(Vector3 world) => Covers(Transform.LocalPoint(world));

    /// <summary>What is drawn later lies before what was drawn earlier; of equals, this one does.</summary>
    internal bool IsBefore(PickArea earlier) => (Shown, earlier.Shown) switch
    {
        (null, not null) => false,
        ({ } mine, { } other) => mine.CompareTo(other) >= 0,
        _ => true,
    };

    /// <summary>The picture that it belongs to: on the object itself, else the front-most below it, else above it.</summary>
    Renderer? Shown
    {
        get
        {
            if (GetComponent<Renderer>() is { } own)
                return own;
            below.Clear();
            GameObject.GetComponentsInChildren(below);
            return below.Max() ?? GameObject.GetComponentInParent<Renderer>();
        }
    }

    /// <summary>The same in this object's own space.</summary>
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

    /// <summary>The corners as "x,y x,y x,y".</summary>
    public string Points
    {
        get => PointList.Write(corners);
        set => PointList.Read(value, corners);
    }

    public override Rect Bounds => corners.Count == 0 ? default : Rect.FromMinMax(corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));

    /// <summary>Inside is where a ray to the right crosses an odd number of sides.</summary>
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

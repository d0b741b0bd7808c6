using System.Numerics;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Typography;

namespace Zoqa.Engine.UI;

/// <summary>Places the active children of an object in an order.</summary>
public abstract class LayoutGroup : LayoutController, ILayoutElement
{
    readonly List<RectTransform> children = [];
    Border padding;
    HorizontalAlign align = HorizontalAlign.Left;
    VerticalAlign verticalAlign = VerticalAlign.Top;
    int version = -1;

    /// <summary>Room kept free around the children.</summary>
    public Border Padding { get => padding; set => Change(ref padding, value); }

    /// <summary>Where the children gather when there is room left.</summary>
    public HorizontalAlign Align { get => align; set => Change(ref align, value); }

    public VerticalAlign VerticalAlign { get => verticalAlign; set => Change(ref verticalAlign, value); }

    public float PreferredWidth => Measure(Axis.Horizontal).Preferred;

    public float PreferredHeight => Measure(Axis.Vertical).Preferred;

    public abstract LayoutSize Measure(Axis axis);

    internal abstract void Arrange(Axis axis);

    /// <summary>Those that take part.</summary>
    internal List<RectTransform> Children
    {
        get
        {
            if (version != GameObject.World.HierarchyVersion)
                Collect();
            return children;
        }
    }

    internal override void MarkChanged()
    {
        base.MarkChanged();
        version = -1;
    }

    private protected override int Fingerprint()
    {
        var print = new HashCode();
        print.Add(RectTransform.Size);
        foreach (var child in Children)
        {
            print.Add(child.GameObject.Id);
            print.Add(child.Size);
        }
        return print.ToHashCode();
    }

    /// <summary>The padding before the first child: at the left, or at the top.</summary>
    private protected float Start(Axis axis) => axis == Axis.Horizontal ? padding.Left : padding.Top;

    private protected float PaddingAlong(Axis axis) => axis == Axis.Horizontal ? padding.Left + padding.Right : padding.Bottom + padding.Top;

    /// <summary>How much of the room left over lies before the children: nothing, half or all of it.</summary>
    private protected float ShareBefore(Axis axis) => axis == Axis.Horizontal
        ? align switch { HorizontalAlign.Left => 0, HorizontalAlign.Right => 1, _ => 0.5f }
        : verticalAlign switch { VerticalAlign.Top => 0, VerticalAlign.Bottom => 1, _ => 0.5f };

    /// <summary>Puts a child at a distance from the left or upper edge.</summary>
    private protected void Put(RectTransform child, Axis axis, float distance)
    {
        var (frame, size, pivot, place) = (RectTransform.Rect, child.Size, child.Pivot, child.LocalPosition);
        child.LocalPosition = axis == Axis.Horizontal
            ? place with { X = frame.X + distance + size.X * pivot.X }
            : place with { Y = frame.Top - distance - size.Y * (1 - pivot.Y) };
    }

    private protected static float Length(Vector2 size, Axis axis) => axis == Axis.Horizontal ? size.X : size.Y;

    void Collect()
    {
        version = GameObject.World.HierarchyVersion;
        children.Clear();
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i) is RectTransform { GameObject.ActiveInHierarchy: true } child
                && child.GetComponent<LayoutElement>() is not { IgnoreLayout: true, IsActiveAndEnabled: true })
                children.Add(child);
    }
}

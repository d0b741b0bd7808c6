using System.Numerics;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Typography;

namespace Zoqa.Engine.UI;

/// <summary>Arranges the active children of an object.</summary>
public abstract class LayoutGroup : LayoutController, ILayoutElement
{
    readonly List<RectTransform> children = [];
    Border padding;
    HorizontalAlign align = HorizontalAlign.Left;
    VerticalAlign verticalAlign = VerticalAlign.Top;

    /// <summary>Version of the tree of objects for which the <see cref="children"/> were collected.</summary>
    int hierarchyVersion = -1;

    /// <summary>Free space around the children.</summary>
    public Border Padding { get => padding; set => Change(ref padding, value); }

    /// <summary>Where the children are placed if they do not need the whole width.</summary>
    public HorizontalAlign Align { get => align; set => Change(ref align, value); }

    public VerticalAlign VerticalAlign { get => verticalAlign; set => Change(ref verticalAlign, value); }

    public float PreferredWidth => Measure(Axis.Horizontal).Preferred;

    public float PreferredHeight => Measure(Axis.Vertical).Preferred;

    public abstract LayoutSize Measure(Axis axis);

    internal abstract void Arrange(Axis axis);

    /// <summary>The children that are arranged.</summary>
    internal List<RectTransform> Children
    {
        get
        {
            if (hierarchyVersion != GameObject.World.HierarchyVersion)
                Collect();
            return children;
        }
    }

    internal override void MarkChanged()
    {
        base.MarkChanged();
        hierarchyVersion = -1;
    }

    private protected override int Fingerprint()
    {
        var hash = new HashCode();
        hash.Add(RectTransform.Size);
        foreach (var child in Children)
        {
            hash.Add(child.GameObject.Id);
            hash.Add(child.Size);
        }
        return hash.ToHashCode();
    }

    /// <summary>Padding in front of the first child: on the left, or at the top.</summary>
    private protected float Start(Axis axis) => axis == Axis.Horizontal ? padding.Left : padding.Top;

    private protected float PaddingAlong(Axis axis) => axis == Axis.Horizontal ? padding.Left + padding.Right : padding.Bottom + padding.Top;

    /// <summary>Part of the free space that is in front of the children: 0, 0.5 or 1, depending on the alignment.</summary>
    private protected float FractionBefore(Axis axis) => axis == Axis.Horizontal
        ? align switch { HorizontalAlign.Left => 0, HorizontalAlign.Right => 1, _ => 0.5f }
        : verticalAlign switch { VerticalAlign.Top => 0, VerticalAlign.Bottom => 1, _ => 0.5f };

    /// <summary>Positions a child at a distance from the left or upper edge.</summary>
    private protected void Put(RectTransform child, Axis axis, float distance)
    {
        var area = RectTransform.Rect;
        var size = child.Size;
        var position = child.LocalPosition;
        child.LocalPosition = axis == Axis.Horizontal
            ? position with { X = area.X + distance + size.X * child.Pivot.X }
            : position with { Y = area.Top - distance - size.Y * (1 - child.Pivot.Y) };
    }

    /// <summary>The width or height of a size, depending on the axis.</summary>
    private protected static float Length(Vector2 size, Axis axis) => axis == Axis.Horizontal ? size.X : size.Y;

    void Collect()
    {
        hierarchyVersion = GameObject.World.HierarchyVersion;
        children.Clear();
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i) is RectTransform { GameObject.ActiveInHierarchy: true } child
                && child.GetComponent<LayoutElement>() is not { IgnoreLayout: true, IsActiveAndEnabled: true })
                children.Add(child);
    }
}

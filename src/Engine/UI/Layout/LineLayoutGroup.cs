namespace Zoqa.Engine.UI;

public sealed class HorizontalLayoutGroup() : LineLayoutGroup(Axis.Horizontal);

public sealed class VerticalLayoutGroup() : LineLayoutGroup(Axis.Vertical);

/// <summary>Arranges children in a row from the left, or in a column from the top.</summary>
public abstract class LineLayoutGroup : LayoutGroup
{
    readonly Axis mainAxis;
    float spacing;
    bool controlWidth, controlHeight, expandWidth, expandHeight;

    private protected LineLayoutGroup(Axis mainAxis) => this.mainAxis = mainAxis;

    public float Spacing { get => spacing; set => Change(ref spacing, value); }

    /// <summary>Whether the group gives its children the width that they request. If not, they keep their own.</summary>
    public bool ControlWidth { get => controlWidth; set => Change(ref controlWidth, value); }

    public bool ControlHeight { get => controlHeight; set => Change(ref controlHeight, value); }

    /// <summary>Whether the remaining width is divided among all children.</summary>
    public bool ExpandWidth { get => expandWidth; set => Change(ref expandWidth, value); }

    public bool ExpandHeight { get => expandHeight; set => Change(ref expandHeight, value); }

    public override LayoutSize Measure(Axis axis)
    {
        var min = 0f;
        var preferred = 0f;
        var flexible = 0f;
        foreach (var child in Children)
        {
            var size = RequestOf(child, axis);
            (min, preferred, flexible) = axis == mainAxis
                ? (min + size.Min, preferred + size.Preferred, flexible + size.Flexible)
                : (MathF.Max(min, size.Min), MathF.Max(preferred, size.Preferred), MathF.Max(flexible, size.Flexible));
        }
        var around = PaddingAlong(axis) + (axis == mainAxis ? Gaps : 0);
        return new(min + around, preferred + around, flexible);
    }

    internal override void Arrange(Axis axis)
    {
        if (axis == mainAxis)
            ArrangeInLine();
        else
            foreach (var child in Children)
                Place(child, axis, Start(axis), Length(RectTransform.Size, axis) - PaddingAlong(axis));
    }

    /// <summary>Places the children one after the other. They share the space that is left over or missing.</summary>
    void ArrangeInLine()
    {
        var axis = mainAxis;
        var wanted = Measure(axis);
        var available = Length(RectTransform.Size, axis);
        var free = MathF.Max(0, available - wanted.Preferred);
        var missing = MathF.Max(0, wanted.Preferred - available);
        // How far the children shrink from their preferred to their minimum size, from 0 to 1.
        var squeeze = wanted.Preferred > wanted.Min ? MathF.Min(1, missing / (wanted.Preferred - wanted.Min)) : 0;
        var at = Start(axis) + (wanted.Flexible > 0 ? 0 : free * FractionBefore(axis));
        foreach (var child in Children)
        {
            var request = RequestOf(child, axis);
            var length = float.Lerp(request.Preferred, request.Min, squeeze);
            if (wanted.Flexible > 0)
                length += free * request.Flexible / wanted.Flexible;
            Place(child, axis, at, length);
            at += length + spacing;
        }
    }

    /// <summary>Positions a child within the space that it gets along an axis.</summary>
    void Place(RectTransform child, Axis axis, float start, float available)
    {
        var request = RequestOf(child, axis);
        var length = request.Flexible > 0 ? available : MathF.Max(request.Min, MathF.Min(request.Preferred, available));
        if (Controls(axis))
            child.SetSize(axis, length);
        else
            length = request.Preferred;
        Put(child, axis, start + (available - length) * FractionBefore(axis));
    }

    /// <summary>Sizes that a child requests; its own size if the group does not control it.</summary>
    LayoutSize RequestOf(RectTransform child, Axis axis)
    {
        var own = Length(child.Size, axis);
        var request = Controls(axis) ? Layout.Measure(child, axis) : new(own, own);
        var minFlexible = Expands(axis) ? 1 : 0;
        return new(MathF.Max(0, request.Min), MathF.Max(0, request.Preferred), MathF.Max(minFlexible, request.Flexible));
    }

    float Gaps => spacing * Math.Max(0, Children.Count - 1);

    bool Controls(Axis axis) => axis == Axis.Horizontal ? controlWidth : controlHeight;

    bool Expands(Axis axis) => axis == Axis.Horizontal ? expandWidth : expandHeight;
}

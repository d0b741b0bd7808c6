namespace Zoqa.Engine.UI;

public sealed class HorizontalLayoutGroup() : LineLayoutGroup(Axis.Horizontal);

public sealed class VerticalLayoutGroup() : LineLayoutGroup(Axis.Vertical);

/// <summary>Arranges children in a row from the left, or in a column from the top.</summary>
public abstract class LineLayoutGroup : LayoutGroup
{
    readonly Axis line;
    float spacing;
    bool controlWidth, controlHeight, expandWidth, expandHeight;

    private protected LineLayoutGroup(Axis line) => this.line = line;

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
            (min, preferred, flexible) = axis == line
                ? (min + size.Min, preferred + size.Preferred, flexible + size.Flexible)
                : (MathF.Max(min, size.Min), MathF.Max(preferred, size.Preferred), MathF.Max(flexible, size.Flexible));
        }
        var around = PaddingAlong(axis) + (axis == line ? Gaps : 0);
        return new(min + around, preferred + around, flexible);
    }

    internal override void Arrange(Axis axis)
    {
        if (axis == line)
            ArrangeAlong(axis);
        else
            foreach (var child in Children)
                Place(child, axis, Start(axis), Length(RectTransform.Size, axis) - PaddingAlong(axis));
    }

    void ArrangeAlong(Axis axis)
    {
        var wanted = Measure(axis);
        var room = Length(RectTransform.Size, axis);
        var free = MathF.Max(0, room - wanted.Preferred);
        var missing = MathF.Max(0, wanted.Preferred - room);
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
    void Place(RectTransform child, Axis axis, float start, float room)
    {
        var request = RequestOf(child, axis);
        var length = request.Flexible > 0 ? room : MathF.Max(request.Min, MathF.Min(request.Preferred, room));
        if (Controls(axis))
            child.SetSize(axis, length);
        else
            length = request.Preferred;
        Put(child, axis, start + (room - length) * FractionBefore(axis));
    }

    LayoutSize RequestOf(RectTransform child, Axis axis)
    {
        var own = Length(child.Size, axis);
        var request = Controls(axis) ? Layout.Measure(child, axis) : new(own, own);
        return new(MathF.Max(0, request.Min), MathF.Max(0, request.Preferred), Expands(axis) ? MathF.Max(1, request.Flexible) : MathF.Max(0, request.Flexible));
    }

    float Gaps => spacing * Math.Max(0, Children.Count - 1);

    bool Controls(Axis axis) => axis == Axis.Horizontal ? controlWidth : controlHeight;

    bool Expands(Axis axis) => axis == Axis.Horizontal ? expandWidth : expandHeight;
}

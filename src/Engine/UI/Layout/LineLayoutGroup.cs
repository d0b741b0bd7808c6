namespace Zoqa.Engine.UI;

public sealed class HorizontalLayoutGroup() : LineLayoutGroup(Axis.Horizontal);

public sealed class VerticalLayoutGroup() : LineLayoutGroup(Axis.Vertical);

/// <summary>Children one after the other, from the left or from the top.</summary>
public abstract class LineLayoutGroup : LayoutGroup
{
    readonly Axis line;
    float spacing;
    bool controlWidth, controlHeight, expandWidth, expandHeight;

    private protected LineLayoutGroup(Axis line) => this.line = line;

    public float Spacing { get => spacing; set => Change(ref spacing, value); }

    /// <summary>Gives children the width they would like; otherwise they keep the one they have.</summary>
    public bool ControlWidth { get => controlWidth; set => Change(ref controlWidth, value); }

    public bool ControlHeight { get => controlHeight; set => Change(ref controlHeight, value); }

    /// <summary>Shares the width that is left over among the children.</summary>
    public bool ExpandWidth { get => expandWidth; set => Change(ref expandWidth, value); }

    public bool ExpandHeight { get => expandHeight; set => Change(ref expandHeight, value); }

    public override LayoutSize Measure(Axis axis)
    {
        var (min, preferred, flexible) = (0f, 0f, 0f);
        foreach (var child in Children)
        {
            var size = Wish(child, axis);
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
        var at = Start(axis) + (wanted.Flexible > 0 ? 0 : free * ShareBefore(axis));
        foreach (var child in Children)
        {
            var wish = Wish(child, axis);
            var length = float.Lerp(wish.Preferred, wish.Min, squeeze);
            if (wanted.Flexible > 0)
                length += free * wish.Flexible / wanted.Flexible;
            Place(child, axis, at, length);
            at += length + spacing;
        }
    }

    /// <summary>Puts a child into its stretch of the line, or across it.</summary>
    void Place(RectTransform child, Axis axis, float start, float room)
    {
        var wish = Wish(child, axis);
        var length = wish.Flexible > 0 ? room : MathF.Max(wish.Min, MathF.Min(wish.Preferred, room));
        if (Controls(axis))
            child.SetSize(axis, length);
        else
            length = wish.Preferred;
        Put(child, axis, start + (room - length) * ShareBefore(axis));
    }

    LayoutSize Wish(RectTransform child, Axis axis)
    {
        var own = Length(child.Size, axis);
        var wish = Controls(axis) ? Layout.Measure(child, axis) : new(own, own);
        return new(MathF.Max(0, wish.Min), MathF.Max(0, wish.Preferred), Expands(axis) ? MathF.Max(1, wish.Flexible) : MathF.Max(0, wish.Flexible));
    }

    float Gaps => spacing * Math.Max(0, Children.Count - 1);

    bool Controls(Axis axis) => axis == Axis.Horizontal ? controlWidth : controlHeight;

    bool Expands(Axis axis) => axis == Axis.Horizontal ? expandWidth : expandHeight;
}

namespace Zoqa.Engine.UI;

/// <summary>
/// What knows how large it would like to be, in layout units: texts, images, layout groups. The width is asked for first;
/// when the height is asked for, the width is set. When the answers change, call <see cref="Layout.Changed"/>.
/// </summary>
public interface ILayoutElement
{
    float PreferredWidth { get; }

    float PreferredHeight { get; }

    /// <summary>The whole answer along one axis, for those with more to say.</summary>
    LayoutSize Measure(Axis axis) => new(Preferred: axis == Axis.Horizontal ? PreferredWidth : PreferredHeight);
}

/// <summary>How long something wants to be along one axis. Below zero it has no opinion.</summary>
/// <param name="Min">It never gets less.</param>
/// <param name="Preferred">What it gets when there is room.</param>
/// <param name="Flexible">Its share of the room that is left over.</param>
public readonly record struct LayoutSize(float Min = -1, float Preferred = -1, float Flexible = -1)
{
    public static readonly LayoutSize None = new(-1);

    /// <summary>Two answers for one object: the larger one counts.</summary>
    public LayoutSize Or(LayoutSize other) =>
        new(MathF.Max(Min, other.Min), MathF.Max(Preferred, other.Preferred), MathF.Max(Flexible, other.Flexible));

    /// <summary>The same, but wherever this one has an opinion it holds.</summary>
    public LayoutSize Over(LayoutSize other) =>
        new(Min >= 0 ? Min : other.Min, Preferred >= 0 ? Preferred : other.Preferred, Flexible >= 0 ? Flexible : other.Flexible);
}

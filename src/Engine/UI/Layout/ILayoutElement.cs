namespace Zoqa.Engine.UI;

/// <summary>
/// A component with a preferred size, in layout units, such as a text or an image. The height is only read after the width has
/// been set. When the preferred size changes, call <see cref="Layout.Changed"/>.
/// </summary>
public interface ILayoutElement
{
    float PreferredWidth { get; }

    float PreferredHeight { get; }

    /// <summary>All sizes along one axis. Override it if the component has more than a preferred size.</summary>
    LayoutSize Measure(Axis axis) => new(Preferred: axis == Axis.Horizontal ? PreferredWidth : PreferredHeight);
}

/// <summary>
/// Sizes that an object requests from a layout, along one axis. A negative number means that it requests nothing.
/// </summary>
/// <param name="Min">Minimum size, even if there is not enough space.</param>
/// <param name="Preferred">Size if there is enough space.</param>
/// <param name="Flexible">Part of the remaining space, relative to what the other children request.</param>
public readonly record struct LayoutSize(float Min = -1, float Preferred = -1, float Flexible = -1)
{
    public static readonly LayoutSize None = new(-1);

    /// <summary>Combines the requests of two components of an object, by using the larger values.</summary>
    public LayoutSize Max(LayoutSize other) =>
        new(MathF.Max(Min, other.Min), MathF.Max(Preferred, other.Preferred), MathF.Max(Flexible, other.Flexible));

    /// <summary>Uses the other request where this one requests nothing.</summary>
    public LayoutSize OrElse(LayoutSize other) =>
        new(Min >= 0 ? Min : other.Min, Preferred >= 0 ? Preferred : other.Preferred, Flexible >= 0 ? Flexible : other.Flexible);
}

namespace Zoqa.Engine.UI;

/// <summary>
/// Sets the size that an object requests from its layout group. With -1, this is left to the text or image on the object.
/// </summary>
public sealed class LayoutElement : Component
{
    bool ignoreLayout;
    float minWidth = -1, minHeight = -1, preferredWidth = -1, preferredHeight = -1, flexibleWidth = -1, flexibleHeight = -1;

    /// <summary>Whether the layout group leaves the object where it is.</summary>
    public bool IgnoreLayout { get => ignoreLayout; set => Change(ref ignoreLayout, value); }

    public float MinWidth { get => minWidth; set => Change(ref minWidth, value); }

    public float MinHeight { get => minHeight; set => Change(ref minHeight, value); }

    public float PreferredWidth { get => preferredWidth; set => Change(ref preferredWidth, value); }

    public float PreferredHeight { get => preferredHeight; set => Change(ref preferredHeight, value); }

    /// <summary>Part of the remaining width, relative to what the other children request.</summary>
    public float FlexibleWidth { get => flexibleWidth; set => Change(ref flexibleWidth, value); }

    public float FlexibleHeight { get => flexibleHeight; set => Change(ref flexibleHeight, value); }

    internal LayoutSize Measure(Axis axis) => axis == Axis.Horizontal
        ? new(minWidth, preferredWidth, flexibleWidth)
        : new(minHeight, preferredHeight, flexibleHeight);

    protected internal override void OnEnable() => Layout.Changed(this);

    protected internal override void OnDisable() => Layout.Changed(this);

    void Change<T>(ref T field, T value)
    {
        if (Set(ref field, value))
            Layout.Changed(this);
    }
}

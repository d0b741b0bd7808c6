namespace Zoqa.Engine.UI;

/// <summary>Says how large an object should be in its group, over the heads of the text or picture on it; -1 leaves it to them.</summary>
public sealed class LayoutElement : Component
{
    bool ignoreLayout;
    float minWidth = -1, minHeight = -1, preferredWidth = -1, preferredHeight = -1, flexibleWidth = -1, flexibleHeight = -1;

    /// <summary>The group above leaves the object where it is.</summary>
    public bool IgnoreLayout { get => ignoreLayout; set => Change(ref ignoreLayout, value); }

    public float MinWidth { get => minWidth; set => Change(ref minWidth, value); }

    public float MinHeight { get => minHeight; set => Change(ref minHeight, value); }

    public float PreferredWidth { get => preferredWidth; set => Change(ref preferredWidth, value); }

    public float PreferredHeight { get => preferredHeight; set => Change(ref preferredHeight, value); }

    /// <summary>Its share of the room that is left over.</summary>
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

namespace Zoqa.Engine.UI;

/// <summary>
/// Sets sizes or places of rectangles. It works when its own rectangle, those of its children or their wishes have
/// changed, and never before.
/// </summary>
public abstract class LayoutController : Component
{
    bool changed = true;
    int arranged;

    public RectTransform RectTransform => GameObject.RectTransform;

    /// <summary>Gives the own rectangle its size; what lies below has its size already.</summary>
    protected internal virtual void FitItself(Axis axis) { }

    /// <summary>Gives the children their places; the own rectangle has its size by then.</summary>
    protected internal virtual void Arrange(Axis axis) { }

    protected internal override void OnEnable()
    {
        Layout.Add(this);
        Layout.Changed(this);
    }

    protected internal override void OnDisable()
    {
        Layout.Remove(this);
        Layout.Changed(this);
    }

    internal bool NeedsLayout => changed || arranged != Fingerprint();

    internal void MarkChanged() => changed = true;

    internal void Remember() => (changed, arranged) = (false, Fingerprint());

    /// <summary>Differs when the sizes or objects differ that the layout was made for.</summary>
    private protected virtual int Fingerprint() => RectTransform.Size.GetHashCode();

    private protected void Change<T>(ref T field, T value)
    {
        if (Set(ref field, value))
            Layout.Changed(this);
    }
}

namespace Zoqa.Engine.UI;

/// <summary>
/// Sets the size of its own rectangle or the places of those below. It works when one of these rectangles or a wish
/// for size has changed, and never otherwise.
/// </summary>
public abstract class LayoutController : Component
{
    bool changed = true;
    int arranged;

    public RectTransform RectTransform => GameObject.RectTransform;

    internal bool NeedsLayout => changed || arranged != Fingerprint();

    /// <summary>Gives the own rectangle its size.</summary>
    internal virtual void Fit(Axis axis) { }

    internal virtual void MarkChanged() => changed = true;

    internal void Remember() => (changed, arranged) = (false, Fingerprint());

    /// <summary>Differs when the layout was made for other sizes or other objects.</summary>
    private protected virtual int Fingerprint() => RectTransform.Size.GetHashCode();

    private protected void Change<T>(ref T field, T value)
    {
        if (Set(ref field, value))
            Layout.Changed(this);
    }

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
}

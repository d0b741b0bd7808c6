namespace Zoqa.Engine.UI;

/// <summary>
/// Sets the size of its object, or arranges the objects below it. It only runs when one of them has changed its size, or the size
/// that it requests.
/// </summary>
public abstract class LayoutController : Component
{
    bool changed = true;
    int lastFingerprint;

    public RectTransform RectTransform => GameObject.RectTransform;

    internal bool NeedsLayout => changed || lastFingerprint != Fingerprint();

    /// <summary>Sets the size of the object itself.</summary>
    internal virtual void Fit(Axis axis) { }

    internal virtual void MarkChanged() => changed = true;

    /// <summary>Marks the layout as up to date.</summary>
    internal void Remember()
    {
        lastFingerprint = Fingerprint();
        changed = false;
    }

    /// <summary>Hash of all objects and sizes on which the layout depends.</summary>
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

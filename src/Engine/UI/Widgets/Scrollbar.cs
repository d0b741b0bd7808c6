namespace Zoqa.Engine.UI;

/// <summary>Shows which part of a list is visible, and scrolls it when the handle is dragged.</summary>
public sealed class Scrollbar : TrackWidget
{
    float value, size = 0.2f;

    /// <summary>Scroll position, from 0 at the start of the <see cref="Direction"/> to 1 at its end.</summary>
    public float Value
    {
        get => value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (this.value == value)
                return;
            Place(ref this.value, value);
            ValueChanged.Raise(value);
        }
    }

    /// <summary>Part of the list that is visible, from 0 to 1.</summary>
    public float Size { get => size; set => Place(ref size, Math.Clamp(value, 0, 1)); }

    [Runtime] public Signal<float> ValueChanged { get; set; } = new();

    protected override float Progress => value;

    protected override float HandleSize => size;

    public void SetWithoutNotify(float to) => Place(ref value, Math.Clamp(to, 0, 1));

    protected override void MoveTo(float progress) => Value = progress;

    private protected override void PlaceParts()
    {
        var start = value * (1 - size);
        if (Handle != null)
            Span(Handle, start, start + size);
    }
}

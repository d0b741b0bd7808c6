namespace Zoqa.Engine.UI;

/// <summary>Shows which part of something long is seen, and moves it when the handle is dragged.</summary>
public sealed class Scrollbar : TrackWidget
{
    float value, size = 0.2f;

    /// <summary>0 at the start of the direction, 1 at its end.</summary>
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

    /// <summary>The share of the whole that is seen.</summary>
    public float Size { get => size; set => Place(ref size, Math.Clamp(value, 0, 1)); }

    [Runtime] public Signal<float> ValueChanged { get; set; } = new();

    protected override float Share => value;

    protected override float HandleShare => size;

    public void SetSilently(float to) => Place(ref value, Math.Clamp(to, 0, 1));

    protected override void MoveTo(float share) => Value = share;

    private protected override void PlaceParts()
    {
        var start = value * (1 - size);
        if (Handle != null)
            Span(Handle, start, start + size);
    }
}

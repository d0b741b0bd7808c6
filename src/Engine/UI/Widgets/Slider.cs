namespace Zoqa.Engine.UI;

/// <summary>Chooses a number by dragging; locked, it is a bar that shows one.</summary>
public sealed class Slider : TrackWidget
{
    RectTransform? fill;
    float value, min, max = 1;
    bool wholeNumbers;

    public float Value
    {
        get => value;
        set
        {
            if (SetSilently(value))
                ValueChanged.Raise(this.value);
        }
    }

    public float MinValue { get => min; set => Place(ref min, value); }

    public float MaxValue { get => max; set => Place(ref max, value); }

    public bool WholeNumbers { get => wholeNumbers; set => Place(ref wholeNumbers, value); }

    /// <summary>Reaches from the start to the value.</summary>
    public RectTransform? Fill { get => fill; set => Place(ref fill, value); }

    [Runtime] public Signal<float> ValueChanged { get; set; } = new();

    protected override float Share => max > min ? Math.Clamp((value - min) / (max - min), 0, 1) : 0;

    protected override RectTransform? Track => base.Track ?? fill?.Parent as RectTransform;

    /// <summary>Changes it without a word to listeners. False when it was the same already.</summary>
    public bool SetSilently(float to)
    {
        to = Math.Clamp(wholeNumbers ? MathF.Round(to) : to, min, MathF.Max(min, max));
        if (!Set(ref value, to))
            return false;
        PlaceParts();
        return true;
    }

    protected override void MoveTo(float share) => Value = float.Lerp(min, max, share);

    private protected override void PlaceParts()
    {
        if (Handle != null)
            Span(Handle, Share, Share);
        if (fill != null)
            Span(fill, 0, Share);
    }
}

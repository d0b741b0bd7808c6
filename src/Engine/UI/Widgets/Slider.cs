namespace Zoqa.Engine.UI;

/// <summary>Chooses a number by dragging; locked, it is a bar that shows one.</summary>
public sealed class Slider : TrackWidget
{
    RectTransform? fill;
    float value, min, max = 1;
    bool wholeNumbers;

    /// <summary>Kept within the bounds as they are now, so that they may also be set after it.</summary>
    public float Value
    {
        get => Math.Clamp(wholeNumbers ? MathF.Round(value) : value, min, MathF.Max(min, max));
        set
        {
            if (SetSilently(value))
                ValueChanged.Raise(Value);
        }
    }

    public float MinValue { get => min; set => Place(ref min, value); }

    public float MaxValue { get => max; set => Place(ref max, value); }

    public bool WholeNumbers { get => wholeNumbers; set => Place(ref wholeNumbers, value); }

    /// <summary>Reaches from the start to the value.</summary>
    public RectTransform? Fill { get => fill; set => Place(ref fill, value); }

    [Runtime] public Signal<float> ValueChanged { get; set; } = new();

    protected override float Share => max > min ? (Value - min) / (max - min) : 0;

    protected override RectTransform? Track => base.Track ?? fill?.Parent as RectTransform;

    /// <summary>Changes it without a word to listeners. False when it was the same already.</summary>
    public bool SetSilently(float to)
    {
        var before = Value;
        value = to;
        PlaceParts();
        return Value != before;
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

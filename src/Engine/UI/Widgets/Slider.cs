namespace Zoqa.Engine.UI;

/// <summary>
/// Lets the player choose a number by dragging a handle. If it is not interactable, it only shows the number, as a bar.
/// </summary>
public sealed class Slider : TrackWidget
{
    RectTransform? fill;
    float value, min, max = 1;
    bool wholeNumbers;

    /// <summary>The chosen number. Minimum and maximum are applied when it is read, so that they can be set after it.</summary>
    public float Value
    {
        get => Math.Clamp(wholeNumbers ? MathF.Round(value) : value, min, MathF.Max(min, max));
        set
        {
            if (SetWithoutNotify(value))
                ValueChanged.Raise(Value);
        }
    }

    public float MinValue { get => min; set => Place(ref min, value); }

    public float MaxValue { get => max; set => Place(ref max, value); }

    public bool WholeNumbers { get => wholeNumbers; set => Place(ref wholeNumbers, value); }

    /// <summary>The object that is stretched from the start of the track to the value.</summary>
    public RectTransform? Fill { get => fill; set => Place(ref fill, value); }

    [Runtime] public Signal<float> ValueChanged { get; set; } = new();

    protected override float Progress => max > min ? (Value - min) / (max - min) : 0;

    protected override RectTransform? Track => base.Track ?? fill?.Parent as RectTransform;

    /// <summary>
    /// Sets <see cref="Value"/> without raising <see cref="ValueChanged"/>. Returns false if nothing has changed.
    /// </summary>
    public bool SetWithoutNotify(float to)
    {
        var before = Value;
        value = to;
        PlaceParts();
        return Value != before;
    }

    protected override void MoveTo(float progress) => Value = float.Lerp(min, max, progress);

    private protected override void PlaceParts()
    {
        if (Handle != null)
            Span(Handle, Progress, Progress);
        if (fill != null)
            Span(fill, 0, Progress);
    }
}

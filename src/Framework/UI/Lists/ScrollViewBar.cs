using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Handle of a scrollbar. Its parent is the track, and it is anchored at the end where the list starts. The screen connects it
/// with a list: it calls <see cref="UpdateBar"/> when the list has moved, and scrolls the list on a <see cref="ScrollEvent"/>.
/// </summary>
public abstract class ScrollViewBar : Component, IDragPressHandler, IDragHandler
{
    float position = 1, grabOffset;

    /// <summary>
    /// Raised when the player has moved the handle, with its position: 1 at the top or right end, 0 at the other end.
    /// </summary>
    [Runtime] public Signal<float> ScrollEvent { get; set; } = new();

    protected RectTransform Handle => GameObject.RectTransform;

    protected RectTransform Track => (RectTransform)Transform.Parent!;

    /// <summary>
    /// Distance from the start of the track to its end. Negative, because the handle moves to the left or down.
    /// </summary>
    protected abstract float Travel { get; }

    /// <summary>Distance of the handle from the start of the track; negative, too.</summary>
    protected abstract float Offset { get; set; }

    /// <summary>Call this after the size of the track has changed.</summary>
    public void UpdateBarHeight() => UpdateBar(position);

    /// <summary>Moves the handle to a position: 1 at the top or right end, 0 at the other end.</summary>
    public void UpdateBar(float position)
    {
        this.position = Math.Clamp(position, 0, 1);
        Offset = (1 - this.position) * Travel;
    }

    public void OnDragPress(PointerEvent e)
    {
        e.DragsImmediately = true;
        grabOffset = PointOn(e) - Offset;
    }

    public void OnDrag(PointerEvent e)
    {
        if (Travel < 0)
            ScrollEvent.Raise(1 - Math.Clamp(PointOn(e) - grabOffset, Travel, 0) / Travel);
    }

    /// <summary>Position of the pointer along the track, in layout units.</summary>
    protected abstract float PointOn(PointerEvent e);
}

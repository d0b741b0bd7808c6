using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// The handle of a bar, which shows how far a list is scrolled, and scrolls it. Its parent is the track; it is anchored at
/// the end where lists begin. The screen connects the two: it calls <see cref="UpdateBar"/> when the list has moved, and
/// moves the list on a <see cref="ScrollEvent"/>.
/// </summary>
public abstract class ScrollViewBar : Component, IDragPressHandler, IDragHandler
{
    float position = 1, grip;

    /// <summary>The player moved the handle to a position: 1 at the top or right end, 0 at the other.</summary>
    [Runtime] public Signal<float> ScrollEvent { get; set; } = new();

    protected RectTransform Handle => GameObject.RectTransform;

    protected RectTransform Track => (RectTransform)Transform.Parent!;

    /// <summary>From one end to the other; negative, since that is the way it goes.</summary>
    protected abstract float Travel { get; }

    /// <summary>Where the handle is on its way.</summary>
    protected abstract float Offset { get; set; }

    /// <summary>Call it when the track has got its size.</summary>
    public void UpdateBarHeight() => UpdateBar(position);

    public void UpdateBar(float position)
    {
        this.position = Math.Clamp(position, 0, 1);
        Offset = (1 - this.position) * Travel;
    }

    public void OnDragPress(PointerEvent e)
    {
        e.DragsAtOnce = true;
        grip = PointOn(e) - Offset;
    }

    public void OnDrag(PointerEvent e)
    {
        if (Travel < 0)
            ScrollEvent.Raise(1 - Math.Clamp(PointOn(e) - grip, Travel, 0) / Travel);
    }

    /// <summary>Where the pointer is along the track.</summary>
    protected abstract float PointOn(PointerEvent e);
}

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

public sealed class ScrollViewVerticalBar : ScrollViewBar
{
    /// <summary>The middle of the handle goes all the way.</summary>
    protected override float Travel => -Track.Size.Y;

    protected override float Offset { get => Handle.AnchoredPosition.Y; set => Handle.AnchoredPosition = new(0, value); }

    protected override float PointOn(PointerEvent e) => Track.ScreenToLocal(e.Position).Y;
}

public sealed class ScrollViewHorBar : ScrollViewBar
{
    protected override float Travel => Handle.Size.X - Track.Size.X;

    protected override float Offset { get => Handle.AnchoredPosition.X; set => Handle.AnchoredPosition = new(value, 0); }

    protected override float PointOn(PointerEvent e) => Track.ScreenToLocal(e.Position).X;
}

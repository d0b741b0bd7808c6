using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Tells when an object was held for a while of game time, once for each press and while the finger is still down.</summary>
public class LongPressEventTrigger : Component, IPointerDownHandler, IPointerUpHandler, IPointerExitHandler
{
    double pressedAt;
    bool isPointerDown;

    /// <summary>In seconds.</summary>
    public float durationThreshold { get; set; } = 0.7f;

    [Runtime] public Signal onLongPress { get; set; } = new();

    protected bool LongPressTriggered { get; private set; }

    void IPointerDownHandler.OnPointerDown(PointerEvent e) =>
        (isPointerDown, LongPressTriggered, pressedAt) = (true, false, Time.Now);

    void IPointerUpHandler.OnPointerUp(PointerEvent e) => isPointerDown = false;

    void IPointerExitHandler.OnPointerExit(PointerEvent e) => isPointerDown = false;

    protected override void Update()
    {
        if (!isPointerDown || LongPressTriggered || Time.Now - pressedAt <= durationThreshold)
            return;
        LongPressTriggered = true;
        onLongPress.Raise();
    }
}

/// <summary>Tells a long press from a tap: each press is one or the other.</summary>
public sealed class LongPressOrClickEventTrigger : LongPressEventTrigger, IPointerClickHandler
{
    [Runtime] public Signal onClick { get; set; } = new();

    void IPointerClickHandler.OnPointerClick(PointerEvent e)
    {
        if (!LongPressTriggered)
            onClick.Raise();
    }
}

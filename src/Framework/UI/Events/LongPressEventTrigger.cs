using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Tells when an object was held for a while of game time, once for each press and while the finger is still down.</summary>
public class LongPressEventTrigger : Component, IPointerDownHandler, IPointerUpHandler, IPointerExitHandler
{
    double pressedAt;
    PointerEvent? press;

    /// <summary>In seconds.</summary>
    public float durationThreshold { get; set; } = 0.7f;

    [Runtime] public Signal onLongPress { get; set; } = new();

    protected bool LongPressTriggered { get; private set; }

    /// <summary>What holds the object for long by now.</summary>
    protected PointerEvent? LongPress => LongPressTriggered ? press : null;

    void IPointerDownHandler.OnPointerDown(PointerEvent e) =>
        (press, LongPressTriggered, pressedAt) = (e, false, Time.Now);

    void IPointerUpHandler.OnPointerUp(PointerEvent e) => press = null;

    void IPointerExitHandler.OnPointerExit(PointerEvent e) => press = null;

    protected override void Update()
    {
        if (press == null || LongPressTriggered || Time.Now - pressedAt <= durationThreshold)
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

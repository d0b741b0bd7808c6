using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Raises an event when an object has been held for some time: once per press, and before the release. The time scale applies.
/// </summary>
public class LongPressEventTrigger : Component, IPointerDownHandler, IPointerUpHandler, IPointerExitHandler
{
    double pressedAt;
    PointerEvent? press;

    /// <summary>Seconds for which the object must be held.</summary>
    public float durationThreshold { get; set; } = 0.7f;

    [Runtime] public Signal onLongPress { get; set; } = new();

    protected bool LongPressTriggered { get; private set; }

    /// <summary>The current press if it has become a long one, otherwise null.</summary>
    protected PointerEvent? LongPress => LongPressTriggered ? press : null;

    void IPointerDownHandler.OnPointerDown(PointerEvent e)
    {
        press = e;
        LongPressTriggered = false;
        pressedAt = Time.Now;
    }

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

/// <summary>Raises one event for a long press and another one for a tap.</summary>
public sealed class LongPressOrClickEventTrigger : LongPressEventTrigger, IPointerClickHandler
{
    [Runtime] public Signal onClick { get; set; } = new();

    void IPointerClickHandler.OnPointerClick(PointerEvent e)
    {
        if (!LongPressTriggered)
            onClick.Raise();
    }
}

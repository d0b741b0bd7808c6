using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Scales a button while the pointer is over it, while it is pressed, and in pulses while it is held.</summary>
public sealed class ButtonScale : Component, IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler
{
    const float PulseSeconds = 0.05f;

    Vector3? baseScale;
    bool isPressed;
    Tween motion;

    /// <summary>The object that is scaled; by default this one.</summary>
    public Transform? tweenTarget { get; set; }

    public bool showHover { get; set; }

    public Vector3 hoverScale { get; set; } = Vector3.One;

    public float hoverDuration { get; set; } = 0.2f;

    public Vector3 pressedScale { get; set; } = new(0.8f);

    public float pressedDuration { get; set; } = 0.1f;

    /// <summary>
    /// Whether the button acts repeatedly while it is held. Each <see cref="OnHold"/> then shows a pulse, and the press itself
    /// shows nothing.
    /// </summary>
    public bool IsRepeating { get; set; }

    void IPointerEnterHandler.OnPointerEnter(PointerEvent e) => OnHover(true);

    void IPointerExitHandler.OnPointerExit(PointerEvent e) => OnHover(false);

    void IPointerDownHandler.OnPointerDown(PointerEvent e)
    {
        if (!IsRepeating && GetComponent<Selectable>()?.Interactable != false)
            OnPress(true);
    }

    void IPointerUpHandler.OnPointerUp(PointerEvent e)
    {
        if (isPressed)
            OnPress(false);
    }

    /// <summary>Plays a short pulse, unless the previous one is still playing.</summary>
    /// <returns>Whether a pulse has started.</returns>
    public bool OnHold()
    {
        if (!IsRepeating || motion.IsRunning)
            return false;
        motion = Tween.Sequence()
            .Append(tweenTarget!.ScaleTo(pressedScale, PulseSeconds).Eased(Ease.InOutQuad))
            .Append(tweenTarget!.ScaleTo(hoverScale, PulseSeconds).Eased(Ease.InOutQuad));
        return true;
    }

    protected override void Awake() => tweenTarget ??= Transform;

    // Not done in Awake, because code that adds this component sets the target afterwards.
    protected override void Start() => baseScale ??= tweenTarget!.LocalScale;

    void OnHover(bool isOver)
    {
        if (showHover && !isPressed)
            Scale(isOver ? hoverScale : Vector3.One, hoverDuration);
    }

    void OnPress(bool pressed)
    {
        isPressed = pressed;
        Scale(pressed ? pressedScale : EventSystem.Selected == GameObject ? hoverScale : Vector3.One, pressedDuration);
    }

    void Scale(Vector3 factor, float seconds)
    {
        // The first press can come before Start.
        Start();
        motion.Kill();
        motion = tweenTarget!.ScaleTo(baseScale!.Value * factor, seconds).Eased(Ease.InOutQuad);
    }
}

using System.Numerics;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.Engine.UI;

/// <summary>
/// A widget that can be pressed. It then shrinks a little, and changes its sprite or colour. Only the drawing shrinks: position,
/// size and scale of the object do not change, so that they can be animated at the same time.
/// </summary>
public abstract class Selectable : Component, ICanvasScope,
    IPointerDownHandler, IPointerUpHandler, IPointerEnterHandler, IPointerExitHandler, ISelectHandler
{
    const float DownSeconds = 0.06f, UpSeconds = 0.14f;

    /// <summary>Layout units by which a widget grows under the mouse, at both ends of its longer side.</summary>
    const float HoverGrowth = 7;

    /// <summary>Maximum growth of small widgets under the mouse, relative to their size.</summary>
    const float MaxHoverGrowth = 0.07f;

    /// <summary>
    /// Makes a widget with the default <see cref="PressedScale"/> grow to 104 % for a moment when it is released.
    /// </summary>
    const float Overshoot = 6;

    static readonly Color disabledColor = Color.White.WithAlpha(0.6f);

    bool interactable = true, showPress = true, isPointedAt;

    /// <summary>Whether the widget looks pressed. This ends while the finger is beside it.</summary>
    bool isHeld;

    Graphic? target;
    Sprite? pressedSprite, disabledSprite;
    Color pressedColor = Color.White;
    float scale = 1;

    /// <summary>Id of the finger that has pressed the widget, until it is lifted; null if there is none.</summary>
    int? finger;

    Tween motion;

    protected Selectable() => ContentScope = new PressedContent(this);

    public bool Interactable { get => interactable; set => Change(ref interactable, value); }

    /// <summary>Whether the widget changes its look when it is pressed.</summary>
    public bool ShowPress { get => showPress; set => Change(ref showPress, value); }

    /// <summary>The graphic that changes its sprite or colour; the one on this object by default.</summary>
    public Graphic? Target { get => target ??= GameObject?.GetComponent<Graphic>(); set => Change(ref target, value); }

    public Sprite? PressedSprite { get => pressedSprite; set => Change(ref pressedSprite, value); }

    public Sprite? DisabledSprite { get => disabledSprite; set => Change(ref disabledSprite, value); }

    /// <summary>
    /// Colour by which the target is multiplied while the widget is pressed, if there is no <see cref="PressedSprite"/>.
    /// </summary>
    public Color PressedColor { get => pressedColor; set => Change(ref pressedColor, value); }

    public float PressedScale { get; set; } = 0.94f;

    /// <summary>Layout units by which everything on the widget moves down while it shows its pressed sprite.</summary>
    public float PressedSink { get; set; } = 9;

    /// <summary>
    /// Whether the widget can be used now. Takes into account whether it is active, and the canvas groups around it.
    /// </summary>
    public bool IsInteractable
    {
        get
        {
            if (!interactable || !IsActiveAndEnabled)
                return false;
            for (var at = Transform; at != null; at = at.Parent)
                if (at.GameObject.GetComponent<CanvasGroup>() is { Interactable: false, IsActiveAndEnabled: true })
                    return false;
            return true;
        }
    }

    /// <summary>Whether the mouse is over the widget, which then grows a little.</summary>
    internal bool IsPointedAt
    {
        set
        {
            if (Set(ref isPointedAt, value) && !isHeld)
                AnimateScale(UpSeconds, Ease.OutQuad);
        }
    }

    /// <summary>Moves everything on the widget, but not its own graphic.</summary>
    internal ICanvasScope ContentScope { get; }

    float HoverScale
    {
        get
        {
            if (Transform is not RectTransform { Rect: var rect })
                return 1 + MaxHoverGrowth;
            var length = MathF.Max(MathF.Max(rect.Width, rect.Height), 1);
            return 1 + MathF.Min(MaxHoverGrowth, 2 * HoverGrowth / length);
        }
    }

    float Scale
    {
        get => scale;
        set
        {
            if (Set(ref scale, value))
                Transform.Invalidate();
        }
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (finger != null || !IsInteractable)
            return;
        finger = e.Id;
        SetHeld(true);
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        if (finger != e.Id)
            return;
        finger = null;
        SetHeld(false);
    }

    public virtual void OnPointerEnter(PointerEvent e) => SetHeld(finger == e.Id || isHeld);

    public virtual void OnPointerExit(PointerEvent e) => SetHeld(isHeld && finger != e.Id);

    public virtual void OnSelect() { }

    protected internal override void OnEnable() => Show();

    protected internal override void OnDisable()
    {
        motion.Kill();
        finger = null;
        isHeld = false;
        isPointedAt = false;
        Scale = 1;
        if (EventSystem.Selected == GameObject)
            EventSystem.Selected = null;
        Show();
    }

    protected void Change<T>(ref T field, T value)
    {
        if (Set(ref field, value))
            Show();
    }

    void SetHeld(bool held)
    {
        if (!Set(ref isHeld, held))
            return;
        Show();
        Transform.Invalidate();
        AnimateScale(held ? DownSeconds : UpSeconds, held ? Ease.OutQuad : Ease.OutBack);
    }

    void AnimateScale(float seconds, Ease ease)
    {
        motion.Kill();
        if (!showPress)
            return;
        var to = isHeld ? PressedScale : isPointedAt ? HoverScale : 1;
        motion = Tween.To(this, static s => s.Scale, static (s, v) => s.Scale = v, to, seconds).Eased(ease, Overshoot).Unscaled();
    }

    void Show()
    {
        if (Target is not { } face)
            return;
        var (sprite, color) = !interactable ? (disabledSprite, disabledColor)
            : isHeld && showPress ? (pressedSprite, pressedColor)
            : (null, Color.White);
        face.Tint = sprite == null ? color : Color.White;
        if (face is Image image)
            image.OverrideSprite = sprite;
    }

    bool ICanvasScope.IncludesOwner => true;

    bool ICanvasScope.Open(Painter painter)
    {
        if (scale == 1)
            return true;
        var center = Transform.TransformPoint(new(EventSystem.LocalCenterOf(GameObject), 0));
        painter.View = Matrix4x4.CreateScale(scale, scale, 1, center) * painter.View;
        return true;
    }

    sealed class PressedContent(Selectable widget) : ICanvasScope
    {
        public bool IncludesOwner => false;

        public bool Open(Painter painter)
        {
            if (widget is not { isHeld: true, showPress: true, pressedSprite: not null })
                return true;
            var sink = Vector3.TransformNormal(new(0, -widget.PressedSink, 0), widget.Transform.LocalToWorld);
            painter.View = Matrix4x4.CreateTranslation(sink) * painter.View;
            return true;
        }
    }
}

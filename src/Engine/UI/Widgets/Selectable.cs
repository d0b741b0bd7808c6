using System.Numerics;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.Engine.UI;

/// <summary>
/// A widget that can be pressed, and shows it: it is squeezed a little and changes its sprite or colour. The squeeze is
/// only seen: places and sizes stay, so nothing else that moves the widget is disturbed.
/// </summary>
public abstract class Selectable : Component, ICanvasScope,
    IPointerDownHandler, IPointerUpHandler, IPointerEnterHandler, IPointerExitHandler, ISelectHandler
{
    const float DownSeconds = 0.06f, UpSeconds = 0.14f;

    /// <summary>Under the mouse its farthest edge comes so much nearer, in layout units, but small things no more than this share.</summary>
    const float Lift = 7, MostLift = 0.07f;

    /// <summary>Carries the way back from the default squeeze 4 % beyond the full size.</summary>
    const float Overshoot = 6;

    bool interactable = true, showPress = true, isHeld, isPointedAt;
    Graphic? target;
    Sprite? pressedSprite, disabledSprite;
    Color pressedColor = Color.White, disabledColor = Color.White.WithAlpha(0.6f);
    float squeeze = 1;
    int? finger;
    Tween motion;

    protected Selectable() => Cover = new SunkCover(this);

    public bool Interactable { get => interactable; set => Change(ref interactable, value); }

    /// <summary>Off, somebody else shows the press.</summary>
    public bool ShowPress { get => showPress; set => Change(ref showPress, value); }

    /// <summary>What changes its sprite or colour; by default the graphic on this object.</summary>
    public Graphic? Target { get => target ??= GameObject?.GetComponent<Graphic>(); set => Change(ref target, value); }

    public Sprite? PressedSprite { get => pressedSprite; set => Change(ref pressedSprite, value); }

    public Sprite? DisabledSprite { get => disabledSprite; set => Change(ref disabledSprite, value); }

    /// <summary>Multiplies the target's colour where there is no sprite for it.</summary>
    public Color PressedColor { get => pressedColor; set => Change(ref pressedColor, value); }

    public Color DisabledColor { get => disabledColor; set => Change(ref disabledColor, value); }

    public float PressedScale { get; set; } = 0.94f;

    /// <summary>How far everything on the widget goes down with the face of its pressed sprite.</summary>
    public float PressedSink { get; set; } = 9;

    /// <summary>Whether it can be used now: switched on, and locked by no group above it.</summary>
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

    /// <summary>The mouse is over it: it is lifted a little.</summary>
    internal bool IsPointedAt
    {
        set
        {
            if (Set(ref isPointedAt, value) && !isHeld)
                Squeeze(UpSeconds, Ease.OutQuad);
        }
    }

    /// <summary>Moves what lies on the widget, but not its own face.</summary>
    internal ICanvasScope Cover { get; }

    float LiftedScale => 1 + MathF.Min(MostLift, Transform is RectTransform { Rect: var rect } ? 2 * Lift / MathF.Max(MathF.Max(rect.Width, rect.Height), 1) : MostLift);

    float Scale
    {
        get => squeeze;
        set
        {
            if (Set(ref squeeze, value))
                Transform.Invalidate();
        }
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (finger != null || !IsInteractable)
            return;
        finger = e.Id;
        Hold(true);
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        if (finger != e.Id)
            return;
        finger = null;
        Hold(false);
    }

    public virtual void OnPointerEnter(PointerEvent e) => Hold(finger == e.Id || isHeld);

    public virtual void OnPointerExit(PointerEvent e) => Hold(isHeld && finger != e.Id);

    public virtual void OnSelect() { }

    protected internal override void OnEnable() => Show();

    protected internal override void OnDisable()
    {
        motion.Kill();
        (finger, isHeld, isPointedAt, Scale) = (null, false, false, 1);
        if (EventSystem.Selected == GameObject)
            EventSystem.Selected = null;
        Show();
    }

    protected void Change<T>(ref T field, T value)
    {
        if (Set(ref field, value))
            Show();
    }

    void Hold(bool held)
    {
        if (!Set(ref isHeld, held))
            return;
        Show();
        Transform.Invalidate();
        Squeeze(held ? DownSeconds : UpSeconds, held ? Ease.OutQuad : Ease.OutBack);
    }

    void Squeeze(float seconds, Ease ease)
    {
        motion.Kill();
        if (showPress)
            motion = Tween.To(this, static s => s.Scale, static (s, v) => s.Scale = v, isHeld ? PressedScale : isPointedAt ? LiftedScale : 1, seconds)
                .Eased(ease, Overshoot).Unscaled();
    }

    void Show()
    {
        if (Target is not { } face)
            return;
        var (sprite, color) = !interactable ? (disabledSprite, disabledColor) : isHeld && showPress ? (pressedSprite, pressedColor) : (null, Color.White);
        face.Tint = sprite == null ? color : Color.White;
        if (face is Image image)
            image.OverrideSprite = sprite;
    }

    bool ICanvasScope.IncludesOwner => true;

    bool ICanvasScope.Open(Painter painter)
    {
        if (squeeze != 1)
            painter.View = Matrix4x4.CreateScale(squeeze, squeeze, 1, Transform.TransformPoint(new(EventSystem.LocalMiddleOf(GameObject), 0))) * painter.View;
        return true;
    }

    sealed class SunkCover(Selectable widget) : ICanvasScope
    {
        public bool IncludesOwner => false;

        public bool Open(Painter painter)
        {
            if (widget is { isHeld: true, showPress: true, pressedSprite: not null })
                painter.View = Matrix4x4.CreateTranslation(Vector3.TransformNormal(new(0, -widget.PressedSink, 0), widget.Transform.LocalToWorld)) * painter.View;
            return true;
        }
    }
}

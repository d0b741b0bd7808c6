using System.Numerics;

namespace Zoqa.Engine.UI;

public sealed partial class PointerEvent
{
    const float DoubleClickSeconds = 0.3f;

    readonly List<GameObject> entered = [];
    GameObject? taker, clickTarget;
    (GameObject? Taker, Vector2 Position, double Time) lastTap = (null, default, double.NegativeInfinity);
    bool isDown, isGone, isStale;
    int lookedAt;

    /// <summary>What it is over, or holds, if that can be pressed.</summary>
    internal Selectable? Button =>
        EventSystem.HandlerOf<IPointerClickHandler>(Hit)?.GetComponent<Selectable>() is { IsInteractable: true } button && (!isDown || button.GameObject == clickTarget) ? button : null;

    /// <summary>A frame of a touch, as the events that follow from it.</summary>
    internal void Follow(Touch touch)
    {
        Delta = touch.Delta;
        if (touch.Phase != TouchPhase.Stationary)
            MoveTo(touch.Position);
        if (touch.Phase == TouchPhase.Began && EventSystem.Enabled)
            Press();
        if (isDown && Delta != default)
            Drag();
        if (touch.IsOver)
            Release(touch.Phase == TouchPhase.Ended);
        isGone = touch.IsOver && Id != 0;
    }

    /// <summary>The mouse goes on pointing when nothing is pressed; a finger that was lifted is nowhere.</summary>
    internal void Rest()
    {
        if (isGone)
        {
            (isGone, IsOverUI) = (false, false);
            MoveOnto(null);
        }
        if (Id == 0 && !isDown && (Position != Input.MousePosition || (Input.IsPointing && (isStale || lookedAt != World.Current.HierarchyVersion))))
            MoveTo(Input.MousePosition);
    }

    internal void LookAgain() => isStale = true;

    internal void Turn(Vector2 wheel)
    {
        MoveTo(Position);
        Scroll = wheel;
        EventSystem.Send(EventSystem.HandlerOf<IScrollHandler>(Hit), this, static (IScrollHandler h, PointerEvent e) => h.OnScroll(e));
    }

    /// <param name="counts">Whether it ends as the player meant it; otherwise the press is called off.</param>
    internal void Release(bool counts)
    {
        if (!isDown)
            return;
        isDown = false;
        Lift();
        if (counts && !IsDragging)
            lastTap = (taker, PressPosition, Time.UnscaledNow);
        if (counts && clickTarget != null && clickTarget == EventSystem.HandlerOf<IPointerClickHandler>(Hit))
            EventSystem.Send(clickTarget, this, static (IPointerClickHandler h, PointerEvent e) => h.OnPointerClick(e));
        if (IsDragging && counts)
            EventSystem.Send(EventSystem.HandlerOf<IDropHandler>(Hit), this, static (IDropHandler h, PointerEvent e) => h.OnDrop(e));
        if (IsDragging)
            EventSystem.Send(Dragged, this, static (IEndDragHandler h, PointerEvent e) => h.OnEndDrag(e));
        (IsDragging, clickTarget, Dragged) = (false, null, null);
    }

    void Press()
    {
        taker = EventSystem.HandlerOf<IPointerDownHandler>(Hit) ?? EventSystem.HandlerOf<IPointerClickHandler>(Hit);
        if (IsStray)
            return;
        (isDown, DragsAtOnce, PressPosition) = (true, false, Position);
        IsFirst = Input.Touches.First(static touch => !touch.IsOver).Id == Id;
        EventSystem.Selected = EventSystem.HandlerOf<ISelectHandler>(Hit);
        Pressed = EventSystem.HandlerOf<IPointerDownHandler>(Hit);
        clickTarget = EventSystem.HandlerOf<IPointerClickHandler>(Hit);
        Dragged = EventSystem.HandlerOf<IDragHandler>(Hit);
        EventSystem.Send(Pressed, this, static (IPointerDownHandler h, PointerEvent e) => h.OnPointerDown(e));
        EventSystem.Send(Dragged, this, static (IDragPressHandler h, PointerEvent e) => h.OnDragPress(e));
    }

    /// <summary>
    /// The second press of a double click is meant for what took the first. Where that has made way, or something has come
    /// before it, the press counts for nothing.
    /// </summary>
    bool IsStray => taker != lastTap.Taker && Time.UnscaledNow - lastTap.Time < DoubleClickSeconds
        && Vector2.Distance(Position, lastTap.Position) <= 2 * EventSystem.DragThreshold * Screen.UnitPixels;

    void Drag()
    {
        if (Dragged == null)
            return;
        if (!IsDragging)
        {
            if (!DragsAtOnce && !IsAway)
                return;
            (IsDragging, Dragged) = (true, TakerOf(Position - PressPosition));
            GiveUpPress();
            EventSystem.Send(Dragged, this, static (IBeginDragHandler h, PointerEvent e) => h.OnBeginDrag(e));
        }
        EventSystem.Send(Dragged, this, static (IDragHandler h, PointerEvent e) => h.OnDrag(e));
    }

    GameObject TakerOf(Vector2 way)
    {
        for (var at = Dragged; at != null; at = EventSystem.HandlerOf<IDragHandler>(at.Transform.Parent?.GameObject))
            if (at.GetComponent<IDragChooser>()?.Takes(way) != false)
                return at;
        return Dragged!;
    }

    /// <summary>A list that is dragged by a button on it takes the press away from the button.</summary>
    void GiveUpPress()
    {
        if (Dragged != clickTarget)
            clickTarget = null;
        if (Dragged != Pressed)
            Lift();
    }

    void Lift()
    {
        EventSystem.Send(Pressed, this, static (IPointerUpHandler h, PointerEvent e) => h.OnPointerUp(e));
        Pressed = null;
    }

    void MoveTo(Vector2 position)
    {
        (Position, isStale, lookedAt) = (position, false, World.Current.HierarchyVersion);
        var graphic = EventSystem.FrontMost(position);
        IsOverUI = graphic != null;
        MoveOnto(graphic ?? World.Current.Stage.Pick(position)?.GameObject);
    }

    void MoveOnto(GameObject? hit)
    {
        Hit = hit;
        for (var i = entered.Count - 1; i >= 0; i--)
        {
            var left = entered[i];
            if (hit == left || (hit?.Transform.IsChildOf(left.Transform) ?? false))
                continue;
            entered.RemoveAt(i);
            EventSystem.Send(left, this, static (IPointerExitHandler h, PointerEvent e) => h.OnPointerExit(e));
        }
        for (var at = hit?.Transform; at != null && !entered.Contains(at.GameObject); at = at.Parent)
        {
            entered.Add(at.GameObject);
            EventSystem.Send(at.GameObject, this, static (IPointerEnterHandler h, PointerEvent e) => h.OnPointerEnter(e));
        }
    }
}

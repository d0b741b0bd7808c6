using System.Numerics;

namespace Zoqa.Engine.UI;

// Follows a touch or the mouse, and sends the events that result.
public sealed partial class PointerEvent
{
    const float DoubleClickSeconds = 0.3f;

    /// <summary>The object under the pointer and its parents. They are told when the pointer leaves them.</summary>
    readonly List<GameObject> entered = [];

    /// <summary>The object on which the pointer was last pressed.</summary>
    GameObject? pressTarget;

    /// <summary>The object that is clicked if the pointer is released on it; null if there is none.</summary>
    GameObject? clickTarget;

    /// <summary>The last press that ended without a drag.</summary>
    (GameObject? Target, Vector2 Position, double Time) lastTap = (null, default, double.NegativeInfinity);

    bool isDown;

    /// <summary>Whether this is a finger that was lifted in the last frame.</summary>
    bool wasLifted;

    /// <summary>Whether the picture under the mouse has changed since <see cref="Hit"/> was determined.</summary>
    bool isHitOutdated;

    /// <summary>Version of the tree of objects for which <see cref="Hit"/> was determined.</summary>
    int hierarchyVersion;

    /// <summary>
    /// The button under the pointer, if it can be pressed. While the pointer is down, only the one on which it was pressed.
    /// </summary>
    internal Selectable? Button =>
        EventSystem.HandlerOf<IPointerClickHandler>(Hit)?.GetComponent<Selectable>() is { IsInteractable: true } button
            && (!isDown || button.GameObject == clickTarget) ? button : null;

    /// <summary>Sends the events that result from a touch in this frame.</summary>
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
            Release(isCancelled: touch.Phase != TouchPhase.Ended);
        wasLifted = touch.IsOver && Id != 0;
    }

    /// <summary>
    /// Follows the mouse while no button is down. A finger that was lifted in the last frame is no longer over any object.
    /// </summary>
    internal void BeginFrame()
    {
        if (wasLifted)
        {
            wasLifted = false;
            SetHit(null);
        }
        if (Id != 0 || isDown)
            return;
        var mayHitOther = Input.IsPointing && (isHitOutdated || hierarchyVersion != World.Current.HierarchyVersion);
        if (mayHitOther || Position != Input.MousePosition)
            MoveTo(Input.MousePosition);
    }

    internal void RefreshPointedAt() => isHitOutdated = true;

    internal void SendScroll(Vector2 wheel)
    {
        MoveTo(Position);
        Scroll = wheel;
        EventSystem.Send(EventSystem.HandlerOf<IScrollHandler>(Hit), this, static (IScrollHandler h, PointerEvent e) => h.OnScroll(e));
    }

    /// <summary>Ends a press.</summary>
    /// <param name="isCancelled">Whether nothing is clicked or dropped, because the player has not released the pointer.</param>
    internal void Release(bool isCancelled)
    {
        if (!isDown)
            return;
        isDown = false;
        SendPointerUp();
        if (!isCancelled && !IsDragging)
            lastTap = (pressTarget, PressPosition, Time.UnscaledNow);
        if (!isCancelled && clickTarget != null && clickTarget == EventSystem.HandlerOf<IPointerClickHandler>(Hit))
            EventSystem.Send(clickTarget, this, static (IPointerClickHandler h, PointerEvent e) => h.OnPointerClick(e));
        if (IsDragging && !isCancelled)
            EventSystem.Send(EventSystem.HandlerOf<IDropHandler>(Hit), this, static (IDropHandler h, PointerEvent e) => h.OnDrop(e));
        if (IsDragging)
            EventSystem.Send(Dragged, this, static (IEndDragHandler h, PointerEvent e) => h.OnEndDrag(e));
        IsDragging = false;
        clickTarget = null;
        Dragged = null;
    }

    void Press()
    {
        pressTarget = EventSystem.HandlerOf<IPointerDownHandler>(Hit) ?? EventSystem.HandlerOf<IPointerClickHandler>(Hit);
        if (IsStraySecondClick)
            return;
        isDown = true;
        DragsImmediately = false;
        PressPosition = Position;
        IsFirst = Input.Touches.First(static touch => !touch.IsOver).Id == Id;
        EventSystem.Selected = EventSystem.HandlerOf<ISelectHandler>(Hit);
        Pressed = EventSystem.HandlerOf<IPointerDownHandler>(Hit);
        clickTarget = EventSystem.HandlerOf<IPointerClickHandler>(Hit);
        Dragged = EventSystem.HandlerOf<IDragHandler>(Hit);
        EventSystem.Send(Pressed, this, static (IPointerDownHandler h, PointerEvent e) => h.OnPointerDown(e));
        EventSystem.Send(Dragged, this, static (IDragPressHandler h, PointerEvent e) => h.OnDragPress(e));
    }

    /// <summary>
    /// Whether this is the second press of a double click, but on an object that has only become visible in between. Such a press
    /// is ignored.
    /// </summary>
    bool IsStraySecondClick => pressTarget != lastTap.Target && Time.UnscaledNow - lastTap.Time < DoubleClickSeconds
        && Vector2.Distance(Position, lastTap.Position) <= 2 * EventSystem.DragThreshold * Screen.UnitPixels;

    void Drag()
    {
        if (Dragged == null)
            return;
        if (!IsDragging)
        {
            if (!DragsImmediately && !IsAway)
                return;
            IsDragging = true;
            Dragged = FindDragged(Position - PressPosition);
            ReleaseOthers();
            EventSystem.Send(Dragged, this, static (IBeginDragHandler h, PointerEvent e) => h.OnBeginDrag(e));
        }
        EventSystem.Send(Dragged, this, static (IDragHandler h, PointerEvent e) => h.OnDrag(e));
    }

    /// <summary>The object that is dragged in a direction: the nearest one whose <see cref="IDragFilter"/> allows it.</summary>
    GameObject FindDragged(Vector2 direction)
    {
        for (var at = Dragged; at != null; at = EventSystem.HandlerOf<IDragHandler>(at.Transform.Parent?.GameObject))
            if (at.GetComponent<IDragFilter>()?.CanDrag(direction) != false)
                return at;
        return Dragged!;
    }

    /// <summary>When a list is dragged by a button on it, the button is no longer pressed.</summary>
    void ReleaseOthers()
    {
        if (Dragged != clickTarget)
            clickTarget = null;
        if (Dragged != Pressed)
            SendPointerUp();
    }

    void SendPointerUp()
    {
        EventSystem.Send(Pressed, this, static (IPointerUpHandler h, PointerEvent e) => h.OnPointerUp(e));
        Pressed = null;
    }

    void MoveTo(Vector2 position)
    {
        Position = position;
        isHitOutdated = false;
        hierarchyVersion = World.Current.HierarchyVersion;
        SetHit(EventSystem.FrontmostAt(position) ?? World.Current.Stage.Pick(position)?.GameObject);
    }

    void SetHit(GameObject? hit)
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

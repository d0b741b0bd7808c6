using System.Numerics;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>
/// Brings touches, mouse, wheel and keys to the objects they are meant for: to the graphics of the user interface and,
/// where there are none, to objects of the world with a <see cref="PickArea"/>.
/// </summary>
public static class EventSystem
{
    /// <summary>How far a finger may slide before the press becomes a drag, in layout units of a 1920 high screen.</summary>
    public const float DragThreshold = 16;

    static readonly List<PointerEvent> pointers = [];
    static readonly List<GameObject> hits = [];
    static GameObject? selected;
    static bool enabled = true;

    /// <summary>Off, no press, key or wheel reaches the user interface; presses under way are called off.</summary>
    public static bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            for (var i = 0; !value && i < pointers.Count; i++)
                if (pointers[i].IsDown)
                    Release(pointers[i], false);
        }
    }

    /// <summary>The object that keys go to.</summary>
    public static GameObject? Selected
    {
        get => selected.Exists() ? selected : null;
        set
        {
            if (selected == value)
                return;
            var previous = selected;
            selected = value;
            Send(previous, 0, static (IDeselectHandler h, int _) => h.OnDeselect());
            Send(value, 0, static (ISelectHandler h, int _) => h.OnSelect());
        }
    }

    /// <summary>Whether a touch, or the mouse, is over something of the user interface that takes presses.</summary>
    public static bool IsPointerOverUI(int id = 0) => Pointer(id) is { IsOverUI: true, Hit.IsDestroyed: false };

    public static bool IsOverUI(Vector2 screenPoint) => FrontMost(screenPoint) != null;

    /// <summary>Everything that takes presses under a point, front-most first.</summary>
    public static void Raycast(Vector2 screenPoint, List<GameObject> results)
    {
        Collect(screenPoint, results);
        results.Reverse();
    }

    /// <summary>Tells an object's components of an event, whatever lies in front of it. False when none of them handles it.</summary>
    public static bool Send<T, TData>(GameObject? target, TData data, Action<T, TData> call) where T : class
    {
        if (!target.Exists() || !target.ActiveInHierarchy)
            return false;
        var handled = false;
        for (var i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is T handler && target.Components[i].IsActiveAndEnabled)
            {
                handled = true;
                try
                {
                    call(handler, data);
                }
                catch (Exception error)
                {
                    Log.Error(handler, error);
                }
            }
        return handled;
    }

    /// <summary>The nearest object, from this one upwards, with a component that handles such an event.</summary>
    public static GameObject? HandlerOf<T>(GameObject? from) where T : class
    {
        for (var at = from.Exists() ? from.Transform : null; at != null; at = at.Parent)
            for (var i = 0; i < at.GameObject.Components.Count; i++)
                if (at.GameObject.Components[i] is T && at.GameObject.Components[i].IsActiveAndEnabled)
                    return at.GameObject;
        return null;
    }

    internal static void Reset()
    {
        pointers.Clear();
        (selected, enabled) = (null, true);
    }

    internal static void Update()
    {
        for (var i = 0; i < pointers.Count; i++)
            if (pointers[i].IsGone)
                Leave(pointers[i]);
        for (var i = 0; i < Input.Touches.Count; i++)
            Follow(Input.Touches[i]);
        var mouse = Pointer(0);
        if (!mouse.IsDown && mouse.Position != Input.MousePosition)
            Hover(mouse, Input.MousePosition);
        if (Input.Wheel != default && Enabled)
        {
            Hover(mouse, mouse.Position);
            mouse.Scroll = Input.Wheel;
            Send(HandlerOf<IScrollHandler>(mouse.Hit), mouse, static (IScrollHandler h, PointerEvent e) => h.OnScroll(e));
        }
        if (Selected is { } target && Enabled)
            Keys(target);
    }

    static PointerEvent Pointer(int id)
    {
        foreach (var pointer in pointers)
            if (pointer.Id == id)
                return pointer;
        pointers.Add(new(id));
        return pointers[^1];
    }

    static void Follow(Touch touch)
    {
        var e = Pointer(touch.Id);
        e.Delta = touch.Delta;
        if (touch.Phase != TouchPhase.Stationary)
            Hover(e, touch.Position);
        e.IsGone = touch.IsOver && touch.Id != 0;
        if (touch.Phase == TouchPhase.Began)
            Press(e);
        else if (e.IsDown)
        {
            if (touch.Delta != default)
                Drag(e);
            if (touch.IsOver)
                Release(e, touch.Phase == TouchPhase.Ended);
        }
    }

    static void Press(PointerEvent e)
    {
        if (!Enabled)
            return;
        (e.IsDown, e.DragsAtOnce) = (true, false);
        e.PressPosition = e.Position;
        Selected = HandlerOf<ISelectHandler>(e.Hit);
        e.Pressed = HandlerOf<IPointerDownHandler>(e.Hit);
        e.ClickTarget = HandlerOf<IPointerClickHandler>(e.Hit);
        e.Dragged = HandlerOf<IDragHandler>(e.Hit);
        Send(e.Pressed, e, static (IPointerDownHandler h, PointerEvent e) => h.OnPointerDown(e));
        Send(e.Dragged, e, static (IDragPressHandler h, PointerEvent e) => h.OnDragPress(e));
    }

    static void Drag(PointerEvent e)
    {
        if (e.Dragged == null)
            return;
        if (!e.IsDragging)
        {
            if (!e.DragsAtOnce && Vector2.Distance(e.Position, e.PressPosition) <= DragThreshold * Screen.Height / 1920)
                return;
            e.IsDragging = true;
            if (e.Dragged != e.ClickTarget)
                e.ClickTarget = null;
            if (e.Dragged != e.Pressed)
                Lift(e);
            Send(e.Dragged, e, static (IBeginDragHandler h, PointerEvent e) => h.OnBeginDrag(e));
        }
        Send(e.Dragged, e, static (IDragHandler h, PointerEvent e) => h.OnDrag(e));
    }

    static void Release(PointerEvent e, bool counts)
    {
        e.IsDown = false;
        Lift(e);
        if (counts && e.ClickTarget != null && e.ClickTarget == HandlerOf<IPointerClickHandler>(e.Hit))
            Send(e.ClickTarget, e, static (IPointerClickHandler h, PointerEvent e) => h.OnPointerClick(e));
        if (e.IsDragging)
        {
            if (counts)
                Send(HandlerOf<IDropHandler>(e.Hit), e, static (IDropHandler h, PointerEvent e) => h.OnDrop(e));
            Send(e.Dragged, e, static (IEndDragHandler h, PointerEvent e) => h.OnEndDrag(e));
        }
        e.IsDragging = false;
        e.ClickTarget = e.Dragged = null;
    }

    static void Lift(PointerEvent e)
    {
        Send(e.Pressed, e, static (IPointerUpHandler h, PointerEvent e) => h.OnPointerUp(e));
        e.Pressed = null;
    }

    static void Hover(PointerEvent e, Vector2 position)
    {
        e.Position = position;
        var graphic = FrontMost(position);
        e.IsOverUI = graphic != null;
        MoveOnto(e, graphic ?? World.Current.Stage.Pick(position)?.GameObject);
    }

    /// <summary>A finger that was lifted is nowhere; the mouse stays where it is.</summary>
    static void Leave(PointerEvent e)
    {
        e.IsGone = e.IsOverUI = false;
        MoveOnto(e, null);
    }

    static void MoveOnto(PointerEvent e, GameObject? hit)
    {
        e.Hit = hit;
        for (var i = e.Entered.Count - 1; i >= 0; i--)
        {
            var left = e.Entered[i];
            if (e.Hit == left || (e.Hit?.Transform.IsChildOf(left.Transform) ?? false))
                continue;
            e.Entered.RemoveAt(i);
            Send(left, e, static (IPointerExitHandler h, PointerEvent e) => h.OnPointerExit(e));
        }
        for (var at = e.Hit?.Transform; at != null && !e.Entered.Contains(at.GameObject); at = at.Parent)
        {
            e.Entered.Add(at.GameObject);
            Send(at.GameObject, e, static (IPointerEnterHandler h, PointerEvent e) => h.OnPointerEnter(e));
        }
    }

    static GameObject? FrontMost(Vector2 point)
    {
        Collect(point, hits);
        return hits.Count > 0 ? hits[^1] : null;
    }

    /// <summary>The front-most come last: cameras are drawn one after the other, overlays in the end.</summary>
    static void Collect(Vector2 screenPoint, List<GameObject> results)
    {
        results.Clear();
        var stage = World.Current.Stage;
        for (var i = 0; i < stage.Cameras.Count; i++)
            Collect(screenPoint, results, stage.Cameras[i]);
        Collect(screenPoint, results, null);
    }

    static void Collect(Vector2 screenPoint, List<GameObject> results, Camera? camera)
    {
        var renderers = World.Current.Stage.Renderers;
        for (var i = 0; i < renderers.Count; i++)
            if (renderers[i] is Canvas canvas && canvas.Camera == camera)
                canvas.Raycast(screenPoint, results);
    }

    static void Keys(GameObject target)
    {
        Send(target, 0, static (IUpdateSelectedHandler h, int _) => h.OnUpdateSelected());
        if (Input.WasPressed(Key.Enter))
            Send(target, 0, static (ISubmitHandler h, int _) => h.OnSubmit());
        if (Input.WasPressed(Key.Escape))
            Send(target, 0, static (ICancelHandler h, int _) => h.OnCancel());
        var step = new Vector2(Step(Key.Right) - Step(Key.Left), Step(Key.Up) - Step(Key.Down));
        if (step != default)
            Send(target, step, static (IMoveHandler h, Vector2 s) => h.OnMove(s));
    }

    static int Step(Key key) => Input.WasPressed(key) ? 1 : 0;
}

using System.Numerics;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>
/// Brings touches, mouse, wheel and keys to the objects they are meant for: to the graphics of the user interface and,
/// where there are none, to objects of the world with a <see cref="PickArea"/>.
/// </summary>
public static class EventSystem
{
    /// <summary>How far a finger may slide before the press becomes a drag, in layout units.</summary>
    public const float DragThreshold = 16;

    static readonly List<PointerEvent> pointers = [new(0)];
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
                pointers[i].Release(counts: false);
        }
    }

    /// <summary>Whatever is dragged just now is let go, and falls nowhere.</summary>
    /// <returns>False when nothing is.</returns>
    public static bool CallOffDrags()
    {
        var dragging = pointers.FindAll(static pointer => pointer.IsDragging);
        dragging.ForEach(static pointer => pointer.Release(counts: false));
        return dragging.Count > 0;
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

    /// <summary>What the mouse is over, if it can be pressed. Fingers point at nothing.</summary>
    public static Selectable? PointedAt { get; private set; }

    /// <summary>The picture has changed under the mouse: what it is over may be something else now.</summary>
    internal static void LookAgain() => pointers[0].LookAgain();

    /// <summary>Whether a touch, or the mouse, is over something of the user interface that takes presses.</summary>
    public static bool IsPointerOverUI(int id = 0) => Pointer(id) is { IsOverUI: true, Hit.IsDestroyed: false };

    public static bool IsOverUI(Vector2 screenPoint) => FrontMost(screenPoint) != null;

    /// <summary>Whether something of this canvas would take presses there if nothing lay in front of it.</summary>
    public static bool IsOverUI(Vector2 screenPoint, Canvas canvas)
    {
        hits.Clear();
        canvas.Raycast(screenPoint, hits);
        return hits.Count > 0;
    }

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
                World.Guard(handler, data, call);
            }
        return handled;
    }

    /// <summary>
    /// The nearest object, from this one upwards, with a component that handles such an event; none within a
    /// <see cref="CanvasGroup"/> that is locked.
    /// </summary>
    public static GameObject? HandlerOf<T>(GameObject? from) where T : class
    {
        GameObject? found = null;
        for (var at = from.Exists() ? from.Transform : null; at != null; at = at.Parent)
            for (var i = 0; i < at.GameObject.Components.Count; i++)
                if (at.GameObject.Components[i] is not { IsActiveAndEnabled: true } component)
                    continue;
                else if (component is CanvasGroup { Interactable: false })
                    return null;
                else if (component is T)
                    found ??= at.GameObject;
        return found;
    }

    internal static void Reset()
    {
        pointers.Clear();
        pointers.Add(new(0));
        (selected, enabled, PointedAt) = (null, true, null);
    }

    internal static void Update()
    {
        for (var i = 0; i < pointers.Count; i++)
            pointers[i].Rest();
        for (var i = 0; i < Input.Touches.Count; i++)
            Pointer(Input.Touches[i].Id).Follow(Input.Touches[i]);
        if (!enabled)
        {
            PointAt(null);
            return;
        }
        if (Input.Wheel != default)
            Pointer(0).Turn(Input.Wheel);
        var target = Selected is { } chosen && (!Input.HasKeys || IsInReach<ISelectHandler>(chosen)) ? chosen : null;
        if (target != null)
            Keys(target);
        // Who writes keeps his keys.
        if (Input.HasKeys && target?.GetComponent<InputField>() == null)
            ScreenKeys.Read();
        PointAt(Input.IsPointing ? pointers[0].Button : null);
    }

    /// <summary>Whether a pointer could do this to it, or to a part of it: keys do nothing to what is covered, or about to go.</summary>
    internal static bool IsInReach<T>(GameObject target, GameObject? part = null) where T : class
    {
        var middle = MiddleOf(part ?? target);
        return HandlerOf<T>(FrontMost(middle) ?? World.Current.Stage.Pick(middle)?.GameObject) == target;
    }

    /// <summary>On the screen.</summary>
    internal static Vector2 MiddleOf(GameObject target) => target.Transform.LocalToScreen(LocalMiddleOf(target));

    /// <summary>In the world a thing is where it can be touched.</summary>
    internal static Vector2 LocalMiddleOf(GameObject target) =>
        target.Transform is RectTransform rect ? rect.Rect.Center : target.GetComponent<PickArea>()?.Bounds.Center ?? default;

    static void PointAt(Selectable? button)
    {
        if (button != PointedAt)
            PointedAt?.IsPointedAt = false;
        PointedAt = button;
        // Also the same one: it may have been switched off and on again.
        button?.IsPointedAt = true;
    }

    /// <summary>The one of <see cref="Raycast"/> that a press there is meant for.</summary>
    public static GameObject? FrontMost(Vector2 point)
    {
        Collect(point, hits);
        return hits.Count > 0 ? hits[^1] : null;
    }

    static PointerEvent Pointer(int id)
    {
        foreach (var pointer in pointers)
            if (pointer.Id == id)
                return pointer;
        pointers.Add(new(id));
        return pointers[^1];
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
        if (Input.WasPressed(Key.Enter) && Send(target, 0, static (ISubmitHandler h, int _) => h.OnSubmit()))
            Input.Take(Key.Enter);
        if (Input.WasPressed(Key.Escape) && Send(target, 0, static (ICancelHandler h, int _) => h.OnCancel()))
            Input.Take(Key.Escape);
        if (ScreenKeys.Arrows is var step && step != default)
            Send(target, step, static (IMoveHandler h, Vector2 s) => h.OnMove(s));
    }
}

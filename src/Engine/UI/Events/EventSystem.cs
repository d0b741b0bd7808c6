using System.Numerics;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>
/// Sends touches, clicks, wheel movements and key presses to the right objects: to graphics of the user interface or, where there
/// are none, to objects of the world with a <see cref="PickArea"/>.
/// </summary>
public static class EventSystem
{
    /// <summary>Distance that a finger may move before a press becomes a drag, in layout units.</summary>
    public const float DragThreshold = 16;

    static readonly List<PointerEvent> pointers = [new(0)];
    static readonly List<GameObject> hits = [];
    static GameObject? selected;
    static bool enabled = true;

    /// <summary>Whether objects react to clicks, keys and the wheel. Setting this to false also cancels all presses.</summary>
    public static bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            if (value)
                return;
            for (var i = 0; i < pointers.Count; i++)
                pointers[i].Release(isCancelled: true);
        }
    }

    /// <summary>Cancels all drags, without dropping the objects anywhere.</summary>
    /// <returns>False if nothing was dragged.</returns>
    public static bool CancelDrags()
    {
        var dragging = pointers.FindAll(static pointer => pointer.IsDragging);
        dragging.ForEach(static pointer => pointer.Release(isCancelled: true));
        return dragging.Count > 0;
    }

    /// <summary>The object that receives key presses.</summary>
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

    /// <summary>The button under the mouse, if it can be pressed. Always null while the player uses fingers.</summary>
    public static Selectable? PointedAt { get; private set; }

    /// <summary>
    /// Checks again in the next frame which button is under the mouse. Called when the picture there has changed.
    /// </summary>
    internal static void RefreshPointedAt() => pointers[0].RefreshPointedAt();

    /// <summary>Whether a part of the user interface that can be clicked is at a point of the screen.</summary>
    public static bool IsOverUI(Vector2 screenPoint) => FrontmostAt(screenPoint) != null;

    /// <summary>
    /// Whether something on this canvas could be clicked at a point of the screen if nothing were in front of it.
    /// </summary>
    public static bool IsOverUI(Vector2 screenPoint, Canvas canvas)
    {
        hits.Clear();
        canvas.Raycast(screenPoint, hits);
        return hits.Count > 0;
    }

    /// <summary>Finds everything that can be clicked at a point of the screen, the frontmost object first.</summary>
    public static void Raycast(Vector2 screenPoint, List<GameObject> results)
    {
        Collect(screenPoint, results);
        results.Reverse();
    }

    /// <summary>
    /// Sends an event to all components of an object that handle it, even if it is covered. Returns false if none does.
    /// </summary>
    public static bool Send<T, TData>(GameObject? target, TData data, Action<T, TData> call) where T : class
    {
        if (!target.Exists() || !target.ActiveInHierarchy)
            return false;
        var handled = false;
        for (var i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is T handler && target.Components[i].IsActiveAndEnabled)
            {
                handled = true;
                Safely.Call(handler, data, call);
            }
        return handled;
    }

    /// <summary>
    /// Finds the object that handles an event: the given one or its nearest parent with such a component. Returns null within a
    /// <see cref="CanvasGroup"/> that is not interactable.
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
        selected = null;
        enabled = true;
        PointedAt = null;
    }

    internal static void Update()
    {
        for (var i = 0; i < pointers.Count; i++)
            pointers[i].BeginFrame();
        for (var i = 0; i < Input.Touches.Count; i++)
            Pointer(Input.Touches[i].Id).Follow(Input.Touches[i]);
        if (!enabled)
        {
            SetPointedAt(null);
            return;
        }
        if (Input.Wheel != default)
            Pointer(0).SendScroll(Input.Wheel);
        // A selected object that is covered does not receive keys.
        var target = Selected is { } current && (!Input.HasKeys || IsClickable<ISelectHandler>(current)) ? current : null;
        if (target != null)
            SendKeys(target);
        // While the player types a text, all keys belong to the input field.
        if (Input.HasKeys && target?.GetComponent<InputField>() == null)
            KeyboardNavigation.Update();
        SetPointedAt(Input.IsPointing ? pointers[0].Button : null);
    }

    /// <summary>
    /// Whether the player could click an object, or a part of it, at its centre. Keys must not press covered or disabled objects.
    /// </summary>
    internal static bool IsClickable<T>(GameObject target, GameObject? part = null) where T : class
    {
        var middle = CenterOf(part ?? target);
        return HandlerOf<T>(FrontmostAt(middle) ?? World.Current.Stage.Pick(middle)?.GameObject) == target;
    }

    /// <summary>Centre of an object on the screen, in pixels.</summary>
    internal static Vector2 CenterOf(GameObject target) => target.Transform.LocalToScreen(LocalCenterOf(target));

    /// <summary>
    /// Centre of an object in local coordinates; for objects of the world, the centre of their <see cref="PickArea"/>.
    /// </summary>
    internal static Vector2 LocalCenterOf(GameObject target) =>
        target.Transform is RectTransform rect ? rect.Rect.Center : target.GetComponent<PickArea>()?.Bounds.Center ?? default;

    static void SetPointedAt(Selectable? button)
    {
        if (button != PointedAt)
            PointedAt?.IsPointedAt = false;
        PointedAt = button;
        // Set it again even for the same button, because disabling a button resets it.
        button?.IsPointedAt = true;
    }

    /// <summary>The frontmost object that can be clicked at a point of the screen; null if there is none.</summary>
    public static GameObject? FrontmostAt(Vector2 point)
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

    /// <summary>
    /// Finds everything that can be clicked at a point, in the order in which it is drawn: camera by camera, then the overlays.
    /// </summary>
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

    static void SendKeys(GameObject target)
    {
        Send(target, 0, static (IUpdateSelectedHandler h, int _) => h.OnUpdateSelected());
        if (Input.WasPressed(Key.Enter) && Send(target, 0, static (ISubmitHandler h, int _) => h.OnSubmit()))
            Input.Consume(Key.Enter);
        if (Input.WasPressed(Key.Escape) && Send(target, 0, static (ICancelHandler h, int _) => h.OnCancel()))
            Input.Consume(Key.Escape);
        var step = KeyboardNavigation.Arrows;
        if (step != default)
            Send(target, step, static (IMoveHandler h, Vector2 s) => h.OnMove(s));
    }
}

using System.Numerics;

namespace Zoqa.Engine;

/// <summary>What fingers, mouse and keys do in this frame. Hosts and scripts report events; each is seen by exactly one frame.</summary>
public static class Input
{
    /// <summary>The mouse away from any press, or the last finger.</summary>
    public static Vector2 MousePosition { get; private set; }

    /// <summary>There is a mouse on the screen: fingers come from nowhere, and leave nothing behind.</summary>
    public static bool IsPointing => isMouse && MousePosition == Vector2.Clamp(MousePosition, Vector2.Zero, Screen.Size);

    public static Vector2 Wheel { get; private set; }

    /// <summary>Text typed since the last frame, as the keyboard's language makes it.</summary>
    public static string TypedText { get; private set; } = "";

    /// <summary>Where somebody writes in this frame; null while nobody does. Hosts bring their keyboard and input method there.</summary>
    public static Vector2? WritingAt { get; set; }

    /// <summary>Whether anything was typed, or any key pressed, in this frame.</summary>
    public static bool HasKeys => pressed.Count > 0 || TypedText.Length > 0;

    public static IReadOnlyList<Touch> Touches => touches;

    /// <summary>Whether a finger counts that comes while another one is down.</summary>
    public static bool ManyTouches { get; set; } = true;

    static readonly List<Touch> touches = [];
    static readonly Queue<PointerEvent> pointerEvents = new();
    static readonly Queue<(Key Key, bool Down)> keyEvents = new();
    static readonly HashSet<Key> held = [], pressed = [], released = [];
    static Vector2 nextWheel;
    static string nextText = "";
    static bool isMouse;

    enum PointerChange { Press, Move, Release, Cancel, Leave }

    readonly record struct PointerEvent(PointerChange Change, int Id, Vector2 Position);

    public static bool IsDown(Key key) => held.Contains(key);

    public static bool WasPressed(Key key) => pressed.Contains(key);

    public static bool WasReleased(Key key) => released.Contains(key);

    /// <summary>Nobody else sees this press of a key.</summary>
    public static void Take(Key key) => pressed.Remove(key);

    public static void Press(int id, Vector2 position) => pointerEvents.Enqueue(new(PointerChange.Press, id, position));

    /// <summary>Moves a finger, or the mouse: touch 0 while its button is down, else just the pointer.</summary>
    public static void Move(int id, Vector2 position) => pointerEvents.Enqueue(new(PointerChange.Move, id, position));

    public static void Release(int id, Vector2 position) => pointerEvents.Enqueue(new(PointerChange.Release, id, position));

    /// <summary>Calls a press off where it is: nobody takes it for a tap.</summary>
    public static void Cancel(int id) => pointerEvents.Enqueue(new(PointerChange.Cancel, id, default));

    /// <summary>The mouse has left the window.</summary>
    public static void Leave() => pointerEvents.Enqueue(new(PointerChange.Leave, 0, default));

    /// <summary>Calls off every press, also those that no frame has seen yet.</summary>
    public static void CancelTouches()
    {
        var pressed = pointerEvents.Where(static e => e.Change == PointerChange.Press).Select(static e => e.Id);
        foreach (var id in touches.Select(static touch => touch.Id).Union(pressed).ToList())
            Cancel(id);
    }

    public static void Scroll(Vector2 by) => nextWheel += by;

    public static void Type(string text) => nextText += text;

    public static void KeyDown(Key key) => keyEvents.Enqueue((key, true));

    public static void KeyUp(Key key) => keyEvents.Enqueue((key, false));

    internal static void Reset()
    {
        touches.Clear();
        pointerEvents.Clear();
        keyEvents.Clear();
        held.Clear();
        (nextWheel, nextText, isMouse) = (default, "", false);
        BeginFrame();
    }

    internal static void BeginFrame()
    {
        (Wheel, nextWheel) = (nextWheel, default);
        (TypedText, nextText) = (nextText, "");
        WritingAt = null;
        ReadKeys();
        for (var i = touches.Count - 1; i >= 0; i--)
            if (touches[i].IsOver)
                touches.RemoveAt(i);
            else
                touches[i] = touches[i] with { Phase = TouchPhase.Stationary, Delta = default };
        while (pointerEvents.TryPeek(out var next) && Apply(next))
            pointerEvents.Dequeue();
    }

    static void ReadKeys()
    {
        pressed.Clear();
        released.Clear();
        while (keyEvents.TryPeek(out var next) && !(next.Down ? released : pressed).Contains(next.Key))
        {
            keyEvents.Dequeue();
            (next.Down ? pressed : released).Add(next.Key);
            if (next.Down)
                held.Add(next.Key);
            else
                held.Remove(next.Key);
        }
    }

    /// <summary>
    /// The frame in which a finger begins or ends shows just that: what comes later waits for the next one,
    /// so that quick taps all count, however long a frame takes.
    /// </summary>
    static bool Apply(PointerEvent e)
    {
        if (e.Change == PointerChange.Leave)
        {
            isMouse = false;
            return true;
        }
        var index = IndexOf(e.Id);
        if (e.Change == PointerChange.Cancel)
            e = e with { Position = index < 0 ? MousePosition : touches[index].Position };
        if (index < 0)
        {
            if (e.Change == PointerChange.Press && (ManyTouches || touches.TrueForAll(static touch => touch.IsOver)))
                touches.Add(new(e.Id, TouchPhase.Began, e.Position, default));
            Point(e, e is { Id: 0, Change: PointerChange.Move } || (isMouse && e.Position == MousePosition));
            return true;
        }
        var touch = touches[index];
        if (touch.IsOver || touch.Phase == TouchPhase.Began)
            return false;
        var phase = e.Change switch
        {
            PointerChange.Release => TouchPhase.Ended,
            PointerChange.Cancel => TouchPhase.Canceled,
            _ => TouchPhase.Moved,
        };
        touches[index] = new(e.Id, phase, e.Position, touch.Delta + e.Position - touch.Position);
        Point(e, isMouse);
        return true;
    }

    /// <summary>Keys that tap move no mouse.</summary>
    static void Point(PointerEvent e, bool byMouse)
    {
        if (e.Id >= 0)
            (MousePosition, isMouse) = (e.Position, byMouse);
    }

    static int IndexOf(int id)
    {
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].Id == id)
                return i;
        return -1;
    }
}

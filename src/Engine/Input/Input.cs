using System.Numerics;

namespace Zoqa.Engine;

/// <summary>
/// State of fingers, mouse and keys in the current frame. The window and scripts report events; each appears in one frame.
/// </summary>
public static class Input
{
    /// <summary>Position of the mouse, or of the finger that moved last, in pixels from the lower left corner.</summary>
    public static Vector2 MousePosition { get; private set; }

    /// <summary>Whether the mouse is over the screen. False while the player uses fingers instead.</summary>
    public static bool IsPointing => isMouse && MousePosition == Vector2.Clamp(MousePosition, Vector2.Zero, Screen.Size);

    public static Vector2 Wheel { get; private set; }

    /// <summary>Text typed since the last frame, as produced by the keyboard layout or the input method.</summary>
    public static string TypedText { get; private set; } = "";

    /// <summary>
    /// Position of the text caret in this frame, in pixels; null if no text is being entered. The input method appears there.
    /// </summary>
    public static Vector2? CaretPosition { get; set; }

    /// <summary>Whether any key was pressed, or any text typed, in this frame.</summary>
    public static bool HasKeys => pressed.Count > 0 || TypedText.Length > 0;

    public static IReadOnlyList<Touch> Touches => touches;

    /// <summary>
    /// Whether several fingers can be used at the same time. If not, a finger is ignored while another one is down.
    /// </summary>
    public static bool MultiTouchEnabled { get; set; } = true;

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

    /// <summary>Marks a key press as handled, so that <see cref="WasPressed"/> no longer reports it.</summary>
    public static void Consume(Key key) => pressed.Remove(key);

    public static void Press(int id, Vector2 position) => pointerEvents.Enqueue(new(PointerChange.Press, id, position));

    /// <summary>Moves a finger, or the mouse, which always has the id 0.</summary>
    public static void Move(int id, Vector2 position) => pointerEvents.Enqueue(new(PointerChange.Move, id, position));

    public static void Release(int id, Vector2 position) => pointerEvents.Enqueue(new(PointerChange.Release, id, position));

    /// <summary>Ends a touch at its current position, without counting it as a tap.</summary>
    public static void Cancel(int id) => pointerEvents.Enqueue(new(PointerChange.Cancel, id, default));

    /// <summary>Call it when the mouse has left the window.</summary>
    public static void Leave() => pointerEvents.Enqueue(new(PointerChange.Leave, 0, default));

    /// <summary>Cancels all touches, including those that have not appeared in a frame yet.</summary>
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
        nextWheel = default;
        nextText = "";
        isMouse = false;
        BeginFrame();
    }

    internal static void BeginFrame()
    {
        Wheel = nextWheel;
        nextWheel = default;
        TypedText = nextText;
        nextText = "";
        CaretPosition = null;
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
        // A key that was pressed in this frame is released in the next one at the earliest, and the other way round.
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
    /// Applies an event to this frame, or returns false if it has to wait for the next one. In the frame in which a touch begins
    /// or ends, it does nothing else, because otherwise a quick tap would be lost in a long frame.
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
            if (e.Change == PointerChange.Press && (MultiTouchEnabled || touches.TrueForAll(static touch => touch.IsOver)))
                touches.Add(new(e.Id, TouchPhase.Began, e.Position, default));
            MovePointer(e, e is { Id: 0, Change: PointerChange.Move } || (isMouse && e.Position == MousePosition));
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
        MovePointer(e, isMouse);
        return true;
    }

    static void MovePointer(PointerEvent e, bool byMouse)
    {
        // Negative ids belong to taps by a key, which do not move the mouse.
        if (e.Id < 0)
            return;
        MousePosition = e.Position;
        isMouse = byMouse;
    }

    static int IndexOf(int id)
    {
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].Id == id)
                return i;
        return -1;
    }
}

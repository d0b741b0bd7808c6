using System.Numerics;

namespace Zoqa.Engine.UI;

/// <summary>
/// Keys that can be used instead of the mouse while no text is being entered. Enter and Space press the
/// <see cref="DefaultButton"/> or, where a tap anywhere continues, the screen. Arrow and page keys scroll the largest list.
/// </summary>
static class KeyboardNavigation
{
    /// <summary>Id of the simulated touch when a key taps the screen. No finger has this id.</summary>
    const int TouchId = -1;

    /// <summary>Part of the visible length of a list by which Page Up and Page Down scroll it.</summary>
    const float PageStep = 0.85f;

    /// <summary>Arrow keys that were pressed in this frame, as a step of 1 or -1 along x (right) and y (up).</summary>
    public static Vector2 Arrows => new(Step(Key.Right) - Step(Key.Left), Step(Key.Up) - Step(Key.Down));

    public static void Update()
    {
        if ((Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space)) && Input.Touches.Count == 0 && FindTap() is { } place)
        {
            Input.Press(TouchId, place);
            Input.Release(TouchId, place);
        }
        var lines = Arrows;
        var pages = Step(Key.PageUp) - Step(Key.PageDown);
        var ends = Step(Key.Home) - Step(Key.End);
        if ((lines != default || pages != 0 || ends != 0) && FindList() is { } list)
            list.ScrollBy(lines * ScrollRect.WheelStep + new Vector2(0, pages * PageStep * list.PageLength + ends * list.Length));
    }

    static int Step(Key key) => Input.WasPressed(key) ? 1 : 0;

    /// <summary>The point of the screen that Enter and Space tap; null if they do nothing at the moment.</summary>
    static Vector2? FindTap()
    {
        DefaultButton? only = null;
        foreach (var button in GameObject.FindObjectsOfType<DefaultButton>())
        {
            if (!CanPress(button))
                continue;
            if (only != null || button.NeedsDecision)
                return null;
            only = button;
        }
        if (only != null)
            return EventSystem.CenterOf(only.ClickTarget ?? only.GameObject);
        var middle = Screen.Size / 2;
        var target = EventSystem.HandlerOf<IPointerClickHandler>(EventSystem.FrontmostAt(middle));
        return target is { Transform: RectTransform rect } && FillsScreen(rect) ? middle : null;
    }

    static bool CanPress(DefaultButton button) =>
        button.GetComponent<Selectable>() is not { IsInteractable: false }
        && EventSystem.IsClickable<DefaultButton>(button.GameObject, button.ClickTarget);

    static bool FillsScreen(RectTransform rect)
    {
        var (low, high) = (rect.LocalToScreen(rect.Rect.Min), rect.LocalToScreen(rect.Rect.Max));
        return low is { X: < 1, Y: < 1 } && high.X > Screen.Size.X - 1 && high.Y > Screen.Size.Y - 1;
    }

    /// <summary>The largest list that can be scrolled and is not covered; null if there is none.</summary>
    static ScrollRect? FindList()
    {
        ScrollRect? found = null;
        foreach (var list in GameObject.FindObjectsOfType<ScrollRect>())
            if (list.Length > 0 && (found == null || Area(list) > Area(found)) && IsInFront(list))
                found = list;
        return found;
    }

    static bool IsInFront(ScrollRect list)
    {
        var front = EventSystem.FrontmostAt(EventSystem.CenterOf(list.Viewport!.GameObject));
        return front != null && (front == list.GameObject || front.Transform.IsChildOf(list.Transform));
    }

    static float Area(ScrollRect list) => list.Viewport!.Size.X * list.Viewport.Size.Y;
}

using System.Numerics;

namespace Zoqa.Engine.UI;

/// <summary>What keys do while nobody writes: they press the one large button, go on where a tap anywhere does, and move lists.</summary>
static class ScreenKeys
{
    /// <summary>A tap by a key is that of a finger of its own.</summary>
    const int Finger = -1;

    /// <summary>Of what a list shows, so much goes with a page.</summary>
    const float Page = 0.85f;

    /// <summary>Those that were pressed, as a step of one to the side or up.</summary>
    public static Vector2 Arrows => new(Step(Key.Right) - Step(Key.Left), Step(Key.Up) - Step(Key.Down));

    public static void Read()
    {
        if ((Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space)) && Input.Touches.Count == 0 && FindTap() is { } place)
        {
            Input.Press(Finger, place);
            Input.Release(Finger, place);
        }
        var lines = Arrows;
        var pages = Step(Key.PageUp) - Step(Key.PageDown);
        var ends = Step(Key.Home) - Step(Key.End);
        if ((lines != default || pages != 0 || ends != 0) && FindList() is { } list)
            list.Turn(lines * list.WheelStep + new Vector2(0, pages * Page * list.PageLength + ends * list.Length));
    }

    static int Step(Key key) => Input.WasPressed(key) ? 1 : 0;

    static Vector2? FindTap()
    {
        EnterKey? only = null;
        foreach (var key in GameObject.FindObjectsOfType<EnterKey>())
        {
            if (key.GetComponent<Selectable>() is { IsInteractable: false } || !EventSystem.IsInReach<EnterKey>(key.GameObject, key.Part))
                continue;
            if (only != null || key.Asks)
                return null;
            only = key;
        }
        if (only != null)
            return EventSystem.MiddleOf(only.Part ?? only.GameObject);
        var middle = Screen.Size / 2;
        return EventSystem.HandlerOf<IPointerClickHandler>(EventSystem.FrontMost(middle)) is { Transform: RectTransform cover } && Fills(cover) ? middle : null;
    }

    /// <summary>A tap on it is one anywhere.</summary>
    static bool Fills(RectTransform cover)
    {
        var (low, high) = (cover.LocalToScreen(cover.Rect.Min), cover.LocalToScreen(cover.Rect.Max));
        return low is { X: < 1, Y: < 1 } && high.X > Screen.Size.X - 1 && high.Y > Screen.Size.Y - 1;
    }

    /// <summary>The largest one before all else that has more to show.</summary>
    static ScrollRect? FindList()
    {
        ScrollRect? found = null;
        foreach (var list in GameObject.FindObjectsOfType<ScrollRect>())
            if (list.Length > 0 && (found == null || Area(list) > Area(found)) && IsSeen(list))
                found = list;
        return found;
    }

    static bool IsSeen(ScrollRect list) =>
        EventSystem.FrontMost(EventSystem.MiddleOf(list.Viewport!.GameObject)) is { } front && (front == list.GameObject || front.Transform.IsChildOf(list.Transform));

    static float Area(ScrollRect list) => list.Viewport!.Size.X * list.Viewport.Size.Y;
}

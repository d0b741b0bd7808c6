using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>What of the start screen lies over the map: its buttons, the awning, and in winter the lights that hang from it.</summary>
sealed class MapCovers(RectTransform[] buttons, RectTransform awning, GameObject winter)
{
    const float Lights = 60;

    /// <summary>Whether something lies over a rectangle of the screen, or the edge cuts it.</summary>
    public bool Hide(Rect place)
    {
        if (place.Right < 0 || place.Top < 0 || place.X > Screen.Width || place.Y > Screen.Height)
            return false;
        if (place.X < 0 || place.Y < 0 || place.Right > Screen.Width || place.Top > Screen.Height)
            return true;
        foreach (var button in buttons)
            if (button.GameObject.ActiveInHierarchy && button.GameObject.GetComponent<CanvasGroup>() is not { Alpha: < 1 } && Covers(button, place))
                return true;
        return Covers(awning, place, winter.ActiveSelf ? Lights : 0);
    }

    static bool Covers(RectTransform cover, Rect place, float below = 0)
    {
        var (from, to, area) = (cover.ScreenToLocal(place.Min), cover.ScreenToLocal(place.Max), cover.Rect);
        return from.X < area.Right && to.X > area.X && from.Y < area.Top && to.Y > area.Y - below;
    }
}

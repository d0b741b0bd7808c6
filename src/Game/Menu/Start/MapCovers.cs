using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The parts of the start screen that cover the map: buttons, the awning and, in winter, the lights below the awning.
/// </summary>
sealed class MapCovers(RectTransform[] buttons, RectTransform awning, GameObject winter)
{
    const float LightsHeight = 60;

    /// <summary>
    /// Whether a rectangle in screen pixels is partly covered or cut off by the edge. False if it is completely off the screen.
    /// </summary>
    public bool IsCovered(Rect place)
    {
        if (place.Right < 0 || place.Top < 0 || place.X > Screen.Width || place.Y > Screen.Height)
            return false;
        if (place.X < 0 || place.Y < 0 || place.Right > Screen.Width || place.Top > Screen.Height)
            return true;
        foreach (var button in buttons)
            if (button.GameObject.ActiveInHierarchy && button.GameObject.GetComponent<CanvasGroup>() is not { Alpha: < 1 } && Covers(button, place))
                return true;
        return Covers(awning, place, winter.ActiveSelf ? LightsHeight : 0);
    }

    static bool Covers(RectTransform cover, Rect place, float below = 0)
    {
        var (from, to) = (cover.ScreenToLocal(place.Min), cover.ScreenToLocal(place.Max));
        var area = cover.Rect;
        return from.X < area.Right && to.X > area.X && from.Y < area.Top && to.Y > area.Y - below;
    }
}

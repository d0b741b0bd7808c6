using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Profile;

/// <summary>Pages that lie side by side behind a window.</summary>
static class SideBySide
{
    /// <param name="x">From the middle of the window.</param>
    /// <param name="seconds">0 puts it there at once.</param>
    public static void SlideTo(this RectTransform page, float x, float seconds)
    {
        Tween.KillAll(page);
        var to = page.AnchoredPosition with { X = x };
        if (seconds > 0)
            page.AnchoredMoveTo(to, seconds).Eased(Ease.OutCubic).Unscaled();
        else
            page.AnchoredPosition = to;
    }
}

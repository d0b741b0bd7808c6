using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Profile;

/// <summary>Moves pages that are side by side.</summary>
static class SideBySide
{
    /// <param name="x">The new horizontal position.</param>
    /// <param name="seconds">Duration of the movement; 0 to move the page immediately.</param>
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

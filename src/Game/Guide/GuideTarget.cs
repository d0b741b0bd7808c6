using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Guide;

/// <summary>
/// Receives touches above the board during the tutorial. Raised cards can be dragged through it, and dropping them on the target
/// of a step counts as a tap.
/// </summary>
public sealed class GuideTarget : Component, IPointerDownHandler, IDropHandler
{
    /// <summary>Called on a tap; null if a tap does nothing.</summary>
    [Runtime] public Action? Tapped { get; set; }

    public void OnPointerDown(PointerEvent e)
    {
        Tapped?.Invoke();
        GameControl.I?.Hand.ContinuePress(e);
    }

    public void OnDrop(PointerEvent e)
    {
        if (GameControl.I?.Raised is { IsPulled: true })
            Tapped?.Invoke();
    }
}

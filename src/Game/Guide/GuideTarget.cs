using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Guide;

/// <summary>
/// Lies over the board while a guide speaks. Raised cards can be dragged through it, and those that are dragged to what the
/// guide points at count as a tap there.
/// </summary>
public sealed class GuideTarget : Component, IPointerDownHandler, IDropHandler
{
    /// <summary>What a tap does; none where the guide points at nothing.</summary>
    [Runtime] public Action? Tapped { get; set; }

    public void OnPointerDown(PointerEvent e)
    {
        Tapped?.Invoke();
        GameControl.I?.Hand.Take(e);
    }

    public void OnDrop(PointerEvent e)
    {
        if (GameControl.I?.Raised is { IsPulled: true })
            Tapped?.Invoke();
    }
}

using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Common;

/// <summary>A button that can also be dragged onto the cards. Dropping it on a pile or on an order counts as a tap.</summary>
public sealed class HandTool : Component, IDragHandler
{
    // Only makes the button draggable. The board calls Use when the player drops it there.
    public void OnDrag(PointerEvent e)
    {
    }

    public void Use() => GetComponent<Button>()!.Click();
}

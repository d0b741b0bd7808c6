using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Common;

/// <summary>A button that can also be dragged to the cards, as a tool is: let go over a pile or an order, it counts as tapped.</summary>
public sealed class HandTool : Component, IDragHandler
{
    public void OnDrag(PointerEvent e)
    {
    }

    public void Use() => GetComponent<Button>()!.Click();
}

using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Board;

/// <summary>A button that takes cards. Raised ones go there by a tap, and so do those that are dragged to it.</summary>
public sealed class CardTaker : Component, IDropHandler
{
    public void OnDrop(PointerEvent e)
    {
        if (GameControl.I?.Raised is { IsPulled: true })
            GetComponent<Button>()!.Click();
    }
}

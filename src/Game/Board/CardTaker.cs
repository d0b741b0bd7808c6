using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Board;

/// <summary>For a button that takes the raised cards: cards that the player drops on it count as a click.</summary>
public sealed class CardTaker : Component, IDropHandler
{
    public void OnDrop(PointerEvent e)
    {
        if (GameControl.I?.Raised is { IsPulled: true })
            GetComponent<Button>()!.Click();
    }
}

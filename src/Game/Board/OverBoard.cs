using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Board;

/// <summary>
/// For a screen that covers the board. Cards that the player drops on it go to the board behind, unless something on the screen
/// takes them.
/// </summary>
public sealed class OverBoard : Component, IDropHandler
{
    public void OnDrop(PointerEvent e) => GameControl.I?.Hand.OnDrop(e);
}

using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Board;

/// <summary>Something that lies over the board. Cards that are let go there, and that nothing on it takes, fall on what is behind.</summary>
public sealed class OverBoard : Component, IDropHandler
{
    public void OnDrop(PointerEvent e) => GameControl.I?.Hand.OnDrop(e);
}

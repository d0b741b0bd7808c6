using Zoqa.Engine;

namespace Zoqa.Board;

/// <summary>The board on the screen: turns taps into moves and shows what they do.</summary>
public sealed class GameControl : Component
{
    /// <summary>Null while the board is not on the screen.</summary>
    public static GameControl? I { get; private set; }

    public void Build() { }

    public void DealFirstCards() { }
}

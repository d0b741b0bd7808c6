namespace Zoqa.Board;

/// <summary>What a slot of the board saves.</summary>
public sealed class BoxStateData
{
    public bool isUnlock;

    /// <summary>The cards in it, the lowest first.</summary>
    public List<int> cardIDs = [];
}

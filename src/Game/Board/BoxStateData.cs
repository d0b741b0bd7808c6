namespace Zoqa.Board;

/// <summary>The saved state of a slot.</summary>
public sealed class BoxStateData
{
    public bool isUnlock;

    /// <summary>The cards from bottom to top.</summary>
    public List<int> cardIDs = [];
}

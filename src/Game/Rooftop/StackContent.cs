namespace Zoqa.Rooftop;

/// <summary>The roof and its drinks, for the player's collections.</summary>
sealed class StackContent(StackActivityControl game) : IContentMode
{
    public bool IsOpen => StackActivityControl.IsActivityOpen;

    /// <summary>Whether the player has been on the roof.</summary>
    public bool IsCityUnlocked(int id) => !game.IsInitEnter || game.IsCompletedGuide || game.HistoryHighRecord > 0;

    public bool IsMilkUnlocked(int id) => game.Data.unlockStackMilkIdList.Contains(id);
}

namespace Zoqa.MoonFair;

/// <summary>The fair and its drinks, in the collections.</summary>
sealed class MoonContent(MidAutumnActControl fair) : IContentMode
{
    public bool IsOpen => fair.IsOpen;

    /// <summary>The player has served somebody there.</summary>
    public bool IsCityUnlocked(int id) => fair.Level.WasVisited;

    public bool IsMilkUnlocked(int id) => fair.Level.WasVisited && fair.Level.IsKnown(id);
}

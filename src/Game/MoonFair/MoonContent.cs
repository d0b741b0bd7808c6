namespace Zoqa.MoonFair;

/// <summary>The fair and its drinks, in the collections.</summary>
sealed class MoonContent(MidAutumnActControl fair) : IContentMode
{
    public bool IsOpen => fair.IsOpen;

    /// <summary>The player has served somebody there.</summary>
    public bool IsCityUnlocked(int id) => IllustrateControl.I.HaveEnterMidAutumnLevel;

    public bool IsMilkUnlocked(int id) => IllustrateControl.I.HaveEnterMidAutumnLevel && fair.Level.IsKnown(id);
}

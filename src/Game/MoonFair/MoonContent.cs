namespace Zoqa.MoonFair;

/// <summary>The fair and its drinks, for the player's collections.</summary>
sealed class MoonContent(MidAutumnActControl fair) : IContentMode
{
    public bool IsOpen => fair.GetActivityIsOpen();

    /// <summary>Whether the player has been on the tea boat, this year or before.</summary>
    public bool IsCityUnlocked(int id) => fair.Level.WasVisited || Tables.MilksOf(MilkType.MidAutumn).Any(WasServed);

    public bool IsMilkUnlocked(int id) => (fair.Level.WasVisited && fair.Level.IsKnown(id)) || WasServed(id);

    static bool WasServed(int id) => IllustrateControl.I.HasSavedDrink(ConfigMgr.GetIDWithType(MilkType.MidAutumn, id));
}

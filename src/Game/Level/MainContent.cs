namespace Zoqa.Level;

/// <summary>The cities and drinks of the main game.</summary>
sealed class MainContent(LevelControl control) : IContentMode
{
    static CharacterInfoControl Player => CharacterInfoControl.I;

    public bool IsOpen => true;

    /// <summary>Whether the player has been to a city.</summary>
    public bool IsCityUnlocked(int id) => Tables.dicCity.GetValueOrDefault(id)?.cityLevel <= Player.CurEnterMaxLevel;

    /// <summary>
    /// Whether the player knows a drink. The newest drink only counts when it has been shown, and the shop in its city has
    /// opened.
    /// </summary>
    public bool IsMilkUnlocked(int id) =>
        Tables.dicMilkTea.GetValueOrDefault(id)?.rankIndex
        <= Player.ChaMaxGrade - (control.IsPassAllLevel || control.Main.HasNews || control.IsComLevel ? 1 : 0);
}

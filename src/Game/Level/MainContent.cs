namespace Zoqa.Level;

/// <summary>The cities and drinks of the main game.</summary>
sealed class MainContent(LevelControl control) : IContentMode
{
    static CharacterInfoControl Player => CharacterInfoControl.I;

    public bool IsOpen => true;

    /// <summary>The player has been there.</summary>
    public bool IsCityUnlocked(int id) => ConfigMgr.Instance.dicCity.GetValueOrDefault(id)?.cityLevel <= Player.CurEnterMaxLevel;

    /// <summary>The last drink is not known yet while it is still to be shown, or where the shop of its city has not opened.</summary>
    public bool IsMilkUnlocked(int id) =>
        ConfigMgr.Instance.dicMilkTea.GetValueOrDefault(id)?.rankIndex
        <= Player.ChaMaxGrade - (control.IsPassAllLevel || control.Main.HasNews || control.IsComLevel ? 1 : 0);
}

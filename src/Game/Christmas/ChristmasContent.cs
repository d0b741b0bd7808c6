namespace Zoqa.Christmas;

/// <summary>The drinks and places of the festival, for the player's collections.</summary>
sealed class ChristmasContent(ChristmasActControl festival) : IContentMode
{
    public bool IsOpen => festival.GetActivityIsOpen();

    public bool IsCityUnlocked(int id) => IllustrateControl.I.ChristmasBgIsUnlock(id);

    public bool IsMilkUnlocked(int id) =>
        festival.Level.IsOnMenu(id) || IllustrateControl.I.HasSavedDrink(ConfigMgr.GetIDWithType(MilkType.Christmas, id));
}

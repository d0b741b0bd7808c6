/*
 * Presents the festival's backgrounds and drinks to the collections through IContentMode, reading
 * the tables and asking the festival and IllustrateControl what is unlocked.
 */
using Zoqa.Album;

namespace Zoqa.Christmas;

/// <summary>The drinks and places of the festival, for the player's collections.</summary>
sealed class ChristmasContent(ChristmasActControl festival) : IContentMode
{
    public bool IsOpen => festival.GetActivityIsOpen();

    /// <summary>
    /// These are ids of levels, one for each different background, collected in
    /// ChristmasActControl.OnInit; FindCity looks them up as levels.
    /// </summary>
    public IEnumerable<int> Cities => Tables.bgDic_Christmas;

    public IReadOnlyCollection<int> Drinks => Tables.dicChristmasMilkTea.Keys;

    public IEnumerable<DrinkGroup> DrinkGroups => [DrinkGroup.OfEvent(MilkType.Christmas, "XmasEvent_Btn", Drinks, festival.IsUnlockAct)];

    public bool IsCityUnlocked(int id) => IllustrateControl.I.ChristmasBgIsUnlock(id);

    /// <summary>
    /// A drink counts if it is on the menu now or saved in the collection, where its id is combined
    /// with the milk type.
    /// </summary>
    public bool IsDrinkUnlocked(int id) =>
        festival.Level.IsOnMenu(id) || IllustrateControl.I.HasSavedDrink(ConfigMgr.GetIDWithType(MilkType.Christmas, id));

    public CityConfig? FindCity(int id) =>
        Tables.dicChristmasLevel.GetValueOrDefault(id) is { } level ? new() { name = "ChristmasHub_title", cityBg = level.bgName } : null;

    public MilkTeaConfig? FindDrink(int id) => Tables.dicChristmasMilkTea.GetValueOrDefault(id)?.MilkTea;

    public string HowToReach(int city) => Lang.Text("ChristmasBgUnlockDesc", city);

    public string WhereToFind(int drink) => Lang.Text("PersonalInfo_Get15");

    public string? WhereToMeet(int guest) => Settings.christmasCharacters.Contains(guest) ? Lang.Text("PersonalInfo_Get15") : null;
}

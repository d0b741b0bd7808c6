using Zoqa.Album;

namespace Zoqa.MoonFair;

/// <summary>The fair and its drinks, for the player's collections.</summary>
sealed class MoonContent(MidAutumnActControl fair) : IContentMode
{
    /// <summary>Id of the only place. It must not change, because saved data contains it.</summary>
    const int TeaBoat = 40001;

    public bool IsOpen => fair.GetActivityIsOpen();

    public IEnumerable<int> Cities => [TeaBoat];

    public IReadOnlyCollection<int> Drinks => Tables.dicMidAutumnMilkTea.Keys;

    public IEnumerable<DrinkGroup> DrinkGroups =>
        [DrinkGroup.OfEvent(MilkType.MidAutumn, "NewIlluMilkBgTeaItem_moon", Drinks, fair.IsUnlockAct)];

    /// <summary>Whether the player has been on the tea boat, this year or before.</summary>
    public bool IsCityUnlocked(int id) => fair.Level.WasVisited || Drinks.Any(WasServed);

    public bool IsDrinkUnlocked(int id) => (fair.Level.WasVisited && fair.Level.IsKnown(id)) || WasServed(id);

    public CityConfig? FindCity(int id) => new() { name = fair.Level.Place, cityBg = fair.Level.Background };

    public MilkTeaConfig? FindDrink(int id) => Tables.dicMidAutumnMilkTea.GetValueOrDefault(id)?.MilkTea;

    public string HowToReach(int city) => Lang.Text("PersonalInfo_Get12");

    public string WhereToFind(int drink) => Lang.Text("PersonalInfo_Get08");

    public string? WhereToMeet(int guest) => Settings.midAutumnCharacters.Contains(guest) ? Lang.Text("PersonalInfo_Get08") : null;

    static bool WasServed(int id) => IllustrateControl.I.HasSavedDrink(ConfigMgr.GetIDWithType(MilkType.MidAutumn, id));
}

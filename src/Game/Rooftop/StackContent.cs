using Zoqa.Album;

namespace Zoqa.Rooftop;

/// <summary>The roof and its drinks, for the player's collections.</summary>
sealed class StackContent(StackActivityControl game) : IContentMode
{
    /// <summary>Id of the only place. It must not change, because saved data contains it.</summary>
    const int Roof = 50001;

    const string Name = "StackActivityHomeUI_Title";

    public bool IsOpen => StackActivityControl.IsActivityOpen;

    public IEnumerable<int> Cities => [Roof];

    public IReadOnlyCollection<int> Drinks => Tables.dicStackMilkTea.Keys;

    // The drinks that the player knows come first.
    public IEnumerable<DrinkGroup> DrinkGroups =>
        [DrinkGroup.OfEvent(MilkType.StackHigh, Name, Tables.GetAllStackMilkTeaIdListSort(IsKnown), IsOpen)];

    /// <summary>Whether the player has been on the roof.</summary>
    public bool IsCityUnlocked(int id) => !game.IsInitEnter || game.IsCompletedGuide || game.HistoryHighRecord > 0;

    public bool IsDrinkUnlocked(int id) => game.Data.unlockStackMilkIdList.Contains(id);

    public CityConfig? FindCity(int id) => new() { name = Name, cityBg = "citybg_dgg" };

    public MilkTeaConfig? FindDrink(int id) => Tables.dicStackMilkTea.GetValueOrDefault(id) is { } drink
        ? new() { name = drink.name, introContent = drink.introContent, imgName = drink.imgName, illustrateReward = drink.illustrateReward }
        : null;

    public string HowToReach(int city) => Lang.Text("PersonalInfo_Get13");

    public string WhereToFind(int drink) => Lang.Text("PersonalInfo_Get16");

    static bool IsKnown(int drink) => IllustrateControl.I.IsUnlockMilkTeaById(ConfigMgr.GetIDWithType(MilkType.StackHigh, drink));
}

/*
 * Answers the collections' questions about fairs from the config tables, where a city is a stop
 * and a drink is a row of a fair's menu. The two unlock checks also consult the player's record:
 * the fair must have begun, and the stop be reached or the drink be known. Nothing is cached here,
 * so answers follow the current tables and records.
 */
using Zoqa.Album;

namespace Zoqa.Fairs;

/// <summary>The stops and drinks of all fairs, for the player's collections.</summary>
sealed class FairContent(CityEventControl fairs) : IContentMode
{
    public bool IsOpen => fairs.IsActivityOpen;

    public IEnumerable<int> Cities => Tables.bgDic_CityEvent;

    public IReadOnlyCollection<int> Drinks => Tables.dicCityEventMilkTea.Keys;

    public IEnumerable<DrinkGroup> DrinkGroups => Tables.dicCityEvent.Values.Select(static fair => DrinkGroup.OfFair(fair.EventID.ToInt()));

    /// <summary>Whether the player has reached a stop.</summary>
    public bool IsCityUnlocked(int id) =>
        Tables.dicCityEventLevel.GetValueOrDefault(id) is { } stop
            && fairs.FairOf(stop.eventID) is { Record.HasBegun: true } fair && fair.Stop >= stop.level;

    /// <summary>Whether a drink has been available to the player.</summary>
    public bool IsDrinkUnlocked(int id) =>
        Tables.dicCityEventMilkTea.GetValueOrDefault(id) is { } drink
            && fairs.FairOf(drink.eventID) is { Record.HasBegun: true } fair && fair.Level.IsKnown(id);

    /// <summary>
    /// Null if the stop or its fair is missing from the tables; checking the fair first keeps
    /// NameOf from failing on an absent key. Stops of one fair share its name, but have their own
    /// description and pictures.
    /// </summary>
    public CityConfig? FindCity(int id) =>
        Tables.dicCityEventLevel.GetValueOrDefault(id) is { } stop && Tables.dicCityEvent.ContainsKey(stop.eventID.ToString())
            ? new() { name = NameOf(stop.eventID), cityDescript = stop.descKey, cityBg = stop.cityBg, imageName = stop.cityIcon }
            : null;

    public MilkTeaConfig? FindDrink(int id) => Tables.dicCityEventMilkTea.GetValueOrDefault(id)?.MilkTea;

    public string HowToReach(int city) =>
        Tables.dicCityEventLevel.GetValueOrDefault(city) is { } stop
            ? Lang.Text("PersonalInfo_Get11", Lang.Text(NameOf(stop.eventID)), Lang.Text(stop.nameKey))
            : "";

    /// <summary>
    /// The drink must be in the table, because the indexer throws for an unknown key.
    /// </summary>
    public string WhereToFind(int drink) =>
        Lang.Text("NewMilkTeaIllustrateUI_fair", Lang.Text(NameOf(Tables.dicCityEventMilkTea[drink].eventID)));

    /// <summary>The text key of a fair's name.</summary>
    static string NameOf(int fair) => Tables.dicCityEvent[fair.ToString()].ActivityName;
}

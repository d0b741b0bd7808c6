using Zoqa.Album;

namespace Zoqa.Level;

/// <summary>The cities and drinks of the main game.</summary>
sealed class MainContent(LevelControl control) : IContentMode
{
    static CharacterInfoControl Player => CharacterInfoControl.I;

    public bool IsOpen => true;

    public IEnumerable<int> Cities => Tables.bgDic_MainLevel;

    public IReadOnlyCollection<int> Drinks => Tables.dicMilkTea.Keys;

    public IEnumerable<DrinkGroup> DrinkGroups => DrinkGroup.OfCities();

    /// <summary>Whether the player has been to a city.</summary>
    public bool IsCityUnlocked(int id) => Tables.dicCity.GetValueOrDefault(id)?.cityLevel <= Player.CurEnterMaxLevel;

    /// <summary>
    /// Whether the player knows a drink. The newest drink only counts when it has been shown, and the shop in its city has
    /// opened.
    /// </summary>
    public bool IsDrinkUnlocked(int id) =>
        Tables.dicMilkTea.GetValueOrDefault(id)?.rankIndex
        <= Player.ChaMaxGrade - (control.IsPassAllLevel || control.Main.HasNews || control.IsComLevel ? 1 : 0);

    public CityConfig? FindCity(int id) => Tables.dicCity.GetValueOrDefault(id) is { } city
        ? new() { name = city.name, cityDescript = city.cityDescript, cityBg = city.cityBg, imageName = city.imageName }
        : null;

    public MilkTeaConfig? FindDrink(int id) => Tables.dicMilkTea.GetValueOrDefault(id);

    public string HowToReach(int city) => Lang.Text("PersonalInfo_Get10", Lang.Text(Tables.dicCity.GetValueOrDefault(city)?.name ?? ""));

    // A player who has the grade already only needs to open the shop in the new city.
    public string WhereToFind(int drink) => Tables.dicMilkTea[drink].rankIndex is var grade && grade > Player.ChaMaxGrade
        ? Lang.Text("shop_lock", grade)
        : Lang.Text("shop_visit", Lang.Text(Tables.GetCityConfigByLevel(Player.ChaLevel)?.name ?? ""));
}

using Zoqa.Album;

namespace Zoqa.Config;

/// <summary>
/// A mode of the game with its own places and drinks. It provides everything that the album and the player's card show of them.
/// Each mode registers itself in <see cref="ConfigMgr.Modes"/>.
/// </summary>
public interface IContentMode
{
    /// <summary>
    /// Whether this game has the mode, whatever the date. If not, only its unlocked cities and drinks are listed; cities of fairs
    /// are always listed.
    /// </summary>
    bool IsOpen { get; }

    /// <summary>Ids of the cities whose views the player's card can show, unlocked or not.</summary>
    IEnumerable<int> Cities { get; }

    /// <summary>Ids of all drinks, unlocked or not.</summary>
    IReadOnlyCollection<int> Drinks { get; }

    /// <summary>All drinks, in the groups that the album shows.</summary>
    IEnumerable<DrinkGroup> DrinkGroups { get; }

    bool IsCityUnlocked(int id);

    bool IsDrinkUnlocked(int id);

    /// <summary>Creates a city with the name and the pictures that lists show. Null if the city does not exist.</summary>
    CityConfig? FindCity(int id);

    /// <summary>Returns the texts and the picture of a drink. Null if the drink does not exist.</summary>
    MilkTeaConfig? FindDrink(int id);

    /// <summary>Tells the player how to reach a city.</summary>
    string HowToReach(int city);

    /// <summary>Tells the player where to find a drink.</summary>
    string WhereToFind(int drink);

    /// <summary>Tells the player where to meet a guest of a festival. Null if the guest does not belong to it.</summary>
    string? WhereToMeet(int guest) => null;
}

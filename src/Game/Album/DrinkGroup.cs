namespace Zoqa.Album;

/// <summary>A group of drinks in the album: those of a city, a fair, a festival or the rooftop.</summary>
/// <param name="Drinks">The drinks, with ids that include the mode (<see cref="ConfigMgr.GetIDWithType"/>).</param>
/// <param name="IsOpen">Whether the player has reached the city or event.</param>
public sealed record DrinkGroup(string Name, IReadOnlyList<MilkTeaConfig> Drinks, bool IsOpen)
{
    /// <summary>Number of drinks that the player knows.</summary>
    public int Known => Drinks.Count(static drink => IllustrateControl.I.IsUnlockMilkTeaById(drink.id));

    /// <summary>The groups of all cities, in the order of the route.</summary>
    public static IEnumerable<DrinkGroup> OfCities()
    {
        foreach (var (city, drinks) in Tables.cityMilkDic)
        {
            var isReached = IllustrateControl.IsUnlockCityById(ConfigMgr.GetIDWithType(MilkType.MainGame, city));
            yield return Of(MilkType.MainGame, Tables.dicCity[city].name, drinks, isReached);
        }
    }

    /// <summary>
    /// The groups of all events. Open events come first. Events that the game does not have are left out, unless the player knows
    /// one of their drinks.
    /// </summary>
    public static IEnumerable<DrinkGroup> OfEvents() => Settings.activityMilkSortR
        // This setting leaves out the main game, so its numbers are lower by 1.
        .Select(static number => Tables.Modes.GetValueOrDefault((MilkType)(number + 1))).OfType<IContentMode>()
        .SelectMany(static mode => mode.DrinkGroups.Where(group => mode.IsOpen || group.Known > 0))
        .OrderBy(static group => !group.IsOpen);

    public static DrinkGroup OfFair(int fair) => Of(MilkType.CityEvent, Tables.dicCityEvent[fair.ToString()].ActivityName,
        Tables.dicCityEventMilkTea.Values.Where(drink => drink.eventID == fair).Select(static drink => drink.id),
        Places.OfFair(fair).Exists(Places.IsKnown));

    /// <summary>Creates a group that also counts as open if the player knows one of its drinks from an earlier event.</summary>
    /// <inheritdoc cref="Of"/>
    public static DrinkGroup OfEvent(MilkType mode, string name, IEnumerable<int> drinks, bool isOpen)
    {
        var group = Of(mode, name, drinks, isOpen);
        return group with { IsOpen = isOpen || group.Known > 0 };
    }

    /// <param name="name">Text key of the name.</param>
    /// <param name="drinks">The ids in the table of this mode.</param>
    static DrinkGroup Of(MilkType mode, string name, IEnumerable<int> drinks, bool isOpen)
    {
        var rows = drinks.Select(id => Tables.GetTypeMilkConfigWithTypeID(ConfigMgr.GetIDWithType(mode, id)));
        return new(Lang.Text(name), [.. rows.OfType<MilkTeaConfig>()], isOpen);
    }
}

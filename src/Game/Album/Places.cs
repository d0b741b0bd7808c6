namespace Zoqa.Album;

/// <summary>
/// The cities, and the stops of the fairs. Their ids include the mode (<see cref="ConfigMgr.GetIDWithType"/>).
/// </summary>
public static class Places
{
    /// <summary>All cities in the order of the route, without the end of the route.</summary>
    public static List<CityConfig> Cities() => RowsOf(MilkType.MainGame, Tables.bgDic_MainLevel);

    /// <summary>The stops of all fairs, in the order in which the player reaches them.</summary>
    public static List<CityConfig> OfFairs() =>
        [.. Tables.dicCityEvent.Values.SelectMany(static fair => OfFair(fair.EventID.ToInt()))];

    public static List<CityConfig> OfFair(int fair)
    {
        var stops = Tables.dicCityEventLevel.Values.Where(stop => stop.eventID == fair).OrderBy(static stop => stop.level);
        var places = RowsOf(MilkType.CityEvent, stops.Select(static stop => stop.id));
        // Otherwise, each place would have the name of its fair.
        places.ForEach(static place => place.name = Tables.dicCityEventLevel[ConfigMgr.GetRealID(place.id)].nameKey);
        return places;
    }

    /// <summary>Whether the player has reached a place.</summary>
    public static bool IsKnown(CityConfig place) => IllustrateControl.IsUnlockCityById(place.id);

    /// <summary>Whether the player has reached a place but not read its postcard yet.</summary>
    public static bool IsNew(CityConfig place) => IllustrateControl.I.IsNewPlace(place.id);

    static List<CityConfig> RowsOf(MilkType mode, IEnumerable<int> ids) =>
        [.. ids.Select(id => Tables.ToTypeCityConfigByID(mode, id)).OfType<CityConfig>()];
}

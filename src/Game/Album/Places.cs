namespace Zoqa.Album;

/// <summary>Where the player can travel. All are numbered with their modes.</summary>
public static class Places
{
    static ConfigMgr Tables => ConfigMgr.Instance;

    /// <summary>The cities in the order of the road, without its end.</summary>
    public static List<CityConfig> Cities() => Views(MilkType.MainGame, Tables.bgDic_MainLevel);

    /// <summary>The places of all fairs, in the order in which one comes there.</summary>
    public static List<CityConfig> OfFairs() => [.. Tables.dicCityEvent.Values.SelectMany(static fair => OfFair(fair.EventID.ToInt()))];

    public static List<CityConfig> OfFair(int fair)
    {
        var places = Views(MilkType.CityEvent, Tables.dicCityEventLevel.Values.Where(place => place.eventID == fair).OrderBy(static place => place.level).Select(static place => place.id));
        places.ForEach(static place => place.name = Tables.dicCityEventLevel[ConfigMgr.GetRealID(place.id)].nameKey);
        return places;
    }

    public static bool IsKnown(CityConfig place) => IllustrateControl.IsUnlockCityById(place.id);

    /// <summary>Its postcard was not read yet.</summary>
    public static bool IsNew(CityConfig place) => IllustrateControl.I.IsNewPlace(place.id);

    static List<CityConfig> Views(MilkType mode, IEnumerable<int> ids) => [.. ids.Select(id => Tables.ToTypeCityConfigByID(mode, id)).OfType<CityConfig>()];
}

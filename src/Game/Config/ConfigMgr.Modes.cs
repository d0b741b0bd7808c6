namespace Zoqa.Config;

// Lists the cities and drinks of all modes together. Their ids in these lists are the original id * 10 + the mode.
public sealed partial class ConfigMgr
{
    readonly Dictionary<MilkType, List<int>> unlockedCities = NewLists();
    readonly Dictionary<MilkType, List<int>> unlockedMilks = NewLists();

    /// <summary>The registered modes. A missing one counts as closed.</summary>
    public Dictionary<MilkType, IContentMode> Modes { get; } = [];

    /// <summary>Ids of the stops of fairs that have a background.</summary>
    public List<int> bgDic_CityEvent { get; } = [];

    /// <summary>Ids of the Christmas levels that have a background.</summary>
    public List<int> bgDic_Christmas { get; } = [];

    /// <summary>The cities of all modes. Those that are unlocked come first.</summary>
    public List<CityConfig> allTypecityConfigs { get; } = [];

    /// <summary>The unlocked drinks of all modes.</summary>
    public List<MilkTeaConfig> allTypeMilkConfigs { get; } = [];

    IEnumerable<MilkType> ModeOrder => settingConfig.PersonalMilksSortR.Select(static mode => (MilkType)mode);

    /// <inheritdoc cref="IContentMode.IsOpen"/>
    public bool HasMode(MilkType mode) => Modes.GetValueOrDefault(mode) is { IsOpen: true };

    /// <summary>The mode of a city or drink; null if it is not registered.</summary>
    /// <param name="typedId">An id that includes the mode.</param>
    public IContentMode? ModeOf(int typedId) => Modes.GetValueOrDefault(GetTypeByID(typedId));

    public static int GetIDWithType(MilkType type, int id) => (int)type + id * 10;

    public static MilkType GetTypeByID(int typedId) => (MilkType)(typedId % 10);

    public static int GetRealID(int typedId) => typedId / 10;

    public bool IsUnlockTypeCityConfigByTypeID(int typedId) => unlockedCities[GetTypeByID(typedId)].Contains(typedId);

    public bool IsUnlockTypeMilkConfigByTypeID(int typedId) => unlockedMilks[GetTypeByID(typedId)].Contains(typedId);

    public void UpdateAllTypeCityBgConfig()
    {
        var locked = NewLists();
        foreach (var (type, unlocked) in unlockedCities)
        {
            unlocked.Clear();
            if (Modes.GetValueOrDefault(type) is not { } mode)
                continue;
            foreach (var id in mode.Cities)
                if (mode.IsCityUnlocked(id))
                    unlocked.Add(GetIDWithType(type, id));
                else if (mode.IsOpen || type == MilkType.CityEvent)
                    locked[type].Add(GetIDWithType(type, id));
        }
        allTypecityConfigs.Clear();
        foreach (var lists in (Dictionary<MilkType, List<int>>[])[unlockedCities, locked])
            allTypecityConfigs.AddRange(ModeOrder.SelectMany(type => lists[type]).Select(ToTypeCityConfigByTypeID).OfType<CityConfig>());
    }

    public void UpdateAllTypeMilkConfig()
    {
        foreach (var (type, unlocked) in unlockedMilks)
        {
            unlocked.Clear();
            if (Modes.GetValueOrDefault(type) is { } mode)
                unlocked.AddRange(mode.Drinks.Where(mode.IsDrinkUnlocked).Select(id => GetIDWithType(type, id)));
        }
        allTypeMilkConfigs.Clear();
        allTypeMilkConfigs.AddRange(ModeOrder.SelectMany(type => unlockedMilks[type]).Select(GetTypeMilkConfigWithTypeID).OfType<MilkTeaConfig>());
    }

    public List<CityConfig> GetAllCityConfigList_TypeID() =>
        [.. cityDic.Values.Select(id => ToTypeCityConfigByID(MilkType.MainGame, id)).OfType<CityConfig>()];

    public List<CityConfig> GetAllCityEventConfigList_TypeID() =>
        [.. dicCityEventLevel.Keys.Select(id => ToTypeCityConfigByID(MilkType.CityEvent, id)).OfType<CityConfig>()];

    public List<MilkTeaConfig>? GetCityMilkTeaConfigListByTypeID(int typedId) =>
        GetTypeByID(typedId) == MilkType.CityEvent && dicCityEventLevel.TryGetValue(GetRealID(typedId), out var level)
            ? GetCityMilkTeaConfigList(level)
            : GetCityMilkTeaConfigList(GetRealID(typedId));

    public CityConfig? ToTypeCityConfigByTypeID(int typedId) => ToTypeCityConfigByID(GetTypeByID(typedId), GetRealID(typedId));

    /// <summary>
    /// Creates a city with the name and the pictures that lists show, for any mode. Null if the city does not exist.
    /// </summary>
    public CityConfig? ToTypeCityConfigByID(MilkType type, int id)
    {
        var view = Modes.GetValueOrDefault(type)?.FindCity(id);
        if (view != null)
            view.id = GetIDWithType(type, id);
        return view;
    }

    /// <summary>
    /// Creates a drink with the texts and the picture that lists show, for any mode. Null if the drink does not exist.
    /// </summary>
    public MilkTeaConfig? GetTypeMilkConfigWithTypeID(int typedId)
    {
        if (ModeOf(typedId)?.FindDrink(GetRealID(typedId)) is { } drink)
            return new()
            {
                id = typedId,
                name = drink.name,
                introContent = drink.introContent,
                rankIndex = drink.rankIndex,
                formulationIDs = drink.formulationIDs,
                imgName = drink.imgName,
                illustrateReward = drink.illustrateReward,
            };
        CLog.Warning($"未找到奶茶配置[{typedId}]:不存在类型为[{GetTypeByID(typedId)}]的奶茶[{GetRealID(typedId)}]");
        return null;
    }

    public string GetTypeMilkImageWithTypeID(int typedId) => GetTypeMilkConfigWithTypeID(typedId)?.imgName ?? "";

    public string GetImgBgNameWithTypeID(int typedId)
    {
        if (ToTypeCityConfigByTypeID(typedId) is { } city)
            return city.cityBg;
        CLog.Warning($"未找到背景相关配置[{typedId}]:不存在类型为[{GetTypeByID(typedId)}]的背景[{GetRealID(typedId)}]");
        return "";
    }

    static Dictionary<MilkType, List<int>> NewLists() => Enum.GetValues<MilkType>().ToDictionary(type => type, _ => new List<int>());
}

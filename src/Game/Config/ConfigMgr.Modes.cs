namespace Zoqa.Config;

// Lists the cities and drinks of all modes together. Their ids in these lists are the original id * 10 + the mode.
public sealed partial class ConfigMgr
{
    const int MidAutumnCity = 40001;
    const int StackCity = 50001;
    const string midAutumnBgName = "citybg_zqj";
    const string stackBgName = "citybg_dgg";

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
            foreach (var id in CitiesOf(type))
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
                unlocked.AddRange(MilksOf(type).Where(mode.IsMilkUnlocked).Select(id => GetIDWithType(type, id)));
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
        var view = type switch
        {
            MilkType.MainGame when dicCity.TryGetValue(id, out var city) =>
                new CityConfig { name = city.name, cityDescript = city.cityDescript, cityBg = city.cityBg, imageName = city.imageName },
            MilkType.CityEvent when dicCityEventLevel.TryGetValue(id, out var level)
                && dicCityEvent.TryGetValue(level.eventID.ToString(), out var fair) =>
                new CityConfig { name = fair.ActivityName, cityDescript = level.descKey, cityBg = level.cityBg, imageName = level.cityIcon },
            MilkType.MidAutumn => new CityConfig { name = "MidAutumnUI_ActName3", cityBg = midAutumnBgName },
            MilkType.StackHigh => new CityConfig { name = "StackActivityHomeUI_Title", cityBg = stackBgName },
            MilkType.Christmas when dicChristmasLevel.TryGetValue(id, out var level) =>
                new CityConfig { name = "ChristmasHub_title", cityBg = level.bgName },
            _ => null,
        };
        if (view != null)
            view.id = GetIDWithType(type, id);
        return view;
    }

    /// <summary>
    /// Creates a drink with the texts and the picture that lists show, for any mode. Null if the drink does not exist.
    /// </summary>
    public MilkTeaConfig? GetTypeMilkConfigWithTypeID(int typedId)
    {
        var type = GetTypeByID(typedId);
        var id = GetRealID(typedId);
        var view = type switch
        {
            MilkType.MainGame when dicMilkTea.TryGetValue(id, out var milk) =>
                View(milk.name, milk.introContent, milk.imgName, milk.illustrateReward, milk.formulationIDs),
            MilkType.CityEvent when dicCityEventMilkTea.TryGetValue(id, out var milk) =>
                View(milk.name, milk.introContent, milk.imgName, milk.illustrateReward, milk.formulationIDs),
            MilkType.MidAutumn when dicMidAutumnMilkTea.TryGetValue(id, out var milk) =>
                View(milk.name.key, milk.introContent.key, milk.imgName, milk.illustrateReward, milk.formulationIDs),
            MilkType.StackHigh when dicStackMilkTea.TryGetValue(id, out var milk) =>
                View(milk.name, milk.introContent, milk.imgName, milk.illustrateReward, []),
            MilkType.Christmas when dicChristmasMilkTea.TryGetValue(id, out var milk) =>
                View(milk.name.key, milk.introContent.key, milk.imgName, milk.illustrateReward, milk.formulationIDs, milk.rankIndex),
            _ => null,
        };
        if (view == null)
            CLog.Warning($"未找到奶茶配置[{typedId}]:不存在类型为[{type}]的奶茶[{id}]");
        else
            view.id = typedId;
        return view;
    }

    public string GetTypeMilkImageWithTypeID(int typedId) => GetTypeMilkConfigWithTypeID(typedId)?.imgName ?? "";

    public string GetImgBgNameWithTypeID(int typedId)
    {
        if (ToTypeCityConfigByTypeID(typedId) is { } city)
            return city.cityBg;
        CLog.Warning($"未找到背景相关配置[{typedId}]:不存在类型为[{GetTypeByID(typedId)}]的背景[{GetRealID(typedId)}]");
        return "";
    }

    IEnumerable<int> CitiesOf(MilkType type) => type switch
    {
        MilkType.MainGame => bgDic_MainLevel,
        MilkType.CityEvent => bgDic_CityEvent,
        MilkType.MidAutumn => [MidAutumnCity],
        MilkType.StackHigh => [StackCity],
        MilkType.Christmas => bgDic_Christmas,
    };

    /// <summary>Ids of all drinks of a mode, unlocked or not.</summary>
    public IReadOnlyCollection<int> MilksOf(MilkType type) => type switch
    {
        MilkType.MainGame => dicMilkTea.Keys,
        MilkType.CityEvent => dicCityEventMilkTea.Keys,
        MilkType.MidAutumn => dicMidAutumnMilkTea.Keys,
        MilkType.StackHigh => dicStackMilkTea.Keys,
        MilkType.Christmas => dicChristmasMilkTea.Keys,
    };

    static MilkTeaConfig View(string name, string intro, string picture, long reward, int[] recipe, int rank = 0) =>
        new() { name = name, introContent = intro, imgName = picture, illustrateReward = reward, formulationIDs = recipe, rankIndex = rank };

    static Dictionary<MilkType, List<int>> NewLists() => Enum.GetValues<MilkType>().ToDictionary(type => type, _ => new List<int>());
}

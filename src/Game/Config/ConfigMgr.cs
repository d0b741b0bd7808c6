using Zoqa.Engine.Assets;

namespace Zoqa.Config;

/// <summary>Holds the tables of the game, and the lists that depend on them.</summary>
public sealed partial class ConfigMgr
{
    ConfigMgr()
    {
    }

    public static ConfigMgr Instance { get; private set; } = new();

    public bool IsInitialize { get; private set; }

    /// <summary>Ids of the ranks, by their place in the order.</summary>
    public Dictionary<int, int> titleDic { get; } = [];

    /// <summary>Ids of the cities, by their number on the journey.</summary>
    public Dictionary<int, int> cityDic { get; } = [];

    /// <summary>Ids of the drinks on the menu of each city.</summary>
    public Dictionary<int, List<int>> cityMilkDic { get; } = [];

    /// <summary>Ids of the cities that have a menu, in the order of the journey.</summary>
    public List<int> bgDic_MainLevel { get; } = [];

    public Dictionary<ChatBelongType, List<ChatConfig>> chatConfigDic { get; } = [];

    /// <summary>
    /// Returns the id of the drink that the player has created in the tutorial, or 0. The first city offers it too.
    /// </summary>
    public Func<int>? DiyGuideMilk { get; set; }

    /// <summary>
    /// Creates a new instance. Called when the game starts, because downloaded content may contain other tables.
    /// </summary>
    public static ConfigMgr Renew() => Instance = new();

    /// <summary>Sets the bundle that contains the tables. Keep it loaded, because some tables are read later.</summary>
    public void SetConfigABRes(ResourcesInfo bundle) => ConfigRead.Source = bundle.LoadAsset<TextAsset>;

    /// <summary>Reads all tables, unless this is already done.</summary>
    public void Initialize()
    {
        if (IsInitialize)
            return;
        ReadTables();
        BigNumExtension.SetBigNumSymbol(dicLargeNum.Values.ToDictionary(row => row.mag, row => row.magName));
        GroupChats();
        IsInitialize = true;
    }

    /// <summary>Updates the lists that depend on tables which a set may have replaced.</summary>
    void RebuildDerivedTables()
    {
        InitTitleDic();
        InitCityDic();
        ApplyNewCharacterSwap();
    }

    void InitTitleDic()
    {
        titleDic.Clear();
        foreach (var title in dicTitleConfig.Values)
            if (!titleDic.TryAdd(title.sequence, title.id))
                CLog.Error($"Titles {titleDic[title.sequence]} and {title.id} share the place {title.sequence}");
    }

    void InitCityDic()
    {
        cityDic.Clear();
        cityMilkDic.Clear();
        bgDic_MainLevel.Clear();
        // If several cities have the same number, the last row is used.
        foreach (var city in dicCity.Values.Reverse().Where(city => city.cityLevel >= 1).OrderBy(city => city.cityLevel))
        {
            if (!cityDic.TryAdd(city.cityLevel, city.id))
            {
                CLog.Error($"Cities {cityDic[city.cityLevel]} and {city.id} share the number {city.cityLevel}");
                continue;
            }
            if (city.milkTeaId.Length == 0)
                continue;
            bgDic_MainLevel.Add(city.id);
            cityMilkDic.Add(city.id, MenuOf(city));
        }
    }

    List<int> MenuOf(CityConfig city) =>
        city.cityLevel == 1 && DiyGuideMilk?.Invoke() is { } own && dicMilkTea.ContainsKey(own)
            ? [own, .. city.milkTeaId]
            : [.. city.milkTeaId];

    void GroupChats()
    {
        chatConfigDic.Clear();
        foreach (var line in dicChat.Values)
            if (BelongOf(line.id) is { } belong)
            {
                if (!chatConfigDic.TryGetValue(belong, out var lines))
                    chatConfigDic.Add(belong, lines = []);
                lines.Add(line);
            }
    }

    static ChatBelongType? BelongOf(int chat) => chat switch
    {
        >= 10_000_000 and < 20_010_000 => ChatBelongType.CityEvent,
        >= 20_010_000 and < 20_020_000 => ChatBelongType.MidAct,
        >= 20_020_000 and < 20_030_000 => ChatBelongType.ChristmasAct,
        _ => null,
    };
}

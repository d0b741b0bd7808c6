using Zoqa.Engine.Assets;

namespace Zoqa.Config;

/// <summary>Owns the configuration tables of the game and what is derived from them.</summary>
public sealed partial class ConfigMgr
{
    ConfigMgr()
    {
    }

    public static ConfigMgr Instance { get; private set; } = new();

    public bool IsInitialize { get; private set; }

    /// <summary>Place on the title ladder to title.</summary>
    public Dictionary<int, int> titleDic { get; } = [];

    /// <summary>Number of a city on the road to its id.</summary>
    public Dictionary<int, int> cityDic { get; } = [];

    /// <summary>The drinks that a city offers.</summary>
    public Dictionary<int, List<int>> cityMilkDic { get; } = [];

    /// <summary>The cities with a menu, in the order of the road.</summary>
    public List<int> bgDic_MainLevel { get; } = [];

    public Dictionary<ChatBelongType, List<ChatConfig>> chatConfigDic { get; } = [];

    /// <summary>The drink that the player made up in the tutorial, or 0; the first city offers it too.</summary>
    public Func<int>? DiyGuideMilk { get; set; }

    /// <summary>A game begins. Newer content may have come since the last one, with other tables.</summary>
    public static ConfigMgr Renew() => Instance = new();

    /// <summary>Hands over the bundle of the tables. Keep it loaded: some are read when they are first needed.</summary>
    public void SetConfigABRes(ResourcesInfo bundle) => ConfigRead.Source = bundle.LoadAsset<TextAsset>;

    /// <summary>Reads all tables, once.</summary>
    public void Initialize()
    {
        if (IsInitialize)
            return;
        ReadTables();
        BigNumExtension.SetBigNumSymbol(dicLargeNum.Values.ToDictionary(row => row.mag, row => row.magName));
        GroupChats();
        IsInitialize = true;
    }

    /// <summary>What depends on tables that a set may have replaced.</summary>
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
        // Of two cities with the same number the later row counts.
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

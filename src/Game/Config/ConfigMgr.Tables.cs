/*
 * Holds the rows that the lookups, the lists of all modes and the settings of ConfigMgr read.
 * Initialize has ReadTables fill them once, and only then registers the number symbols and groups
 * the chat lines. Later, table sets may replace the contents of some dictionaries, so lists
 * derived from them, such as cityDic and cityMilkDic, must be rebuilt afterwards. The fields are
 * readonly, but their contents are not, and Renew starts over with a new instance.
 */
namespace Zoqa.Config;

// One field for each table, with the rows by their key. A new table only needs another field.
public sealed partial class ConfigMgr
{
    /// <summary>
    /// ApplyNewCharacterSwap exchanges two entries and then their ids, so that the id of a row
    /// still matches its key.
    /// </summary>
    public readonly Dictionary<int, CharacterInfoConfig> dicCharacterInfo = [];
    public readonly Dictionary<int, CharacterImgConfig> dicCharacterImg = [];
    public readonly Dictionary<int, OrdersConfig> dicOrders = [];
    public readonly Dictionary<int, FormulationConfig> dicFormulation = [];
    /// <summary>
    /// Keyed by city id, not by the number on the journey, which cityDic translates.
    /// GetAllCityConfigList indexes this table unchecked, so it throws if a row is gone while
    /// cityDic still lists its id.
    /// </summary>
    public readonly Dictionary<int, CityConfig> dicCity = [];
    public readonly Dictionary<int, CityLookConfig> dicCityLook = [];
    public readonly Dictionary<int, MilkTeaConfig> dicMilkTea = [];
    /// <summary>
    /// Keyed by city. Reward scaling divides a city's reference price by that of row 1, so 30
    /// against 20 gives 1.5; if either price is missing or not positive, the factor is 1.
    /// </summary>
    public readonly Dictionary<int, BoxStateConfig> dicBoxState = [];
    public readonly Dictionary<int, GradesConfig> dicGrades = [];
    public readonly Dictionary<string, CityEventConfig> dicCityEvent = [];
    public readonly Dictionary<string, QuestConfig> dicQuest = [];
    /// <summary>
    /// The key joins event, a zero and level as text: event 3, level 2 becomes "302", so 302.
    /// </summary>
    public readonly Dictionary<int, CityEventLevelConfig> dicCityEventLevel = [];
    /// <summary>
    /// A stop takes the ranks from the previous stop's passLevelGrade up to, but not including, its
    /// own: grades 3 and 5 give ranks 3 and 4.
    /// </summary>
    public readonly Dictionary<int, CityEventMilkTeaConfig> dicCityEventMilkTea = [];
    public readonly Dictionary<int, StackLevelConfig> dicStackLevel = [];
    public readonly Dictionary<int, StackMilkTeaConfig> dicStackMilkTea = [];
    public readonly Dictionary<int, StackRankConfig> dicStackRank = [];
    public readonly Dictionary<int, StackContainerConfig> dicStackContainer = [];
    /// <summary>
    /// Keyed by the value of the best coin. A position in a row's weights stands for a power of
    /// two, so index 3 deals a coin of 8.
    /// </summary>
    public readonly Dictionary<int, CoinActivityConfig> dicCoinActivity = [];
    public readonly Dictionary<string, CoinActivityContainerConfig> dicCoinActivityContainer = [];
    public readonly Dictionary<int, ChristmasLevelConfig> dicChristmasLevel = [];
    public readonly Dictionary<int, ChristmasSignDescConfig> dicChristmasSignDesc = [];
    public readonly Dictionary<int, ChristmasQuestConfig> dicChristmasQuest = [];
    public readonly Dictionary<int, ChristmasTraGiftConfig> dicChristmasTraGift = [];
    public readonly Dictionary<int, ChristmasBoxConfig> dicChristmasBox = [];
    public readonly Dictionary<int, ChristmasTreeProRewardConfig> dicChristmasTreeProReward = [];
    public readonly Dictionary<int, ChristmasMilkTeaConfig> dicChristmasMilkTea = [];
    public readonly Dictionary<int, MidAutumnLevelConfig> dicMidAutumnLevel = [];
    public readonly Dictionary<int, MidAutumnMilkTeaConfig> dicMidAutumnMilkTea = [];
    public readonly Dictionary<int, LanternRiddlesConfig> dicLanternRiddles = [];
    public readonly Dictionary<int, MidAutumnSignConfig> dicMidAutumnSign = [];
    public readonly Dictionary<int, MidAutumnSignDescConfig> dicMidAutumnSignDesc = [];
    public readonly Dictionary<int, WeekChallLevelConfig> dicWeekChallLevel = [];
    public readonly Dictionary<int, BrandsConfig> dicBrands = [];
    public readonly Dictionary<int, ProcesChannelConfig> dicProcesChannel = [];
    public readonly Dictionary<int, ProcessDyConfig> dicProcessDy = [];
    public readonly Dictionary<int, PopuiConfigConfig> dicPopuiConfig = [];
    /// <summary>
    /// Values of mag must be unique, because Initialize turns them into dictionary keys and a
    /// duplicate throws before IsInitialize is set.
    /// </summary>
    public readonly Dictionary<int, LargeNumConfig> dicLargeNum = [];
    public readonly Dictionary<int, OnlineValueConfig> dicOnlineValue = [];
    public readonly Dictionary<int, StackGuideConfig> dicStackGuide = [];
    public readonly Dictionary<int, DailyCoinGuideConfig> dicDailyCoinGuide = [];
    public readonly Dictionary<int, GuideConfig> dicGuide = [];
    public readonly Dictionary<int, DIYGuideConfig> dicDIYGuide = [];
    public readonly Dictionary<int, DIYGuideMilkConfig> dicDIYGuideMilk = [];
    public readonly Dictionary<int, WeekChallGuideConfig> dicWeekChallGuide = [];
    public readonly Dictionary<int, AchieveTaskTypeConfig> dicAchieveTaskType = [];
    public readonly Dictionary<int, AchieveTaskConfig> dicAchieveTask = [];
    public readonly Dictionary<int, AchieveRewardConfig> dicAchieveReward = [];
    public readonly Dictionary<int, DynamicDiffRuleConfig> dicDynamicDiffRule = [];
    public readonly Dictionary<int, PlayerNameLangConfig> dicPlayerNameLang = [];
    public readonly Dictionary<int, PlayerNameWeightConfig> dicPlayerNameWeight = [];
    public readonly Dictionary<int, PersonalizeConfig> dicPersonalize = [];
    /// <summary>
    /// GroupChats sorts lines by id range: 20,015,000 goes to MidAct, and ids outside the ranges
    /// join no group.
    /// </summary>
    public readonly Dictionary<int, ChatConfig> dicChat = [];
    public readonly Dictionary<int, TravelFundConfig> dicTravelFund = [];
    public readonly Dictionary<int, SignInConfig> dicSignIn = [];
    public readonly Dictionary<int, HomeUIDyBtnConfig> dicHomeUIDyBtn = [];
    public readonly Dictionary<int, AssistantConfig> dicAssistant = [];
    public readonly Dictionary<int, EmailConfig> dicEmail = [];
    public readonly Dictionary<int, HangUpProfitConfig> dicHangUpProfit = [];
    public readonly Dictionary<int, RefreshTimeRuleConfig> dicRefreshTimeRule = [];
    public readonly Dictionary<int, GradesInitConfig> dicGradesInit = [];
    public readonly Dictionary<int, AreaConfig> dicArea = [];
    public readonly Dictionary<int, TitleConfigConfig> dicTitleConfig = [];

    public readonly Dictionary<int, GameItemConfig> dicGameItem = [];
    public readonly Dictionary<int, GamePackageConfig> dicGamePackage = [];
    public readonly Dictionary<int, GameRewardConfig> dicGameReward = [];
    public readonly Dictionary<int, GameProductConfig> dicGameProduct = [];
    public readonly Dictionary<int, PubStoreConfig> dicStore = [];
    public readonly Dictionary<int, PubActivityConfig> dicActivity = [];

    public PubActivitySettingConfig activitySetting { get; private set; } = new();

    /// <summary>General settings of the game.</summary>
    public SettingConfig settingConfig { get; private set; } = new();

    /// <summary>
    /// Must finish before the rest of Initialize, which reads dicLargeNum and dicChat.
    /// </summary>
    void ReadTables()
    {
        ConfigRead.ReadInto(this);
        // Falls back to an empty object on null, so that readers need no null check.
        activitySetting = ConfigRead.readConfigV<PubActivitySettingConfig>() ?? new();
        settingConfig = ConfigRead.readConfigV<SettingConfig>() ?? new();
    }
}

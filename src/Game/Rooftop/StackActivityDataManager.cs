namespace Zoqa.Rooftop;

/// <summary>A guest of the roof.</summary>
public sealed class StackCustomerData
{
    public int id;

    /// <summary>The seat, and with it the tray.</summary>
    public int index;

    /// <summary>Of a tower guest a drink of the roof, else a drink of any mode.</summary>
    public int milkId;

    /// <summary>So many cards of a kind; those of a tower come at once.</summary>
    public int needCount;

    /// <summary>1 for a guest who wants a tower.</summary>
    public int characterFlg;

    public bool WantsTower => characterFlg == 1;
}

/// <summary>The game on the roof with its waiting cards, and what the player has reached there.</summary>
public sealed class StackActivityData : CardSupplyData
{
    /// <summary>The next visit begins a new game.</summary>
    public bool isInitEnter = true;

    /// <summary>The cards of each column and tray, the lowest first.</summary>
    public Dictionary<string, List<int>> containerDataDic = [];

    public List<StackCustomerData> customerList = [];

    /// <summary>Columns that the player has opened in this game.</summary>
    public List<int> videoUnlockContainerList = [];

    /// <summary>The tallest tower served in this game.</summary>
    public int stackMaxValue;

    public int levelId = 1;

    /// <summary>Props that breaks have brought in this game.</summary>
    public int addSuperMagentCountByAD, addSuperArrangeCountByAD;

    public int alreadyReviveCount;

    /// <summary>The player was told that high piles get no new cards.</summary>
    public bool knowsCrowding;

    /// <summary>The tallest tower of all games.</summary>
    public int historyHighRecord;

    /// <summary>The same when this game began.</summary>
    public int recordBefore;

    /// <summary>Towers whose reward was taken, ever and in this game, and those whose reward waits.</summary>
    public List<int> stackMaxGetRewardValueList = [], stackMaxGetRewardValueList_once = [], waitPopStageReward = [];

    public List<int> unlockStackMilkIdList = [];

    /// <summary>Free games begun on the day of the timestamp.</summary>
    public int freeChallengeUsedCount;

    /// <inheritdoc cref="freeChallengeUsedCount"/>
    public long lastFreeChallenge;

    /// <summary>The first records had the number of that day instead.</summary>
    public int freeChallengeDay;

    public bool isCompltedGuide;

    /// <summary>The player has been told that the roof is open.</summary>
    public bool haveReportUnlock;

    public int settleDescIndex;
}

[ModelRegister(ModelRegister.Game)]
public sealed class StackActivityDataManager : DataManager<StackActivityData>
{
    protected override void OnLoaded() => PerDay.TakeOver(ref data.freeChallengeDay, ref data.lastFreeChallenge);
}

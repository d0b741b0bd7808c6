namespace Zoqa.Rooftop;

/// <summary>A guest of the rooftop game, with the order.</summary>
public sealed class StackCustomerData
{
    public int id;

    /// <summary>The number of the seat, from 0.</summary>
    public int index;

    /// <summary>The drink. For a tower it is one of the rooftop game, otherwise one of any mode.</summary>
    public int milkId;

    /// <summary>The number of equal cards that the guest wants. A tower must have them all in one move.</summary>
    public int needCount;

    /// <summary>1 if the guest wants a tower.</summary>
    public int characterFlg;

    public bool WantsTower => characterFlg == 1;
}

/// <summary>The saved state of the rooftop game, with its waiting cards and the player's records.</summary>
public sealed class StackActivityData : CardSupplyData
{
    /// <summary>Whether the last game is over, and no new one has begun.</summary>
    public bool isInitEnter = true;

    /// <summary>
    /// The cards of each column and tray from bottom to top. The keys are the numbers of the places in <see cref="StackBoard"/>.
    /// </summary>
    public Dictionary<string, List<int>> containerDataDic = [];

    public List<StackCustomerData> customerList = [];

    /// <summary>The columns that the player has opened by a tap in this game.</summary>
    public List<int> videoUnlockContainerList = [];

    /// <summary>The height of the tallest tower in this game.</summary>
    public int stackMaxValue;

    public int levelId = 1;

    /// <summary>Number of magnets and of sorters that the player got for short breaks in this game.</summary>
    public int addSuperMagentCountByAD, addSuperArrangeCountByAD;

    public int alreadyReviveCount;

    /// <summary>Whether the player knows that full columns get no new cards.</summary>
    public bool knowsCrowding;

    /// <summary>The height of the tallest tower in all games.</summary>
    public int historyHighRecord;

    /// <summary>The value of <see cref="historyHighRecord"/> at the start of this game.</summary>
    public int recordBefore;

    /// <summary>
    /// Heights of the towers whose reward the player has taken in any game, has taken in this game, and can still take.
    /// </summary>
    public List<int> stackMaxGetRewardValueList = [], stackMaxGetRewardValueList_once = [], waitPopStageReward = [];

    public List<int> unlockStackMilkIdList = [];

    /// <summary>The number of free games on the day of <see cref="lastFreeChallenge"/>.</summary>
    public int freeChallengeUsedCount;

    /// <summary>When the last free game began, as a timestamp.</summary>
    public long lastFreeChallenge;

    /// <summary>The number of the day, which the first version saved instead of <see cref="lastFreeChallenge"/>.</summary>
    public int freeChallengeDay;

    public bool isCompltedGuide;

    /// <summary>Whether the roof has opened for the player, and this was reported. It stays open from then on.</summary>
    public bool haveReportUnlock;

    public int settleDescIndex;
}

[ModelRegister(ModelRegister.Game)]
public sealed class StackActivityDataManager : DataManager<StackActivityData>
{
    protected override void OnLoaded() => PerDay.ConvertOldRecord(ref data.freeChallengeDay, ref data.lastFreeChallenge);
}

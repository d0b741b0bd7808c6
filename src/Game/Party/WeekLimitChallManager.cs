namespace Zoqa.Party;

/// <summary>The saved state of the party.</summary>
public sealed class WeekLimitChallData : CardSupplyData
{
    /// <summary>1 if the next visit starts a new party.</summary>
    public int isStartLevel = 1;

    /// <summary>Start of the weekend to which this data belongs, as a timestamp; 0 before the first.</summary>
    public long challStartTimespan;

    /// <summary>1 from the start of a weekend until its end is reported.</summary>
    public int isInChalling;

    /// <summary>When the party was last announced, when the player last opened it, and when they last visited its shop.</summary>
    public long loginTimespan, lastClickEnterTimespan, lastClickShopTimespan;

    /// <summary>The number of the current drink, from 1.</summary>
    public int curLevelIndex = 1;

    /// <summary>The ingredients in the cup.</summary>
    public List<int> curComFormulationID = [];

    /// <summary>The highest number of drinks completed in a party this weekend. Only drinks beyond it pay stickers.</summary>
    public int curMaxComLevelIndex;

    /// <summary>The drinks of this party.</summary>
    public List<int> curLevelIDs = [];

    /// <summary>
    /// The stages of the reward bar, as numbers of drinks, for which the player has collected the stickers this weekend.
    /// </summary>
    public List<int> curGetRewardStage = [];

    /// <summary>The drinks that have appeared this weekend.</summary>
    public List<int> curAlreadyShowLevelIDs = [];
    public List<string> boxStateInfo = [];

    /// <summary>
    /// The first is 1 if the player has completed the whole tutorial, and the second is 1 if they have completed its part in the
    /// level.
    /// </summary>
    public int guideIsOver, guideIsOverInLevel;

    /// <summary>The part of the tutorial that the player has reached; 0 before the first.</summary>
    public int curGuideStage;

    /// <summary>1 if the player has got the stickers of the tutorial.</summary>
    public int haveGetGuideStricker;

    /// <summary>1 if it was reported that the party is unlocked.</summary>
    public int haveReportUnlock;

    /// <summary>
    /// The first is 1 if the party is unlocked, and the second is 1 if its button is shown. Both stay 1 even if the conditions
    /// change later.
    /// </summary>
    public int isAlreadyUnlock, isCanShowEntry;

    /// <summary>The world that the stage shows.</summary>
    public int curShowStagePageType;
}

[ModelRegister(ModelRegister.Game)]
public sealed class WeekLimitChallManager : DataManager<WeekLimitChallData>
{
    protected override void OnLoaded()
    {
        if (data.curLevelIndex < 1)
        {
            data.curLevelIndex = 1;
            data.isStartLevel = 1;
        }
    }
}

namespace Zoqa.Party;

/// <summary>What is saved of the parties.</summary>
public sealed class WeekLimitChallData : CardSupplyData
{
    /// <summary>1 until a party has begun, and again when it is over.</summary>
    public int isStartLevel = 1;

    /// <summary>When the weekend began that this tells of; 0 before the first.</summary>
    public long challStartTimespan;

    /// <summary>1 from the beginning of a weekend until it was reported to be over.</summary>
    public int isInChalling;

    /// <summary>When the party was announced, looked at, and its shop visited for the last time.</summary>
    public long loginTimespan, lastClickEnterTimespan, lastClickShopTimespan;

    /// <summary>The drink that is made now, counted from 1.</summary>
    public int curLevelIndex = 1;

    /// <summary>The ingredients that the cup has already.</summary>
    public List<int> curComFormulationID = [];

    /// <summary>How many drinks were made at best this weekend: only new ones pay.</summary>
    public int curMaxComLevelIndex;

    /// <summary>The drinks of this party.</summary>
    public List<int> curLevelIDs = [];

    /// <summary>The numbers of drinks whose stickers were collected this weekend.</summary>
    public List<int> curGetRewardStage = [];

    /// <summary>Drinks that this weekend has seen.</summary>
    public List<int> curAlreadyShowLevelIDs = [];
    public List<string> boxStateInfo = [];

    /// <summary>The tutorial is over, at all and in the level.</summary>
    public int guideIsOver, guideIsOverInLevel;

    /// <summary>The part of the tutorial that comes next.</summary>
    public int curGuideStage;

    /// <summary>The tutorial has given its stickers.</summary>
    public int haveGetGuideStricker;

    /// <summary>The player has been told that he may come.</summary>
    public int haveReportUnlock;

    /// <summary>Who was once let in, or has once seen the door, will always.</summary>
    public int isAlreadyUnlock, isCanShowEntry;

    /// <summary>The world on the stage.</summary>
    public int curShowStagePageType;
}

[ModelRegister(ModelRegister.Game)]
public sealed class WeekLimitChallManager : DataManager<WeekLimitChallData>
{
    protected override void OnLoaded()
    {
        if (data.curLevelIndex < 1)
            (data.curLevelIndex, data.isStartLevel) = (1, 1);
    }
}

namespace Zoqa.Christmas;

/// <summary>What is saved of the festival of a winter. What the player carries, such as dice, lies in his stock.</summary>
public sealed class ChristmasActData : FestivalLevelData
{
    /// <summary>The year whose festival this tells of; 0 before the first.</summary>
    public int season;

    /// <summary>The player has come far enough to be invited.</summary>
    public bool isUnlockAct;

    /// <summary>When the day began that the next four tell of.</summary>
    public long lastLoginDayTime;

    /// <summary>The village has invited him.</summary>
    public bool popBegin;
    public bool hasSeenShop;
    public int haveGetSignNum_curDay;

    /// <summary>Decorations that guests left behind.</summary>
    public int daliyGetDescoCount;

    /// <summary>What he has looked at, so that it is no news any more.</summary>
    public bool hasSeenNotice, hasSeenSleigh;

    /// <summary>Reports know that it has begun, but not yet that it is over.</summary>
    public bool isReported;

    /// <summary>What was left at the tree, and everywhere else, was handed out.</summary>
    public bool isTreeOver, isOver;

    /// <summary>The levels whose conversation before, or after them, comes next.</summary>
    public int waitComStartLevelChat = 1, waitComEndLevelChat = 1;

    /// <summary>1 while something waits in an opened sock.</summary>
    public int isWaitGetSignReward;
    public string curSelectSockesImgName = "";
    public int rewardItemID;
    public long rewardItemNum;

    /// <summary>The wish in the opened sock, and those that were read before it.</summary>
    public int curSelectSignDescID;
    public List<int> curUseSignDescIDs = [];

    /// <summary>1 when the present of Christmas Day was taken.</summary>
    public int haveGetMysteriousGift;

    /// <summary>1 when the player was shown how the tree is decorated.</summary>
    public int isHaveFirstEnterTreeDesco;

    /// <summary>What hangs on the tree, in the order in which it came there.</summary>
    public List<int> curUseTreeDescoIDs = [];
    public List<int> curGetTreeProRewardIDs = [];

    /// <summary>When there is something in the sack again.</summary>
    public long nextTreeDescoGiftRefreshTime;

    public int curCircleRound;
    public int curPosBoxIndex;
    public List<int> alreadyCircleGiftCircle = [];

    /// <summary>What the quests count.</summary>
    public int mainLevelUpGrade, getSantaGiftNum, comMilkOrderNum, showBtnVideoNum;
    public List<int> alreadyGetQuestIDs = [];
}

[ModelRegister(ModelRegister.Game)]
public sealed class ChristmasActManager : DataManager<ChristmasActData>;

using System.Text.Json.Serialization;

namespace Zoqa.Christmas;

/// <summary>The saved state of a year's festival. Items such as dice are saved with the player's other items.</summary>
public sealed class ChristmasActData : FestivalLevelData
{
    /// <summary>
    /// The year of the festival; 0 before the first. Records of older versions have it instead of
    /// <see cref="FestivalLevelData.pretime"/>.
    /// </summary>
    [JsonPropertyName("season")]
    public int Season
    {
        get => Year;
        set
        {
            if (pretime <= 0 && value > 0)
                pretime = TimeHelper.ToTimestampLong(new DateTime(value, 12, 1));
        }
    }

    /// <summary>Whether the player has visited the gingerbread house today.</summary>
    public bool hasSeenShop;

    /// <summary>The number of socks that the player has opened today.</summary>
    public int haveGetSignNum_curDay;

    /// <summary>The number of decorations that guests have left behind in the shop today.</summary>
    public int daliyGetDescoCount;

    /// <summary>Whether the player has seen the announcement, which removes its red dot.</summary>
    public bool hasSeenNotice;

    /// <summary>Whether the player has seen the sleigh ride, which removes its red dot.</summary>
    public bool hasSeenSleigh;

    /// <summary>Whether the beginning of the festival was reported, but not its end yet.</summary>
    public bool isReported;

    /// <summary>Whether the tree is over, and the player has been given the rewards that they had not collected there.</summary>
    public bool isTreeOver;

    /// <summary>Whether the festival is over, and the player has been given all other rewards that they had not collected.</summary>
    public bool isOver;

    /// <summary>The first level whose opening conversation has not been told yet.</summary>
    public int waitComStartLevelChat = 1;

    /// <summary>The first level whose closing conversation has not been told yet.</summary>
    public int waitComEndLevelChat = 1;

    /// <summary>1 while a reward waits in an opened sock.</summary>
    public int isWaitGetSignReward;
    public string curSelectSockesImgName = "";
    public int rewardItemID;
    public long rewardItemNum;

    /// <summary>The wish in the opened sock.</summary>
    public int curSelectSignDescID;

    /// <summary>The wishes that have already appeared. They are not drawn again until all others have appeared, too.</summary>
    public List<int> curUseSignDescIDs = [];

    /// <summary>1 if the player has opened the Christmas present.</summary>
    public int haveGetMysteriousGift;

    /// <summary>1 if the player has seen the tutorial at the tree.</summary>
    public int isHaveFirstEnterTreeDesco;

    /// <summary>The decorations on the tree, in the order in which the player has hung them up.</summary>
    public List<int> curUseTreeDescoIDs = [];
    public List<int> curGetTreeProRewardIDs = [];

    /// <summary>When there is another decoration in the sack, as a timestamp.</summary>
    public long nextTreeDescoGiftRefreshTime;

    public int curCircleRound;
    public int curPosBoxIndex;
    public List<int> alreadyCircleGiftCircle = [];

    /// <summary>The counters for the quests.</summary>
    public int mainLevelUpGrade, getSantaGiftNum, comMilkOrderNum, showBtnVideoNum;
    public List<int> alreadyGetQuestIDs = [];
}

[ModelRegister(ModelRegister.Game)]
public sealed class ChristmasActManager : FestivalManager<ChristmasActData>;

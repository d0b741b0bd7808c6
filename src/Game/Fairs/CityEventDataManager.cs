namespace Zoqa.Fairs;

/// <summary>What is saved of the fairs, apart from their boards; the lists under the number of the fair.</summary>
public sealed class CityEventData
{
    /// <summary>Quests whose rewards were collected.</summary>
    public Dictionary<string, List<string>> claimedQuestDic = [];
    public Dictionary<string, QuestRecordData> questRecordDataDic = [];

    /// <summary>Stops whose gifts the player has seen on the map.</summary>
    public Dictionary<string, List<string>> levelRewardDic = [];

    /// <summary>Stops that have paid their gifts.</summary>
    public Dictionary<string, List<string>> passLevelDic = [];

    /// <summary>1 since the player has come far enough to hear of fairs.</summary>
    public int isAlreadyUnlock;
}

/// <summary>What the player has done at a fair, as its quests count it.</summary>
public sealed class QuestRecordData
{
    public int completedOrderCount;
    public int unlockGridCount;

    /// <summary>The last stop that was passed.</summary>
    public int completedLevel;

    /// <summary>Orders by the guest who was served, and uses by the number of the prop.</summary>
    public Dictionary<string, int> serverCustomerDic = [], usePropDic = [];
}

[ModelRegister(ModelRegister.Game)]
public sealed class CityEventDataManager : DataManager<CityEventData>;

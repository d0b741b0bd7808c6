namespace Zoqa.Fairs;

/// <summary>
/// The saved state of the fairs, except for their boards. The keys of all dictionaries are the numbers of the fairs.
/// </summary>
public sealed class CityEventData
{
    /// <summary>The quests whose rewards the player has collected.</summary>
    public Dictionary<string, List<string>> claimedQuestDic = [];
    public Dictionary<string, QuestRecordData> questRecordDataDic = [];

    /// <summary>The stops whose gifts the player has seen on the map.</summary>
    public Dictionary<string, List<string>> levelRewardDic = [];

    /// <summary>The stops whose gifts the player has got.</summary>
    public Dictionary<string, List<string>> passLevelDic = [];

    /// <summary>1 if the player has progressed far enough to see the fairs.</summary>
    public int isAlreadyUnlock;
}

/// <summary>The counters for the quests of a fair.</summary>
public sealed class QuestRecordData
{
    public int completedOrderCount;
    public int unlockGridCount;

    /// <summary>The number of the last passed stop.</summary>
    public int completedLevel;

    /// <summary>The number of served orders by guest, and the number of uses by prop.</summary>
    public Dictionary<string, int> serverCustomerDic = [], usePropDic = [];
}

[ModelRegister(ModelRegister.Game)]
public sealed class CityEventDataManager : DataManager<CityEventData>;

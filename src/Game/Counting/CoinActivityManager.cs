namespace Zoqa.Counting;

public sealed class CoinActivityData
{
    /// <summary>When the last game that is over began; -1 before the first.</summary>
    public long completedActivityTimeStamp = -1;

    /// <summary>When the game that is under way began; -1 without one.</summary>
    public long enterActivityTimeStamp = -1;

    /// <summary>The best coin of this game, or of the last one.</summary>
    public int maxMergeValue;

    /// <summary>The trays that have opened.</summary>
    public List<string> unlockContainerIdList = [];

    /// <summary>The coins in each tray, the lowest first.</summary>
    public Dictionary<string, List<int>> containerDataDic = [];

    public bool isCompltedGuide;

    /// <summary>The player has been told that there is this game.</summary>
    public bool isAnnounced;
}

[ModelRegister(ModelRegister.Game)]
public sealed class CoinActivityManager : DataManager<CoinActivityData>;

namespace Zoqa.Counting;

public sealed class CoinActivityData
{
    /// <summary>When the last finished game began, in milliseconds; -1 if there was none.</summary>
    public long completedActivityTimeStamp = -1;

    /// <summary>When the current game began, in milliseconds; -1 if there is none.</summary>
    public long enterActivityTimeStamp = -1;

    /// <summary>Value of the best coin in the current game, or in the last one.</summary>
    public int maxMergeValue;

    /// <summary>The trays that are open.</summary>
    public List<string> unlockContainerIdList = [];

    /// <summary>The coins in each tray, lowest first.</summary>
    public Dictionary<string, List<int>> containerDataDic = [];

    public bool isCompltedGuide;

    /// <summary>Whether the player has been told about the counting table.</summary>
    public bool isAnnounced;
}

[ModelRegister(ModelRegister.Game)]
public sealed class CoinActivityManager : DataManager<CoinActivityData>;

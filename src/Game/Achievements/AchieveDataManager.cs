namespace Zoqa.Achievements;

public sealed class AchieveTaskData
{
    public int TaskTypeID;

    /// <summary>Bit mask of the levels whose reward the player has claimed.</summary>
    public long ProgressReward;
    public long Progress;
}

public sealed class AchieveData
{
    /// <summary>Bit mask of the stages of the chest that the player has opened.</summary>
    public long ProgressReward;

    /// <summary>Sum of the points of all badges.</summary>
    public long Progress;
    public List<AchieveTaskData> achieveTaskDatas = [];
}

[ModelRegister(ModelRegister.Game)]
public sealed class AchieveDataManager : DataManager<AchieveData>;

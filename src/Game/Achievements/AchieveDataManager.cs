namespace Zoqa.Achievements;

public sealed class AchieveTaskData
{
    public int TaskTypeID;

    /// <summary>A bit for each level whose reward was taken.</summary>
    public long ProgressReward;
    public long Progress;
}

public sealed class AchieveData
{
    /// <summary>The same for the stages of the chest.</summary>
    public long ProgressReward;

    /// <summary>The points of all badges.</summary>
    public long Progress;
    public List<AchieveTaskData> achieveTaskDatas = [];
}

[ModelRegister(ModelRegister.Game)]
public sealed class AchieveDataManager : DataManager<AchieveData>;

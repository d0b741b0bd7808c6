namespace Zoqa.Achievements;

/// <summary>A kind of badge. Its levels are reached one after the other, and each is rewarded once.</summary>
public sealed class AchieveTask(AchieveTaskTypeConfig config, Func<AchieveTaskData> getData)
{
    readonly AchieveTaskConfig[] levels = [.. ConfigMgr.Instance.dicAchieveTask.Values.Where(level => level.Type == config.TaskTypeId)];

    public AchieveTaskTypeConfig Config => config;

    public AchieveTaskEnum Kind => (AchieveTaskEnum)config.TaskTypeId;

    public long Progress => Data.Progress;

    /// <summary>The first level that was not rewarded yet, or else the last one.</summary>
    public AchieveTaskConfig Level => levels[Math.Min(Next, levels.Length - 1)];

    public bool IsAllComplete => Next == levels.Length;

    public bool CanClaimReward => !IsAllComplete && Progress >= Level.TaskTarget;

    AchieveTaskData Data => getData();

    int Next
    {
        get
        {
            var next = 0;
            while (next < levels.Length && (Data.ProgressReward & 1L << next) != 0)
                next++;
            return next;
        }
    }

    internal void Add(long amount) => Data.Progress += amount;

    /// <returns>The level, which counts as rewarded from now on.</returns>
    internal AchieveTaskConfig Pass()
    {
        var level = Level;
        Data.ProgressReward |= 1L << Next;
        return level;
    }
}

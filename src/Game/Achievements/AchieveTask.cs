namespace Zoqa.Achievements;

/// <summary>A badge. The player reaches its levels one after another, and gets the reward for each of them once.</summary>
public sealed class AchieveTask(AchieveTaskTypeConfig config, Func<AchieveTaskData> getData)
{
    readonly AchieveTaskConfig[] levels = [.. Tables.dicAchieveTask.Values.Where(level => level.Type == config.TaskTypeId)];

    public AchieveTaskTypeConfig Config => config;

    public AchieveTaskEnum Kind => (AchieveTaskEnum)config.TaskTypeId;

    public long Progress => Data.Progress;

    /// <summary>The first level without a claimed reward, or the last one if all rewards are claimed.</summary>
    public AchieveTaskConfig Level => levels[Math.Min(ClaimedLevels, levels.Length - 1)];

    public bool IsAllComplete => ClaimedLevels == levels.Length;

    public bool CanClaimReward => !IsAllComplete && Progress >= Level.TaskTarget;

    AchieveTaskData Data => getData();

    int ClaimedLevels
    {
        get
        {
            var count = 0;
            while (count < levels.Length && (Data.ProgressReward & 1L << count) != 0)
                count++;
            return count;
        }
    }

    internal void Add(long amount) => Data.Progress += amount;

    /// <returns>The level whose reward is now claimed.</returns>
    internal AchieveTaskConfig ClaimLevel()
    {
        var level = Level;
        Data.ProgressReward |= 1L << ClaimedLevels;
        return level;
    }
}

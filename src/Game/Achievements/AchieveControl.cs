namespace Zoqa.Achievements;

/// <summary>
/// Manages the badges. Progress comes from what the player does and owns. Each level of a badge gives a reward and points, and
/// the points open a chest in stages.
/// </summary>
public sealed class AchieveControl : ControlBase<AchieveControl>
{
    /// <summary>Functions that count what the player has. Progress rises with the count, but never falls.</summary>
    static readonly Dictionary<AchieveTaskEnum, Func<int>> counts = new()
    {
        [AchieveTaskEnum.CumulativeLogin] = static () => SignInActivityControl.I.SignInDayNum,
        [AchieveTaskEnum.UnlockCity] = static () => CharacterInfoControl.I.ChaLevel,
        [AchieveTaskEnum.UnlockCharacter] = static () => Tables.dicCharacterImg.Keys.Count(GuestBook.IsKnown),
        [AchieveTaskEnum.CumulativeHeadFrame] = static () => ItemhControl.I.CountOwned(ItemhType.SkinHeadFrame),
        [AchieveTaskEnum.CumulativeTitle] = static () => ItemhControl.I.CountOwned(ItemhType.SkinTitle),
        [AchieveTaskEnum.CumulativeMusic] = static () => CustomizationControl.I.GetHaveUnlockMusicNum(),
        [AchieveTaskEnum.CumulativeTopic] = static () => CustomizationControl.I.GetHaveUnlockTopicNum(),
        [AchieveTaskEnum.CumulativeDanceRole] = static () => ItemhControl.I.CountOwned(ItemhType.Brand),
    };

    readonly (string Name, MessageHandler Handler)[] messages;
    AchieveDataManager manager = new();
    AchieveTask[] tasks = [];

    /// <summary>The badges of all available features.</summary>
    AchieveTask[] shown = [];
    bool isOpen;

    public AchieveControl() => messages =
    [
        (GlobalEventType.OnEnterGame, OnEnterGame),
        (GlobalEventType.OpenUI, UpdateCounts),
        (GlobalEventType.CloseUI, UpdateCounts),
        (GlobalEventType.IngredientAdded, _ => AddTaskProgress(AchieveTaskEnum.FoodAddToMilk, 1)),
        (GlobalEventType.DrinkServed, _ => AddTaskProgress(AchieveTaskEnum.FinishMilk, 1)),
    ];

    /// <summary>The badges of all available features: those with a reward to claim come first, completed ones last.</summary>
    public IEnumerable<AchieveTask> Tasks => shown.OrderBy(static task => task.IsAllComplete)
        .ThenBy(static task => !task.CanClaimReward).ThenBy(static task => task.Config.TaskIndex);

    /// <summary>Sum of the points of all badges.</summary>
    public long Points => Data.Progress;

    /// <summary>The next stage of the chest to open, or the last one if all are open.</summary>
    public AchieveRewardConfig Stage => Tables.dicAchieveReward[Math.Min(NextStage, Tables.dicAchieveReward.Count)];

    /// <summary>Whether the player has opened all stages of the chest.</summary>
    public bool IsChestEmpty => NextStage > Tables.dicAchieveReward.Count;

    public bool CanClaimAchieveReward => !IsChestEmpty && Points >= Stage.TargetPoint;

    /// <summary>Number of rewards that the player can claim now, from badges and from the chest.</summary>
    public int ClaimableRewards => shown.Count(static task => task.CanClaimReward)
        + Tables.dicAchieveReward.Values.Count(stage => stage.id >= NextStage && Points >= stage.TargetPoint);

    bool HasClaimableReward => CanClaimAchieveReward || Array.Exists(shown, static task => task.CanClaimReward);
    AchieveData Data => manager.data;

    /// <summary>Number of the next stage to open, starting at 1. It has no row in the table if all stages are open.</summary>
    int NextStage
    {
        get
        {
            var next = 1;
            while (next <= Tables.dicAchieveReward.Count && (Data.ProgressReward & 1L << next - 1) != 0)
                next++;
            return next;
        }
    }

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        foreach (var (name, handler) in messages)
            MsgDispatcher.AddEventListener(name, handler);
        Home.AddFuncEntry(new(DynamicBtn.ArchieveItem, static () => Home.Open<AchieveUI>())
        {
            IsOpen = () => isOpen,
            HasNews = () => HasClaimableReward,
        });
    }

    public override void OnDispose()
    {
        foreach (var (name, handler) in messages)
            MsgDispatcher.RemoveEventListener(name, handler);
        base.OnDispose();
    }

    /// <summary>Adds progress to a badge.</summary>
    public void AddTaskProgress(AchieveTaskEnum kind, long amount)
    {
        if (Array.Find(tasks, task => task.Kind == kind) is not { } task)
            return;
        task.Add(amount);
        manager.Save();
        MsgDispatcher.SendMessage(GlobalEventType.Achieve_OnAchieveTaskProgressChange, kind, amount);
    }

    /// <summary>
    /// Counts coins and stickers that were given to the player. Callers leave out purchases and the contents of packages.
    /// </summary>
    public void AddEarned(RewardData thing)
    {
        if (thing.itemCount <= 0)
            return;
        if (thing.itemId == ItemHConst.ItemId_Gold)
            AddTaskProgress(AchieveTaskEnum.CumulativeGold, thing.itemCount);
        else if (thing.itemId == ItemHConst.Item_Tiezhi)
            AddTaskProgress(AchieveTaskEnum.CumulativeSticket, thing.itemCount);
    }

    public long GetTaskProgress(AchieveTaskEnum kind) => Array.Find(tasks, task => task.Kind == kind)?.Progress ?? 0;

    /// <summary>Gives the reward for the next level of a badge, if the player has reached it.</summary>
    public void ClaimTaskReward(AchieveTask task)
    {
        if (task.CanClaimReward)
            ShowRewards(Give([ClaimLevel(task)], []));
    }

    /// <summary>Opens the next stage of the chest, if there are enough points.</summary>
    public void ClaimAchieveReward()
    {
        if (CanClaimAchieveReward)
            ShowRewards(Give([], [OpenStage()]));
    }

    /// <summary>
    /// Claims all rewards of badges and of the chest. Repeats this until none is left, because coins from a reward can complete
    /// another badge.
    /// </summary>
    public void ClaimAll()
    {
        List<RewardData> given = [];
        while (HasClaimableReward)
        {
            var levels = new List<AchieveTaskConfig>();
            var stages = new List<AchieveRewardConfig>();
            foreach (var task in shown)
                while (task.CanClaimReward)
                    levels.Add(ClaimLevel(task));
            while (CanClaimAchieveReward)
                stages.Add(OpenStage());
            given.AddRange(Give(levels, stages));
        }
        ShowRewards(given);
    }

    /// <summary>
    /// Reads a reward such as "1000_50" (item and count), and adjusts it to the player's progress. Null if the text is invalid.
    /// </summary>
    public static RewardData? RewardOf(string text) => RewardData.Parse(text, '_')?.Scaled();

    AchieveTaskConfig ClaimLevel(AchieveTask task)
    {
        var level = task.ClaimLevel();
        Data.Progress += level.AchievePoint;
        return level;
    }

    AchieveRewardConfig OpenStage()
    {
        var stage = Stage;
        Data.ProgressReward |= 1L << stage.id - 1;
        return stage;
    }

    static void ShowRewards(List<RewardData> given) => ItemhControl.I.DisplayGetItem(given);

    /// <summary>Gives the player the rewards for levels and stages that were just claimed, and returns them.</summary>
    List<RewardData> Give(List<AchieveTaskConfig> levels, List<AchieveRewardConfig> stages)
    {
        manager.Save();
        var rewards = levels.SelectMany(static level => level.taskRewards).Concat(stages.SelectMany(static stage => stage.Rewards));
        var given = ItemhControl.I.AddRewards(rewards.Select(RewardOf).OfType<RewardData>());
        foreach (var level in levels)
            AppUserManager.UnlockAchievement(level.TaskID.ToString());
        if (levels.Count > 0)
            MsgDispatcher.SendMessage(GlobalEventType.Achieve_OnAchieveClaimTaskReward);
        if (stages.Count > 0)
            MsgDispatcher.SendMessage(GlobalEventType.Achieve_OnClaimAchieveReward);
        return given;
    }

    /// <summary>Loads the badges. Those of closed features also collect progress, because the feature may open later.</summary>
    void OnEnterGame(object[] args)
    {
        isOpen = new ZoqaAchievementParam().ReadConfig().isOpen;
        tasks = [.. Tables.dicAchieveTaskType.Values.Select(config => new AchieveTask(config, () => DataOf(config.TaskTypeId)))];
        shown = Array.FindAll(tasks, static task => IsAvailable(task.Kind));
        UpdateCounts([]);
    }

    void UpdateCounts(object[] args)
    {
        foreach (var (kind, count) in counts)
            if (Array.Find(tasks, task => task.Kind == kind) is { } task && count() is var owned && owned > task.Progress)
                AddTaskProgress(kind, owned - task.Progress);
    }

    /// <summary>Whether the game has the feature in which the player earns the badge.</summary>
    static bool IsAvailable(AchieveTaskEnum kind) => kind switch
    {
        AchieveTaskEnum.WeekendChallengeFinishLevel => new ZoqaWeekendChallengeControl().ReadConfig().isOpen,
        AchieveTaskEnum.DayGold => new DailyCoinParam().ReadConfig().isOpen,
        AchieveTaskEnum.CumulativeHeadFrame => new ZoqaProfileParam().ReadConfig().isOpen,
        AchieveTaskEnum.CumulativeMusic or AchieveTaskEnum.CumulativeTopic => new ZoqaCustomizationControl().ReadConfig().isOpen,
        _ => true,
    };

    /// <summary>Finds the saved data of a badge, or creates it. Called often, so it does not allocate memory.</summary>
    AchieveTaskData DataOf(int kind)
    {
        foreach (var known in Data.achieveTaskDatas)
            if (known.TaskTypeID == kind)
                return known;
        var created = new AchieveTaskData { TaskTypeID = kind };
        Data.achieveTaskDatas.Add(created);
        return created;
    }
}

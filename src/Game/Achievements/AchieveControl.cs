namespace Zoqa.Achievements;

/// <summary>
/// The badge wall. Features tell what the player does, or are asked what he has; each level of a badge gives things and
/// points, and the points open a chest, stage by stage.
/// </summary>
public sealed class AchieveControl : ControlBase<AchieveControl>
{
    /// <summary>What the player has is counted. It may get less, but his progress does not.</summary>
    static readonly Dictionary<AchieveTaskEnum, Func<int>> counts = new()
    {
        [AchieveTaskEnum.CumulativeLogin] = static () => SignInActivityControl.I.SignInDayNum,
        [AchieveTaskEnum.UnlockCity] = static () => CharacterInfoControl.I.ChaLevel,
        [AchieveTaskEnum.UnlockCharacter] = static () => Tables.dicCharacterImg.Keys.Count(LevelControl.I.CheckCharacterIsUnlock),
        [AchieveTaskEnum.CumulativeHeadFrame] = static () => ItemhControl.I.CountOwned(ItemhType.SkinHeadFrame),
        [AchieveTaskEnum.CumulativeTitle] = static () => ItemhControl.I.CountOwned(ItemhType.SkinTitle),
        [AchieveTaskEnum.CumulativeMusic] = static () => CustomizationControl.I.GetHaveUnlockMusicNum(),
        [AchieveTaskEnum.CumulativeTopic] = static () => CustomizationControl.I.GetHaveUnlockTopicNum(),
        [AchieveTaskEnum.CumulativeDanceRole] = static () => ItemhControl.I.CountOwned(ItemhType.Brand),
    };

    readonly (string Name, MessageHandler Handler)[] messages;
    AchieveDataManager manager = new();
    AchieveTask[] tasks = [], shown = [];
    bool isOpen;

    public AchieveControl() => messages =
    [
        (GlobalEventType.OnEnterGame, OnEnterGame),
        (GlobalEventType.OpenUI, Count),
        (GlobalEventType.CloseUI, Count),
        (GlobalEventType.IngredientAdded, _ => AddTaskProgress(AchieveTaskEnum.FoodAddToMilk, 1)),
        (GlobalEventType.DrinkServed, _ => AddTaskProgress(AchieveTaskEnum.FinishMilk, 1)),
    ];

    /// <summary>What waits for the player comes first, and what is complete last. The badges of a closed feature are not there.</summary>
    public IEnumerable<AchieveTask> Tasks => shown.OrderBy(static task => task.IsAllComplete)
        .ThenBy(static task => !task.CanClaimReward).ThenBy(static task => task.Config.TaskIndex);

    /// <summary>The points of all badges.</summary>
    public long Points => Data.Progress;

    /// <summary>The first stage of the chest that was not opened yet, or else the last one.</summary>
    public AchieveRewardConfig Stage => Tables.dicAchieveReward[Math.Min(NextStage, Tables.dicAchieveReward.Count)];

    /// <summary>The last stage was opened, too.</summary>
    public bool IsChestEmpty => NextStage > Tables.dicAchieveReward.Count;

    public bool CanClaimAchieveReward => !IsChestEmpty && Points >= Stage.TargetPoint;

    /// <summary>How many badges and stages of the chest wait for the player.</summary>
    public int Waiting => shown.Count(static task => task.CanClaimReward) + Tables.dicAchieveReward.Values.Count(stage => stage.id >= NextStage && Points >= stage.TargetPoint);

    bool HasWaiting => CanClaimAchieveReward || Array.Exists(shown, static task => task.CanClaimReward);

    static ConfigMgr Tables => ConfigMgr.Instance;

    AchieveData Data => manager.data;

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
        StartUICtrl.I.AddFuncEntry(new(DynamicBtn.ArchieveItem, static () => StartUICtrl.I.Open<AchieveUI>())
        {
            IsOpen = () => isOpen,
            HasNews = () => HasWaiting,
        });
    }

    public override void OnDispose()
    {
        foreach (var (name, handler) in messages)
            MsgDispatcher.RemoveEventListener(name, handler);
        base.OnDispose();
    }

    /// <summary>The player did something that badges are given for.</summary>
    public void AddTaskProgress(AchieveTaskEnum kind, long amount)
    {
        if (Array.Find(tasks, task => task.Kind == kind) is not { } task)
            return;
        task.Add(amount);
        manager.Save();
        MsgDispatcher.SendMessage(GlobalEventType.Achieve_OnAchieveTaskProgressChange, kind, amount);
    }

    /// <summary>He was given something. What he has bought, or found in a package, earns no badge.</summary>
    public void AddEarned(RewardData thing)
    {
        if (thing.itemCount > 0 && thing.itemId switch
            {
                ItemHConst.ItemId_Gold => AchieveTaskEnum.CumulativeGold,
                ItemHConst.Item_Tiezhi => AchieveTaskEnum.CumulativeSticket,
                _ => default,
            } is > 0 and var kind)
            AddTaskProgress(kind, thing.itemCount);
    }

    public long GetTaskProgress(AchieveTaskEnum kind) => Array.Find(tasks, task => task.Kind == kind)?.Progress ?? 0;

    /// <summary>Gives what the next level of a badge brings, if it is reached.</summary>
    public void ClaimTaskReward(AchieveTask task)
    {
        if (task.CanClaimReward)
            Show(Give([Pass(task)], []));
    }

    /// <summary>Opens the next stage of the chest, if there are points enough.</summary>
    public void ClaimAchieveReward()
    {
        if (CanClaimAchieveReward)
            Show(Give([], [OpenStage()]));
    }

    /// <summary>
    /// Gives all that the badges bring by now, and the chest with their points, until nothing waits: coins that are given count for
    /// a badge, too.
    /// </summary>
    public void ClaimAll()
    {
        List<RewardData> given = [];
        while (HasWaiting)
        {
            var (levels, stages) = (new List<AchieveTaskConfig>(), new List<AchieveRewardConfig>());
            foreach (var task in shown)
                while (task.CanClaimReward)
                    levels.Add(Pass(task));
            while (CanClaimAchieveReward)
                stages.Add(OpenStage());
            given.AddRange(Give(levels, stages));
        }
        Show(given);
    }

    /// <summary>Of those that a text such as "1000_50" names, as much as this player gets.</summary>
    public static RewardData? RewardOf(string text) => RewardData.Parse(text, '_')?.Scaled();

    AchieveTaskConfig Pass(AchieveTask task)
    {
        var level = task.Pass();
        Data.Progress += level.AchievePoint;
        return level;
    }

    AchieveRewardConfig OpenStage()
    {
        var stage = Stage;
        Data.ProgressReward |= 1L << stage.id - 1;
        return stage;
    }

    static void Show(List<RewardData> given) => ItemhControl.I.DisplayGetItem(given);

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

    /// <summary>Badges that are not shown count all the same: their feature may open one day.</summary>
    void OnEnterGame(object[] args)
    {
        isOpen = new ZoqaAchievementParam().ReadConfig().isOpen;
        tasks = [.. Tables.dicAchieveTaskType.Values.Select(config => new AchieveTask(config, () => DataOf(config.TaskTypeId)))];
        shown = Array.FindAll(tasks, static task => IsPossible(task.Kind));
        Count([]);
    }

    void Count(object[] args)
    {
        foreach (var (kind, count) in counts)
            if (Array.Find(tasks, task => task.Kind == kind) is { } task && count() is var owned && owned > task.Progress)
                AddTaskProgress(kind, owned - task.Progress);
    }

    static bool IsPossible(AchieveTaskEnum kind) => kind switch
    {
        AchieveTaskEnum.WeekendChallengeFinishLevel => new ZoqaWeekendChallengeControl().ReadConfig().isOpen,
        AchieveTaskEnum.DayGold => new DailyCoinParam().ReadConfig().isOpen,
        AchieveTaskEnum.CumulativeHeadFrame => new ZoqaProfileParam().ReadConfig().isOpen,
        AchieveTaskEnum.CumulativeMusic or AchieveTaskEnum.CumulativeTopic => new ZoqaCustomizationControl().ReadConfig().isOpen,
        _ => true,
    };

    /// <summary>Badges ask for it all the time, so it makes nothing that is thrown away.</summary>
    AchieveTaskData DataOf(int kind)
    {
        foreach (var known in Data.achieveTaskDatas)
            if (known.TaskTypeID == kind)
                return known;
        var begun = new AchieveTaskData { TaskTypeID = kind };
        Data.achieveTaskDatas.Add(begun);
        return begun;
    }
}

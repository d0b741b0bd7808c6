namespace Zoqa.Party;

/// <summary>
/// The weekend party, from Friday evening to Sunday night: the player fills a large cup with one drink after another. Their
/// progress is kept until the next weekend.
/// </summary>
public sealed partial class WeekLimitChallControl : ControlBase<WeekLimitChallControl>
{
    readonly GiftQueue gifts = new();
    WeekLimitChallManager manager = new();

    public WeekLimitChallControl()
    {
        Level = new(this);
        timeModule = new(this);
        guideModule = new(this);
    }

    public PartyLevel Level { get; }

    public WeekLimitTimeModule timeModule { get; }

    public WeekLimitGuideModule guideModule { get; }

    /// <summary>
    /// The settings of the party: the difficulty of each drink, and the rewards for reaching a number of drinks.
    /// </summary>
    public ZoqaWeekendChallengeControlData controlData { get; private set; } = new();

    public int LevelNum => controlData.levelDiffIDs.Length;

    public bool IsAlreadyUnlock => controlData.isOpen && Data.isAlreadyUnlock == 1;

    /// <summary>Whether the player has completed the tutorial at the cup.</summary>
    public bool IsTaught => Data.guideIsOverInLevel == 1;

    /// <summary>The highest number of drinks that the player has completed in a party this weekend.</summary>
    public int Best => Math.Min(Data.curMaxComLevelIndex, LevelNum);

    /// <summary>Whether the player has completed the party, so that the next one starts again with the first drink.</summary>
    public bool BeginsAgain => Data.isStartLevel == 1 && Best == LevelNum;

    /// <summary>Whether the party is open, but the player has already collected all its stickers this weekend.</summary>
    public bool HasWonAll => timeModule.IsInChalling && Best == LevelNum && controlData.rewardStage.All(IsClaimed);

    internal WeekLimitChallData Data => manager.data;

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, ReadConfig);
        CommonMsgDispatcher.AddEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), OnSecond);
        Home.AddFuncEntry(new(DynamicBtn.WeekChallItem, OpenScreen)
        {
            IsAnnounced = () => !IsAlreadyUnlock,
            Place = () => timeModule.WeekChallUnlockCityName,
            IsOpen = () => controlData.isOpen && (Data.isCanShowEntry == 1 || IsAlreadyUnlock),
            HasNews = () => timeModule.CheckEnterRedPointShow(),
            WaitsForPopUps = static () => true,
            TimeLeft = TimeOnButton,
            TimeText = () => timeModule.IsInChalling ? "ActivityUI_left" : "ActivityUI_opens",
        });
        RedDotSystem.I.RegisterTrigger(RedDotPath.WeekChallShopBtn, () => ShopControl.IsOpen && timeModule.CheckShopRedPointShow());
        ShopControl.I.Gates["1"] = new(() => controlData.isOpen, () => IsAlreadyUnlock, () => timeModule.WeekChallUnlockCityName);
        ShopControl.I.Gates["dancers"] = new(() => controlData.isOpen);
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, ReadConfig);
        CommonMsgDispatcher.RemoveEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), OnSecond);
        base.OnDispose();
    }

    public override void Updata(float elapsed, float realElapsed) => guideModule.Update();

    /// <summary>Opens the level of the party.</summary>
    public void Play() => TransitionUI.Show(Level.Enter, withFlower: true);

    /// <summary>The number of stickers for completing a drink for the first time in a weekend. Drinks count from 1.</summary>
    public int GetComLevelReward(int drink) =>
        Settings.weekChall_levelGet is { Length: > 0 } stickers ? stickers[Math.Min(drink, stickers.Length - 1)] : 0;

    /// <summary>The number of stickers that the completed drinks of this weekend have paid.</summary>
    public int PaidByDrinks => Enumerable.Range(1, Best).Sum(GetComLevelReward);

    public bool IsClaimed(int drinks) => Data.curGetRewardStage.Contains(drinks);

    /// <summary>
    /// The number of stickers for a stage of the reward bar. Stages count from 0. At least 1, even if the settings name none.
    /// </summary>
    public int StickersOf(int stage) => Math.Max(1, controlData.rewards.ElementAtOrDefault(stage));

    /// <summary>The number of stickers that the player can collect now for reaching a number of drinks.</summary>
    public int DueAt(int drinks)
    {
        var stage = controlData.rewardStage.IndexOf(drinks);
        return stage >= 0 && Best >= drinks && !IsClaimed(drinks) ? StickersOf(stage) : 0;
    }

    /// <summary>Gives the player the stickers for reaching a number of drinks.</summary>
    /// <returns>The number of stickers; 0 if the player cannot collect any.</returns>
    public int Claim(int drinks)
    {
        var stickers = DueAt(drinks);
        if (stickers == 0)
            return 0;
        Data.curGetRewardStage.Add(drinks);
        Save();
        ItemhControl.I.AddItem(ItemHConst.Item_Tiezhi, stickers);
        AdControl.I.ReportActivityReward(ActivityType.WeekChallLimit, 2);
        return stickers;
    }

    internal void Save() => manager.Save();

    /// <summary>
    /// Called when the player leaves the level. If a new weekend has begun in the meantime, its party starts now.
    /// </summary>
    internal void OnLeft()
    {
        CheckWeekend();
        Home.Open<WeekChallStartUI>();
    }

    /// <summary>
    /// Chooses the drinks of a party. They repeat only if there are no others. The tutorial begins with a fixed drink.
    /// </summary>
    internal List<int> ChooseDrinks()
    {
        if (IsTaught)
            return [.. controlData.levelDiffIDs.Select(ChooseDrink)];
        var first = Settings.weekChall_guideMilkID;
        Data.curAlreadyShowLevelIDs.Add(first);
        return [first, .. controlData.levelDiffIDs.Skip(1).Select(ChooseDrink)];
    }

    /// <summary>Replaces drinks of a loaded party that the tables no longer contain, and adds missing ones.</summary>
    internal void RepairDrinks()
    {
        for (var i = 0; i < LevelNum; i++)
            if (i == Data.curLevelIDs.Count)
                Data.curLevelIDs.Add(ChooseDrink(controlData.levelDiffIDs[i]));
            else if (!Tables.dicWeekChallLevel.ContainsKey(Data.curLevelIDs[i]))
                Data.curLevelIDs[i] = ChooseDrink(controlData.levelDiffIDs[i]);
    }

    /// <summary>
    /// Chooses a drink that has not appeared this weekend. If all have appeared, half of them can appear again.
    /// </summary>
    int ChooseDrink(int difficulty)
    {
        var byDifficulty = Tables.dicWeekChallLevel.Values.Where(row => IsTaught || row.id != Settings.weekChall_guideMilkID)
            .ToLookup(static row => row.diffID, static row => row.id);
        List<int> all = [.. byDifficulty.Contains(difficulty) ? byDifficulty[difficulty] : byDifficulty.First()];
        var fresh = all.FindAll(id => !Data.curAlreadyShowLevelIDs.Contains(id));
        if (fresh.Count == 0)
        {
            fresh = all[..Math.Max(1, all.Count / 2)];
            Data.curAlreadyShowLevelIDs.RemoveAll(fresh.Contains);
        }
        var chosen = RandomHelper.Random<int>(fresh);
        Data.curAlreadyShowLevelIDs.Add(chosen);
        return chosen;
    }

    void OpenScreen() => Home.Open(IsAlreadyUnlock ? StartUIPopType.WeekChallStartUI : StartUIPopType.WeekChallNoticeUI);

    /// <summary>Returns the time until the party closes or opens; empty if the player has not unlocked it.</summary>
    string TimeOnButton()
    {
        if (!IsAlreadyUnlock)
            return "";
        return timeModule.IsInChalling ? timeModule.GetTimeGap_Two() : Lang.Text("weekChallN_in", timeModule.GetTimeGap_Two());
    }

    void ReadConfig(object[] args)
    {
        controlData = new ZoqaWeekendChallengeControl().ReadConfig();
        timeModule.ReadConfig();
    }

    void OnSecond(object[] args)
    {
        if (!controlData.isOpen)
            return;
        CheckUnlock();
        CheckWeekend();
        gifts.Show();
        if (timeModule.IsNewsOfToday())
            Announce();
        else if (!timeModule.IsInChalling && !timeModule.IsInChallPre)
            Home.RemoveStartUIPopType(StartUIPopType.WeekChallNoticeUI);
        if (Data.isInChalling == 1 && !timeModule.IsInChalling)
        {
            manager.Save(ref Data.isInChalling, 0);
            Screens.Close<WeekChallNoticeUI>();
            AdControl.I.ReportActivityComplete(ActivityType.WeekChallLimit);
        }
        MsgDispatcher.SendMessage(GlobalEventType.RefreshWeekChallState);
    }

    void Announce()
    {
        if (timeModule.IsInChallPre)
            AdControl.I.ReportActivityWarmup(ActivityType.WeekChallLimit);
        if (Screens.GetUI<WeekChallStartUI>() == null)
            Home.AddStartUIPopType(StartUIPopType.WeekChallNoticeUI);
    }

    void CheckUnlock()
    {
        if (CharacterInfoControl.I.ChaLevel > timeModule.WeekChallEntryShowLv)
            manager.Save(ref Data.isCanShowEntry, 1);
        if (CharacterInfoControl.I.ChaLevel > timeModule.WeekChallUnlockLv)
            manager.Save(ref Data.isAlreadyUnlock, 1);
        ReportActivityUnlock();
    }

    /// <summary>
    /// Starts the party of a new weekend, but not while the player is in the level. Stickers that the player has not collected in
    /// the last party are given to them.
    /// </summary>
    void CheckWeekend()
    {
        if (LevelModelChangeCtrl.I.Current == Level || !timeModule.BeginWeekend())
            return;
        var uncollected = controlData.rewardStage.Sum(DueAt);
        Data.isStartLevel = 1;
        Data.curMaxComLevelIndex = 0;
        Data.isInChalling = 1;
        Data.curGetRewardStage.Clear();
        Data.curAlreadyShowLevelIDs.Clear();
        Save();
        if (uncollected > 0)
            gifts.Give(ItemHConst.Item_Tiezhi, uncollected);
        AdControl.I.ReportActivityStart(ActivityType.WeekChallLimit);
    }

    /// <summary>Reports once that the party is unlocked.</summary>
    void ReportActivityUnlock()
    {
        if (!IsAlreadyUnlock || Data.haveReportUnlock == 1)
            return;
        manager.Save(ref Data.haveReportUnlock, 1);
        AdControl.I.ReportActivityUnlock(ActivityType.WeekChallLimit);
    }
}

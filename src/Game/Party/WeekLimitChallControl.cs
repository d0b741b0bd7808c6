using Zoqa.MainMenu;

namespace Zoqa.Party;

/// <summary>
/// The weekend party: a run of drinks for a great cup, from Friday evening to Sunday night. What is left is found again, until
/// the next weekend begins anew.
/// </summary>
public sealed partial class WeekLimitChallControl : ControlBase<WeekLimitChallControl>
{
    readonly Presents presents = new();
    WeekLimitChallManager manager = new();

    public WeekLimitChallControl() => (Level, timeModule, guideModule) = (new(this), new(this), new(this));

    public PartyLevel Level { get; }

    public WeekLimitTimeModule timeModule { get; }

    public WeekLimitGuideModule guideModule { get; }

    /// <summary>How many drinks a party has, and where it gives stickers on top.</summary>
    public ZoqaWeekendChallengeControlData controlData { get; private set; } = new();

    public int LevelNum => controlData.levelDiffIDs.Length;

    public bool IsAlreadyUnlock => controlData.isOpen && Data.isAlreadyUnlock == 1;

    /// <summary>The player knows how the cup is filled.</summary>
    public bool IsTaught => Data.guideIsOverInLevel == 1;

    /// <summary>As far as the player has come this weekend.</summary>
    public int Best => Math.Min(Data.curMaxComLevelIndex, LevelNum);

    /// <summary>All drinks of this weekend are made: who plays on begins with the first one again.</summary>
    public bool BeginsAgain => Data.isStartLevel == 1 && Best == LevelNum;

    /// <summary>The party is on, but this weekend has no more stickers for him.</summary>
    public bool HasWonAll => timeModule.IsInChalling && Best == LevelNum && controlData.rewardStage.All(IsClaimed);

    internal WeekLimitChallData Data => manager.data;

    static ConfigMgr Tables => ConfigMgr.Instance;

    static StartUICtrl Home => StartUICtrl.I;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, ReadConfig);
        CommonMsgDispatcher.AddEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), OnSecond);
        Home.AddFuncEntry(new(DynamicBtn.WeekChallItem, () => Home.Open(IsAlreadyUnlock ? StartUIPopType.WeekChallStartUI : StartUIPopType.WeekChallNoticeUI))
        {
            IsAnnounced = () => !IsAlreadyUnlock, Place = () => timeModule.WeekChallUnlockCityName,
            IsOpen = () => controlData.isOpen && (Data.isCanShowEntry == 1 || IsAlreadyUnlock),
            HasNews = () => timeModule.CheckEnterRedPointShow(),
            ComesLast = static () => true,
            TimeLeft = () => !IsAlreadyUnlock ? "" : timeModule.IsInChalling ? timeModule.GetTimeGap_Two() : Lang.Text("weekChallN_in", timeModule.GetTimeGap_Two()),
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

    /// <summary>The player goes to the great cup.</summary>
    public void Play() => TransitionUI.Show(Level.Enter, withFlower: true);

    /// <summary>Stickers for the first time that so many drinks are done in a weekend.</summary>
    public int GetComLevelReward(int drink) => Tables.settingConfig.weekChall_levelGet is { Length: > 0 } stickers ? stickers[Math.Min(drink, stickers.Length - 1)] : 0;

    /// <summary>All that the drinks of this weekend have paid.</summary>
    public int PaidByDrinks => Enumerable.Range(1, Best).Sum(GetComLevelReward);

    public bool IsClaimed(int drinks) => Data.curGetRewardStage.Contains(drinks);

    /// <summary>Stickers of a stage, counted from 0; one where the operator has named none.</summary>
    public int StickersOf(int stage) => Math.Max(1, controlData.rewards.ElementAtOrDefault(stage));

    /// <summary>Stickers that wait for the player at a number of drinks.</summary>
    public int DueAt(int drinks) => controlData.rewardStage.IndexOf(drinks) is >= 0 and var stage && Best >= drinks && !IsClaimed(drinks) ? StickersOf(stage) : 0;

    /// <summary>Gives the stickers that wait at a number of drinks.</summary>
    /// <returns>How many; none when they are not due.</returns>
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

    /// <summary>The player comes from the cup. A weekend that has begun meanwhile begins now.</summary>
    internal void OnLeft()
    {
        CheckWeekend();
        Home.Open<WeekChallStartUI>();
    }

    /// <summary>A drink for each place of a party, none twice as long as there are others. The tutorial has one of its own.</summary>
    internal List<int> ChooseDrinks()
    {
        if (IsTaught)
            return [.. controlData.levelDiffIDs.Select(Choose)];
        var first = Tables.settingConfig.weekChall_guideMilkID;
        Data.curAlreadyShowLevelIDs.Add(first);
        return [first, .. controlData.levelDiffIDs.Skip(1).Select(Choose)];
    }

    /// <summary>After loading: every place has a drink that the tables know.</summary>
    internal void MendDrinks()
    {
        for (var i = 0; i < LevelNum; i++)
            if (i == Data.curLevelIDs.Count)
                Data.curLevelIDs.Add(Choose(controlData.levelDiffIDs[i]));
            else if (!Tables.dicWeekChallLevel.ContainsKey(Data.curLevelIDs[i]))
                Data.curLevelIDs[i] = Choose(controlData.levelDiffIDs[i]);
    }

    /// <summary>One that this weekend has not seen. When it has seen all, the first half of them may come again.</summary>
    int Choose(int difficulty)
    {
        var rows = Tables.dicWeekChallLevel.Values.Where(row => IsTaught || row.id != Tables.settingConfig.weekChall_guideMilkID).ToLookup(static row => row.diffID, static row => row.id);
        List<int> all = [.. rows.Contains(difficulty) ? rows[difficulty] : rows.First()];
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
        presents.Show();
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
    /// A board that is on the screen is played to its end; the new weekend waits for that. Stickers that the player has left
    /// there come to him.
    /// </summary>
    void CheckWeekend()
    {
        if (LevelModelChangeCtrl.I.Current == Level || !timeModule.BeginWeekend())
            return;
        var left = controlData.rewardStage.Sum(DueAt);
        (Data.isStartLevel, Data.curMaxComLevelIndex, Data.isInChalling) = (1, 0, 1);
        Data.curGetRewardStage.Clear();
        Data.curAlreadyShowLevelIDs.Clear();
        Save();
        if (left > 0)
            presents.Give(ItemHConst.Item_Tiezhi, left);
        AdControl.I.ReportActivityStart(ActivityType.WeekChallLimit);
    }

    /// <summary>Tells once that the player has found the party.</summary>
    void ReportActivityUnlock()
    {
        if (!IsAlreadyUnlock || Data.haveReportUnlock == 1)
            return;
        manager.Save(ref Data.haveReportUnlock, 1);
        AdControl.I.ReportActivityUnlock(ActivityType.WeekChallLimit);
    }
}

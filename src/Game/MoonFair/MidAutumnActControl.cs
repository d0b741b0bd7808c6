using Zoqa.MainMenu;

namespace Zoqa.MoonFair;

/// <summary>
/// The Moon Fair: each year around the harvest moon there are levels on a tea boat, fortune sticks, lanterns with riddles, and a
/// stall that sells for moon cakes.
/// </summary>
public sealed partial class MidAutumnActControl : ControlBase<MidAutumnActControl>
{
    /// <summary>The next fair is so much later at least. A date that was moved is still the same fair.</summary>
    const long NextYear = 150 * 24 * 3600 * 1000L;

    readonly Presents presents = new();
    MidAutumnActManager manager = new();
    MidAutumnTimeline timeline = new(new(), []);
    int unlockLevel;
    bool isPlaying;

    public MidAutumnActControl() => (Level, Sign) = (new(this), new(this));

    public MidAutumnLevelControl Level { get; }

    public MidAutumnSignControl Sign { get; }

    public MidAutumnState MidAutumnActState { get; private set; }

    public bool IsActive => MidAutumnActState == MidAutumnState.Active;

    /// <summary>The player has come far enough in his journey.</summary>
    public bool IsUnlockAct => Data.isUnlockAct;

    /// <summary>There is something to see for him.</summary>
    public bool IsOpen => IsUnlockAct && MidAutumnActState is MidAutumnState.Preparing or MidAutumnState.Active or MidAutumnState.Ended;

    /// <summary>The fair comes back each year.</summary>
    public bool GetActivityIsOpen() => timeline.IsOpen;

    /// <summary>The levels of this year that are open already.</summary>
    public int GetActUnlockLevelCount() => IsActive ? timeline.LevelsAt(TimeUtil.Now) : 0;

    /// <summary>When the next level opens; null when none does before the end.</summary>
    public DateTime? NextLevelDate => IsActive && timeline.NextLevelAfter(TimeUtil.Now) is > 0 and var next && next < timeline.EndTime ? TimeHelper.ToDateTime(next) : null;

    /// <summary>Says when that is; empty when it is not known.</summary>
    public string NextLevelText => NextLevelDate is { } date ? Lang.Text("MidAutumnActivityUI_unlock", LangConfigHelper.GetMonthLangValue(date.Month), date.Day) : "";

    /// <summary>Until the present state ends, in milliseconds.</summary>
    public long TimeLeft => Math.Max(0, timeline.EndOf(MidAutumnActState) - TimeUtil.Now);

    /// <summary>Until the stall closes, too.</summary>
    public long GetRemainingTimeToClose() => timeline.CloseTime - TimeUtil.Now;

    internal MidAutumnActData Data => manager.data;

    static SettingConfig Settings => ConfigMgr.Instance.settingConfig;

    static StartUICtrl Home => StartUICtrl.I;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        TimeControl.I.onStrideDay += ReadConfig;
        MsgDispatcher.AddEventListener(GlobalEventType.GradeRaised, GetLevelUpLanternCoin);
        CommonMsgDispatcher.AddEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), OnSecond);
        ConfigMgr.Instance.Modes[MilkType.MidAutumn] = new MoonContent(this);
        LevelControl.I.FestivalCharacters.Add(GuestsMet);
        Home.AddFuncEntry(new(DynamicBtn.MidAutumnItem, Open)
        {
            IsOpen = () => IsOpen, HasNews = GetEntryRedPointShow, TimeLeft = EntryTime,
            TimeText = () => MidAutumnActState == MidAutumnState.Active ? "ActivityUI_left" : "",
        });
        RedDotSystem.I.RegisterTrigger(RedDotPath.MidAutumnEntry_MilkTeaEntry, () => Level.HasNewLevel);
        RedDotSystem.I.RegisterTrigger(RedDotPath.MidAutumnEntry_LuckyEntry, () => Sign.HasNews);
        RedDotSystem.I.RegisterTrigger(RedDotPath.MidAutumnEntry_Lantern, () => LanternCoinWaitForGet);
        RedDotSystem.I.RegisterTrigger(RedDotPath.MidAutumnEntry_Store, GetShowShopRedPoint);
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        MsgDispatcher.RemoveEventListener(GlobalEventType.GradeRaised, GetLevelUpLanternCoin);
        CommonMsgDispatcher.RemoveEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), OnSecond);
        LevelControl.I.FestivalCharacters.Remove(GuestsMet);
        ConfigMgr.Instance.Modes.Remove(MilkType.MidAutumn);
        base.OnDispose();
    }

    /// <summary>Something waits at the fair. A free coin is only told at the lake.</summary>
    public bool GetEntryRedPointShow() => MidAutumnActState switch
    {
        MidAutumnState.Preparing => Data.prepareRedPoint == 0,
        MidAutumnState.Active => Level.HasNewLevel || Sign.HasNews || GetShowShopRedPoint(),
        _ => GetShowShopRedPoint(),
    };

    /// <summary>The stall was not looked at today.</summary>
    public bool GetShowShopRedPoint() => MidAutumnActState is MidAutumnState.Active or MidAutumnState.Ended && Data.shopRedPoint == 0;

    public void SetShopRedPoint(bool show) => manager.Save(ref Data.shopRedPoint, show ? 0 : 1);

    /// <summary>The player was invited, which is enough for today.</summary>
    public void NoteInvited()
    {
        manager.Save(ref Data.popBegin, true);
        Home.RemoveStartUIPopType(StartUIPopType.MidAutumnLaunchUI);
    }

    internal void Save() => manager.Save();

    /// <summary>The player comes from the board. What is still open of the fair is shown.</summary>
    internal void OnLeft()
    {
        if (MidAutumnActState is MidAutumnState.Active or MidAutumnState.Ended)
            Home.Open<MidAutumnActivityUI>();
    }

    /// <summary>After the fair nobody finds what he has left there, so he gets it. Who still holds it in his hand collects it himself.</summary>
    void Settle()
    {
        var cakes = 0;
        if (Sign.IsWaitGetSignReward && Screens.GetUI<MidAutumnSignUI>() == null)
            cakes += Sign.Collect();
        if (CurLanternRiddle != null && Screens.GetUI<MidAutumnAnswerUI>() == null)
            cakes += CollectRiddle();
        if (cakes == 0)
            return;
        if (timeline.StateAt(TimeUtil.Now) is MidAutumnState.NotStarted or MidAutumnState.Closed)
            presents.ShowLate([new(ItemHConst.Item_MoonCake, cakes)], ItemHConst.Item_MoonCake, "MidAutumnActivityUI_left");
        else
            presents.ShowLater(ItemHConst.Item_MoonCake, cakes);
    }

    void Open()
    {
        if (MidAutumnActState == MidAutumnState.Preparing)
            manager.Save(ref Data.prepareRedPoint, 1);
        Home.Open(MidAutumnActState == MidAutumnState.Preparing ? StartUIPopType.MidAutumnLaunchUI : StartUIPopType.MidAutumnActivityUI);
    }

    string EntryTime() => MidAutumnActState switch
    {
        MidAutumnState.Preparing => Lang.Text("MidAutumnEntry_Preparing"),
        MidAutumnState.Active => ExtesionMethod.GetMinSecStr_H(TimeLeft, true),
        _ => Lang.Text("MidAutumnEntry_End"),
    };

    /// <summary>Whom the player has served there.</summary>
    IEnumerable<int> GuestsMet() => Level.WasVisited ? Settings.midAutumnCharacters : [];

    void OnEnterGame(object[] args)
    {
        isPlaying = true;
        ReadConfig();
        OnSecond(args);
    }

    /// <summary>After a fair the dates are those of the next year.</summary>
    void ReadConfig()
    {
        var times = new ZoqaMidAutumnParam().ReadConfig();
        (timeline, unlockLevel) = (new(times, Settings.MidAutumnLevelUnlock.Select(static row => row.datas)), times.UnlockLevel);
    }

    void OnSecond(object[] args)
    {
        if (!isPlaying)
            return;
        var state = timeline.StateAt(TimeUtil.Now);
        if (state is MidAutumnState.NotStarted or MidAutumnState.Ended or MidAutumnState.Closed)
            Settle();
        if (state != MidAutumnState.NotStarted)
            CheckYear();
        CheckUnlock();
        CheckDay();
        Report(state);
        presents.Show();
        if (state == MidAutumnActState)
            return;
        var isOver = IsActive;
        MidAutumnActState = state;
        Invite();
        if (isOver && LevelModelChangeCtrl.I.Current == Level)
            ILevelScreen.Current.ShowTip("MidAutumnMainFunUI_ended");
        MsgDispatcher.SendMessage(GlobalEventType.MidAutumnActStateChange);
    }

    void CheckUnlock()
    {
        if (Data.isUnlockAct || LevelControl.I.CurOrderIndex <= unlockLevel)
            return;
        manager.Save(ref Data.isUnlockAct, true);
        AdControl.I.ReportActivityUnlock(ActivityType.midAutumn);
        Invite();
    }

    /// <summary>A fair that the record does not know begins anew. A board that is on the screen is played to its end first.</summary>
    void CheckYear()
    {
        if (LevelModelChangeCtrl.I.Current == Level)
            return;
        if (Data.pretime > 0 && timeline.NoticeTime > Data.pretime + NextYear)
        {
            Settle();
            IllustrateControl.I.Remember();
            manager.ClearAndSave();
        }
        if (timeline.NoticeTime > Data.pretime)
            manager.Save(ref Data.pretime, timeline.NoticeTime);
    }

    void CheckDay()
    {
        if (!IsLaterDay(Data.lastLoginDayTime))
            return;
        (Data.lastLoginDayTime, Data.daliyLanternCoinCout, Data.shopRedPoint, Data.popBegin) = (TimeUtil.Now, 0, 0, false);
        Save();
        Invite();
        MsgDispatcher.SendMessage(GlobalEventType.MidAutumnActDayChange);
    }

    /// <summary>Once a day.</summary>
    void Invite()
    {
        if (IsActive && IsUnlockAct && !Data.popBegin)
            Home.AddStartUIPopType(StartUIPopType.MidAutumnLaunchUI);
        else
            Home.RemoveStartUIPopType(StartUIPopType.MidAutumnLaunchUI);
    }

    void Report(MidAutumnState state)
    {
        if (state <= Data.reported || state is not (MidAutumnState.Active or MidAutumnState.Ended))
            return;
        manager.Save(ref Data.reported, state);
        if (state == MidAutumnState.Active)
            AdControl.I.ReportActivityStart(ActivityType.midAutumn);
        else
            AdControl.I.ReportActivityComplete(ActivityType.midAutumn);
    }

    /// <summary>Whether a new day has begun since, on the player's calendar.</summary>
    internal bool IsLaterDay(long last) => PerDay.IsLaterDay(last, timeline.CloseTime);

    /// <summary>What was done after this fair was done while the clock was wrong. The player need not wait until then.</summary>
    bool IsMistaken(long moment) => moment > Math.Max(TimeUtil.Now, timeline.CloseTime);
}

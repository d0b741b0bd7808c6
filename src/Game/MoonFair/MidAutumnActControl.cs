namespace Zoqa.MoonFair;

/// <summary>
/// The Moon Fair, which takes place each year around the harvest moon: levels on a tea boat, fortune sticks, lanterns with
/// riddles, and a stall where the player pays with moon cakes.
/// </summary>
public sealed partial class MidAutumnActControl : FestivalControl<MidAutumnActControl, MidAutumnActData>
{
    MidAutumnTimeline timeline = new(new(), []);

    public MidAutumnActControl() : base(new MidAutumnActManager())
    {
        Level = new(this);
        Sign = new(this);
    }

    public override MidAutumnLevelControl Level { get; }

    public MidAutumnSignControl Sign { get; }

    public MidAutumnState MidAutumnActState { get; private set; }

    public override bool IsActive => MidAutumnActState == MidAutumnState.Active;

    /// <summary>
    /// Whether the start screen shows the fair's button, because the fair is announced, running, or only its stall is open.
    /// </summary>
    public bool IsOpen => IsUnlockAct && MidAutumnActState is MidAutumnState.Preparing or MidAutumnState.Active or MidAutumnState.Ended;

    bool IsStallOpen => MidAutumnActState is MidAutumnState.Active or MidAutumnState.Ended;

    /// <summary>The number of levels that are open now.</summary>
    public int GetActUnlockLevelCount() => IsActive ? timeline.LevelsAt(TimeUtil.Now) : 0;

    /// <summary>The date when the next level opens; null if no other level opens during the fair.</summary>
    public DateTime? NextLevelDate =>
        IsActive && timeline.NextLevelAfter(TimeUtil.Now) is > 0 and var next && next < timeline.EndTime ? TimeHelper.ToDateTime(next) : null;

    /// <summary>Text that says when the next level opens; empty if no other level does.</summary>
    public string NextLevelText => NextLevelDate is { } date
        ? Lang.Text("MidAutumnActivityUI_unlock", LangConfigHelper.GetMonthLangValue(date.Month), date.Day)
        : "";

    /// <summary>Milliseconds until the current state of the fair ends.</summary>
    public override long TimeLeft => Math.Max(0, timeline.EndOf(MidAutumnActState) - TimeUtil.Now);

    /// <summary>Milliseconds until the stall closes, which is the end of the whole fair.</summary>
    public long GetRemainingTimeToClose() => timeline.CloseTime - TimeUtil.Now;

    protected override ActivityType Activity => ActivityType.midAutumn;

    protected override StartUIPopType Invitation => StartUIPopType.MidAutumnLaunchUI;

    protected override string EndText => "MidAutumnMainFunUI_ended";

    protected override MilkType Drinks => MilkType.MidAutumn;

    public override void OnInit()
    {
        base.OnInit();
        MsgDispatcher.AddEventListener(GlobalEventType.GradeRaised, GetLevelUpLanternCoin);
        ShopControl.I.ReportNames[MidAutumnStoreUI.Stall] = MidAutumnStoreUI.NameInReports;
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
        MsgDispatcher.RemoveEventListener(GlobalEventType.GradeRaised, GetLevelUpLanternCoin);
        base.OnDispose();
    }

    /// <summary>
    /// Whether the fair's button on the start screen has a red dot. A free lantern coin alone does not cause one.
    /// </summary>
    public bool GetEntryRedPointShow() => MidAutumnActState switch
    {
        MidAutumnState.Preparing => Data.prepareRedPoint == 0,
        MidAutumnState.Active => Level.HasNewLevel || Sign.HasNews || GetShowShopRedPoint(),
        _ => GetShowShopRedPoint(),
    };

    /// <summary>Whether the stall is open, and the player has not visited it today.</summary>
    public bool GetShowShopRedPoint() => IsStallOpen && Data.shopRedPoint == 0;

    public void SetShopRedPoint(bool show) => Manager.Save(ref Data.shopRedPoint, show ? 0 : 1);

    /// <summary>Called when the player leaves the level. Returns to the fair, if at least its stall is still open.</summary>
    internal void OnLeft()
    {
        if (IsStallOpen)
            Home.Open<MidAutumnActivityUI>();
    }

    protected override FestivalDates ReadDates()
    {
        var times = new ZoqaMidAutumnParam().ReadConfig();
        timeline = new(times, Settings.MidAutumnLevelUnlock.Select(static row => row.datas));
        return times;
    }

    protected override IContentMode CreateContent() => new MoonContent(this);

    protected override IEnumerable<int> GuestsMet() => Level.WasVisited ? Settings.midAutumnCharacters : [];

    protected override void UpdateState()
    {
        var state = timeline.StateAt(TimeUtil.Now);
        if (state is MidAutumnState.NotStarted or MidAutumnState.Ended or MidAutumnState.Closed)
            Settle();
        Report(state);
        if (state == MidAutumnActState)
            return;
        MidAutumnActState = state;
        MsgDispatcher.SendMessage(GlobalEventType.MidAutumnActStateChange);
    }

    protected override void BeginDay()
    {
        Data.daliyLanternCoinCout = 0;
        Data.shopRedPoint = 0;
        MsgDispatcher.SendMessage(GlobalEventType.MidAutumnActDayChange);
    }

    // Leaves out the moon cakes for a stick or riddle whose screen is still open.
    protected override void Settle()
    {
        var cakes = 0;
        if (Sign.IsWaitGetSignReward && Screens.GetUI<MidAutumnSignUI>() == null)
            cakes += Sign.Collect();
        if (CurLanternRiddle != null && Screens.GetUI<MidAutumnAnswerUI>() == null)
            cakes += CollectRiddle();
        if (cakes == 0)
            return;
        if (timeline.StateAt(TimeUtil.Now) is MidAutumnState.NotStarted or MidAutumnState.Closed)
            Gifts.ExchangeAndShowLater([new(ItemHConst.Item_MoonCake, cakes)], ItemHConst.Item_MoonCake, "MidAutumnActivityUI_left");
        else
            Gifts.ShowLater(ItemHConst.Item_MoonCake, cakes);
    }

    void Open()
    {
        if (MidAutumnActState == MidAutumnState.Preparing)
            Manager.Save(ref Data.prepareRedPoint, 1);
        Home.Open(MidAutumnActState == MidAutumnState.Preparing ? StartUIPopType.MidAutumnLaunchUI : StartUIPopType.MidAutumnActivityUI);
    }

    string EntryTime() => MidAutumnActState switch
    {
        MidAutumnState.Preparing => Lang.Text("MidAutumnEntry_Preparing"),
        MidAutumnState.Active => ExtesionMethod.GetMinSecStr_H(TimeLeft, true),
        _ => Lang.Text("MidAutumnEntry_End"),
    };

    void Report(MidAutumnState state)
    {
        if (state <= Data.reported || state is not (MidAutumnState.Active or MidAutumnState.Ended))
            return;
        Manager.Save(ref Data.reported, state);
        if (state == MidAutumnState.Active)
            AdControl.I.ReportActivityStart(ActivityType.midAutumn);
        else
            AdControl.I.ReportActivityComplete(ActivityType.midAutumn);
    }

    /// <summary>
    /// Whether a saved time is in the future and after this fair. In this case the clock was wrong when it was saved, so there is
    /// no need to wait for it.
    /// </summary>
    bool IsMistaken(long moment) => moment > Math.Max(TimeUtil.Now, timeline.CloseTime);
}

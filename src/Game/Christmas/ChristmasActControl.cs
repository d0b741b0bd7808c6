using Zoqa.MainMenu;

namespace Zoqa.Christmas;

/// <summary>
/// The winter festival: a village with guests to serve, socks to open, a tree to decorate and later a sleigh ride. It comes
/// back every December, and begins anew each time.
/// </summary>
public sealed partial class ChristmasActControl : ControlBase<ChristmasActControl>
{
    /// <summary>The day of the present that nobody may open before.</summary>
    public const int GiftMonth = 12, GiftDay = 25;

    readonly (string Name, MessageHandler Handler)[] messages;
    ChristmasActManager manager = new();

    public ChristmasActControl()
    {
        (Level, Story, Socks, Tree, Travel) = (new(this), new(this), new(this), new(this), new(this));
        messages =
        [
            (GlobalEventType.OnEnterGame, OnEnterGame),
            (GlobalEventType.GradeRaised, OnGrade),
            (GlobalEventType.Achieve_OnAchieveTaskProgressChange, OnDeed),
        ];
    }

    public ChristmasLevel Level { get; }

    public ChristmasChatCtrl Story { get; }

    public ChristmasSignControl Socks { get; }

    public ChristmasTreeControl Tree { get; }

    public ChristmasTravelControl Travel { get; }

    internal Presents Presents { get; } = new();

    public ZoqaChristmasData Timeline { get; private set; } = new();

    public ChristmasState ChristmasActState { get; private set; }

    /// <summary>The player may come to the village.</summary>
    public bool IsUnlockAct => Data.isUnlockAct;

    /// <summary>The festival comes back each year.</summary>
    public bool GetActivityIsOpen() => Timeline.isOpen;

    /// <summary>There is something to do there.</summary>
    public bool IsActive => ChristmasActState is ChristmasState.ActiveFirst or ChristmasState.ActiveSec;

    /// <summary>There is a way to the village.</summary>
    public bool HasEntry => IsActive || ChristmasActState == ChristmasState.Ended;

    /// <summary>It snows on the map and at the party.</summary>
    public bool IsNeedShowChristmasTopic => HasEntry || ChristmasActState == ChristmasState.Preparing;

    internal ChristmasActData Data => manager.data;

    static ConfigMgr Tables => ConfigMgr.Instance;

    static StartUICtrl Home => StartUICtrl.I;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        TimeControl.I.onStrideDay += ReadConfig;
        Tables.Modes[MilkType.Christmas] = new ChristmasContent(this);
        Tables.bgDic_Christmas.Clear();
        Tables.bgDic_Christmas.AddRange(Tables.dicChristmasLevel.Values.DistinctBy(static level => level.bgName).Select(static level => level.id));
        LevelControl.I.FestivalCharacters.Add(GuestsMet);
        ItemhControl.I.GetCommonItem.Add(Bake);
        foreach (var (name, handler) in messages)
            MsgDispatcher.AddEventListener(name, handler);
        CommonMsgDispatcher.AddEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), OnSecond);
        Home.IsSnowing = () => IsNeedShowChristmasTopic;
        Home.AddFuncEntry(new(DynamicBtn.ChristmasItem, () => Home.Open(HasEntry ? StartUIPopType.ChristmasActivityUI : StartUIPopType.ChristmasNoticeUI))
        {
            IsOpen = () => IsUnlockAct && IsNeedShowChristmasTopic,
            HasNews = () => ChristmasActState == ChristmasState.Preparing ? !Data.hasSeenNotice
                : HasShopNews || Level.HasNewLevel || Socks.HasNews || Tree.HasNews || Travel.HasNews,
            TimeLeft = () => ChristmasActState switch
            {
                ChristmasState.Preparing => LangConfigHelper.ChristmasEntry_Preparing,
                ChristmasState.Ended => LangConfigHelper.ChristmasEntry_End,
                _ => ExtesionMethod.GetMinSecStr_H(Until(Timeline.EndTime), true),
            },
            TimeText = () => ChristmasActState is ChristmasState.Preparing or ChristmasState.Ended ? "" : "ActivityUI_left",
        });
        foreach (var (path, hasNews) in ((string, Func<bool>)[])
            [
                (RedDotPath.ChristmasEntry_Store, () => HasShopNews), (RedDotPath.ChristmasEntry_MilkTeaEntry, () => Level.HasNewLevel),
                (RedDotPath.ChristmasEntry_SignEntry, () => Socks.HasNews), (RedDotPath.ChristmasEntry_TreeEntry, () => Tree.HasNews),
                (RedDotPath.ChristmasEntry_TravelEntry, () => Travel.HasNews), (RedDotPath.ChristmasEntry_TravelQuestEntry, () => Travel.HasQuestReward),
            ])
            RedDotSystem.I.RegisterTrigger(path, hasNews);
    }

    public override void OnDispose()
    {
        LevelControl.I.FestivalCharacters.Remove(GuestsMet);
        ItemhControl.I.GetCommonItem.Remove(Bake);
        Tables.Modes.Remove(MilkType.Christmas);
        foreach (var (name, handler) in messages)
            MsgDispatcher.RemoveEventListener(name, handler);
        CommonMsgDispatcher.RemoveEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), OnSecond);
        base.OnDispose();
    }

    /// <summary>Milliseconds until a moment of the timeline.</summary>
    public static long Until(long moment) => Math.Max(0, moment - TimeUtil.Now);

    /// <summary>"From 24 December", in the words of a text.</summary>
    public static string DateText(string key, long moment) =>
        TimeHelper.ToDateTime(moment) is var date ? Lang.Text(key, LangConfigHelper.GetMonthLangValue(date.Month), date.Day) : "";

    /// <summary>The player looks at the gingerbread house; tomorrow there is news of it again.</summary>
    public void VisitShop() => Note(ref Data.hasSeenShop);

    /// <summary>The player looks at the sleigh ride; from now on there is only news of it when something waits there.</summary>
    public void VisitSleigh() => Note(ref Data.hasSeenSleigh);

    public void VisitNotice()
    {
        AdControl.I.ReportActivityWarmup(ActivityType.christmas);
        Note(ref Data.hasSeenNotice);
    }

    /// <summary>The village has invited the player, which is enough for today.</summary>
    public void Greeted()
    {
        Note(ref Data.popBegin);
        Home.RemoveStartUIPopType(StartUIPopType.ChristmasBeginUI);
    }

    /// <summary>Something is over or known, and stays so.</summary>
    internal void Note(ref bool mark) => manager.Save(ref mark, true);

    internal void Save() => manager.Save();

    /// <summary>Gives what the player has found somewhere in the village.</summary>
    /// <param name="tipKey">A line above the things.</param>
    internal static void Give(GingerbreadSource from, IEnumerable<RewardData> rewards, string tipKey = "")
    {
        var given = ItemhControl.I.AddRewards(rewards);
        ItemhControl.I.DisplayGetItem(given, tipKey: tipKey);
        if (given.Find(static reward => reward.itemId == ItemHConst.Item_Gingerbread) is { } gingerbread)
            Report(from, gingerbread.itemCount);
    }

    internal static void Report(GingerbreadSource from, long count) => AdControl.I.ReportActivityReward(ActivityType.christmas, $"{(int)from}", $"{count}");

    /// <summary>What a reward is worth to this player, from "1004_5" or from a lone title or frame.</summary>
    internal static RewardData? RewardOf(string text) => RewardData.Parse(text.Contains('_') ? text : text + "_1", '_')?.Scaled();

    /// <summary>What lies in a present of the tree or the sleigh. For a frame or a title of an earlier winter there is gingerbread.</summary>
    internal static List<RewardData> ContentOf(IEnumerable<string> rewards, bool isTaken) =>
    [
        .. rewards.Select(RewardOf).OfType<RewardData>().Select(reward =>
            !isTaken && ChristmasSignControl.IsOwned(reward.itemId) ? new(ItemHConst.Item_Gingerbread, Tables.settingConfig.christmasOwnedReward) : reward),
    ];

    /// <summary>Takes all that the player has of some things which have no use any more.</summary>
    /// <returns>Gingerbread for each of them.</returns>
    internal static IEnumerable<RewardData> Swap(IEnumerable<int> items)
    {
        List<RewardData> left = [.. items.Select(static item => new RewardData(item, ItemhControl.I.GetItemCount(item))).Where(static thing => thing.itemCount > 0)];
        return left.Count > 0 && ItemhControl.I.CostItems(left) ? [Gingerbread(left.Sum(static thing => thing.itemCount))] : [];
    }

    static RewardData Gingerbread(long things) => new(ItemHConst.Item_Gingerbread, things * Tables.settingConfig.ChristmasDescoReward);

    /// <summary>What the player gets for the tree or the sleigh when they have gone is gingerbread from the start.</summary>
    IEnumerable<RewardData>? Bake(RewardData thing) =>
        Data.isTreeOver && ItemhControl.I.GetItemType(thing.itemId) == ItemhType.ChristmasDesco || Data.isOver && thing.itemId == ItemHConst.Item_ChristmasDice
            ? [Gingerbread(thing.itemCount)] : null;

    bool HasShopNews => HasEntry && !Data.hasSeenShop;

    /// <summary>Whom the player has met at the stall.</summary>
    static IEnumerable<int> GuestsMet() => IllustrateControl.I.HaveEnterChristmasLevel ? Tables.settingConfig.christmasCharacters : [];

    void OnGrade(object[] args)
    {
        Travel.Count(QuestType.MainLevelUpGrade, 1);
        if (args is not [_, true])
            Tree.OnGrade();
    }

    void OnDeed(object[] args)
    {
        if (args is [AchieveTaskEnum kind and (AchieveTaskEnum.FinishMilk or AchieveTaskEnum.WatchRewardAD), long count])
            Travel.Count(kind == AchieveTaskEnum.FinishMilk ? QuestType.CompletedOrder : QuestType.WatchBtnAD, (int)count);
    }
}

namespace Zoqa.Christmas;

/// <summary>
/// The Christmas festival, from December to early January: a village with a tea stand for the levels, socks to open, a tree to
/// decorate, later a sleigh ride, and a store, the gingerbread house. It starts from the beginning every year.
/// </summary>
public sealed partial class ChristmasActControl : FestivalControl<ChristmasActControl, ChristmasActData>
{
    /// <summary>The date on which the player can open the Christmas present.</summary>
    public const int GiftMonth = 12, GiftDay = 25;

    readonly (string Name, MessageHandler Handler)[] messages;

    public ChristmasActControl() : base(new ChristmasActManager())
    {
        Level = new(this);
        Chats = new(this);
        Socks = new(this);
        Tree = new(this);
        Travel = new(this);
        messages =
        [
            (GlobalEventType.GradeRaised, OnGrade),
            (GlobalEventType.Achieve_OnAchieveTaskProgressChange, OnBadgeProgress),
        ];
    }

    public override ChristmasLevel Level { get; }

    public ChristmasChatCtrl Chats { get; }

    public ChristmasSignControl Socks { get; }

    public ChristmasTreeControl Tree { get; }

    public ChristmasTravelControl Travel { get; }

    public ZoqaChristmasData Timeline { get; private set; } = new();

    public ChristmasState ChristmasActState { get; private set; }

    /// <summary>
    /// Whether the player can enter the village. After the festival, only the gingerbread house stays open for a while.
    /// </summary>
    public bool HasEntry => ChristmasActState is ChristmasState.ActiveFirst or ChristmasState.ActiveSec or ChristmasState.Ended;

    /// <summary>Whether it snows on the map and at the party.</summary>
    public bool IsNeedShowChristmasTopic => HasEntry || ChristmasActState == ChristmasState.Preparing;

    protected override ActivityType Activity => ActivityType.christmas;

    protected override StartUIPopType Invitation => StartUIPopType.ChristmasBeginUI;

    protected override string EndText => "ChristmasMainFunUI_ended";

    protected override MilkType Drinks => MilkType.Christmas;

    protected override bool IsAtSquare => Screens.GetUI<ChristmasActivityUI>() is { IsFree: true };

    public override void OnInit()
    {
        base.OnInit();
        Tables.bgDic_Christmas.Clear();
        Tables.bgDic_Christmas.AddRange(Tables.dicChristmasLevel.Values.DistinctBy(static level => level.bgName).Select(static level => level.id));
        ItemhControl.I.GetCommonItem.Add(ReplaceLateItem);
        foreach (var (name, handler) in messages)
            MsgDispatcher.AddEventListener(name, handler);
        Home.IsSnowing = () => IsNeedShowChristmasTopic;
        Home.AddFuncEntry(new(DynamicBtn.ChristmasItem, Open)
        {
            IsOpen = () => IsUnlockAct && IsNeedShowChristmasTopic,
            HasNews = () => ChristmasActState == ChristmasState.Preparing ? !Data.hasSeenNotice
                : HasShopNews || Level.HasNewLevel || Socks.HasNews || Tree.HasNews || Travel.HasNews,
            TimeLeft = () => ChristmasActState switch
            {
                ChristmasState.Preparing => LangConfigHelper.ChristmasEntry_Preparing,
                ChristmasState.Ended => LangConfigHelper.ChristmasEntry_End,
                _ => ExtesionMethod.GetMinSecStr_H(TimeLeft, true),
            },
            TimeText = () => ChristmasActState is ChristmasState.Preparing or ChristmasState.Ended ? "" : "ActivityUI_left",
        });
        foreach (var (path, hasNews) in ((string, Func<bool>)[])
            [
                (RedDotPath.ChristmasEntry_Store, () => HasShopNews), (RedDotPath.ChristmasEntry_MilkTeaEntry, () => Level.HasNewLevel),
                (RedDotPath.ChristmasEntry_SignEntry, () => Socks.HasNews), (RedDotPath.ChristmasEntry_TreeEntry, () => Tree.HasNews),
                (RedDotPath.ChristmasEntry_TravelEntry, () => Travel.HasNews),
                (RedDotPath.ChristmasEntry_TravelQuestEntry, () => Travel.HasQuestReward),
            ])
            RedDotSystem.I.RegisterTrigger(path, hasNews);
    }

    public override void OnDispose()
    {
        ItemhControl.I.GetCommonItem.Remove(ReplaceLateItem);
        foreach (var (name, handler) in messages)
            MsgDispatcher.RemoveEventListener(name, handler);
        base.OnDispose();
    }

    /// <summary>Milliseconds until the given time; 0 if it has passed.</summary>
    public static long Until(long moment) => Math.Max(0, moment - TimeUtil.Now);

    /// <summary>Inserts the date of the given time into a text, for example "From 24 December".</summary>
    public static string DateText(string key, long moment)
    {
        var date = TimeHelper.ToDateTime(moment);
        return Lang.Text(key, LangConfigHelper.GetMonthLangValue(date.Month), date.Day);
    }

    /// <summary>Called when the player opens the gingerbread house. Removes its red dot until tomorrow.</summary>
    public void VisitShop() => SetFlag(ref Data.hasSeenShop);

    /// <summary>
    /// Called when the player opens the sleigh ride. From now on it has a red dot only when there is something to collect.
    /// </summary>
    public void VisitSleigh() => SetFlag(ref Data.hasSeenSleigh);

    public void VisitNotice()
    {
        AdControl.I.ReportActivityWarmup(ActivityType.christmas);
        SetFlag(ref Data.hasSeenNotice);
    }

    /// <summary>Sets a flag in the record to true, and saves it.</summary>
    internal void SetFlag(ref bool mark) => Manager.Save(ref mark, true);

    /// <summary>Gives the player rewards from the village, and shows them.</summary>
    /// <param name="tipKey">The key of a text above the rewards.</param>
    internal static void Give(GingerbreadSource from, IEnumerable<RewardData> rewards, string tipKey = "")
    {
        var given = ItemhControl.I.AddRewards(rewards);
        ItemhControl.I.DisplayGetItem(given, tipKey: tipKey);
        if (given.Find(static reward => reward.itemId == ItemHConst.Item_Gingerbread) is { } gingerbread)
            Report(from, gingerbread.itemCount);
    }

    internal static void Report(GingerbreadSource from, long count) =>
        AdControl.I.ReportActivityReward(ActivityType.christmas, $"{(int)from}", $"{count}");

    /// <summary>
    /// Parses a reward: "1004_5" is an item with an amount, and a number without an amount is a title or a frame.
    /// </summary>
    internal static RewardData? RewardOf(string text) => RewardData.Parse(text.Contains('_') ? text : text + "_1", '_')?.Scaled();

    /// <summary>
    /// Returns the content of a present from the tree or the sleigh ride. Frames and titles that the player already owns are
    /// replaced by gingerbread.
    /// </summary>
    /// <param name="isTaken">Whether the player has already taken the present. If so, nothing is replaced.</param>
    internal static List<RewardData> ContentOf(IEnumerable<string> rewards, bool isTaken) =>
    [
        .. rewards.Select(RewardOf).OfType<RewardData>().Select(reward =>
            !isTaken && ChristmasSignControl.IsOwned(reward.itemId) ? new(ItemHConst.Item_Gingerbread, Settings.christmasOwnedReward) : reward),
    ];

    /// <summary>Takes away items that have become useless to the player.</summary>
    /// <returns>The gingerbread that the player gets in exchange.</returns>
    internal static IEnumerable<RewardData> ExchangeForGingerbread(IEnumerable<int> items)
    {
        List<RewardData> left = [.. items.Select(static item => new RewardData(item, ItemhControl.I.GetItemCount(item)))
            .Where(static thing => thing.itemCount > 0)];
        return left.Count > 0 && ItemhControl.I.CostItems(left) ? [GingerbreadFor(left.Sum(static thing => thing.itemCount))] : [];
    }

    protected override IContentMode CreateContent() => new ChristmasContent(this);

    // The guests at the tea stand.
    protected override IEnumerable<int> GuestsMet() => IllustrateControl.I.HaveEnterChristmasLevel ? Settings.christmasCharacters : [];

    static RewardData GingerbreadFor(long things) => new(ItemHConst.Item_Gingerbread, things * Settings.ChristmasDescoReward);

    /// <summary>
    /// Replaces decorations and dice by gingerbread if the player gets them too late to use them. Returns null for all other
    /// items.
    /// </summary>
    IEnumerable<RewardData>? ReplaceLateItem(RewardData thing)
    {
        var isLateDecoration = Data.isTreeOver && ItemhControl.I.GetItemType(thing.itemId) == ItemhType.ChristmasDesco;
        var isLateDice = Data.isOver && thing.itemId == ItemHConst.Item_ChristmasDice;
        return isLateDecoration || isLateDice ? [GingerbreadFor(thing.itemCount)] : null;
    }

    /// <summary>Opens the village, or its announcement if it is still closed.</summary>
    void Open() => Home.Open(HasEntry ? StartUIPopType.ChristmasActivityUI : StartUIPopType.ChristmasNoticeUI);

    bool HasShopNews => HasEntry && !Data.hasSeenShop;

    void OnGrade(object[] args)
    {
        Travel.Count(QuestType.MainLevelUpGrade, 1);
        var opensCity = args is [_, true];
        if (!opensCity)
            Tree.OnGrade();
    }

    void OnBadgeProgress(object[] args)
    {
        if (args is [AchieveTaskEnum kind and (AchieveTaskEnum.FinishMilk or AchieveTaskEnum.WatchRewardAD), long count])
            Travel.Count(kind == AchieveTaskEnum.FinishMilk ? QuestType.CompletedOrder : QuestType.WatchBtnAD, (int)count);
    }
}

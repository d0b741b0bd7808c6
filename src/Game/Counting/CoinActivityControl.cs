using System.Globalization;

namespace Zoqa.Counting;

public enum ContainerUnlockType { Default, Video, Condition }

/// <summary>
/// The counting table: a game of coins that the player can play once a day. What he leaves he finds again; the next day it is
/// paid as it stands.
/// </summary>
[ControlOrder(5)]
public sealed partial class CoinActivityControl : ControlBase<CoinActivityControl>
{
    const long Never = -1;

    CoinActivityManager manager = new();
    bool isOpen;

    public CoinActivityControl() => Board = new(this);

    public CoinBoard Board { get; }

    /// <summary>There are counting tables in this version.</summary>
    public static bool IsOpenModule => I.isOpen;

    /// <summary>The best coin of this game, or of the last one.</summary>
    public int MaxMergeValue => Data.maxMergeValue;

    /// <summary>The best coin of today; 0 before today's game.</summary>
    public int BestToday => HasBegun || IsCompletedToday ? MaxMergeValue : 0;

    /// <summary>A game is under way, be it on the screen or not.</summary>
    public bool IsPlaying => Data.enterActivityTimeStamp != Never;

    /// <summary>There is a game to go on with. Whoever has left the first lesson finds its coins laid out anew.</summary>
    public bool HasBegun => IsPlaying && IsCompletedGuide;

    /// <summary>No coins lie on the table yet.</summary>
    public bool IsFresh => Data.containerDataDic.Values.All(static coins => coins.Count == 0);

    public bool IsCompletedToday => PerDay.IsToday(Data.completedActivityTimeStamp);

    public bool IsCompletedGuide => Data.isCompltedGuide;

    static ConfigMgr Tables => ConfigMgr.Instance;

    static StartUICtrl Home => StartUICtrl.I;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    CoinActivityData Data => manager.data;

    /// <summary>The player has come far enough, or has found the table when it opened earlier.</summary>
    bool IsUnlocked => IsOpenModule && (Data.isAnnounced || CharacterInfoControl.I.ChaLevel > Tables.settingConfig.CompletedLevelOfPopUpActivity);

    /// <summary>A game of another day was never ended.</summary>
    internal bool IsOverdue => IsOpenModule && IsPlaying && !PerDay.IsToday(Data.enterActivityTimeStamp);

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        CommonMsgDispatcher.AddEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), CheckNews);
        Home.AddStartUIDoor(StartUIPopType.CoinActivityUnlockUI, args =>
        {
            manager.Save(ref Data.isAnnounced, true);
            return Screens.Show<CoinActivityUnlockUI>(args);
        });
        Home.AddFuncEntry(new(DynamicBtn.CoinActivityItem, () => Home.Open(IsOverdue ? StartUIPopType.CoinActivitySettleUI : StartUIPopType.CoinActivityHomeUI))
        {
            IsOpen = () => IsUnlocked,
            ComesLast = () => Data.isAnnounced,
            HasNews = () => !IsCompletedToday && !PerDay.IsToday(Data.enterActivityTimeStamp),
        });
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        CommonMsgDispatcher.RemoveEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), CheckNews);
        base.OnDispose();
    }

    /// <summary>What the game pays for a best coin, in the city that the player has reached.</summary>
    public static long RewardOf(int value) => value == 0 ? 0
        : (long)(Tables.GetDailyCoinLevelFactor(CharacterInfoControl.I.ChaLevel) * (Tables.GetCoinActivityConfig(value)?.RewardCoinBase ?? 0));

    /// <summary>The next better coin; the best of all has none.</summary>
    public static int After(int value) => Math.Clamp(2 * value, 1, Tables.dicCoinActivity.Keys.Max());

    /// <summary>The coins in a tray, the lowest first: the saved list itself.</summary>
    public List<int> GetContainerDataById(string tray)
    {
        if (!Data.containerDataDic.TryGetValue(tray, out var coins))
        {
            Data.containerDataDic.Add(tray, coins = []);
            Save();
        }
        return coins;
    }

    public bool IsUnlockContainerById(string tray) => Data.unlockContainerIdList.Contains(tray);

    /// <summary>Notes that a tray has opened, and tells of those that did not lie open from the beginning.</summary>
    public void UnlockContainerById(string tray, ContainerUnlockType way)
    {
        if (IsUnlockContainerById(tray))
            return;
        Data.unlockContainerIdList.Add(tray);
        Save();
        if (way != ContainerUnlockType.Default)
            AdControl.I.ReportDailyCoinUnLockSlot(MaxMergeValue, int.Parse(tray, CultureInfo.InvariantCulture), way == ContainerUnlockType.Condition ? 1 : 0);
    }

    /// <summary>The player goes on with his game, or begins today's.</summary>
    public void Play()
    {
        if (!IsPlaying)
        {
            Reset();
            Data.enterActivityTimeStamp = TimeUtil.Now;
        }
        Data.isAnnounced = true;
        Home.RemoveStartUIPopType(StartUIPopType.CoinActivityUnlockUI);
        if (!IsCompletedGuide)
            LayOutForGuide();
        UnlockReached();
        Save();
    }

    /// <summary>Ends the game and pays for its best coin. It counts for the day on which it began.</summary>
    /// <returns>The coins; none when no game was under way.</returns>
    public long Settle()
    {
        if (!IsPlaying)
            return 0;
        var coins = RewardOf(MaxMergeValue);
        (Data.completedActivityTimeStamp, Data.enterActivityTimeStamp) = (Data.enterActivityTimeStamp, Never);
        Data.containerDataDic.Clear();
        Data.unlockContainerIdList.Clear();
        Save();
        Home.RemoveStartUIPopType(StartUIPopType.CoinActivitySettleUI);
        ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, coins);
        AchieveControl.I.AddTaskProgress(AchieveTaskEnum.DayGold, 1);
        return coins;
    }

    public void CompletedGuide() => manager.Save(ref Data.isCompltedGuide, true);

    internal void Save() => manager.Save();

    internal void UpdateMaxMergeValue(int value) => manager.Save(ref Data.maxMergeValue, Math.Max(value, MaxMergeValue));

    internal void UnlockReached()
    {
        foreach (var tray in Board.OpenTrays)
            UnlockContainerById(tray, Tables.GetContainerConfig(tray) is { UnlockCondition: 0 } ? ContainerUnlockType.Default : ContainerUnlockType.Condition);
    }

    /// <summary>Two piles that only have to be put together.</summary>
    void LayOutForGuide()
    {
        Reset();
        foreach (var tray in (string[])["1", "2"])
            GetContainerDataById(tray).AddRange(Enumerable.Repeat(1, CoinBoard.GroupSize / 2));
        Data.maxMergeValue = 1;
    }

    void Reset()
    {
        Data.containerDataDic.Clear();
        Data.unlockContainerIdList.Clear();
        Data.maxMergeValue = 0;
    }

    void OnEnterGame(object[] args) => isOpen = new DailyCoinParam().ReadConfig().isOpen;

    /// <summary>Lets the start screen tell of a new game, and pay for one that another day has left.</summary>
    void CheckNews(object[] args)
    {
        if (IsOverdue && Screens.GetUI<CoinActivitySettleUI>() == null)
            Home.AddStartUIPopType(StartUIPopType.CoinActivitySettleUI);
        if (!Data.isAnnounced && Home.IsShown(Home.Find(DynamicBtn.CoinActivityItem)))
            Home.AddStartUIPopType(StartUIPopType.CoinActivityUnlockUI);
    }
}

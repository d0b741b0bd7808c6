using System.Globalization;

namespace Zoqa.Counting;

public enum ContainerUnlockType { Default, Video, Condition }

/// <summary>
/// The counting table, a game with coins that the player can play once a day. An unfinished game is saved and can be continued on
/// the same day. After that, the player only gets its reward.
/// </summary>
[ControlOrder(5)]
public sealed partial class CoinActivityControl : ControlBase<CoinActivityControl>
{
    const long Never = -1;

    CoinActivityManager manager = new();
    bool isOpen;

    public CoinActivityControl() => Board = new(this);

    public CoinBoard Board { get; }

    /// <summary>Whether the counting table is available in this version of the game.</summary>
    public static bool IsOpenModule => I.isOpen;

    /// <summary>Value of the best coin in the current game, or in the last one.</summary>
    public int MaxMergeValue => Data.maxMergeValue;

    /// <summary>Value of today's best coin; 0 before today's game.</summary>
    public int BestToday => HasBegun || IsCompletedToday ? MaxMergeValue : 0;

    /// <summary>Whether a game has begun and is not finished yet, even if it is not on the screen.</summary>
    public bool IsPlaying => Data.enterActivityTimeStamp != Never;

    /// <summary>
    /// Whether there is a game to continue. The tutorial does not count, because it always starts with the same coins.
    /// </summary>
    public bool HasBegun => IsPlaying && IsCompletedGuide;

    /// <summary>Whether there are no coins on the table yet.</summary>
    public bool IsFresh => Data.containerDataDic.Values.All(static coins => coins.Count == 0);

    public bool IsCompletedToday => PerDay.IsToday(Data.completedActivityTimeStamp);

    public bool IsCompletedGuide => Data.isCompltedGuide;

    CoinActivityData Data => manager.data;

    /// <summary>
    /// Whether the player can use the counting table, because they have reached the necessary city or already know the table.
    /// </summary>
    bool IsUnlocked => IsOpenModule && (Data.isAnnounced || CharacterInfoControl.I.ChaLevel > Settings.CompletedLevelOfPopUpActivity);

    /// <summary>Whether the reward for a game from another day is still outstanding.</summary>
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
        Home.AddFuncEntry(new(DynamicBtn.CoinActivityItem, OpenScreen)
        {
            IsOpen = () => IsUnlocked,
            WaitsForPopUps = () => Data.isAnnounced,
            HasNews = () => !IsCompletedToday && !PerDay.IsToday(Data.enterActivityTimeStamp),
        });
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        CommonMsgDispatcher.RemoveEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), CheckNews);
        base.OnDispose();
    }

    /// <summary>
    /// Returns the coins that the player gets for a best coin. They depend on the city that the player has reached.
    /// </summary>
    public static long RewardOf(int value) => value == 0 ? 0
        : (long)(Tables.GetDailyCoinLevelFactor(CharacterInfoControl.I.ChaLevel) * (Tables.GetCoinActivityConfig(value)?.RewardCoinBase ?? 0));

    /// <summary>Returns the value of the next better coin. The highest value returns itself.</summary>
    public static int NextCoin(int value) => Math.Clamp(2 * value, 1, Tables.dicCoinActivity.Keys.Max());

    /// <summary>Returns the coins in a tray, lowest first. This is the saved list, so changes to it change the game.</summary>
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

    /// <summary>Saves that a tray is open, and reports it unless the tray was open from the start.</summary>
    public void UnlockContainerById(string tray, ContainerUnlockType way)
    {
        if (IsUnlockContainerById(tray))
            return;
        Data.unlockContainerIdList.Add(tray);
        Save();
        if (way == ContainerUnlockType.Default)
            return;
        var slot = int.Parse(tray, CultureInfo.InvariantCulture);
        AdControl.I.ReportDailyCoinUnLockSlot(MaxMergeValue, slot, way == ContainerUnlockType.Condition ? 1 : 0);
    }

    /// <summary>Continues the saved game, or starts today's.</summary>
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

    /// <summary>
    /// Ends the game and gives the player the reward for its best coin. The game counts for the day on which it began.
    /// </summary>
    /// <returns>The reward in coins; 0 if there was no game.</returns>
    public long Settle()
    {
        if (!IsPlaying)
            return 0;
        var coins = RewardOf(MaxMergeValue);
        Data.completedActivityTimeStamp = Data.enterActivityTimeStamp;
        Data.enterActivityTimeStamp = Never;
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

    /// <summary>Saves and reports the trays that are open from the start or because of the best coin.</summary>
    internal void UnlockReached()
    {
        foreach (var tray in Board.OpenTrays)
        {
            var isOpenFromStart = Tables.GetContainerConfig(tray) is { UnlockCondition: 0 };
            UnlockContainerById(tray, isOpenFromStart ? ContainerUnlockType.Default : ContainerUnlockType.Condition);
        }
    }

    /// <summary>Lays out the coins of the tutorial: two piles that merge when they are put together.</summary>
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

    void OpenScreen() => Home.Open(IsOverdue ? StartUIPopType.CoinActivitySettleUI : StartUIPopType.CoinActivityHomeUI);

    void OnEnterGame(object[] args) => isOpen = new DailyCoinParam().ReadConfig().isOpen;

    /// <summary>
    /// Makes the start screen announce the counting table, and give the reward for an unfinished game from another day.
    /// </summary>
    void CheckNews(object[] args)
    {
        if (IsOverdue && Screens.GetUI<CoinActivitySettleUI>() == null)
            Home.AddStartUIPopType(StartUIPopType.CoinActivitySettleUI);
        if (!Data.isAnnounced && Home.IsShown(Home.Find(DynamicBtn.CoinActivityItem)))
            Home.AddStartUIPopType(StartUIPopType.CoinActivityUnlockUI);
    }
}

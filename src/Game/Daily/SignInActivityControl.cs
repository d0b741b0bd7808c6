namespace Zoqa.Daily;

/// <summary>
/// Counts the days on which the player comes, and has something for him on each of them: a stamp on his card, pocket
/// money, and gifts for staying a while. Who was away for long finds one more.
/// </summary>
[ControlOrder(7)]
public sealed partial class SignInActivityControl : ControlBase<SignInActivityControl>
{
    public const int CardDays = 7, OnlineSlots = 4;

    const int DaysToRemember = 100, SecondsToCount = 60;
    const long DayInMilliSeconds = 24 * 60 * 60 * 1000;

    /// <summary>New players have other things to look at.</summary>
    const int FirstGrade = 3;

    readonly List<RewardData> forgotten = [];
    SignInActivityManager manager = new();
    DayRecord today = new();
    float playedSeconds;
    ZoqaBackPackPramsData returning = new();
    bool isPlaying, hasOnlineRewards;

    /// <summary>On how many days the player has come. <see cref="GlobalEventType.RefreshSignInUI"/> tells of a new one.</summary>
    public int SignInDayNum => Data.SignInDayNum;

    /// <summary>From the visit before until today.</summary>
    public int DaysAway => Data.days is [.., var before, _] ? today.day - before.day : 0;

    public int CurDayOnlineMins => today.onlineMins;

    /// <summary>How often the player has come today. His first steps do not count.</summary>
    public int CurDayLoginNum => today.loginNum;

    /// <summary>Today's pocket money.</summary>
    public static long Welcome => CharacterInfoControl.I.ChaLogReward;

    /// <summary>He has taken it.</summary>
    public bool IsWelcomed => today.isWelcomed;

    /// <summary>The gift for who was away.</summary>
    public static IEnumerable<RewardData> BackPack => Settings.BackPackReward.Select(static row => RewardOf(row.datas));

    static SettingConfig Settings => ConfigMgr.Instance.settingConfig;

    static StartUICtrl Home => StartUICtrl.I;

    SignInActivityData Data => manager.data;

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        CommonMsgDispatcher.AddEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), OnSecond);
        Home.AddStartUIDoor<SignInActUI>(StartUIPopType.LoginRewardUI);
        Home.AddStartUIDoor(StartUIPopType.OnlineRewardUI, _ => ShowForgotten());
        Home.AddFuncEntry(new(DynamicBtn.SignEntryItem, static () => Home.Open(StartUIPopType.LoginRewardUI)) { HasNews = GetHasRewardCanReceive });
        Home.AddFuncEntry(new(DynamicBtn.OnlineItem, static () => Home.Open<OnlineRewardUI>())
        {
            IsOpen = () => hasOnlineRewards,
            HasNews = HasOnlineReward,
        });
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        CommonMsgDispatcher.RemoveEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), OnSecond);
        base.OnDispose();
    }

    public override void Updata(float elapsed, float realElapsed)
    {
        if (!isPlaying || (playedSeconds += elapsed) < SecondsToCount)
            return;
        playedSeconds -= SecondsToCount;
        manager.Save(ref today.onlineMins, today.onlineMins + 1);
        MsgDispatcher.SendMessage(GlobalEventType.RefreshOnlineRewardUI);
    }

    /// <summary>Which stamp card the player has, from 0.</summary>
    public int Card => Data.CurReceiveLoopCount;

    /// <summary>The day that a place on the card stands for, counted from the first one ever.</summary>
    public int GetDayNumByDayIdx(int place) => Card * CardDays + place + 1;

    /// <summary>What a place on the card has brought, or will.</summary>
    public RewardData RewardOf(int place)
    {
        var rows = ConfigMgr.Instance.dicSignIn;
        var row = rows[(GetDayNumByDayIdx(place) - 1) % rows.Count + 1];
        return IsReceived(place) ? new(row.itemid, Data.received[place]) : new RewardData(row.itemid, row.itemcount).Scaled();
    }

    public bool IsReceived(int place) => Data.received[place] > 0;

    public bool CanReceive(int place) => !IsReceived(place) && GetDayNumByDayIdx(place) <= SignInDayNum;

    public bool GetHasRewardCanReceive()
    {
        for (var place = 0; place < CardDays; place++)
            if (CanReceive(place))
                return true;
        return false;
    }

    /// <returns>What the player has got, for who shows it; null when there was nothing to take.</returns>
    public RewardData? ReceiveDay(int place)
    {
        if (!CanReceive(place))
            return null;
        var reward = RewardOf(place);
        Data.received[place] = reward.itemCount;
        TurnCard();
        Give([reward]);
        MsgDispatcher.SendMessage(GlobalEventType.RefreshSignInUI);
        return reward;
    }

    /// <summary>How long the player has to stay for a gift.</summary>
    public static int MinutesFor(int slot) => Settings.OnLineRewardData[slot].datas[0];

    public static RewardData OnlineReward(int slot) => RewardOf(Settings.OnLineRewardData[slot].datas[1..]).Scaled();

    public bool IsRewardClaimed(int slot) => (today.onlineState & 1 << slot) != 0;

    public bool CanClaimOnline(int slot) => !IsRewardClaimed(slot) && CurDayOnlineMins >= MinutesFor(slot);

    bool HasOnlineReward()
    {
        for (var slot = 0; slot < OnlineSlots; slot++)
            if (CanClaimOnline(slot))
                return true;
        return false;
    }

    /// <inheritdoc cref="ReceiveDay"/>
    public RewardData? ClaimOnlineReward(int slot)
    {
        if (!CanClaimOnline(slot))
            return null;
        var reward = OnlineReward(slot);
        today.onlineState |= 1 << slot;
        Give([reward]);
        MsgDispatcher.SendMessage(GlobalEventType.RefreshOnlineRewardUI);
        return reward;
    }

    /// <param name="times">How many times over.</param>
    public void TakeWelcome(int times)
    {
        if (today.isWelcomed)
            return;
        today.isWelcomed = true;
        manager.Save();
        ItemhControl.I.MultiAddReward(new([new(ItemHConst.ItemId_Gold, Welcome)], times));
        MsgDispatcher.SendMessage(GlobalEventType.RefreshSignInUI);
    }

    /// <summary>The player has seen his card today, or is too new for it.</summary>
    public void NoteGreeted() => manager.Save(ref today.isGreeted, true);

    /// <returns>What the player has got, for who shows it.</returns>
    public RewardData[] TakeBackPack()
    {
        if (!Data.returnBackUser)
            return [];
        Data.returnBackUser = false;
        RewardData[] gift = [.. BackPack];
        Give(gift);
        return gift;
    }

    static RewardData RewardOf(int[] numbers) => new(numbers[0], numbers[1]);

    /// <summary>Both are saved together.</summary>
    void Give(IEnumerable<RewardData> rewards)
    {
        manager.Save();
        ItemhControl.I.AddRewards(rewards);
    }

    void OnEnterGame(object[] args)
    {
        (isPlaying, hasOnlineRewards, returning) = (true, new ZoqaOnlineRewardsParam().ReadConfig().isOpen, new ZoqaBackPackPrams().ReadConfig());
        OnSecond([]);
        if (GuideControl.I.GuideIsOver)
            manager.Save(ref today.loginNum, today.loginNum + 1);
        Greet();
    }

    /// <summary>The calendar may show another day, and the record may be another device's.</summary>
    void OnSecond(object[] args)
    {
        var day = TimeUtil.Today;
        if (!isPlaying || (today.day == day && Data.days.Contains(today)))
            return;
        Data.returnBackUser |= returning.isOpen && CharacterInfoControl.I.ChaLevel > returning.cityNumLimit
            && Data.LastSignInTime > 0 && (TimeUtil.Now - Data.LastSignInTime) / DayInMilliSeconds >= Math.Max(1, returning.OfflineDayLimit);
        if (today.day == 0 && Data.days is [.., var last] && last.day != day)
            today = last;
        BringForgotten();
        today = Data.days.Find(known => known.day == day) ?? BeginDay(day);
        manager.Save();
        MsgDispatcher.SendMessage(GlobalEventType.RefreshSignInUI);
        MsgDispatcher.SendMessage(GlobalEventType.RefreshOnlineRewardUI);
    }

    /// <summary>Neither midnight nor quitting takes a gift away for which the player has stayed.</summary>
    void BringForgotten()
    {
        if (!hasOnlineRewards)
            return;
        forgotten.AddRange(Enumerable.Range(0, OnlineSlots).Select(ClaimOnlineReward).OfType<RewardData>());
        if (forgotten.Count > 0)
            Home.AddStartUIPopType(StartUIPopType.OnlineRewardUI);
    }

    BaseUI ShowForgotten()
    {
        ItemhControl.I.DisplayGetItem([.. forgotten], tipKey: "OnlineRewardUI_forgotten");
        forgotten.Clear();
        return GameFrameEntry.GetModule<UIModule>().UIList.Values.OfType<GetItemPopUI>().Last();
    }

    /// <summary>A gift that waits comes by itself, and on a new day the card.</summary>
    void Greet()
    {
        if (returning.isOpen && Data.returnBackUser)
            Home.AddStartUIPopType(StartUIPopType.BackPackageUI);
        if (SignInDayNum == 1 || CharacterInfoControl.I.ChaGrade < FirstGrade)
            NoteGreeted();
        else if (!today.isGreeted)
            Home.AddStartUIPopType(StartUIPopType.LoginRewardUI);
    }

    DayRecord BeginDay(int day)
    {
        var begun = new DayRecord { day = day };
        Data.days.Add(begun);
        if (Data.days.Count > DaysToRemember)
            Data.days.RemoveAt(0);
        Data.SignInDayNum++;
        Data.LastSignInTime = TimeUtil.Now;
        TurnCard();
        return begun;
    }

    /// <summary>A full card is put away as soon as there is a day that it has no place for.</summary>
    void TurnCard()
    {
        if (!Enumerable.Range(0, CardDays).All(IsReceived) || SignInDayNum < GetDayNumByDayIdx(CardDays))
            return;
        Data.CurReceiveLoopCount++;
        Array.Clear(Data.received);
    }
}

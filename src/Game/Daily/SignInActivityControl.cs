namespace Zoqa.Daily;

/// <summary>
/// Counts the days on which the player plays, and gives daily rewards: a stamp on a card, pocket money, and gifts for playing for
/// some time. Players who return after a long time get another gift.
/// </summary>
[ControlOrder(7)]
public sealed partial class SignInActivityControl : ControlBase<SignInActivityControl>
{
    public const int CardDays = 7, OnlineSlots = 4;

    const int DaysToRemember = 100, SecondsPerMinute = 60;
    const long DayInMilliSeconds = 24 * 60 * 60 * 1000;

    /// <summary>
    /// Grade from which the stamp card opens by itself. Before that, new players have other things to discover.
    /// </summary>
    const int FirstGrade = 3;

    readonly List<RewardData> forgotten = [];
    SignInActivityManager manager = new();
    DayRecord today = new();
    float playedSeconds;
    ZoqaBackPackPramsData returnGift = new();
    bool isPlaying, hasOnlineRewards;

    /// <summary>
    /// Number of days on which the player has played. <see cref="GlobalEventType.RefreshSignInUI"/> is sent when it rises.
    /// </summary>
    public int SignInDayNum => Data.SignInDayNum;

    /// <summary>Number of days from the previous day of play until today.</summary>
    public int DaysAway => Data.days is [.., var before, _] ? today.day - before.day : 0;

    public int CurDayOnlineMins => today.onlineMins;

    /// <summary>How often the player has started the game today. Starts during the tutorial do not count.</summary>
    public int CurDayLoginNum => today.loginNum;

    /// <summary>Number of coins in today's pocket money.</summary>
    public static long PocketMoney => CharacterInfoControl.I.ChaLogReward;

    /// <summary>Whether the player has taken today's pocket money.</summary>
    public bool HasTakenPocketMoney => today.isWelcomed;

    /// <summary>The gift for players who return after a long time.</summary>
    public static IEnumerable<RewardData> BackPack => Settings.BackPackReward.Select(static row => RewardOf(row.datas));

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
        if (!isPlaying || (playedSeconds += elapsed) < SecondsPerMinute)
            return;
        playedSeconds -= SecondsPerMinute;
        manager.Save(ref today.onlineMins, today.onlineMins + 1);
        MsgDispatcher.SendMessage(GlobalEventType.RefreshOnlineRewardUI);
    }

    /// <summary>Number of the current stamp card, from 0.</summary>
    public int Card => Data.CurReceiveLoopCount;

    /// <summary>Number of the day for a place on the card, counted from the player's first day.</summary>
    public int GetDayNumByDayIdx(int place) => Card * CardDays + place + 1;

    /// <summary>The reward for a place on the card. For a stamped place, what the player got.</summary>
    public RewardData RewardOf(int place)
    {
        var rows = Tables.dicSignIn;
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

    /// <summary>Stamps a place on the card, and gives its reward.</summary>
    /// <returns>The reward, for the caller to show; null if there was nothing to take.</returns>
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

    /// <summary>Minutes that the player has to play today for a gift.</summary>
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

    /// <summary>Gives the player a gift for playing time.</summary>
    /// <returns>The gift, for the caller to show; null if the player cannot take it.</returns>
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

    /// <summary>Gives the player today's pocket money, unless they have already taken it.</summary>
    /// <param name="times">Factor for the amount.</param>
    public void TakePocketMoney(int times)
    {
        if (today.isWelcomed)
            return;
        today.isWelcomed = true;
        manager.Save();
        ItemhControl.I.MultiAddReward(new([new(ItemHConst.ItemId_Gold, PocketMoney)], times));
        MsgDispatcher.SendMessage(GlobalEventType.RefreshSignInUI);
    }

    /// <summary>Records that the stamp card does not have to open by itself again today.</summary>
    public void MarkGreeted() => manager.Save(ref today.isGreeted, true);

    /// <summary>Gives the player the gift for returning after a long time.</summary>
    /// <returns>The gift, for the caller to show; empty if there is none.</returns>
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

    /// <summary>Gives rewards, and saves them together with the changes in this class.</summary>
    void Give(IEnumerable<RewardData> rewards)
    {
        manager.Save();
        ItemhControl.I.AddRewards(rewards);
    }

    void OnEnterGame(object[] args)
    {
        isPlaying = true;
        hasOnlineRewards = new ZoqaOnlineRewardsParam().ReadConfig().isOpen;
        returnGift = new ZoqaBackPackPrams().ReadConfig();
        OnSecond([]);
        if (GuideControl.I.GuideIsOver)
            manager.Save(ref today.loginNum, today.loginNum + 1);
        QueueGreetings();
    }

    /// <summary>Begins a new day if the date has changed, or if the saved data was replaced by another device's.</summary>
    void OnSecond(object[] args)
    {
        var day = TimeUtil.Today;
        if (!isPlaying || (today.day == day && Data.days.Contains(today)))
            return;
        Data.returnBackUser |= IsReturning();
        // After a start, the gifts of the last day of play may still be outstanding.
        if (today.day == 0 && Data.days is [.., var last] && last.day != day)
            today = last;
        GiveForgotten();
        today = Data.days.Find(known => known.day == day) ?? BeginDay(day);
        manager.Save();
        MsgDispatcher.SendMessage(GlobalEventType.RefreshSignInUI);
        MsgDispatcher.SendMessage(GlobalEventType.RefreshOnlineRewardUI);
    }

    /// <summary>Whether the player has been away long enough for the return gift.</summary>
    bool IsReturning()
    {
        if (!returnGift.isOpen || CharacterInfoControl.I.ChaLevel <= returnGift.cityNumLimit || Data.LastSignInTime <= 0)
            return false;
        var daysAway = (TimeUtil.Now - Data.LastSignInTime) / DayInMilliSeconds;
        return daysAway >= Math.Max(1, returnGift.OfflineDayLimit);
    }

    /// <summary>Gives the gifts that the player has earned but not taken, because they would be lost on the new day.</summary>
    void GiveForgotten()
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
        return Screens.UIList.Values.OfType<GetItemPopUI>().Last();
    }

    /// <summary>Makes the gift for returning players open by itself, and on a new day the stamp card, too.</summary>
    void QueueGreetings()
    {
        if (returnGift.isOpen && Data.returnBackUser)
            Home.AddStartUIPopType(StartUIPopType.BackPackageUI);
        if (SignInDayNum == 1 || CharacterInfoControl.I.ChaGrade < FirstGrade)
            MarkGreeted();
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

    /// <summary>Replaces a full card on the first day of play that does not fit on it.</summary>
    void TurnCard()
    {
        if (!Enumerable.Range(0, CardDays).All(IsReceived) || SignInDayNum < GetDayNumByDayIdx(CardDays))
            return;
        Data.CurReceiveLoopCount++;
        Array.Clear(Data.received);
    }
}

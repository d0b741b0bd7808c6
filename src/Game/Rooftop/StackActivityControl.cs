namespace Zoqa.Rooftop;

/// <summary>
/// The roof: a game of cards in which guests ask for towers. A game goes on where the player left it; a few new ones a day are
/// free. Every tower that he has not served in this game yet pays once.
/// </summary>
public sealed partial class StackActivityControl : ControlBase<StackActivityControl>
{
    /// <summary>The guest who explains the game, and wants the first tower.</summary>
    public const int guideCharacter = 2005;

    /// <summary>Where short breaks are offered for a new game, and for a better reward.</summary>
    public const int NewGamePlace = 1050, RewardPlace = 1051;

    StackActivityDataManager manager = new();
    StackActivityParamData param = new();

    public StackActivityControl() => (Board, Level) = (new(this), new(this));

    /// <summary>For tests: only these are dealt.</summary>
    internal List<int> PutCards_GM { get; } = [];

    public StackBoard Board { get; }

    public StackLevel Level { get; }

    public static bool IsActivityOpen => I.param.isOpen;

    /// <summary>So many days the player has to come before the roof opens.</summary>
    public static int UnlockDays => I.param.unlockParam;

    /// <summary>Whoever has come often enough once may always come back, however many days are asked for later.</summary>
    public static bool IsAreadyUnlock => IsActivityOpen && (I.Data.haveReportUnlock || SignInActivityControl.I.SignInDayNum >= UnlockDays);

    /// <summary>The last game is over, and no other has begun.</summary>
    public bool IsInitEnter => Data.isInitEnter;

    /// <summary>The next visit begins a new game: also for whoever left before he had been shown how to play.</summary>
    public bool BeginsAnew => IsInitEnter || !IsCompletedGuide;

    public bool IsCompletedGuide => Data.isCompltedGuide;

    /// <summary>The tallest tower served in this game.</summary>
    public int StackMaxValue => Data.stackMaxValue;

    public int HistoryHighRecord => Data.historyHighRecord;

    /// <summary>No game before this one had a taller tower.</summary>
    public bool IsNewRecord => !Data.isInitEnter && StackMaxValue > Data.recordBefore;

    public int RevivesLeft => Math.Max(0, Tables.GetReviveLimited - Data.alreadyReviveCount);

    /// <summary>What the game deals and asks for now.</summary>
    public StackLevelConfig Stage => Tables.GetStackLevelConfigById(Math.Clamp(Data.levelId, 1, Tables.GetLevelCount()))!;

    internal StackActivityData Data => manager.data;

    static ConfigMgr Tables => ConfigMgr.Instance;

    static SettingConfig Settings => Tables.settingConfig;

    static StartUICtrl Home => StartUICtrl.I;

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        Tables.Modes[MilkType.StackHigh] = new StackContent(this);
        LevelControl.I.EventCharacters.Add(GuestsMet);
        MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        MsgDispatcher.AddEventListener(GlobalEventType.RefreshSignInUI, CheckUnlock);
        MsgDispatcher.AddEventListener(GlobalEventType.OpenUI, OnOpened);
        Home.AddStartUIDoor<MainMenu.StackActivityHomeUI>(StartUIPopType.StackActivityUI);
        Home.AddFuncEntry(new(DynamicBtn.StackEntryItem, static () => Home.Open(StartUIPopType.StackActivityUI))
        {
            IsOpen = static () => IsActivityOpen, IsAnnounced = static () => !IsAreadyUnlock, TimeLeft = static () => IsAreadyUnlock ? "" : Lang.Text("sign_osday", UnlockDays),
        });
        ShopControl.I.Gates["roof"] = new(static () => IsActivityOpen);
    }

    public override void OnDispose()
    {
        LevelControl.I.EventCharacters.Remove(GuestsMet);
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        MsgDispatcher.RemoveEventListener(GlobalEventType.RefreshSignInUI, CheckUnlock);
        MsgDispatcher.RemoveEventListener(GlobalEventType.OpenUI, OnOpened);
        Tables.Modes.Remove(MilkType.StackHigh);
        base.OnDispose();
    }

    /// <summary>Free games that are left today.</summary>
    public (int Left, int Most) GetLeftFreeCount() =>
        (Math.Max(0, Tables.GetFreeChallengeLimited - PerDay.Count(Data.lastFreeChallenge, Data.freeChallengeUsedCount)), Tables.GetFreeChallengeLimited);

    /// <summary>The game goes on from here, and only now it is one of the day's free ones, however often its beginning was shown.</summary>
    public void CompletedGuide()
    {
        (Data.isCompltedGuide, Data.freeChallengeUsedCount) = (true, 0);
        if (!IsInitEnter)
            CountTry();
        Save();
    }

    public void UnlockVideoContainer(int column)
    {
        if (Data.videoUnlockContainerList.Contains(column))
            return;
        Data.videoUnlockContainerList.Add(column);
        Save();
        ReportOpened(column);
    }

    void ReportOpened(int column) => AdControl.I.ReportActivityComplete("stack", StackMaxValue, column);

    public void Save() => manager.Save();

    public void Reset_GM()
    {
        manager.data = new();
        Save();
    }

    /// <summary>Throws the rarest cards away, so that the game goes on.</summary>
    public HashSet<int> Revive()
    {
        Data.alreadyReviveCount++;
        return Board.Clear();
    }

    /// <summary>The game is over.</summary>
    /// <returns>Its tallest tower.</returns>
    public int Settle()
    {
        var tallest = Data.isInitEnter ? 0 : StackMaxValue;
        Data.isInitEnter = true;
        Save();
        return tallest;
    }

    /// <summary>Something kind about the tower, each time something else.</summary>
    public string GetSettleDescLangKey()
    {
        var keys = Settings.StackSettleDescLangKey;
        var key = keys[Data.settleDescIndex % keys.Length];
        manager.Save(ref Data.settleDescIndex, (Data.settleDescIndex + 1) % keys.Length);
        return key;
    }

    /// <summary>Deals grow small when piles are high, and the first time nobody knows why.</summary>
    public void TellOfCrowding()
    {
        if (Data.knowsCrowding)
            return;
        manager.Save(ref Data.knowsCrowding, true);
        MainLevelPlayUICtrl.I.ShowTip("StackActivityUI_Crowded", StackBoard.Capacity);
    }

    /// <summary>Whether a break may still bring such a prop in this game.</summary>
    public bool CanEarn(int prop) => prop == ItemHConst.Item_StackMagnet
        ? Data.addSuperMagentCountByAD < Tables.GetUseMagnetLimited()
        : Data.addSuperArrangeCountByAD < Tables.GetUseArrangeLimited();

    public void Earn(int prop)
    {
        if (prop == ItemHConst.Item_StackMagnet)
            Data.addSuperMagentCountByAD++;
        else
            Data.addSuperArrangeCountByAD++;
        Save();
        ItemhControl.I.AddItem(prop, 1);
    }

    /// <summary>A new game, with its first guests. A day's first games are free.</summary>
    internal void Begin()
    {
        if (IsCompletedGuide)
            CountTry();
        Data.containerDataDic.Clear();
        Data.customerList.Clear();
        Data.videoUnlockContainerList.Clear();
        Data.stackMaxGetRewardValueList_once.Clear();
        (Data.stackMaxValue, Data.levelId, Data.alreadyReviveCount, Data.recordBefore) = (0, 1, 0, HistoryHighRecord);
        (Data.addSuperMagentCountByAD, Data.addSuperArrangeCountByAD, Data.isInitEnter) = (0, 0, false);
        for (var slot = 0; slot < StackBoard.Seats; slot++)
            Seat(slot, Settings.StackCharacterInitType.ElementAtOrDefault(slot) > 0, leaving: 0);
        if (!IsCompletedGuide)
            foreach (var row in Tables.dicStackContainer.Values)
                Board.CardsOf(row.ContainerID).AddRange(Enumerable.Repeat(row.GuideFormulateID, row.GuideCardCount));
        Save();
    }

    /// <summary>The game that was left, with a guest at every tray. Guests, towers and cards are those that the tables still know.</summary>
    internal void GoOn()
    {
        ReplaceForeignTowers();
        for (var slot = 0; slot < StackBoard.Seats; slot++)
            if (GuestAt(slot) is not { } guest)
                Seat(slot, WantsTower(slot), leaving: 0);
            else if (!Tables.dicCharacterImg.ContainsKey(guest.id))
            {
                Data.customerList.Remove(guest);
                Seat(slot, guest.WantsTower, guest.id);
            }
        BoardRules.ReplaceForeign(Data.containerDataDic.Values, [.. Tables.dicStackLevel.Values.SelectMany(static row => row.AllFormulationOnTarget).Distinct()]);
        Save();
    }

    /// <summary>The tower may be older than the player's server.</summary>
    void OnEnterGame(object[] args)
    {
        param = new StackActivityParam().ReadConfig();
        if (IsActivityOpen)
            _ = StackRank.Tell();
    }

    /// <summary>The roof opens for good when the player has come often enough.</summary>
    void CheckUnlock(object[] args)
    {
        if (!IsAreadyUnlock || Data.haveReportUnlock)
            return;
        manager.Save(ref Data.haveReportUnlock, true);
        AdControl.I.ReportActivityUnlock(ActivityType.stack);
    }

    /// <summary>The player comes home: fewer days may be asked for than the last time.</summary>
    void OnOpened(object[] args)
    {
        if (args is [MainMenu.StartUI])
            CheckUnlock(args);
    }

    void CountTry()
    {
        if (GetLeftFreeCount().Left > 0)
            PerDay.Add(ref Data.lastFreeChallenge, ref Data.freeChallengeUsedCount);
    }
}

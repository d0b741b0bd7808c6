namespace Zoqa.Rooftop;

/// <summary>
/// The rooftop game, in which guests order towers of equal cards. The player can continue a game later, and some new games are
/// free each day. In each game, every tower height is rewarded once.
/// </summary>
public sealed partial class StackActivityControl : ControlBase<StackActivityControl>
{
    /// <summary>The guest who explains the game, and orders the first tower.</summary>
    public const int guideCharacter = 2005;

    /// <summary>Numbers of the short breaks for a new game and for a better reward, in the table of videos.</summary>
    public const int NewGamePlace = 1050, RewardPlace = 1051;

    StackActivityDataManager manager = new();
    StackActivityParamData param = new();

    public StackActivityControl()
    {
        Board = new(this);
        Level = new(this);
    }

    /// <summary>For developers: the ingredients that are dealt; empty for all.</summary>
    internal List<int> PutCards_GM { get; } = [];

    public StackBoard Board { get; }

    public StackLevel Level { get; }

    public static bool IsActivityOpen => I.param.isOpen;

    /// <summary>The number of days on which the player must have played before the roof opens.</summary>
    public static int UnlockDays => I.param.unlockParam;

    /// <summary>Whether the roof is open to the player. Once open, it stays open, even if more days are required later.</summary>
    public static bool IsAreadyUnlock => IsActivityOpen && (I.Data.haveReportUnlock || SignInActivityControl.I.SignInDayNum >= UnlockDays);

    /// <summary>Whether the last game is over, and no new one has begun.</summary>
    public bool IsInitEnter => Data.isInitEnter;

    /// <summary>
    /// Whether the next visit starts a new game. This is also the case if the player has left during the tutorial.
    /// </summary>
    public bool StartsNewGame => IsInitEnter || !IsCompletedGuide;

    public bool IsCompletedGuide => Data.isCompltedGuide;

    /// <summary>The height of the tallest tower that the player has served in this game.</summary>
    public int StackMaxValue => Data.stackMaxValue;

    public int HistoryHighRecord => Data.historyHighRecord;

    /// <summary>Whether the tallest tower of this game is taller than in all games before.</summary>
    public bool IsNewRecord => !Data.isInitEnter && StackMaxValue > Data.recordBefore;

    public int RevivesLeft => Math.Max(0, Tables.GetReviveLimited - Data.alreadyReviveCount);

    /// <summary>The table row that determines the current cards and orders. It changes when the towers get taller.</summary>
    public StackLevelConfig Stage => Tables.GetStackLevelConfigById(Math.Clamp(Data.levelId, 1, Tables.GetLevelCount()))!;

    internal StackActivityData Data => manager.data;

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        Tables.Modes[MilkType.StackHigh] = new StackContent(this);
        LevelControl.I.EventCharacters.Add(GuestsMet);
        MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        MsgDispatcher.AddEventListener(GlobalEventType.RefreshSignInUI, CheckUnlock);
        MsgDispatcher.AddEventListener(GlobalEventType.OpenUI, OnOpened);
        Home.AddStartUIDoor<StackActivityHomeUI>(StartUIPopType.StackActivityUI);
        Home.AddFuncEntry(new(DynamicBtn.StackEntryItem, static () => Home.Open(StartUIPopType.StackActivityUI))
        {
            IsOpen = static () => IsActivityOpen,
            IsAnnounced = static () => !IsAreadyUnlock,
            TimeLeft = static () => IsAreadyUnlock ? "" : Lang.Text("sign_osday", UnlockDays),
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

    /// <summary>The number of free games that are left today, and the number per day.</summary>
    public (int Left, int Most) GetLeftFreeCount()
    {
        var most = Tables.GetFreeChallengeLimited;
        return (Math.Max(0, most - PerDay.Count(Data.lastFreeChallenge, Data.freeChallengeUsedCount)), most);
    }

    /// <summary>Called when the tutorial is over. The game continues, and now counts as one of the day's free games.</summary>
    public void CompletedGuide()
    {
        Data.isCompltedGuide = true;
        Data.freeChallengeUsedCount = 0;
        if (!IsInitEnter)
            CountFreeGame();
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

    /// <summary>Removes the rarest ingredients from a stuck board, so that the game can continue.</summary>
    /// <returns>The removed ingredients.</returns>
    public List<int> Revive()
    {
        Data.alreadyReviveCount++;
        return Board.Clear();
    }

    /// <summary>Ends the game.</summary>
    /// <returns>The height of its tallest tower.</returns>
    public int Settle()
    {
        var tallest = Data.isInitEnter ? 0 : StackMaxValue;
        Data.isInitEnter = true;
        Save();
        return tallest;
    }

    /// <summary>Returns the key of a friendly text about the tower. Each call returns the next one.</summary>
    public string GetSettleDescLangKey()
    {
        var keys = Settings.StackSettleDescLangKey;
        var key = keys[Data.settleDescIndex % keys.Length];
        manager.Save(ref Data.settleDescIndex, (Data.settleDescIndex + 1) % keys.Length);
        return key;
    }

    /// <summary>Tells the player, only once, that full columns get no new cards.</summary>
    public void ExplainFullColumns()
    {
        if (Data.knowsCrowding)
            return;
        manager.Save(ref Data.knowsCrowding, true);
        MainLevelPlayUICtrl.I.ShowTip("StackActivityUI_Crowded", StackBoard.Capacity);
    }

    /// <summary>Whether the player can still get a prop for a short break in this game.</summary>
    public bool CanEarn(int prop) => prop == ItemHConst.Item_StackMagnet
        ? Data.addSuperMagentCountByAD < Tables.GetUseMagnetLimited()
        : Data.addSuperArrangeCountByAD < Tables.GetUseArrangeLimited();

    /// <summary>Whether a prop can still move cards, and the player owns it or can get it for a short break.</summary>
    public bool IsUseful(int prop) => (ItemhControl.I.GetItemCount(prop) > 0 || CanEarn(prop))
        && (prop == ItemHConst.Item_StackMagnet ? Board.Scattered != null : Board.Sorted != null);

    public bool HasUsefulProp => IsUseful(ItemHConst.Item_StackMagnet) || IsUseful(ItemHConst.Item_StackSort);

    public void Earn(int prop)
    {
        if (prop == ItemHConst.Item_StackMagnet)
            Data.addSuperMagentCountByAD++;
        else
            Data.addSuperArrangeCountByAD++;
        Save();
        ItemhControl.I.AddItem(prop, 1);
    }

    /// <summary>Starts a new game with its first guests.</summary>
    internal void Begin()
    {
        if (IsCompletedGuide)
            CountFreeGame();
        Data.containerDataDic.Clear();
        Data.customerList.Clear();
        Data.videoUnlockContainerList.Clear();
        Data.stackMaxGetRewardValueList_once.Clear();
        Data.stackMaxValue = 0;
        Data.levelId = 1;
        Data.alreadyReviveCount = 0;
        Data.recordBefore = HistoryHighRecord;
        Data.addSuperMagentCountByAD = 0;
        Data.addSuperArrangeCountByAD = 0;
        Data.isInitEnter = false;
        for (var slot = 0; slot < StackBoard.Seats; slot++)
            Seat(slot, Settings.StackCharacterInitType.ElementAtOrDefault(slot) > 0, leaving: 0);
        if (!IsCompletedGuide)
            foreach (var row in Tables.dicStackContainer.Values)
                Board.CardsOf(row.ContainerID).AddRange(Enumerable.Repeat(row.GuideFormulateID, row.GuideCardCount));
        Save();
    }

    /// <summary>
    /// Continues the saved game. Adds missing guests, and replaces guests, towers and cards that the tables no longer contain.
    /// </summary>
    internal void Resume()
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
        List<int> ingredients = [.. Tables.dicStackLevel.Values.SelectMany(static row => row.AllFormulationOnTarget).Distinct()];
        BoardRules.ReplaceForeign(Data.containerDataDic.Values, ingredients);
        Save();
    }

    void OnEnterGame(object[] args)
    {
        param = new StackActivityParam().ReadConfig();
        if (IsActivityOpen)
            // The server may not know the tower yet, for example if the player built it before there was a server.
            _ = StackRank.SendRecord();
    }

    /// <summary>Records that the roof is open, so that it stays open.</summary>
    void CheckUnlock(object[] args)
    {
        if (!IsAreadyUnlock || Data.haveReportUnlock)
            return;
        manager.Save(ref Data.haveReportUnlock, true);
        AdControl.I.ReportActivityUnlock(ActivityType.stack);
    }

    /// <summary>
    /// Checks again when the player returns to the start screen, because the required number of days can change.
    /// </summary>
    void OnOpened(object[] args)
    {
        if (args is [StartUI])
            CheckUnlock(args);
    }

    /// <summary>Counts a new game as one of the free games of today, if any are left.</summary>
    void CountFreeGame()
    {
        if (GetLeftFreeCount().Left > 0)
            PerDay.Add(ref Data.lastFreeChallenge, ref Data.freeChallengeUsedCount);
    }
}

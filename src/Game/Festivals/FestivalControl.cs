namespace Zoqa.Festivals;

/// <summary>
/// The controller of a festival that takes place every year. It unlocks the festival, invites the player once a day, and resets
/// the record for another year's festival.
/// </summary>
/// <param name="manager">A new manager. It is replaced by the one with the saved record when the game starts.</param>
public abstract class FestivalControl<TControl, TData>(FestivalManager<TData> manager) : ControlBase<TControl>
    where TControl : FestivalControl<TControl, TData>, new()
    where TData : FestivalLevelData, new()
{
    FestivalDates dates = new();
    bool isPlaying, wasActive;

    public abstract FestivalLevel Level { get; }

    /// <summary>Whether the festival is running, so that the player can be invited.</summary>
    public virtual bool IsActive => dates.isOpen && TimeUtil.Now >= dates.BeginTime && TimeUtil.Now < dates.EndTime;

    /// <summary>Milliseconds until the festival ends; 0 if it has ended.</summary>
    public virtual long TimeLeft => Math.Max(0, dates.EndTime - TimeUtil.Now);

    /// <summary>Whether the player has progressed far enough to visit the festival.</summary>
    public bool IsUnlockAct => Data.isUnlockAct;

    /// <summary>Whether the festival takes place at all, regardless of the date.</summary>
    public bool GetActivityIsOpen() => dates.isOpen;

    internal TData Data => Manager.data;

    /// <summary>Gifts that the player has not seen yet.</summary>
    internal GiftQueue Gifts { get; } = new();

    protected FestivalManager<TData> Manager { get; private set; } = manager;

    /// <summary>The name of the festival in reports.</summary>
    protected abstract ActivityType Activity { get; }

    /// <summary>The pop-up that invites the player. It has to call <see cref="MarkInvited"/>.</summary>
    protected abstract StartUIPopType Invitation { get; }

    /// <summary>The key of the text that tells a player in the level that the festival has ended.</summary>
    protected abstract string EndText { get; }

    /// <summary>The type of the festival's drinks in the album.</summary>
    protected abstract MilkType Drinks { get; }

    /// <summary>Whether the player is on the main screen of the festival, where gifts can also be shown.</summary>
    protected virtual bool IsAtSquare => false;

    public override void OnInit()
    {
        Manager = DataManagerPool.Saved(Manager);
        MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        TimeControl.I.onStrideDay += UpdateDates;
        CommonMsgDispatcher.AddEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), OnSecond);
        Tables.Modes[Drinks] = CreateContent();
        LevelControl.I.FestivalCharacters.Add(GuestsMet);
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        TimeControl.I.onStrideDay -= UpdateDates;
        CommonMsgDispatcher.RemoveEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), OnSecond);
        LevelControl.I.FestivalCharacters.Remove(GuestsMet);
        Tables.Modes.Remove(Drinks);
        base.OnDispose();
    }

    /// <summary>Records that the player has seen today's invitation.</summary>
    public void MarkInvited()
    {
        Manager.Save(ref Data.popBegin, true);
        Home.RemoveStartUIPopType(Invitation);
    }

    /// <summary>For developers: unlocks the festival, however far the player has come.</summary>
    public void Unlock_GM() => Manager.Save(ref Data.isUnlockAct, true);

    internal void Save() => Manager.Save();

    /// <summary>Whether a new day has begun since the given time, in the player's time zone.</summary>
    internal bool IsLaterDay(long last) => PerDay.IsLaterDay(last, dates.EntryCloseTime);

    /// <summary>Reads the dates of this year's festival. After its end, they are those of the next year.</summary>
    protected abstract FestivalDates ReadDates();

    /// <summary>Creates the description of the festival's drinks and places for the album.</summary>
    protected abstract IContentMode CreateContent();

    /// <summary>The guests whom the player has met at the festival, this year or before.</summary>
    protected abstract IEnumerable<int> GuestsMet();

    /// <summary>Called every second. Begins and ends the parts of the festival when their time has come.</summary>
    protected virtual void UpdateState() { }

    /// <summary>
    /// Called once on every day of the year, even if the festival is closed or locked, and before <see cref="UpdateState"/>. Give
    /// no rewards here: only reset the daily values in the record, which is saved afterwards, and notify open screens.
    /// </summary>
    protected virtual void BeginDay() { }

    /// <summary>
    /// Gives the player the rewards that they have not collected, each only once. Called every second after the store has closed,
    /// until the next festival is announced. To pay while the store is still open, also call it from <see cref="UpdateState"/>.
    /// </summary>
    protected virtual void Settle() { }

    protected void OnSecond(object[] args)
    {
        if (!isPlaying)
            return;
        if (dates.isOpen)
        {
            CheckYear();
            CheckDay();
            if (!IsUnlockAct && CharacterInfoControl.I.ChaLevel > dates.UnlockLevel)
                Unlock();
        }
        UpdateState();
        if (wasActive && !IsActive && LevelModelChangeCtrl.I.Current == Level)
            ILevelScreen.Current.ShowTip(EndText);
        wasActive = IsActive;
        Invite();
        Gifts.Show(IsAtSquare);
    }

    void OnEnterGame(object[] args)
    {
        isPlaying = true;
        UpdateDates();
        OnSecond(args);
    }

    void UpdateDates() => dates = ReadDates();

    /// <summary>
    /// Resets the record when another year's festival is announced, but not while the player is in the level. The album keeps
    /// what they have seen, and the festival stays unlocked.
    /// </summary>
    void CheckYear()
    {
        var year = TimeHelper.ToDateTime(dates.NoticeTime).Year;
        if (year == Data.Year || LevelModelChangeCtrl.I.Current == Level)
            return;
        if (year < Data.Year)
        {
            // The clock was ahead before, or is behind now. Keep the record in both cases, and assign it to this year only when
            // the festival is announced, so that a clock that is behind for a short time does not reset it later.
            var isBehind = TimeUtil.Now < GameStatisticsControl.I.Manager.data.firstStartTimeStamp;
            if (!isBehind && TimeUtil.Now >= dates.NoticeTime)
                Manager.Save(ref Data.pretime, dates.NoticeTime);
            return;
        }
        var hasOldRecord = Data.Year > 0;
        if (hasOldRecord)
            Settle();
        if (TimeUtil.Now < dates.NoticeTime)
            return;
        if (hasOldRecord)
            ClearRecord();
        Manager.Save(ref Data.pretime, dates.NoticeTime);
    }

    void ClearRecord()
    {
        var wasUnlocked = IsUnlockAct;
        IllustrateControl.I.SaveEventEntries();
        Manager.ClearAndSave();
        if (wasUnlocked)
            Unlock();
    }

    void CheckDay()
    {
        if (!IsLaterDay(Data.lastLoginDayTime))
            return;
        Data.lastLoginDayTime = TimeUtil.Now;
        Data.popBegin = false;
        BeginDay();
        Save();
    }

    void Unlock()
    {
        Manager.Save(ref Data.isUnlockAct, true);
        AdControl.I.ReportActivityUnlock(Activity);
    }

    /// <summary>Shows the invitation when the player is on the start screen, once a day.</summary>
    void Invite()
    {
        if (IsActive && IsUnlockAct && !Data.popBegin)
            Home.AddStartUIPopType(Invitation);
        else
            Home.RemoveStartUIPopType(Invitation);
    }
}

namespace Zoqa.Level;

/// <summary>
/// A level on the board of the shop: its slots, orders, guests and waiting cards, and its way to save them. Rules and screens
/// receive it. What differs between kinds of level it answers itself.
/// </summary>
public abstract partial class LevelModel
{
    const int MostSeats = 4;

    /// <summary>The middle row has one box less.</summary>
    const int UnusedBox = 5;

    protected LevelModel() => Supply = new(() => SupplyData, () => SupplyAmounts, Save);

    public abstract LevelKind Kind { get; }

    /// <summary>The slots: 0 to 14 are the play boxes, from 15 on there is one for each customer.</summary>
    public BoxInfo[] Boxes { get; private set; } = [];

    /// <summary>The orders with their saved form.</summary>
    public MilkTeaProParser OrderRows { get; protected set; } = new([]);

    /// <summary>One a seat, with its customer.</summary>
    public List<MilkTeaProData> Orders => OrderRows.dataList;

    public CardSupply Supply { get; }

    public virtual int Seats => 3;

    /// <summary>Cards are dealt by themselves when the level opens.</summary>
    public bool DealsFirst { get; set; }

    /// <summary>The customers' first refusal of an order is free.</summary>
    public virtual bool HasUsedFreeRefresh { get; set; }

    /// <summary>How reports count the way through this kind of level.</summary>
    public virtual (int Level, int Progress) Standing => default;

    /// <summary>Those that are left today, of how many. Then a new try costs a break. Null where all are free.</summary>
    public virtual (int Left, int Most)? FreeTries => null;

    /// <summary>Cards that come at once for a break.</summary>
    public virtual int CardsForBreak => ConfigMgr.Instance.settingConfig.foodRemind_addFoodNum;

    /// <summary>Grades lead to the next city, and a new beginning costs them.</summary>
    public virtual bool IsTravelling => false;

    /// <summary>Asks whether the player means to begin anew.</summary>
    public virtual string RestartText => "CityRestarUI_logoText";

    /// <summary>What is new in it is still to be shown.</summary>
    public virtual bool HasNews { get => false; set { } }

    /// <summary>The key of the name of the place, for who writes home from there; empty in the city where the shop stands.</summary>
    public virtual string Place => "";

    /// <summary>The picture behind the customers.</summary>
    public virtual string Background => "";

    /// <summary>They take turns; none leaves the music as it is.</summary>
    public virtual int[] Tunes => Kind.Music is { } music ? [music] : [];

    public virtual GradeBar Bar => new(0, 0);

    /// <summary>What the completed orders that the screen has not shown yet did to the experience.</summary>
    public List<ExpStep> ExpSteps { get; } = [];

    /// <summary>A grade was completed, and its reward is still to be shown.</summary>
    public virtual bool IsRewardDue => ExpSteps.Exists(static step => step.Present != null);

    /// <summary>The last grade was completed: the board rests until the player leaves.</summary>
    public bool IsEnding { get; protected internal set; }

    protected abstract CardSupplyData SupplyData { get; }

    protected abstract SupplyAmounts SupplyAmounts { get; }

    /// <summary>The player comes to this level.</summary>
    public virtual void Enter() => Start(Orders.Count == 0);

    /// <summary>The player gives up.</summary>
    public virtual void Restart() => Start(true);

    /// <summary>The player goes back to where he chose this level.</summary>
    public virtual void Leave() => Leave(StartOpenReason.LevelBack);

    protected internal static void Leave(StartOpenReason reason)
    {
        MsgDispatcher.SendMessage(GlobalEventType.LevelLeft);
        ILevelScreen.Current.HideLevel();
        LevelModelChangeCtrl.I.Current = LevelControl.I.Main;
        LevelControl.I.isReplayLevel = false;
        LevelControl.I.Supply.CatchUp();
        IStartScreen.Current.Show(reason);
    }

    /// <summary>The player has seen what a grade has brought. A passed level is left.</summary>
    public virtual void AfterReward(bool isPassed)
    {
        if (isPassed)
            Leave();
    }

    public abstract void Save();

    /// <summary>Orders bring experience, and a full bar a grade, where a level has them. What comes of it joins <see cref="ExpSteps"/>.</summary>
    protected internal virtual void AddExperience(int experience)
    {
    }

    /// <summary>Lays out the slots, and takes up the saved orders.</summary>
    /// <param name="anew">Nothing of the last time is left.</param>
    protected abstract void Open(bool anew);

    /// <summary>Makes the slots of a table row, with what is saved of them.</summary>
    /// <param name="table">0 is open, -1 opens for a video; a positive number is a price, or whatever else <see cref="LevelKind.SlotOpensBy"/> says.</param>
    protected internal void LayOut(long[] table, List<BoxStateData> saved)
    {
        Boxes = new BoxInfo[BoxControl.FirstcommitBoxIndex + MostSeats];
        for (var i = 0; i < Boxes.Length; i++)
        {
            var value = i < table.Length ? table[i] : -1;
            while (saved.Count <= i)
                saved.Add(new());
            // Also one that had a price when it was saved.
            saved[i].isUnlock |= value is 0 or -3;
            Boxes[i] = i < table.Length ? new(saved[i], OpensBy(value), Math.Max(0, value), i == UnusedBox) : new();
        }
    }

    BoxUnlockState OpensBy(long value) => value switch
    {
        0 => BoxUnlockState.None,
        -1 => BoxUnlockState.VideoUnlock,
        -2 => BoxUnlockState.PassUnlock,
        -3 => BoxUnlockState.Receive,
        -4 => BoxUnlockState.VideoUnlockReceive,
        _ => Kind.SlotOpensBy,
    };

    /// <summary>From now on the board works for this level.</summary>
    protected void Start(bool anew)
    {
        IStartScreen.Current.Hide();
        LevelModelChangeCtrl.I.Current = this;
        ExpSteps.Clear();
        IsEnding = false;
        Open(anew);
        Supply.Open();
        if (anew)
            BeginAnew();
        else
            GoOn();
        MsgDispatcher.SendMessage(GlobalEventType.LevelBegun);
        if (Boxes.Length > 0)
            GameControl.I?.Build(this);
        ILevelScreen.Current.ShowLevel(this);
    }

    /// <summary>A group that was saved full may have completed a grade at the start: no card on the board will tell.</summary>
    /// <returns>Whether one did.</returns>
    protected bool ShowMissedReward()
    {
        var missed = ExpSteps.Find(static step => step.Present != null);
        ExpSteps.Clear();
        missed.Present?.Invoke();
        return missed.Present != null;
    }

    /// <summary>The player has used a prop.</summary>
    protected internal virtual void OnUsed(int prop)
    {
    }

    void BeginAnew()
    {
        DealsFirst = true;
        Supply.Reset();
        RandomOrderInfo(-1, false);
    }

    /// <summary>Goes on where the player left, with orders that the level still knows.</summary>
    void GoOn()
    {
        // Whoever quit before the first cards came gets them now.
        DealsFirst |= Supply.WaitCardNum == SupplyAmounts.Start && Array.TrueForAll(Boxes, static box => box.CardIDs.Count == 0);
        if (Orders.Count > Seats)
            Orders.RemoveRange(Seats, Orders.Count - Seats);
        var known = Drinks;
        for (var slot = 0; slot < Seats; slot++)
            if (slot >= Orders.Count || !known.Contains(Orders[slot].id) || Orders[slot].IsComplete)
                RandomOrderInfo(slot, false);
            else if (CharacterAt(slot) < 0)
                Seat(slot, leaving: -1);
        for (var slot = 0; slot < Seats; slot++)
            this.MendSeat(slot);
        this.ReplaceForeign();
    }
}

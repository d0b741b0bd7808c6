namespace Zoqa.Level;

/// <summary>
/// A level on the board of the shop: its slots, orders, guests and waiting cards, and how they are saved. Each kind of level
/// overrides what is different, so that rules and screens never have to check which kind it is.
/// </summary>
public abstract partial class LevelModel
{
    const int MaxSeats = 4;

    /// <summary>Number of the tray that does not exist, because the middle row has only four.</summary>
    const int UnusedBox = 5;

    protected LevelModel() => Supply = new(() => SupplyData, () => SupplyAmounts, Save);

    public abstract LevelKind Kind { get; }

    /// <summary>The slots by number: 0 to 14 are the trays, and the guests' seats begin at 15.</summary>
    public BoxInfo[] Boxes { get; private set; } = [];

    /// <summary>The orders, with the conversion to the texts in which they are saved.</summary>
    public MilkTeaProParser OrderRows { get; protected set; } = new([]);

    /// <summary>The orders with their guests, one for each seat.</summary>
    public List<MilkTeaProData> Orders => OrderRows.dataList;

    public CardSupply Supply { get; }

    public virtual int Seats => 3;

    /// <summary>Whether cards are dealt automatically when the level opens.</summary>
    public bool DealsFirst { get; set; }

    /// <summary>Whether the player has already replaced an order for free. This is possible once in each level.</summary>
    public virtual bool HasUsedFreeRefresh { get; set; }

    /// <summary>
    /// The number of the level, and the player's progress in it, such as the grade. Used in reports and on screens.
    /// </summary>
    public virtual (int Level, int Progress) Standing => default;

    /// <summary>
    /// How many free attempts the player has left today, and how many there are each day. More attempts cost a short break. Null
    /// if all attempts are free.
    /// </summary>
    public virtual (int Left, int Most)? FreeTries => null;

    /// <summary>The number of cards that the player gets for a short break.</summary>
    public virtual int CardsForBreak => Settings.foodRemind_addFoodNum;

    /// <summary>Whether grades lead to the next city. If so, a restart resets them.</summary>
    public virtual bool IsTravelling => false;

    /// <summary>The key of the text that asks whether to restart.</summary>
    public virtual string RestartText => "CityRestarUI_logoText";

    /// <summary>Whether the player still has to be shown what is new in the level.</summary>
    public virtual bool HasNews { get => false; set { } }

    /// <summary>The text key of the place name, for postcards; empty for a level in the city of the shop.</summary>
    public virtual string Place => "";

    /// <summary>The picture behind the guests.</summary>
    public virtual string Background => "";

    /// <summary>The numbers of the pieces of music, which take turns. If there are none, the current music continues.</summary>
    public virtual int[] Tunes => Kind.Music is { } music ? [music] : [];

    public virtual GradeBar Bar => new(0, 0);

    /// <summary>The changes of the experience bar that the screen still has to show.</summary>
    public List<ExpStep> ExpSteps { get; } = [];

    /// <summary>Whether the screen still has to show the reward for a completed grade.</summary>
    public virtual bool IsRewardDue => ExpSteps.Exists(static step => step.Present != null);

    /// <summary>Whether the last grade is completed. The player cannot move cards any more, and will leave the level.</summary>
    public bool IsEnding { get; protected internal set; }

    protected abstract CardSupplyData SupplyData { get; }

    protected abstract SupplyAmounts SupplyAmounts { get; }

    /// <summary>Opens the level, and continues it if possible.</summary>
    public virtual void Enter() => Start(Orders.Count == 0);

    /// <summary>Starts the level again, because the player has given up.</summary>
    public virtual void Restart() => Start(true);

    /// <summary>Closes the level and returns to the screen from which the player opened it.</summary>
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

    /// <summary>Called when the player has seen the reward for a grade. Leaves the level if it is passed.</summary>
    public virtual void AfterReward(bool isPassed)
    {
        if (isPassed)
            Leave();
    }

    public abstract void Save();

    /// <summary>Adds experience, in levels that have grades. The result is added to <see cref="ExpSteps"/>.</summary>
    protected internal virtual void AddExperience(int experience)
    {
    }

    /// <summary>Loads the slots and the orders.</summary>
    /// <param name="discardSaved">Whether to discard the saved state.</param>
    protected abstract void Open(bool discardSaved);

    /// <summary>Creates the slots from a table row and their saved state.</summary>
    /// <param name="table">
    /// A number for each slot: 0 is open, -1 can be opened for free, and a positive number is a price or another condition, as
    /// <see cref="LevelKind.SlotOpensBy"/> says. For other numbers, see <see cref="OpensBy"/>.
    /// </param>
    protected internal void LayOut(long[] table, List<BoxStateData> saved)
    {
        Boxes = new BoxInfo[BoxControl.FirstcommitBoxIndex + MaxSeats];
        for (var i = 0; i < Boxes.Length; i++)
        {
            var value = i < table.Length ? table[i] : -1;
            while (saved.Count <= i)
                saved.Add(new());
            // The slot may have been saved when the table still had a price for it.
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

    /// <summary>Makes this the current level, and shows it.</summary>
    protected void Start(bool discardSaved)
    {
        IStartScreen.Current.Hide();
        LevelModelChangeCtrl.I.Current = this;
        ExpSteps.Clear();
        IsEnding = false;
        Open(discardSaved);
        Supply.Open();
        if (discardSaved)
            StartOver();
        else
            Continue();
        MsgDispatcher.SendMessage(GlobalEventType.LevelBegun);
        if (Boxes.Length > 0)
            GameControl.I?.Build(this);
        ILevelScreen.Current.ShowLevel(this);
    }

    /// <summary>
    /// Shows the reward for a grade that was completed on loading, because a seat was saved with a complete group of cards. No
    /// card moves on the board in this case, so nothing else would show the reward.
    /// </summary>
    /// <returns>Whether there was a reward to show.</returns>
    protected bool ShowMissedReward()
    {
        var missed = ExpSteps.Find(static step => step.Present != null);
        ExpSteps.Clear();
        missed.Present?.Invoke();
        return missed.Present != null;
    }

    /// <summary>Called when the player has used a prop.</summary>
    /// <param name="prop">The item number of the prop.</param>
    protected internal virtual void OnPropUsed(int prop)
    {
    }

    void StartOver()
    {
        DealsFirst = true;
        Supply.Reset();
        RandomOrderInfo(-1, false);
    }

    /// <summary>Continues with the saved state. Replaces orders and cards that the level no longer has.</summary>
    void Continue()
    {
        // If the player left before the first cards were dealt, they are dealt now.
        DealsFirst |= Supply.WaitCardNum == SupplyAmounts.Start && Array.TrueForAll(Boxes, static box => box.CardIDs.Count == 0);
        if (Orders.Count > Seats)
            Orders.RemoveRange(Seats, Orders.Count - Seats);
        var known = Drinks;
        for (var slot = 0; slot < Seats; slot++)
            if (slot >= Orders.Count || !known.Contains(Orders[slot].id) || Orders[slot].IsComplete)
                RandomOrderInfo(slot, false);
            else if (CharacterAt(slot) < 0)
                ChooseGuest(slot, leaving: -1);
        for (var slot = 0; slot < Seats; slot++)
            this.RepairSeat(slot);
        this.ReplaceForeign();
    }
}

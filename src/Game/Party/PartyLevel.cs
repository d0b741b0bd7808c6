namespace Zoqa.Party;

/// <summary>A completed drink of the party.</summary>
/// <param name="Stickers">The number of stickers for it; 0 if the player has already completed it this weekend.</param>
/// <param name="IsLast">Whether it was the last drink of the party.</param>
public sealed record PartyDrink(WeekChallLevelConfig Drink, int Stickers, bool IsLast);

/// <summary>
/// The level of the party. There are no guests: a large cup needs ten cards of each ingredient, drink after drink, and the bin
/// takes the other cards.
/// </summary>
public sealed class PartyLevel(WeekLimitChallControl party) : EventLevel
{
    /// <summary>The number of the cup as a target for cards.</summary>
    public const int Cup = -2;

    const int MaxKindsForMagnet = 3;

    /// <summary>
    /// The usual weights of new cards: ingredients of the drink, kinds already on the board, ingredients of earlier drinks.
    /// </summary>
    static readonly int[] usualWeights = [4, 3, 3];

    public override LevelKind Kind { get; } = new("zoqaWeekendLevelModel")
    {
        Activity = ActivityType.WeekChallLimit,
        SlotReport = "weekendunlockslot",
        Display = typeof(ChallLevelPlayUI),
        SlotOpensBy = BoxUnlockState.ComOrderUnlock,
        Rows = [0.26f, -3.02f, -6.3f],
        Videos = new(1018, 1019, 1020, 1022, 1023, 1013),
        Music = AudioDefine.bgm_party,
        Currency = ItemHConst.Item_Tiezhi,
        MagnetText = "weekChallN_magnet",
        NoRoomText = "weekChall_noRoom",
        NeededText = "weekChall_needed",
    };

    public override string RestartText => "weekChall_restart";

    public override int Seats => 0;

    public override IEnumerable<int> OtherTargets => [Bin, Cup];

    public override bool TakesFollowers => true;

    public override (int Level, int Progress) Standing => (Data.curLevelIndex, Data.curComFormulationID.Count);

    /// <summary>The current drink.</summary>
    public WeekChallLevelConfig Drink => Row(Data.curLevelIDs[Data.curLevelIndex - 1])!;

    /// <summary>The number of completed drinks in this party.</summary>
    public int CompletedDrinks => Finished is { IsLast: true } ? Data.curLevelIndex : Data.curLevelIndex - 1;

    /// <summary>
    /// The drink that the player has just completed; null as soon as they have seen its pop-up. Until then, no cards can move.
    /// </summary>
    public PartyDrink? Finished { get; private set; }

    /// <summary>The ingredients in the cup, in the order in which they were added.</summary>
    public IReadOnlyList<int> Poured => Finished?.Drink.formulationIDs ?? (IReadOnlyList<int>)Data.curComFormulationID;

    public override bool IsRewardDue => Finished != null;

    // Includes the ingredients of earlier drinks, and the cards of the tutorial.
    public override IEnumerable<int> Ingredients =>
        [.. IngredientsOf(Data.curLevelIDs.Take(Data.curLevelIndex)), .. GuideCards.Select(static pile => pile.Card)];

    protected override CardSupplyData SupplyData => Data;

    protected override SupplyAmounts SupplyAmounts => base.SupplyAmounts with { Start = Settings.weekChall_initCardNum };

    protected override long[] SlotTable => Settings.weekChall_boxState;

    protected override List<string> SavedSlots => Data.boxStateInfo;

    WeekLimitChallData Data => party.Data;

    static IEnumerable<(int Box, int Card, int Count)> GuideCards =>
        Settings.weekChall_guideCardData.Select(static text => text.ToInts('_')).Select(static parts => (parts[0], parts[1], parts[2]));

    // Continues the party, or starts a new one.
    public override void Enter() => Begin(Data.isStartLevel == 1 || !party.IsTaught || Data.curLevelIndex > party.LevelNum);

    public override void Restart() => Begin(discardSaved: true);

    public override void Leave()
    {
        base.Leave();
        party.OnLeft();
    }

    public override bool IsNeeded(int card) => Finished == null && Drink.formulationIDs.Contains(card) && !HasPoured(card);

    public bool HasPoured(int card) => Data.curComFormulationID.Contains(card);

    public override bool Takes(int target, int card, int count) =>
        target == Cup ? count >= BoardRules.GroupSize && IsNeeded(card) : base.Takes(target, card, count);

    public override Delivery? Put(int card, int count, int target)
    {
        if (target != Cup)
            return base.Put(card, count, target);
        // If the cup already has this ingredient, more cards of it can follow while the first ones are still falling.
        if (Finished != null || HasPoured(card))
            return null;
        Data.curComFormulationID.Add(card);
        var isDone = Drink.formulationIDs.All(HasPoured);
        ReportIngredient(isDone);
        if (isDone)
            Finish();
        return null;
    }

    // Draws ingredients of the drink, other kinds from the board, and ingredients of earlier drinks. The drink limits how many
    // useless kinds there can be.
    public override List<int> DrawCards(int count)
    {
        var wanted = Drink.formulationIDs;
        var weights = Drink.putWeight is { Length: 3 } chosen ? chosen : usualWeights;
        var onBoard = this.PlayBoxes().SelectMany(static box => box.CardIDs).ToHashSet();
        List<int> useless = [.. onBoard.Except(wanted)];
        List<int> earlier = [.. IngredientsOf(Data.curLevelIDs.Take(Data.curLevelIndex - 1)).Union(Data.curComFormulationID).Except(onBoard)];
        RandomHelper.Shuffle(useless);
        RandomHelper.Shuffle(earlier);
        int[][] pools = [wanted, [.. useless.Take(Drink.kindLimit)], [.. earlier.Take(Math.Max(0, Drink.kindLimit - useless.Count))]];
        int[] usableWeights = [.. pools.Select((pool, i) => pool.Length == 0 ? 0 : weights[i])];
        return [.. Enumerable.Range(0, count).Select(_ => RandomHelper.Random<int>(pools[WeightedDraw.Index(usableWeights)]))];
    }

    // Takes only complete groups, and first those that the cup needs.
    public override Dictionary<int, List<int>> ChooseForMagnet(Dictionary<int, int> cards) => cards
        .Where(static card => card.Value >= BoardRules.GroupSize)
        .OrderByDescending(card => IsNeeded(card.Key)).Take(MaxKindsForMagnet)
        .ToDictionary(static card => card.Key, card => new List<int> { IsNeeded(card.Key) ? Cup : Bin });

    /// <summary>
    /// Called when the player has seen the pop-up. Starts the next drink, which may open a slot. After the last one, leaves the
    /// level.
    /// </summary>
    public void StartNextDrink()
    {
        if (Finished is not { } done)
            return;
        if (done.IsLast)
        {
            Leave();
            return;
        }
        Finished = null;
        IsEnding = false;
        MsgDispatcher.SendMessage(GlobalEventType.LevelBegun);
        OpenSlots(Kind.SlotOpensBy, Data.curLevelIndex - 1);
        GameControl.I?.RequestCheck();
        MsgDispatcher.SendMessage(GlobalEventType.RefreshWeekChallLevelComPro);
    }

    protected override void SaveRecord() => party.Save();

    protected override void Open(bool discardSaved)
    {
        Finished = null;
        if (discardSaved)
        {
            Data.isStartLevel = 0;
            Data.curLevelIndex = 1;
            Data.curLevelIDs = party.ChooseDrinks();
        }
        else
            party.RepairDrinks();
        Data.curComFormulationID.RemoveAll(card => discardSaved || !Drink.formulationIDs.Contains(card));
        base.Open(discardSaved);
        foreach (var box in Boxes)
            if (box.boxUnlockState == Kind.SlotOpensBy)
                box.CheckUnlock(Kind.SlotOpensBy, Data.curLevelIndex - 1);
        if (!party.IsTaught)
            foreach (var (box, card, count) in GuideCards)
                Boxes[box].AddCard(Enumerable.Repeat(card, count));
    }

    /// <summary>
    /// Starts the level. During the tutorial no cards are dealt first, because it puts its own cards on the board.
    /// </summary>
    void Begin(bool discardSaved)
    {
        Start(discardSaved);
        DealsFirst &= party.IsTaught;
    }

    /// <summary>Completes the drink. The player gets the stickers immediately, even if they never see the pop-up.</summary>
    void Finish()
    {
        MsgDispatcher.SendMessage(GlobalEventType.LevelPassed);
        var isLast = Data.curLevelIndex >= party.LevelNum;
        var isFirstTime = Data.curLevelIndex > Data.curMaxComLevelIndex;
        Finished = new(Drink, isFirstTime ? party.GetComLevelReward(Data.curLevelIndex) : 0, isLast);
        IsEnding = true;
        Data.curMaxComLevelIndex = Math.Max(Data.curMaxComLevelIndex, Data.curLevelIndex);
        Data.curComFormulationID.Clear();
        if (isLast)
            Data.isStartLevel = 1;
        else
            Data.curLevelIndex++;
        if (Finished.Stickers > 0)
        {
            ItemhControl.I.AddItem(Kind.Currency, Finished.Stickers);
            AdControl.I.ReportActivityReward(Kind.Activity, 1);
        }
        AchieveControl.I.AddTaskProgress(AchieveTaskEnum.WeekendChallengeFinishLevel, 1);
    }

    static IEnumerable<int> IngredientsOf(IEnumerable<int> drinks) => drinks.SelectMany(static id => Row(id)!.formulationIDs);

    static WeekChallLevelConfig? Row(int id) => Tables.dicWeekChallLevel.GetValueOrDefault(id);
}

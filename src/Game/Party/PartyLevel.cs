using Zoqa.MainMenu;

namespace Zoqa.Party;

/// <summary>A drink of the party is done.</summary>
/// <param name="Stickers">What it has paid; nothing for one that was made before this weekend.</param>
/// <param name="IsLast">The party is over.</param>
public sealed record PartyDrink(WeekChallLevelConfig Drink, int Stickers, bool IsLast);

/// <summary>
/// The party's board: nobody orders, but a great cup wants ten cards of each of its ingredients, drink after drink. The bin
/// takes the rest.
/// </summary>
public sealed class PartyLevel(WeekLimitChallControl party) : EventLevel
{
    /// <summary>The great cup, as a place that takes cards.</summary>
    public const int Cup = -2;

    const int MostMagnets = 3;

    /// <summary>Of a drink that says nothing: what it wants, what lies there already, and what cups have had.</summary>
    static readonly int[] usualShares = [4, 3, 3];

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
    };

    public override string RestartText => "weekChall_restart";

    public override int Seats => 0;

    public override IEnumerable<int> OtherTargets => [Bin, Cup];

    public override bool TakesFollowers => true;

    public override (int Level, int Progress) Standing => (Data.curLevelIndex, Data.curComFormulationID.Count);

    /// <summary>The drink that is made now.</summary>
    public WeekChallLevelConfig Drink => Row(Data.curLevelIDs[Data.curLevelIndex - 1])!;

    /// <summary>Drinks of this party that are done.</summary>
    public int Made => Finished is { IsLast: true } ? Data.curLevelIndex : Data.curLevelIndex - 1;

    /// <summary>The one that has just been completed, until the player has seen it. So long the board rests.</summary>
    public PartyDrink? Finished { get; private set; }

    /// <summary>What is in the cup, in the order in which it was poured.</summary>
    public IReadOnlyList<int> Poured => Finished?.Drink.formulationIDs ?? (IReadOnlyList<int>)Data.curComFormulationID;

    public override bool IsRewardDue => Finished != null;

    /// <summary>Also those of the drinks before, and what the tutorial has laid out.</summary>
    public override IEnumerable<int> Ingredients =>
        [.. Data.curLevelIDs.Take(Data.curLevelIndex).SelectMany(static id => Row(id)!.formulationIDs), .. GuideCards.Select(static pile => pile.Card)];

    protected override CardSupplyData SupplyData => Data;

    protected override SupplyAmounts SupplyAmounts => base.SupplyAmounts with { Start = Settings.weekChall_initCardNum };

    protected override long[] SlotTable => Settings.weekChall_boxState;

    protected override List<string> SavedSlots => Data.boxStateInfo;

    WeekLimitChallData Data => party.Data;

    static IEnumerable<(int Box, int Card, int Count)> GuideCards =>
        Settings.weekChall_guideCardData.Select(static text => text.ToInts('_')).Select(static parts => (parts[0], parts[1], parts[2]));

    /// <summary>Goes on with the party, or begins one.</summary>
    public override void Enter() => Begin(Data.isStartLevel == 1 || !party.IsTaught || Data.curLevelIndex > party.LevelNum);

    public override void Restart() => Begin(anew: true);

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
        // More of what is still falling into the cup.
        if (Finished != null || HasPoured(card))
            return null;
        Data.curComFormulationID.Add(card);
        var isDone = Drink.formulationIDs.All(HasPoured);
        Pour(isDone);
        if (isDone)
            Finish();
        return null;
    }

    /// <summary>
    /// What the cup wants, other kinds that lie on the board already, and some that cups have had: never more useless kinds than
    /// the drink allows.
    /// </summary>
    public override List<int> DrawCards(int count)
    {
        var (wanted, shares) = (Drink.formulationIDs, Drink.putWeight is { Length: 3 } chosen ? chosen : usualShares);
        var lying = this.PlayBoxes().SelectMany(static box => box.CardIDs).ToHashSet();
        List<int> foreign = [.. lying.Except(wanted)];
        List<int> known = [.. Data.curLevelIDs.Take(Data.curLevelIndex - 1).SelectMany(static id => Row(id)!.formulationIDs).Union(Data.curComFormulationID).Except(lying)];
        RandomHelper.Shuffle(foreign);
        RandomHelper.Shuffle(known);
        int[][] pools = [wanted, [.. foreign.Take(Drink.kindLimit)], [.. known.Take(Math.Max(0, Drink.kindLimit - foreign.Count))]];
        int[] weights = [.. pools.Select((pool, i) => pool.Length == 0 ? 0 : shares[i])];
        return [.. Enumerable.Range(0, count).Select(_ => RandomHelper.Random<int>(pools[WeightedDraw.Index(weights)]))];
    }

    /// <summary>Whole groups only, first those for the cup.</summary>
    public override Dictionary<int, List<int>> ChooseForMagnet(Dictionary<int, int> cards) => cards.Where(static card => card.Value >= BoardRules.GroupSize)
        .OrderByDescending(card => IsNeeded(card.Key)).Take(MostMagnets).ToDictionary(static card => card.Key, card => new List<int> { IsNeeded(card.Key) ? Cup : Bin });

    /// <summary>The player has seen the drink: the next one begins, and may open a slot. After the last he leaves.</summary>
    public void GoOn()
    {
        if (Finished is not { } done)
            return;
        if (done.IsLast)
        {
            Leave();
            return;
        }
        (Finished, IsEnding) = (null, false);
        MsgDispatcher.SendMessage(GlobalEventType.LevelBegun);
        OpenSlots(Kind.SlotOpensBy, Data.curLevelIndex - 1);
        GameControl.I?.CheckAtRest();
        MsgDispatcher.SendMessage(GlobalEventType.RefreshWeekChallLevelComPro);
    }

    protected override void SaveRecord() => party.Save();

    protected override void Open(bool anew)
    {
        Finished = null;
        if (anew)
            (Data.isStartLevel, Data.curLevelIndex, Data.curLevelIDs) = (0, 1, party.ChooseDrinks());
        else
            party.MendDrinks();
        Data.curComFormulationID.RemoveAll(card => anew || !Drink.formulationIDs.Contains(card));
        base.Open(anew);
        foreach (var box in Boxes)
            if (box.boxUnlockState == Kind.SlotOpensBy)
                box.CheckUnlock(Kind.SlotOpensBy, Data.curLevelIndex - 1);
        if (!party.IsTaught)
            foreach (var (box, card, count) in GuideCards)
                Boxes[box].AddCard(Enumerable.Repeat(card, count));
    }

    /// <summary>The tutorial has laid out its own cards.</summary>
    void Begin(bool anew)
    {
        Start(anew);
        DealsFirst &= party.IsTaught;
    }

    /// <summary>All that the drink brings is the player's at once, whatever he sees of it.</summary>
    void Finish()
    {
        MsgDispatcher.SendMessage(GlobalEventType.LevelPassed);
        var isLast = Data.curLevelIndex >= party.LevelNum;
        Finished = new(Drink, Data.curLevelIndex > Data.curMaxComLevelIndex ? party.GetComLevelReward(Data.curLevelIndex) : 0, isLast);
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

    static WeekChallLevelConfig? Row(int id) => ConfigMgr.Instance.dicWeekChallLevel.GetValueOrDefault(id);
}

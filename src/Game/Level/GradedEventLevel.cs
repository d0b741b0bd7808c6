namespace Zoqa.Level;

/// <summary>
/// The levels of an event, which the player passes one after another. Orders bring experience, experience raises the grade, and
/// the last grade completes the level.
/// </summary>
public abstract partial class GradedEventLevel : EventLevel
{
    Dictionary<int, EventMilkTeaConfig>? drinks;

    /// <summary>Whether the player has passed all levels.</summary>
    public bool AllPassed => Data.curLevelIndex > Levels.Count;

    /// <summary>Whether the current level is the last one, or all are passed.</summary>
    public bool IsLast => Data.curLevelIndex >= Levels.Count;

    /// <summary>Whether the player has passed all levels and no grade is left.</summary>
    public bool IsComplete => AllPassed && Data.curGrade >= Row.passLevelGrade;

    /// <summary>The grade at the start of the current level, and the one that passes it.</summary>
    public (int First, int Last) Grades => (FirstGrade, Row.passLevelGrade);

    public override (int Level, int Progress) Standing => (Data.curLevelIndex, Data.curGrade);

    public override bool HasNews
    {
        get => Data.hasNews;
        set
        {
            Data.hasNews = value;
            SaveRecord();
        }
    }

    public override bool HasUsedFreeRefresh { get => Data.hasUseFreeFresh; set => Data.hasUseFreeFresh = value; }

    // After the last grade, the record already names the next level, but the bar of the passed one stays until the player leaves.
    public override GradeBar Bar => IsEnding
        ? new(Levels[Data.curLevelIndex - 2].passLevelGrade, 1)
        : new(Data.curGrade, Math.Min(Data.curExp / (float)NeededExperience, 1));

    public override List<int> Drinks =>
    [
        .. Menu.Where(drink => drink.levelID == 0 || drink.levelID == Row.id)
            .Where(drink => drink.rankIndex >= FirstGrade && drink.rankIndex <= Data.curGrade)
            .Select(static drink => drink.id),
    ];

    public override OrderOdds OrderOdds => new(Row.randomCunstomWeight, Row.randomCunstomWeight_2, Row.needMaterialNum);

    public override int[] CardWeights => Row.cardWeight;

    /// <summary>The event's record.</summary>
    protected abstract ActivityLevelControlDataBase Data { get; }

    /// <summary>The table rows of all levels, in order.</summary>
    protected abstract IReadOnlyList<EventLevelConfig> Levels { get; }

    /// <summary>The drinks of all levels.</summary>
    protected abstract IEnumerable<EventMilkTeaConfig> Menu { get; }

    Dictionary<int, EventMilkTeaConfig> DrinksById => drinks ??= Menu.ToDictionary(static drink => drink.id);

    /// <summary>The table row of the current level, or of the last one when all are passed.</summary>
    protected EventLevelConfig Row => Levels[Number - 1];

    /// <summary>
    /// The grade at the start of the current level. If grades are numbered continuously through all levels, it is the last grade
    /// of the previous level.
    /// </summary>
    protected virtual int FirstGrade => 0;

    protected override CardSupplyData SupplyData => Data;

    protected sealed override long[] SlotTable => Row.initBoxState;

    protected override List<string> SavedSlots => Data.boxStateInfo;

    protected override List<string> SavedOrders => Data.milkteaProInfo;

    /// <summary>The number of <see cref="Row"/>, from 1.</summary>
    int Number => Math.Clamp(Data.curLevelIndex, 1, Levels.Count);

    /// <summary>The experience that completes the current grade. After the last grade, it is too high to reach.</summary>
    int NeededExperience => Row.gradeUpNeedExps.ElementAtOrDefault(Data.curGrade - FirstGrade) is > 0 and var need ? need : int.MaxValue;

    /// <summary>Continues the current level, or starts the next one.</summary>
    public override void Enter()
    {
        var isNew = Data.isNeedShowRewardUI == 1;
        HasNews |= isNew;
        Start(isNew || Data.milkteaProInfo.Count == 0);
        if (!ShowMissedReward() && Data.unseenGrade > 0)
            ILevelScreen.Current.ShowReward(new(Data.curLevelIndex, Data.unseenGrade, IsFirst: true, PassesLevel: false));
    }

    /// <summary>
    /// Starts the level again. If the player has just passed it, leaves it instead, because the next one may not be open yet.
    /// </summary>
    public override void Restart()
    {
        if (IsEnding)
            AfterReward(isPassed: true);
        else
            base.Restart();
    }

    public override void Leave()
    {
        base.Leave();
        IsEnding = false;
    }

    public override MilkTeaConfig? FindMilkTea(int id) => DrinksById.GetValueOrDefault(id)?.MilkTea;

    /// <summary>Opens the slots of the new grade, because the player has now seen the reward.</summary>
    public override void AfterReward(bool isPassed)
    {
        Data.unseenGrade = 0;
        Save();
        if (!isPassed)
            OpenSlots(Kind.SlotOpensBy, Data.curGrade);
        base.AfterReward(isPassed);
    }

    /// <summary>Returns the reward for a grade. Levels and grades count from 1.</summary>
    public GradeGift GiftOf(int level, int grade)
    {
        var gift = new GradeGift();
        // "1_3/2_1004" is an amount of 3 and the drink 1004.
        foreach (var part in Levels[level - 1].GradeRewards.ElementAtOrDefault(grade - 1)?.Split('/') ?? [])
            gift = part.ToInts('_') switch
            {
                [1, var count] => gift with { Currency = count },
                [_, var drink] => gift with { Drink = drink },
                _ => gift,
            };
        return gift;
    }

    /// <summary>Draws the amount of currency that the player gets for a short break.</summary>
    /// <param name="amounts">The possible amounts with their weights: "10_50" is an amount of 10 with a weight of 50.</param>
    public static int DrawVideoGift(string[] amounts)
    {
        int[][] gifts = [.. amounts.Select(static text => text.ToInts('_'))];
        return gifts[WeightedDraw.Index([.. gifts.Select(static gift => gift[1])])][0];
    }

    /// <summary>Whether a drink has been available to the player so far.</summary>
    public bool IsKnown(int drink)
    {
        if (DrinksById.GetValueOrDefault(drink) is not { } row)
            return false;
        var isOfOtherLevel = row.levelID != 0 && row.levelID != Data.curLevelIndex;
        return isOfOtherLevel ? row.levelID < Data.curLevelIndex : row.rankIndex <= Math.Max(Data.curGrade, Data.maxGrade);
    }

    /// <summary>Gives the player the reward for a completed grade. The caller saves both together.</summary>
    protected virtual void GiveReward(EventGrade grade)
    {
        if (grade.IsFirst && GiftOf(grade.Level, grade.Grade).Currency is > 0 and var count)
            ItemhControl.I.AddItem(Kind.Currency, count);
    }

    protected override void Open(bool discardSaved)
    {
        Data.curLevelIndex = Math.Max(1, Data.curLevelIndex);
        if (discardSaved && !AllPassed)
        {
            Data.curGrade = FirstGrade;
            Data.curExp = 0;
            Data.unseenGrade = 0;
        }
        Data.isNeedShowRewardUI = 0;
        Data.hasUseFreeFresh &= !discardSaved;
        base.Open(discardSaved);
        for (var i = 0; i < Boxes.Length; i++)
            if (Boxes[i].boxUnlockState == Kind.SlotOpensBy && Boxes[i].CheckUnlock(Kind.SlotOpensBy, Data.curGrade))
                OnOpened(i);
    }

    protected internal override void AddExperience(int experience)
    {
        if (IsComplete)
            return;
        Data.curExp += experience;
        var fill = Data.curExp / (float)NeededExperience;
        ExpSteps.Add(fill < 1 ? new(fill) : RaiseGrade());
        Save();
    }

    protected override Pay PayFor(MilkTeaProData order)
    {
        AddExperience(Row.expForEvery * order.Size);
        return default;
    }

    ExpStep RaiseGrade()
    {
        DeleteCarControl.I.StopCheckClearRemindUI(false);
        Data.curGrade++;
        Data.curExp = 0;
        var grade = new EventGrade(Number, Data.curGrade, Data.curGrade > Data.maxGrade, Data.curGrade >= Row.passLevelGrade);
        Data.maxGrade = Math.Max(Data.maxGrade, Data.curGrade);
        Data.unseenGrade = grade is { IsFirst: true, PassesLevel: false } ? grade.Grade : 0;
        if (grade.PassesLevel)
        {
            MsgDispatcher.SendMessage(GlobalEventType.LevelPassed);
            IsEnding = true;
            Data.curLevelIndex = grade.Level + 1;
            Data.isNeedShowRewardUI = 1;
            if (!AllPassed)
            {
                Data.curGrade = FirstGrade;
                Data.maxGrade = FirstGrade;
            }
        }
        GiveReward(grade);
        return new(1, () => ILevelScreen.Current.ShowReward(grade));
    }
}

/// <summary>A grade that the player has completed in a level of an event.</summary>
/// <param name="IsFirst">
/// Whether the player has reached it for the first time, which is the only time that it is rewarded.
/// </param>
/// <param name="PassesLevel">Whether it is the last grade of the level.</param>
public sealed record EventGrade(int Level, int Grade, bool IsFirst, bool PassesLevel);

/// <summary>The reward for a grade: an amount of the event's currency, and the number of a new drink. Either can be 0.</summary>
public readonly record struct GradeGift(int Currency, int Drink);

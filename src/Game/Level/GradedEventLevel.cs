namespace Zoqa.Level;

/// <summary>
/// Levels of an event that follow each other: orders bring experience, experience grades, and the last grade passes the level.
/// </summary>
public abstract partial class GradedEventLevel : EventLevel
{
    Dictionary<int, EventMilkTeaConfig>? drinks;

    /// <summary>All levels are passed.</summary>
    public bool IsPassed => Data.curLevelIndex > Levels.Count;

    /// <summary>The last level is played, or all are passed.</summary>
    public bool IsLast => Data.curLevelIndex >= Levels.Count;

    /// <summary>All levels are passed, and nothing is left to be earned.</summary>
    public bool IsComplete => IsPassed && Data.curGrade >= Row.passLevelGrade;

    /// <summary>The grade with which the level begins, and the one that passes it.</summary>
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

    /// <summary>A level that was passed stays as it is until the player leaves it.</summary>
    public override GradeBar Bar => IsEnding ? new(Levels[Data.curLevelIndex - 2].passLevelGrade, 1) : new(Data.curGrade, Math.Min(Data.curExp / (float)Need, 1));

    public override List<int> Drinks =>
    [
        .. Menu.Where(drink => (drink.levelID == 0 || drink.levelID == Row.id) && drink.rankIndex >= FirstGrade && drink.rankIndex <= Data.curGrade)
            .Select(static drink => drink.id),
    ];

    public override OrderOdds OrderOdds => new(Row.randomCunstomWeight, Row.randomCunstomWeight_2, Row.needMaterialNum);

    public override int[] CardWeights => Row.cardWeight;

    /// <summary>The event's record.</summary>
    protected abstract ActivityLevelControlDataBase Data { get; }

    /// <summary>The rows of the levels, in their order.</summary>
    protected abstract IReadOnlyList<EventLevelConfig> Levels { get; }

    /// <summary>The drinks of all levels.</summary>
    protected abstract IEnumerable<EventMilkTeaConfig> Menu { get; }

    Dictionary<int, EventMilkTeaConfig> DrinksById => drinks ??= Menu.ToDictionary(static drink => drink.id);

    /// <summary>Of the level that is played; the last one when all are passed.</summary>
    protected EventLevelConfig Row => Levels[Number - 1];

    /// <summary>The grade with which the level begins. Where grades count on from level to level it is the one that passed the level before.</summary>
    protected virtual int FirstGrade => 0;

    protected override CardSupplyData SupplyData => Data;

    protected sealed override long[] SlotTable => Row.initBoxState;

    protected override List<string> SavedSlots => Data.boxStateInfo;

    protected override List<string> SavedOrders => Data.milkteaProInfo;

    /// <summary>Of the row, counted from 1.</summary>
    int Number => Math.Clamp(Data.curLevelIndex, 1, Levels.Count);

    int Need => Row.gradeUpNeedExps.ElementAtOrDefault(Data.curGrade - FirstGrade) is > 0 and var need ? need : int.MaxValue;

    /// <summary>Goes on with the level, or begins the next one.</summary>
    public override void Enter()
    {
        var isNew = Data.isNeedShowRewardUI == 1;
        HasNews |= isNew;
        Start(isNew || Data.milkteaProInfo.Count == 0);
        if (!ShowMissedReward() && Data.unseenGrade > 0)
            ILevelScreen.Current.ShowReward(new(Data.curLevelIndex, Data.unseenGrade, IsFirst: true, PassesLevel: false));
    }

    /// <summary>Who has passed the level, but not seen its reward yet, is led out of it. The next one may not be open.</summary>
    public override void Restart()
    {
        if (IsEnding)
            AfterReward(isPassed: true);
        else
            base.Restart();
    }

    public override MilkTeaConfig? FindMilkTea(int id) => DrinksById.GetValueOrDefault(id)?.MilkTea;

    /// <summary>What a grade has opened appears when its reward was seen.</summary>
    public override void AfterReward(bool isPassed)
    {
        Data.unseenGrade = 0;
        Save();
        if (!isPassed)
            OpenSlots(Kind.SlotOpensBy, Data.curGrade);
        base.AfterReward(isPassed);
    }

    /// <summary>What a grade brings, counted from 1.</summary>
    public GradeGift GiftOf(int level, int grade)
    {
        var gift = new GradeGift();
        foreach (var part in Levels[level - 1].GradeRewards.ElementAtOrDefault(grade - 1)?.Split('/') ?? [])
            gift = part.ToInts('_') switch
            {
                [1, var count] => gift with { Currency = count },
                [_, var drink] => gift with { Drink = drink },
                _ => gift,
            };
        return gift;
    }

    /// <summary>How much of the currency there is after a break.</summary>
    /// <param name="amounts">Such as "10_50", with their weights.</param>
    public static int DrawVideoGift(string[] amounts)
    {
        int[][] gifts = [.. amounts.Select(static text => text.ToInts('_'))];
        return gifts[WeightedDraw.Index([.. gifts.Select(static gift => gift[1])])][0];
    }

    /// <summary>Whether the player could ever serve a drink.</summary>
    public bool IsKnown(int drink) => DrinksById.GetValueOrDefault(drink) is { } served
        && (served.levelID == 0 || served.levelID == Data.curLevelIndex ? served.rankIndex <= Math.Max(Data.curGrade, Data.maxGrade) : served.levelID < Data.curLevelIndex);

    /// <summary>A grade was completed: gives what it brings. It is saved together with the grade.</summary>
    protected virtual void Pay(EventGrade grade)
    {
        if (grade.IsFirst && GiftOf(grade.Level, grade.Grade).Currency is > 0 and var count)
            ItemhControl.I.AddItem(Kind.Currency, count);
    }

    protected override void Open(bool anew)
    {
        Data.curLevelIndex = Math.Max(1, Data.curLevelIndex);
        if (anew && !IsPassed)
            (Data.curGrade, Data.curExp, Data.unseenGrade) = (FirstGrade, 0, 0);
        Data.isNeedShowRewardUI = 0;
        Data.hasUseFreeFresh &= !anew;
        base.Open(anew);
        for (var i = 0; i < Boxes.Length; i++)
            if (Boxes[i].boxUnlockState == Kind.SlotOpensBy && Boxes[i].CheckUnlock(Kind.SlotOpensBy, Data.curGrade))
                OnOpened(i);
    }

    protected internal override void AddExperience(int experience)
    {
        if (IsComplete)
            return;
        Data.curExp += experience;
        var fill = Data.curExp / (float)Need;
        ExpSteps.Add(fill < 1 ? new(fill) : RaiseGrade());
        Save();
    }

    protected override Pay Reward(MilkTeaProData order)
    {
        AddExperience(Row.expForEvery * order.Size);
        return default;
    }

    ExpStep RaiseGrade()
    {
        DeleteCarControl.I.StopCheckClearRemindUI(false);
        (Data.curGrade, Data.curExp) = (Data.curGrade + 1, 0);
        var grade = new EventGrade(Number, Data.curGrade, Data.curGrade > Data.maxGrade, Data.curGrade >= Row.passLevelGrade);
        Data.maxGrade = Math.Max(Data.maxGrade, Data.curGrade);
        Data.unseenGrade = grade is { IsFirst: true, PassesLevel: false } ? grade.Grade : 0;
        if (grade.PassesLevel)
        {
            MsgDispatcher.SendMessage(GlobalEventType.LevelPassed);
            (IsEnding, Data.curLevelIndex, Data.isNeedShowRewardUI) = (true, grade.Level + 1, 1);
            if (!IsPassed)
                Data.curGrade = Data.maxGrade = FirstGrade;
        }
        Pay(grade);
        return new(1, () => ILevelScreen.Current.ShowReward(grade));
    }
}

/// <summary>A grade that was completed in a level of an event.</summary>
/// <param name="IsFirst">It was not reached before: only then it pays.</param>
public sealed record EventGrade(int Level, int Grade, bool IsFirst, bool PassesLevel);

/// <summary>So much of the event's currency, and a new drink; 0 for none.</summary>
public readonly record struct GradeGift(int Currency, int Drink);

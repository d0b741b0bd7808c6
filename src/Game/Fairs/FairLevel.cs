namespace Zoqa.Fairs;

/// <summary>The player's shop at a fair. The grades continue from one stop to the next.</summary>
public sealed class FairLevel(Fair fair, CityEventControl fairs) : GradedEventLevel
{
    public override LevelKind Kind { get; } = new("zoqaCityEventsLevelModel")
    {
        Activity = ActivityType.cityevent,
        SlotReport = "cityevent",
        Display = typeof(CityEventMainFunUI),
        RewardPopUp = typeof(CityEventMulCollectionUI),
        SlotOpensBy = BoxUnlockState.CityEvenChalUnlock,
        Videos = new(1026, 1027, 1028, 1031, 1032, 1033),
        Currency = ItemHConst.Item_Tiezhi,
    };

    /// <summary>The current stop, or the last one if all are passed.</summary>
    public CityEventLevelConfig Stop => (CityEventLevelConfig)Row;

    /// <summary>The grade that passes the stop, and the key of the text that tells it.</summary>
    public (string Text, int Grade) Aim => (Stop.level < fair.Stops.Count ? "EventGradeTip1" : "EventGradeTip2", Stop.passLevelGrade);

    public override string Place => fair.Row.ActivityName;

    public override string Background => Stop.cityBg;

    public override IEnumerable<int> NewGuests => Stop.newShowCharacter;

    public override GradeBar Bar
    {
        get
        {
            var bar = base.Bar;
            if (IsComplete || IsEnding)
                return bar;
            if (bar.Grade + 1 < Stop.passLevelGrade)
                return bar with { Reward = fair.DrinkOf(bar.Grade + 1)?.imgName ?? "" };
            return Stop.level < fair.Stops.Count
                ? bar with { Reward = "game_img_didian", RewardAtlas = "CityEventLevelUI" }
                : bar with { Reward = Tables.dicCharacterImg[fair.Friend].Body, RewardAtlas = "Character" };
        }
    }

    protected override ActivityLevelControlDataBase Data => fair.Record;

    protected override CardSupplyData SupplyData => fairs.LevelData;

    protected override SupplyAmounts SupplyAmounts => base.SupplyAmounts with { Start = Settings.weekChall_initCardNum };

    protected override IReadOnlyList<EventLevelConfig> Levels => fair.Stops;

    protected override IEnumerable<EventMilkTeaConfig> Menu => fair.Menu;

    protected override int FirstGrade => Stop.level > 1 ? fair.Stops[Stop.level - 2].passLevelGrade : 0;

    // If all stops are passed, starts again with the first grade of the last stop.
    public override void Restart()
    {
        if (AllPassed)
        {
            Data.curGrade = FirstGrade;
            Data.curExp = 0;
        }
        base.Restart();
    }

    // Returns to the map of the fair.
    public override void Leave()
    {
        base.Leave();
        fairs.Visit(fair);
    }

    // Guests with a special wish do not come to fairs.
    protected override IEnumerable<GuestGroup> Guests(MilkTeaProData order)
    {
        var known = LevelControl.I.CustomerGroups;
        var guestsOfStop = Stop.newUnlockCharacter.Concat(known[3].Where(id => id == fair.Friend));
        IEnumerable<int>[] groups = [known[0], known[1].Concat(known[2]), guestsOfStop, known[3]];
        return groups.Zip(MainLevel.GuestWeights, static (ids, weight) => new GuestGroup(ids.Where(HasNoWish), weight));

        static bool HasNoWish(int guest) => !LevelControl.I.CheckCharacterIsSp(guest);
    }

    // After the last stop the player can stay, and continue there at the next visit.
    protected override void Pay(EventGrade grade)
    {
        if (grade.PassesLevel)
            fair.GiveGift(grade.Level);
        if (AllPassed)
        {
            IsEnding = false;
            Data.isNeedShowRewardUI = 0;
        }
    }

    protected override Pay Reward(MilkTeaProData order)
    {
        fair.Count(progress =>
        {
            progress.completedOrderCount++;
            Add(progress.serverCustomerDic, order.characterID);
        });
        return base.Reward(order);
    }

    protected internal override void OnOpened(int box) => fair.Count(static progress => progress.unlockGridCount++);

    protected internal override void OnPropUsed(int prop) => fair.Count(progress => Add(progress.usePropDic, prop));

    protected override void SaveRecord() => fairs.Save();

    static void Add(Dictionary<string, int> counts, int id) => counts[$"{id}"] = counts.GetValueOrDefault($"{id}") + 1;
}

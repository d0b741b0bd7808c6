using Zoqa.MainMenu;

namespace Zoqa.Fairs;

/// <summary>The player's shop at a fair, stop after stop. Its grades count on to the end of the fair.</summary>
public sealed class FairLevel(Fair fair, CityEventControl fairs) : GradedEventLevel
{
    /// <summary>Most guests live there; the others have come along.</summary>
    const int Locals = 60, Visitors = 40;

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

    /// <summary>The last one when all are passed.</summary>
    public CityEventLevelConfig Stop => (CityEventLevelConfig)Row;

    /// <summary>Says with which grade the stop is passed.</summary>
    public string Aim => Lang.Text(Stop.level < fair.Stops.Count ? "EventGradeTip1" : "EventGradeTip2", Stop.passLevelGrade);

    public override string Background => Stop.cityBg;

    /// <summary>Many who come there are old friends.</summary>
    public override IEnumerable<int> NewGuests => Stop.newShowCharacter.Where(static id => !LevelControl.I.CheckCharacterIsUnlock(id));

    public override GradeBar Bar
    {
        get
        {
            var bar = base.Bar;
            if (IsPassed || IsEnding)
                return bar;
            if (bar.Grade + 1 < Stop.passLevelGrade)
                return bar with { Reward = fair.DrinkOf(bar.Grade + 1)?.imgName ?? "" };
            return Stop.level < fair.Stops.Count
                ? bar with { Reward = "game_img_didian", RewardAtlas = "CityEventLevelUI" }
                : bar with { Reward = ConfigMgr.Instance.dicCharacterImg[fair.Friend].Body, RewardAtlas = "Character" };
        }
    }

    protected override ActivityLevelControlDataBase Data => fair.Record;

    protected override CardSupplyData SupplyData => fairs.LevelData;

    protected override SupplyAmounts SupplyAmounts => base.SupplyAmounts with { Start = Settings.weekChall_initCardNum };

    protected override IReadOnlyList<EventLevelConfig> Levels => fair.Stops;

    protected override IEnumerable<EventMilkTeaConfig> Menu => fair.Menu;

    protected override int FirstGrade => Stop.level > 1 ? fair.Stops[Stop.level - 2].passLevelGrade : 0;

    /// <summary>Back to the map of the fair.</summary>
    public override void Leave()
    {
        base.Leave();
        fairs.Visit(fair);
    }

    protected override IEnumerable<GuestGroup> Guests(MilkTeaProData order) =>
        [new(Stop.newUnlockCharacter, Locals), new(LevelControl.I.CustomerGroups.SelectMany(static group => group), Visitors)];

    /// <summary>Who comes again after the last stop goes on there.</summary>
    protected override void Pay(EventGrade grade)
    {
        if (grade.PassesLevel)
            fair.Pay(grade.Level);
        if (IsPassed)
            Data.isNeedShowRewardUI = 0;
    }

    protected override Pay Reward(MilkTeaProData order)
    {
        fair.Count(deeds =>
        {
            deeds.completedOrderCount++;
            Add(deeds.serverCustomerDic, order.characterID);
        });
        return base.Reward(order);
    }

    protected internal override void OnOpened(int box) => fair.Count(static deeds => deeds.unlockGridCount++);

    protected internal override void OnUsed(int prop) => fair.Count(deeds => Add(deeds.usePropDic, prop));

    protected override void SaveRecord() => fairs.Save();

    static void Add(Dictionary<string, int> counts, int id) => counts[$"{id}"] = counts.GetValueOrDefault($"{id}") + 1;
}

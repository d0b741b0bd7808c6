using Zoqa.MainMenu;

namespace Zoqa.MoonFair;

/// <summary>The tea boat. Its levels open one after the other while the fair lasts.</summary>
public sealed class MidAutumnLevelControl(MidAutumnActControl fair) : GradedEventLevel
{
    IReadOnlyList<EventLevelConfig>? levels;

    public override LevelKind Kind { get; } = new("zoqaMidAutumnLevelModel")
    {
        Activity = ActivityType.midAutumn,
        SlotReport = "midautumnunlockslot",
        Display = typeof(MidAutumnMainFunUI),
        RewardPopUp = typeof(MidAutumnMulCollectionUI),
        Videos = new(1035, 1036, 1037, 1040, 1041, 1042),
        Front = 1010,
        Trays = 2010,
        Music = AudioDefine.bgm_moon,
        Currency = ItemHConst.Item_MoonCake,
    };

    public override string Background => "citybg_zqj";

    /// <summary>The next level is open.</summary>
    public bool CanEnter => !IsPassed && fair.GetActUnlockLevelCount() >= Data.curLevelIndex;

    /// <summary>The player has not been there yet.</summary>
    public bool HasNewLevel => CanEnter && fair.Data.isHaveUnlockLevelWaitCom == 0;

    protected override ActivityLevelControlDataBase Data => fair.Data;

    protected override IReadOnlyList<EventLevelConfig> Levels => levels ??= [.. ConfigMgr.Instance.dicMidAutumnLevel.Values];

    protected override IEnumerable<EventMilkTeaConfig> Menu => ConfigMgr.Instance.dicMidAutumnMilkTea.Values;

    public override void Enter()
    {
        fair.Data.isHaveUnlockLevelWaitCom = 1;
        base.Enter();
        Learn();
    }

    public override void Leave()
    {
        base.Leave();
        fair.OnLeft();
    }

    /// <summary>When the fair has ended meanwhile, the grade was the last one, too.</summary>
    public override void AfterReward(bool isPassed) => base.AfterReward(isPassed || !fair.IsActive);

    protected override IEnumerable<GuestGroup> Guests(MilkTeaProData order) => [new(Settings.midAutumnCharacters, 1)];

    protected override void Pay(EventGrade grade)
    {
        base.Pay(grade);
        if (grade.PassesLevel)
            fair.Data.isHaveUnlockLevelWaitCom = 0;
        else
            Learn();
        if (grade.IsFirst)
            AdControl.I.ReportActivityReward(Kind.Activity, 0);
    }

    protected override void SaveRecord() => fair.Save();

    /// <summary>The collections keep the drinks when the fair is over.</summary>
    void Learn()
    {
        var known = fair.Data.knownDrinks;
        known.AddRange(Drinks.Except(known).ToList());
        fair.Save();
    }
}

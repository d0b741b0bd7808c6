namespace Zoqa.Christmas;

/// <summary>
/// The ten levels at the tea stand in the village. Some are open from the first day, and the last one opens on Christmas Eve.
/// </summary>
public sealed class ChristmasLevel(ChristmasActControl festival) : FestivalLevel
{
    const int MaxNewGuests = 3;

    IReadOnlyList<EventLevelConfig>? levels;

    public override LevelKind Kind { get; } = new("zoqaChristmasLevelModel")
    {
        Activity = ActivityType.christmas,
        SlotReport = "christmas_unlock",
        Display = typeof(ChristmasMainFunUI),
        RewardPopUp = typeof(ChristmasMulCollectionUI),
        Currency = ItemHConst.Item_Gingerbread,
        Music = AudioDefine.bgm_sd,
        Front = 1011,
        Trays = 2011,
        Videos = new(1054, 1055, 1056, 1059, 1060, 1061),
    };

    public override string Place => "ChristmasHub_place";

    public override string Background => ((ChristmasLevelConfig)Row).bgName;

    protected override int OpenLevels => festival.OpenLevels.Count;

    protected override FestivalLevelData Data => festival.Data;

    protected override IReadOnlyList<EventLevelConfig> Levels => levels ??= [.. Tables.dicChristmasLevel.Values];

    protected override IEnumerable<EventMilkTeaConfig> Menu => Tables.dicChristmasMilkTea.Values;

    // The first level introduces as many guests as there is room for on the screen.
    public override IEnumerable<int> NewGuests => Data.curLevelIndex == 1 ? Settings.christmasCharacters.Take(MaxNewGuests) : [];

    /// <summary>The amount of gingerbread from the pop-up that ended the level. It flies to the counter in the village.</summary>
    internal int Arriving { private get; set; }

    /// <summary>The name of the level on the screen, for example "Level 3".</summary>
    public string Name => LangConfigHelper.ChristmasLevel_Tip2 + Data.curLevelIndex;

    public override void Enter()
    {
        base.Enter();
        var album = IllustrateControl.I;
        album.HaveEnterChristmasLevel = true;
        album.ChristmasLevelIndex = Math.Max(album.ChristmasLevelIndex, Row.id);
    }

    // Returns to the village, unless it is closed.
    public override void Leave()
    {
        base.Leave();
        if (festival.HasEntry)
            Home.Open<ChristmasActivityUI>(Arriving);
        Arriving = 0;
    }

    /// <summary>
    /// Whether a drink has been available to the player this year. Drinks of a level that they have not begun do not count.
    /// </summary>
    public bool IsOnMenu(int drink) =>
        IsKnown(drink) && (Data.isNeedShowRewardUI == 0 || Tables.dicChristmasMilkTea[drink].levelID < Data.curLevelIndex);

    protected override IEnumerable<GuestGroup> Guests(MilkTeaProData order)
    {
        var weights = ((ChristmasLevelConfig)Row).characterWeight;
        var others = LevelControl.I.ShopGuests;
        return
        [
            new(Settings.christmasCharacters, weights[0]),
            new(others.OfCities, weights[1]),
            new(others.Acquired, weights[2]),
        ];
    }

    protected override void GiveReward(EventGrade grade)
    {
        base.GiveReward(grade);
        if (grade.IsFirst)
            ChristmasActControl.Report(GingerbreadSource.TeaStand, GiftOf(grade.Level, grade.Grade).Currency);
    }

    protected override void SaveRecord() => festival.Save();
}

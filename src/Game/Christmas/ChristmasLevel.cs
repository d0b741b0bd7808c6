using Zoqa.MainMenu;

namespace Zoqa.Christmas;

/// <summary>The stall in the village: ten levels. Some are open from the first day, and the last one opens on Christmas Eve.</summary>
public sealed class ChristmasLevel(ChristmasActControl festival) : FestivalLevel
{
    const int NewFaces = 3;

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

    static ConfigMgr Tables => ConfigMgr.Instance;

    /// <summary>The first level presents as many as there is room for.</summary>
    public override IEnumerable<int> NewGuests => Data.curLevelIndex == 1 ? Settings.christmasCharacters.Take(NewFaces) : [];

    /// <summary>Gingerbread of the pop-up that ended the level. It flies to the purse in the village.</summary>
    internal int Arriving { private get; set; }

    /// <summary>"Level 3"</summary>
    public string Name => LangConfigHelper.ChristmasLevel_Tip2 + Data.curLevelIndex;

    /// <summary>The player comes to the stall, if it is open.</summary>
    public void Play()
    {
        if (IsOpen)
            TransitionUI.Show(Enter);
    }

    public override void Enter()
    {
        base.Enter();
        var album = IllustrateControl.I;
        (album.HaveEnterChristmasLevel, album.ChristmasLevelIndex) = (true, Math.Max(album.ChristmasLevelIndex, Row.id));
    }

    /// <summary>Back to the village, as long as there is a way.</summary>
    public override void Leave()
    {
        base.Leave();
        if (festival.HasEntry)
            StartUICtrl.I.Open<ChristmasActivityUI>(Arriving);
        Arriving = 0;
    }

    /// <summary>Whether the player has found a drink this winter. Those of a level come with it.</summary>
    public bool IsOnMenu(int drink) => IsKnown(drink) && (Data.isNeedShowRewardUI == 0 || Tables.dicChristmasMilkTea[drink].levelID < Data.curLevelIndex);

    protected override IEnumerable<GuestGroup> Guests(MilkTeaProData order)
    {
        var (weights, others) = (((ChristmasLevelConfig)Row).characterWeight, LevelControl.I.CustomerGroups);
        return [new(Settings.christmasCharacters, weights[0]), new(others[..3].SelectMany(static ids => ids), weights[1]), new(others[3], weights[2])];
    }

    protected override void Pay(EventGrade grade)
    {
        base.Pay(grade);
        if (grade.IsFirst)
            ChristmasActControl.Report(GingerbreadSource.Stall, GiftOf(grade.Level, grade.Grade).Currency);
    }

    protected override void SaveRecord() => festival.Save();
}

namespace Zoqa.MoonFair;

/// <summary>The levels on the tea boat.</summary>
public sealed class MidAutumnLevelControl(MidAutumnActControl fair) : FestivalLevel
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

    public override string Place => "MidAutumnUI_ActName3";

    public override string Background => "citybg_zqj";

    /// <summary>
    /// Whether the player has been on the boat, this year or before. The first of the <c>midAutumnCharacters</c> must not appear
    /// anywhere else, because their entry in the saved album shows that the player was here in an earlier year.
    /// </summary>
    public bool WasVisited =>
        Data.isHaveUnlockLevelWaitCom == 1 || Data.curLevelIndex > 1 || IllustrateControl.I.HasSavedGuest(Settings.midAutumnCharacters[0]);

    protected override int OpenLevels => fair.GetActUnlockLevelCount();

    protected override FestivalLevelData Data => fair.Data;

    protected override IReadOnlyList<EventLevelConfig> Levels => levels ??= [.. Tables.dicMidAutumnLevel.Values];

    protected override IEnumerable<EventMilkTeaConfig> Menu => Tables.dicMidAutumnMilkTea.Values;

    /// <summary>Tells the story of the boat, once during each fair.</summary>
    public void CheckChat()
    {
        if (fair.Data.isComActivityMilkChat > 0)
            return;
        Story.Show(Tables.chatConfigDic.GetValueOrDefault(ChatBelongType.MidAct, []), (float)Settings.midAutumnChatRectH, () =>
        {
            fair.Data.isComActivityMilkChat = 1;
            fair.Save();
        });
    }

    public override void Leave()
    {
        base.Leave();
        fair.OnLeft();
    }

    protected override IEnumerable<GuestGroup> Guests(MilkTeaProData order) => [new(Settings.midAutumnCharacters, 1)];

    protected override void GiveReward(EventGrade grade)
    {
        base.GiveReward(grade);
        if (grade.IsFirst)
            AdControl.I.ReportActivityReward(Kind.Activity, 0);
    }

    protected override void SaveRecord() => fair.Save();
}

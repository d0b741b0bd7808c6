using Zoqa.MainMenu;

namespace Zoqa.MoonFair;

/// <summary>The tea boat. Its levels open one after the other while the fair lasts.</summary>
public sealed class MidAutumnLevelControl(MidAutumnActControl fair) : GradedEventLevel
{
    /// <summary>The lines for each level are numbered from 1, 11, 21 and so on.</summary>
    const int LinesOfLevel = 10;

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

    /// <summary>The player has served somebody there, this year or before.</summary>
    public bool WasVisited => fair.Data.isHaveUnlockLevelWaitCom == 1 || Data.curLevelIndex > 1 || IllustrateControl.I.HasMet(Settings.midAutumnCharacters[0]);

    protected override ActivityLevelControlDataBase Data => fair.Data;

    protected override IReadOnlyList<EventLevelConfig> Levels => levels ??= [.. ConfigMgr.Instance.dicMidAutumnLevel.Values];

    protected override IEnumerable<EventMilkTeaConfig> Menu => ConfigMgr.Instance.dicMidAutumnMilkTea.Values;

    public override void Enter()
    {
        fair.Data.isHaveUnlockLevelWaitCom = 1;
        base.Enter();
    }

    /// <summary>Tells what happens on the boat before the player comes to a level for the first time.</summary>
    /// <param name="then">Follows at once when he has heard it.</param>
    public void CheckChat(Action then)
    {
        var level = Data.curLevelIndex;
        if (fair.Data.isComActivityMilkChat >= level)
        {
            then();
            return;
        }
        List<ChatConfig> lines = [.. ConfigMgr.Instance.chatConfigDic.GetValueOrDefault(ChatBelongType.MidAct, []).Where(line => (line.chatSort - 1) / LinesOfLevel == level - 1)];
        Story.Tell(lines, (float)Settings.midAutumnChatRectH, () =>
        {
            fair.Data.isComActivityMilkChat = level;
            fair.Save();
            then();
        });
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
        if (grade.IsFirst)
            AdControl.I.ReportActivityReward(Kind.Activity, 0);
    }

    protected override void SaveRecord() => fair.Save();
}

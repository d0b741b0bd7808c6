using Zoqa.Engine;
using Zoqa.MainMenu;

namespace Zoqa.Ads;

/// <summary>What belongs to no screen: reports, breaks between levels, the question how the game is liked.</summary>
public sealed partial class AdControl : ControlBase<AdControl>
{
    const double VideoCooldownSeconds = 5;

    /// <summary>Who wants another break within so many seconds after one has one cup more poured.</summary>
    const double SoonAgain = 600;

    const int MostCups = 6;

    readonly (string Name, MessageHandler Handler)[] messages;
    double videoCooldownEnd, lastBreak = double.NegativeInfinity;
    int cups;

    public AdControl() => messages =
    [
        (GlobalEventType.OnEnterGame, OnEnterGame),
        (GlobalEventType.LevelBegun, _ => ReportStartLeve()),
        (GlobalEventType.LevelRestarted, OnLevelRestarted),
        (GlobalEventType.LevelPassed, OnLevelPassed),
        (GlobalEventType.LevelLeft, _ => ReportGameQuit()),
        (GlobalEventType.GradeRaised, OnGradeRaised),
        (GlobalEventType.BtnVideoClick, static args => ReportVideoStep(args is [true, ..] ? "video_click" : "video_fail")),
        (GlobalEventType.ShowAdsVideo, static _ => ReportVideoStep("video_play")),
        (GlobalEventType.BtnVideoPlaySucess, static _ => ReportVideoStep("video_success")),
        (GlobalEventType.BtnVideoPlayFail, static _ => ReportVideoStep("video_fail")),
        (GlobalEventType.ShareComplete, OnShared),
    ];

    /// <summary>For tests: everything that a video pays for is free.</summary>
    public bool isChangeAllVideoBtn { get; set; }

    /// <summary>One was asked for a moment ago, and no button asks for another yet.</summary>
    public bool IsVideoResting => Time.UnscaledNow < videoCooldownEnd;

    public void RestVideos() => videoCooldownEnd = Time.UnscaledNow + VideoCooldownSeconds;

    /// <summary>How long the next break is. Breaks help out; one after the other takes longer than to play.</summary>
    public int CupsOfBreak => Time.UnscaledNow < lastBreak + SoonAgain ? Math.Min(cups + 1, MostCups) : 1;

    /// <summary>The player has stayed to the end of one.</summary>
    public void NoteBreak() => (cups, lastBreak) = (CupsOfBreak, Time.UnscaledNow);

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        foreach (var (name, handler) in messages)
            MsgDispatcher.AddEventListener(name, handler);
        BoxControl.I.Opened += slot => ReportUnLockSlot(slot, Level.Boxes[slot].boxUnlockState);
    }

    public override void OnDispose()
    {
        foreach (var (name, handler) in messages)
            MsgDispatcher.RemoveEventListener(name, handler);
        base.OnDispose();
    }

    /// <summary>A level is cleared.</summary>
    /// <param name="place">Where in the game; empty for the board of the shop.</param>
    public void ShowGameSettleInsertAD(string place = "") => ShowInsertAD(place == "" ? "ComOrderInsertAD" : place);

    /// <summary>A level begins anew.</summary>
    public void ShowReviveAD() => ShowInsertAD("ReviveInsertAD");

    /// <summary>The player has reached a grade, and its reward is about to come: a good moment for a question, or for a break.</summary>
    public void AfterGrade()
    {
        var (grade, settings) = (CharacterInfoControl.I.ChaGrade, ConfigMgr.Instance.settingConfig);
        if (Level != LevelControl.I.Main || ((grade != settings.ShowEvulateLevel || !ShowEvaLuate()) && grade >= settings.ad_everyLevel))
            ShowGameSettleInsertAD();
    }

    /// <returns>Whether the player is asked how he likes the game.</returns>
    public bool ShowEvaLuate() => AppUserManager.ShowEvaluate_M();

    void OnEnterGame(object[] args)
    {
        PermissionMgr.DefineRequestPermission(PermissionType.IDFA);
        if (IDFAHelper.RefreshIDFAEnterState())
            StartUICtrl.I.AddStartUIPopType(StartUIPopType.IDFAUI);
    }

    void ShowInsertAD(string place)
    {
        if (new InterstitialAD().ReadConfig().isOpen)
            AdsManager.ShowInterstNew(place);
    }

    static void ReportVideoStep(string step)
    {
        if (I.CurIsMainLevelIn())
            I.ReportActivityComplete(step, CharacterInfoControl.I.ChaGrade, CharacterInfoControl.I.ChaLevel);
    }
}

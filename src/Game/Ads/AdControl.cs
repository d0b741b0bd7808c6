using Zoqa.Engine;

namespace Zoqa.Ads;

/// <summary>Reports events of the game, shows breaks between levels, and asks for a rating.</summary>
public sealed partial class AdControl : ControlBase<AdControl>
{
    const double VideoCooldownSeconds = 5;

    /// <summary>Seconds after a short break during which the next one takes one cup longer.</summary>
    const double SecondsUntilReset = 600;

    const int MaxCups = 3;

    readonly (string Name, MessageHandler Handler)[] messages;
    double videoCooldownEnd, lastBreak = double.NegativeInfinity;
    int cups;

    public AdControl() => messages =
    [
        (GlobalEventType.OnEnterGame, OnEnterGame),
        (GlobalEventType.LevelBegun, OnLevelBegun),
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

    /// <summary>Whether everything that costs a short break is free. For tests.</summary>
    public bool isChangeAllVideoBtn { get; set; }

    /// <summary>Whether buttons refuse another short break, because one was requested a moment ago.</summary>
    public bool IsOnCooldown => Time.UnscaledNow < videoCooldownEnd;

    public void StartCooldown() => videoCooldownEnd = Time.UnscaledNow + VideoCooldownSeconds;

    /// <summary>
    /// Length of the next short break in cups. Breaks in quick succession become longer, so that playing is the faster way.
    /// </summary>
    public int CupsOfBreak => Time.UnscaledNow < lastBreak + SecondsUntilReset ? Math.Min(cups + 1, MaxCups) : 1;

    /// <summary>Whether the next short break takes more cups than the last one.</summary>
    public bool IsNextBreakLonger => CupsOfBreak > Math.Max(cups, 1);

    /// <summary>Counts a short break that the player has watched to the end.</summary>
    public void CountBreak()
    {
        cups = CupsOfBreak;
        lastBreak = Time.UnscaledNow;
    }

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

    /// <summary>Shows a break after a completed level, if the tables allow it.</summary>
    /// <param name="place">Name of the place in the game; empty for the shop's board.</param>
    public void ShowGameSettleInsertAD(string place = "") => ShowInsertAD(place == "" ? "ComOrderInsertAD" : place);

    /// <summary>Shows a break when a level is restarted, if the tables allow it.</summary>
    public void ShowReviveAD() => ShowInsertAD("ReviveInsertAD");

    /// <summary>
    /// Asks for a rating or shows a break, depending on the grade. Called when the player has reached a grade, before its reward.
    /// </summary>
    public void AfterGrade()
    {
        var grade = CharacterInfoControl.I.ChaGrade;
        if (Level != LevelControl.I.Main || ((grade != Settings.ShowEvulateLevel || !ShowEvaLuate()) && grade >= Settings.ad_everyLevel))
            ShowGameSettleInsertAD();
    }

    /// <returns>Whether the player is asked for a rating.</returns>
    public bool ShowEvaLuate() => AppUserManager.ShowEvaluate_M();

    void OnEnterGame(object[] args)
    {
        PermissionMgr.DefineRequestPermission(PermissionType.IDFA);
        if (IDFAHelper.RefreshIDFAEnterState())
            Home.AddStartUIPopType(StartUIPopType.IDFAUI);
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

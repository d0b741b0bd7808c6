using System.Globalization;

namespace Zoqa.Ads;

// Reports about features and levels.
public sealed partial class AdControl
{
    /// <summary>Number that is left out of a report.</summary>
    const int NoNumber = -999;

    /// <summary>The player's current activity and its progress, for testers.</summary>
    public GameFrame.Activities.ActivityManager Activities { get; } = new();

    /// <summary>Whether a level is being played: it is neither paused nor over, and the player has not left it.</summary>
    public bool IsLevelRunning => ReportManager.Level.State == LevelReportState.LvRunning;

    static LevelModel Level => LevelModelChangeCtrl.I.Current;

    public void ReportActivityEnter(ActivityType type, string mode = "") => ReportActivityEnter(NameOf(type), mode);

    public void ReportActivityEnter(string name, string mode = "")
    {
        Activities.EnterActivity(name, mode, "", 0, 0);
        Send(Report.activity_enter, name, mode);
    }

    public void ReportActivityStart(ActivityType type, string mode = "") => Send(Report.activity_start, NameOf(type), mode);

    public void ReportActivitySuccess(ActivityType type, string mode = "") => Send(Report.activity_success, NameOf(type), mode);

    public void ReportActivityReward(ActivityType type, int mode) => Send(Report.activity_reward, NameOf(type), Text(mode));

    public void ReportActivityReward(ActivityType type, string mode1, string mode2) => Send(Report.activity_reward, NameOf(type), mode1, mode2);

    public void ReportActivityReward(string name, string mode) => Send(Report.activity_reward, name, mode);

    public void ReportActivityUnlock(ActivityType type) => Send(Report.activity_unlock, NameOf(type));

    public void ReportActivityWarmup(ActivityType type) => Send(Report.activity_warmup, NameOf(type));

    public void ReportActivityComplete(ActivityType type, string mode1 = "", string mode2 = "") => ReportActivityComplete(NameOf(type), mode1, mode2);

    /// <param name="mode1">First number; -999 for none.</param>
    /// <param name="mode2">Second number; -999 for none.</param>
    public void ReportActivityComplete(string name, int mode1, int mode2) => ReportActivityComplete(name, Text(mode1), Text(mode2));

    public void ReportActivityComplete(string name, int mode1, string mode2) => ReportActivityComplete(name, Text(mode1), mode2);

    public void ReportActivityComplete(string name, string mode1, string mode2, string mode3 = "")
    {
        if (Activities.Current?.label1 == name)
            Activities.ChangeProgress(mode1.ToInt(), mode2.ToInt());
        Send(Report.activity_complete, name, mode1, mode2, mode3);
    }

    public void ReportCoinActivityComplete(int value) => ReportActivityComplete(ActivityType.DayCoinActivity, Text(value));

    public void ReportShakeActivityComplete(int cards) => ReportActivityComplete(ActivityType.shakeingredients, Text(cards));

    /// <summary>Reports that a step of a tutorial is complete.</summary>
    public void ReportGuideOver(ActivityType type, int step) => ReportActivityComplete(
        type switch { ActivityType.DayCoinActivity => "coinguide", ActivityType.WeekChallLimit => "weekendguide", _ => "mainguide" }, Text(step), "");

    /// <summary>Reports that a slot of the current level has been opened.</summary>
    public void ReportUnLockSlot(int slot, BoxUnlockState way)
    {
        var wayText = way switch
        {
            _ when Level.Kind.Activity == ActivityType.WeekChallLimit => "",
            BoxUnlockState.VideoUnlockReceive or BoxUnlockState.VideoUnlock => "0",
            _ when way == Level.Kind.SlotOpensBy => "1",
            _ => "",
        };
        ReportActivityComplete(Level.Kind.SlotReport, Text(Level.Standing.Level), Text(slot), wayText);
    }

    /// <summary>Reports that a tray of the counting table has been opened.</summary>
    /// <param name="best">Value of the player's best coin.</param>
    /// <param name="slot">Number of the tray, counted from 1.</param>
    /// <param name="way">1 if the best coin has opened the tray, and 0 for a short break.</param>
    public void ReportDailyCoinUnLockSlot(int best, int slot, int way) =>
        ReportActivityComplete("coinunlockslot", Text(best), Text(slot - 1), Text(way));

    public void ReportLevelUp(int grade)
    {
        SDKToolManager.SetUserProperty($"{{\"user_level\":{grade}}}", isKept: true);
        ReportManager.Send(Report.user_level_update, new());
        ReportManager.Send(Report.develop_levelup, new() { develop_type = "explevel", develop_lv = grade });
        ReportActivityComplete("levelup", grade, CharacterInfoControl.I.ChaLevel);
    }

    /// <summary>Reports the start of the level on the shop's board.</summary>
    public void ReportStartLeve()
    {
        if (AppSetting.mineGameModelName != Level.Kind.ReportName)
            ReportManager.StartGameModel(Level.Kind.ReportName);
        ReportManager.NewReportGameStart(Now());
    }

    public void ReportLevelComplete() => ReportManager.NewReportGameComplete(Now());

    public void ReportLevelFail() => ReportManager.NewReportGameFail(Now());

    public void ReportRevive() => ReportManager.Level.Revive(Now());

    /// <summary>Reports that the level pauses. Does nothing if it is already lost, because pop-ups can still pause it.</summary>
    public void ReportLevelPause()
    {
        if (IsLevelRunning)
            ReportManager.Level.Pause(Now());
    }

    /// <summary>Reports that the level continues. Does nothing if it was not reported as paused.</summary>
    public void ReportLevelContinue()
    {
        if (ReportManager.Level.State == LevelReportState.LvPause)
            ReportManager.Level.Continue(Now());
    }

    /// <summary>Reports an event of a level that is not played on the shop's board.</summary>
    public void ReportStartLeve(int level, int progress) => ReportManager.NewReportGameStart(At(level, progress));

    /// <inheritdoc cref="ReportStartLeve(int, int)"/>
    public void ReportLevelComplete(int level, int progress) => ReportManager.NewReportGameComplete(At(level, progress));

    /// <inheritdoc cref="ReportStartLeve(int, int)"/>
    public void ReportLevelFail(int level, int progress) => ReportManager.NewReportGameFail(At(level, progress));

    /// <inheritdoc cref="ReportStartLeve(int, int)"/>
    public void ReportLevelRevive(int level, int progress) => ReportManager.Level.Revive(At(level, progress));

    /// <inheritdoc cref="ReportStartLeve(int, int)"/>
    public void ReportLevelSkin(int level, int progress) => ReportManager.Level.Skip(At(level, progress));

    /// <inheritdoc cref="ReportStartLeve(int, int)"/>
    public void ReportLevelPause(int level, int progress) => ReportManager.Level.Pause(At(level, progress));

    /// <inheritdoc cref="ReportStartLeve(int, int)"/>
    public void ReportLevelContinue(int level, int progress) => ReportManager.Level.Continue(At(level, progress));

    /// <summary>Reports that the player leaves the level.</summary>
    public void ReportGameQuit()
    {
        ReportManager.Level.Quit();
        ReportManager.StartGameModel(MineGameModel.None);
    }

    /// <summary>Whether the player is in a level of the main game, which leads from city to city.</summary>
    public bool CurIsMainLevelIn() => AppSetting.mineGameModelName == LevelControl.I.Main.Kind.ReportName;

    // If a pop-up shows what is new in the level, the start is reported when the player closes it.
    void OnLevelBegun(object[] args)
    {
        if (!Level.HasNews)
            ReportStartLeve();
    }

    void OnLevelRestarted(object[] args)
    {
        if (Level == LevelControl.I.Main)
            ReportActivityComplete("replay", Level.Standing.Progress, Level.Standing.Level);
    }

    void OnLevelPassed(object[] args)
    {
        ReportLevelComplete();
        if (Level.Kind.Activity is not (ActivityType.Main or ActivityType.cityevent))
            ReportActivitySuccess(Level.Kind.Activity);
    }

    /// <summary>Reports a new grade. The message has no grade if the player had already reached the highest one.</summary>
    void OnGradeRaised(object[] args)
    {
        if (args is [int grade, ..])
            ReportLevelUp(grade);
    }

    static ReportRecord Now() => At(Level.Standing.Level, Level.Standing.Progress);

    static ReportRecord At(int level, int progress) => new() { mode_level = level, mode_level_progress = progress };

    static void Send(Report report, string name, string mode1 = "", string mode2 = "", string mode3 = "") =>
        ReportManager.Send(report, new() { activity_name = name, activity_mode1 = mode1, activity_mode2 = mode2, activity_mode3 = mode3 });

    static string Text(int number) => number == NoNumber ? "" : number.ToString(CultureInfo.InvariantCulture);

    static string NameOf(ActivityType type) => type switch
    {
        ActivityType.WeekChallLimit => "weekendchallenge",
        ActivityType.DayCoinActivity => "dailycoin",
        ActivityType.StickerStore => "stickerstore",
        ActivityType.midAutumn => "midaut",
        ActivityType.Main => "",
        _ => type.ToString(),
    };
}

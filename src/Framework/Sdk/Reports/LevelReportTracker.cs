using static GameFrame.Report;

namespace GameFrame;

public enum LevelReportState { LvNoStart, LvCanRevive, LvQuit, LvRunning, LvPause }

/// <summary>
/// Reports the events of a level and its playing time. An event that is impossible in the current state is reported as an error.
/// </summary>
public sealed class LevelReportTracker
{
    readonly StepTimer levelTimer;

    /// <summary>
    /// Values to report when the level pauses and continues, from the last pause by the game. Pauses of the window use them, too.
    /// </summary>
    ReportRecord pause = new(), resume = new();

    /// <summary>Whether the game has paused the level. Pauses of the window are then ignored.</summary>
    bool isGamePaused;

    internal LevelReportTracker() => levelTimer = new(seconds => SendReport(level_gaming, new(), seconds));

    public LevelReportState State { get; private set; }

    /// <summary>Number of the last level that was started.</summary>
    public int? LevelId { get; private set; }

    bool IsActive => State is LevelReportState.LvRunning or LevelReportState.LvPause;

    public void Start(ReportRecord record)
    {
        if (State == LevelReportState.LvRunning)
            levelTimer.Pause();
        levelTimer.Start();
        isGamePaused = false;
        State = LevelReportState.LvRunning;
        LevelId = record.mode_level;
        pause = new();
        resume = new();
        ReportManager.Send(game_start, record);
    }

    public void Progress(ReportRecord record)
    {
        if (IsRunning())
            SendReport(game_progress, record);
    }

    public void Foul(ReportRecord record)
    {
        if (IsRunning())
            SendReport(game_foul, record);
    }

    public void Fail(ReportRecord record) => End(game_fail, record, LevelReportState.LvCanRevive);

    public void Complete(ReportRecord record) => End(game_complete, record, LevelReportState.LvNoStart);

    public void Draw(ReportRecord record) => End(game_draw, record, LevelReportState.LvNoStart);

    public void Revive(ReportRecord record)
    {
        if (State == LevelReportState.LvCanRevive)
            Resume(game_revive, record);
        else
            ReportManager.ReportError("上报不合规：复活必须在失败上报后面");
    }

    /// <summary>Reports that the game pauses the level.</summary>
    public void Pause(ReportRecord record)
    {
        isGamePaused = true;
        pause = record;
        PauseLevel();
    }

    /// <summary>Reports that the game continues the level.</summary>
    public void Continue(ReportRecord record)
    {
        resume = record;
        ContinueLevel();
    }

    /// <summary>Reports that the player skips the level, whether it was started or not.</summary>
    public void Skip(ReportRecord record)
    {
        if (State == LevelReportState.LvRunning)
            End(game_skip, record, LevelReportState.LvNoStart);
        else
        {
            record.mode_name = "";
            SendReport(game_skip, record, 0);
        }
    }

    /// <summary>Stops the playing time, because the player leaves the level. The level can be continued later.</summary>
    public void Quit()
    {
        if (!IsActive)
            return;
        if (State == LevelReportState.LvRunning)
            PauseLevel();
        State = LevelReportState.LvQuit;
    }

    internal void OnWindowPause(bool paused)
    {
        if (isGamePaused || !IsActive)
            return;
        if (paused)
            PauseLevel();
        else
            ContinueLevel();
    }

    internal void OnFocus(bool focus)
    {
        if (IsActive)
            SendReport(focus ? game_foreground : game_background, new());
    }

    internal void Stop()
    {
        levelTimer.Stop();
        State = LevelReportState.LvNoStart;
    }

    void PauseLevel()
    {
        if (!IsRunning())
        {
            isGamePaused = false;
            return;
        }
        State = LevelReportState.LvPause;
        levelTimer.Pause();
        SendReport(game_pause, pause);
    }

    void ContinueLevel()
    {
        if (State is LevelReportState.LvQuit or LevelReportState.LvPause)
            Resume(game_continue, resume);
        else
            ReportManager.ReportError($"上报不合规：继续上报 状态不对[{State}]");
    }

    void Resume(Report report, ReportRecord record)
    {
        isGamePaused = false;
        State = LevelReportState.LvRunning;
        levelTimer.Continue();
        SendReport(report, record);
    }

    void End(Report report, ReportRecord record, LevelReportState next)
    {
        if (!IsRunning())
            return;
        levelTimer.Pause();
        isGamePaused = false;
        State = next;
        SendReport(report, record);
    }

    bool IsRunning()
    {
        if (State == LevelReportState.LvRunning)
            return true;
        ReportManager.ReportError("上报不合规：关卡未开始" + State);
        return false;
    }

    void SendReport(Report report, ReportRecord record, int? seconds = null)
    {
        record.mode_level ??= LevelId;
        record._duration = seconds ?? levelTimer.TotalTime;
        ReportManager.Send(report, record);
    }
}

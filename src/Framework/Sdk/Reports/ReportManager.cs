using Zoqa.Engine;
using static GameFrame.Report;

namespace GameFrame;

/// <summary>Which reports are sent: the counters of older versions, events with values, or both.</summary>
public enum UseReportType { OldReport, NewReport, ALL }

/// <summary>
/// Reports how the game is played, with events that have values and with the counters of older versions. The services of the
/// device decide where the reports go; by default they stay in this program.
/// </summary>
public static class ReportManager
{
    /// <summary>Name of the setting that lists all games that were played on this computer, the latest last.</summary>
    internal const string GamesPlayed = "games";

    const string NoModel = "None";
    const double NetReportInterval = 10;

    static readonly (string Name, MessageHandler Handler)[] messages =
    [
        (GlobalEventType.MineGameExitLogic, OnExit),
        (GlobalEventType.NewGamePause, OnPause),
        (GlobalEventType.GameFocus, OnFocus),
        (GlobalEventType.OpenUI, static args => Send(ui_open, new() { ui_name = args[0].GetType().Name })),
        (GlobalEventType.CloseUI, static args => Send(ui_close, new() { ui_name = args[0].GetType().Name })),
    ];

    static double nextNetReport;
    static StepTimer gameTimer = new(OnGameStep), modelTimer = new(OnModelStep);

    /// <summary>Which reports are sent.</summary>
    public static UseReportType useReportType { get; set; } = UseReportType.ALL;

    /// <summary>Reports for the current level.</summary>
    public static LevelReportTracker Level { get; private set; } = new();

    static string Game => AppSetting.MineGameName;

    static string Model => AppSetting.mineGameModelName;

    static bool IsLevelModel => Model.EndsWith("LevelModel", StringComparison.Ordinal);

    public static void Send(Report report, ReportRecord record) => Send("onNewEvent", report, record);

    /// <summary>Sends a report, unless one with this name was sent before, even in an earlier run.</summary>
    public static void SendOnce(Report report, ReportRecord record) => Send("onNewEventOnlyOnce", report, record);

    /// <summary>Reports something that should not happen, such as a level that ends before it has started.</summary>
    public static void ReportError(string message) => Send(login_nethttperror, new() { login_uid = message });

    /// <summary>Reports a step of a short break with a reward.</summary>
    public static void ReportVideo(Report step, string name, string param1 = "", string param2 = "") =>
        Send(step, new() { video_name = name, video_param1 = param1, video_param2 = param2, mode_level = Level.LevelId });

    /// <summary>Counts a short break for which the player gets the reward.</summary>
    public static void ReportVideo(VideFlag reward) =>
        CountPlay(reward switch { VideFlag.Flag2 => "videoalive", VideFlag.Flag3 => "videounlock", _ => "videoreward" });

    /// <summary>Reports the duration of a network request, at most once every ten seconds.</summary>
    /// <param name="failure">Reason for the failure of the request; empty if it succeeded.</param>
    public static void ReportGameNetInfo(string address, NetError code, string failure, int milliseconds)
    {
        if (Time.RealNow < nextNetReport)
            return;
        nextNetReport = Time.RealNow + NetReportInterval;
        Send(login_ReportGameNetInfo, new()
        {
            login_nettype = 0, login_url = address, login_time = milliseconds,
            result = failure == "" ? "1" : "0", login_errorcode = (int)code, login_errormsg = failure,
        });
    }

    /// <summary>Sends a counter, as older versions did.</summary>
    public static void Count(string name, string label, int count = 1) => SendCount("onEvent", name, label, count);

    /// <summary>Starts the reports of a game and measures its playing time. The reports of the previous game end.</summary>
    public static void StartMineGame()
    {
        OnExit([]);
        gameTimer = new(OnGameStep);
        modelTimer = new(OnModelStep);
        Level = new();
        SetListening(true);
        CountOnce("playpeople", Game);
        string[] before = Prefs.Get(GamesPlayed).Split(',', StringSplitOptions.RemoveEmptyEntries), now = [.. before.Except([Game]), Game];
        Prefs.Set(GamesPlayed, string.Join(',', now));
        SendOnce(start_first, new() { game_total = now.Length });
        Send(start, new() { game_name_last = before.LastOrDefault() });
        gameTimer.Start();
    }

    /// <summary>
    /// Reports how many seconds the start took, and whether it was the first one. Call it when the player can begin.
    /// </summary>
    public static void ReportGameStartTimes()
    {
        var isFirst = GlobalData.IsFirstStart == 0;
        GlobalData.IsFirstStart = 1;
        Count("OpenTime", $"{(isFirst ? "firstOpentimes" : "Opentimes")}_{SDKToolManager.GetDurationTimeStatic()}");
    }

    /// <summary>Reports the use of a developers' tool, such as the log in a release build.</summary>
    public static void ReportTool(string name) => Send(activity_start, new() { activity_name = name });

    /// <summary>Switches to another game mode, which later reports contain.</summary>
    public static void StartGameModel(MineGameModel model) => StartGameModel(model.ToString());

    /// <inheritdoc cref="StartGameModel(MineGameModel)"/>
    public static void StartGameModel(string model)
    {
        if (model == "")
        {
            CLog.Error("切换模式失败，模式名称为空字符串");
            return;
        }
        modelTimer.Stop();
        AppSetting.mineGameModel = Enum.TryParse<MineGameModel>(model, out var known) ? known : MineGameModel.Customize;
        AppSetting.mineGameModelName = model;
        CountOnce("playpeople_" + Game, model);
        Send(mode_start, new());
        if (model != NoModel)
            modelTimer.Start();
    }

    public static void NewReportGameStart(ReportRecord record)
    {
        CountPlay("starttimes");
        if (IsLevelModel)
            CountLevelId("start", record.mode_level);
        Level.Start(record);
    }

    public static void NewReportGameComplete(ReportRecord record)
    {
        CountPlay("overtimes");
        if (IsLevelModel)
            CountLevelId("over", record.mode_level);
        Level.Complete(record);
    }

    public static void NewReportGameFail(ReportRecord record)
    {
        CountPlay("overtimes");
        Level.Fail(record);
    }

    static void Send(string service, Report report, ReportRecord record)
    {
        if (useReportType == UseReportType.OldReport)
            return;
        if (report <= mode_gaming)
            record.mode_name ??= Model;
        var json = record.ToJson();
        CLog.ReportLog(report, json);
        SdkBridge.Call(service, report.ToString(), json);
    }

    static void SendCount(string service, params object[] count)
    {
        if (useReportType != UseReportType.NewReport)
            SdkBridge.Call(service, count);
    }

    static void CountOnce(string name, string label) => SendCount("onEventOnlyOnce", name, label);

    static void CountPlay(string name)
    {
        Count(name, Game);
        if (Model != NoModel)
            Count($"{name}_{Game}", Model);
    }

    static void CountLevelId(string moment, int? level)
    {
        Count($"level{moment}times_{Game}", $"{level}");
        CountOnce($"levelFirst{moment}times_{Game}", $"{level}");
    }

    static void CountTime(string name, string label, int seconds) => SendCount("onEventDuration", name, label, seconds * 1000);

    static void OnGameStep(int seconds)
    {
        CountTime("playtime", Game, seconds);
        Send(gaming, new() { _duration = seconds });
    }

    static void OnModelStep(int seconds)
    {
        CountTime("playtime_" + Game, Model, seconds);
        Send(mode_gaming, new() { _duration = seconds });
    }

    static void SetListening(bool on)
    {
        ClientError.Reported -= OnClientError;
        GlobalData.LoginUserIDChanged -= OnUserChange;
        UserDataPrefs.Saved -= OnSave;
        foreach (var (name, handler) in messages)
            if (on)
                MsgDispatcher.AddEventListener(name, handler);
            else
                MsgDispatcher.RemoveEventListener(name, handler);
        if (on)
        {
            ClientError.Reported += OnClientError;
            GlobalData.LoginUserIDChanged += OnUserChange;
            UserDataPrefs.Saved += OnSave;
        }
    }

    static void OnPause(object[] args)
    {
        var paused = (bool)args[0];
        foreach (var timer in (StepTimer[])[gameTimer, modelTimer])
            if (paused)
                timer.Pause();
            else
                timer.Continue();
        Level.OnWindowPause(paused);
    }

    static void OnFocus(object[] args) => Level.OnFocus((bool)args[0]);

    static void OnClientError(int code, string message) =>
        Send(client_error, new() { client_errorid = code, client_errormsg = GamePath.Hide(message) });

    static void OnUserChange(string last, string now)
    {
        if (last == "" || last != now)
            Send(login_userid_change, new() { login_lastuid = OrNone(last), login_uid = OrNone(now) });

        static string OrNone(string id) => id == "" ? "空" : id;
    }

    static void OnSave(string user) => Send(client_save_userdata, new() { client_data_info = user });

    static void OnExit(object[] args)
    {
        gameTimer.Stop();
        modelTimer.Stop();
        Level.Stop();
        SetListening(false);
    }
}

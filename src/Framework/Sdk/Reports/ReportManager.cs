using Zoqa.Engine;
using static GameFrame.Report;

namespace GameFrame;

/// <summary>
/// Tells how the game is played: events with their keys, and beside them the plain counts of older versions. Where reports go
/// is up to the device's services; by default they stay in this program.
/// </summary>
public static class ReportManager
{
    const string NoModel = "None";

    static readonly (string Name, MessageHandler Handler)[] messages =
    [
        (GlobalEventType.MineGameExitLogic, OnExit),
        (GlobalEventType.NewGamePause, OnPause),
        (GlobalEventType.GameFocus, OnFocus),
        (GlobalEventType.OpenUI, static args => Send(ui_open, new() { ui_name = args[0].GetType().Name })),
        (GlobalEventType.CloseUI, static args => Send(ui_close, new() { ui_name = args[0].GetType().Name })),
    ];

    static StepTimer gameTimer = new(OnGameStep), modelTimer = new(OnModelStep);

    /// <summary>The level that is played.</summary>
    public static LevelReportTracker Level { get; private set; } = new();

    static string Game => AppSetting.MineGameName;

    static string Model => AppSetting.mineGameModelName;

    static bool IsLevelModel => Model.EndsWith("LevelModel", StringComparison.Ordinal);

    public static void Send(Report report, ReportRecord record) => Send("onNewEvent", report, record);

    /// <summary>Only the first one of this name counts.</summary>
    public static void SendOnce(Report report, ReportRecord record) => Send("onNewEventOnlyOnce", report, record);

    /// <summary>Something that should not happen, such as a level that ends before it began.</summary>
    public static void ReportError(string message) => Send(login_nethttperror, new() { login_uid = message });

    /// <summary>One step of a rewarded video.</summary>
    public static void ReportVideo(Report step, string name, string param1 = "", string param2 = "") =>
        Send(step, new() { video_name = name, video_param1 = param1, video_param2 = param2, mode_level = Level.LevelId });

    /// <summary>A plain count.</summary>
    public static void Count(string name, string label, int count = 1) => SdkBridge.Call("onEvent", name, label, count);

    /// <summary>The game begins: from now on its time counts. One before it may have ended without a word.</summary>
    public static void StartMineGame()
    {
        OnExit([]);
        (gameTimer, modelTimer, Level) = (new(OnGameStep), new(OnModelStep), new());
        Listen(true);
        CountOnce("playpeople", Game);
        SendOnce(start_first, new() { game_total = 1 });
        Send(start, new());
        gameTimer.Start();
    }

    /// <summary>The player turns to another kind of play.</summary>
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
        CountLevel("starttimes");
        if (IsLevelModel)
            CountLevelId("start", record.mode_level);
        Level.Start(record);
    }

    public static void NewReportGameComplete(ReportRecord record)
    {
        CountLevel("overtimes");
        if (IsLevelModel)
            CountLevelId("over", record.mode_level);
        Level.Complete(record);
    }

    public static void NewReportGameFail(ReportRecord record)
    {
        CountLevel("overtimes");
        Level.Fail(record);
    }

    static void Send(string service, Report report, ReportRecord record)
    {
        if (report <= mode_gaming)
            record.mode_name ??= Model;
        var json = record.ToJson();
        CLog.ReportLog(report, json);
        SdkBridge.Call(service, report.ToString(), json);
    }

    static void CountOnce(string name, string label) => SdkBridge.Call("onEventOnlyOnce", name, label);

    static void CountLevel(string name)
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

    static void CountTime(string name, string label, int seconds) => SdkBridge.Call("onEventDuration", name, label, seconds * 1000);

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

    static void Listen(bool on)
    {
        ClientError.Reported -= OnClientError;
        GlobalData.LoginUserIDChanged -= OnUserChange;
        foreach (var (name, handler) in messages)
            if (on)
                MsgDispatcher.AddEventListener(name, handler);
            else
                MsgDispatcher.RemoveEventListener(name, handler);
        if (on)
        {
            ClientError.Reported += OnClientError;
            GlobalData.LoginUserIDChanged += OnUserChange;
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

    /// <summary>The text may name folders, which are nobody's business.</summary>
    static void OnClientError(int code, string message) => Send(client_error, new() { client_errorid = code });

    static void OnUserChange(string last, string now)
    {
        if (last == "" || last != now)
            Send(login_userid_change, new() { login_lastuid = Or(last), login_uid = Or(now) });

        static string Or(string id) => id == "" ? "空" : id;
    }

    static void OnExit(object[] args)
    {
        gameTimer.Stop();
        modelTimer.Stop();
        Level.Stop();
        Listen(false);
    }
}

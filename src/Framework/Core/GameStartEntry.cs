using System.Collections;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Starts the game: initialises the modules one after another, then runs the steps of <see cref="IGameStart"/>. Afterwards, it
/// updates the modules every frame, and saves when the player switches to another program or quits.
/// </summary>
public sealed class GameStartEntry : Component
{
    /// <summary>The modules in the order of the start-up. Each one is initialised when the previous one is ready.</summary>
    static readonly Func<GameFrameModule>[] modules =
    [
        GameFrameEntry.GetModule<AssetbundleModule>,
        GameFrameEntry.GetModule<ResourcesModule>,
        GameFrameEntry.GetModule<UIModule>,
        GameFrameEntry.GetModule<LangModule>,
        GameFrameEntry.GetModule<FsmManager>,
        GameFrameEntry.GetModule<MineGameLogicModule>,
        GameFrameEntry.GetModule<TimeModule>,
        GameFrameEntry.GetModule<EffectModule>,
        GameFrameEntry.GetModule<ObjectPoolManager>,
        GameFrameEntry.GetModule<ProcedureManager>,
    ];

    IGameStart? gameStart;
    int startedModules;

    /// <summary>Whether the player is in the game. Only then does the game save when its window loses the focus.</summary>
    public static bool EnterGame { get; set; }

    /// <summary>
    /// Whether the start-up has succeeded. Nothing is saved before, so that a failed start does not damage the player's data.
    /// </summary>
    public static bool IsComplete { get; private set; }

    public bool isShowInitGameLog { get; set; } = true;

    public int gameId { get; set; }

    /// <summary>The languages that the build contains.</summary>
    public LocalELangLibrary langLibrary { get; set; } = LocalELangLibrary.ZH_CN;

    public ELangType appDefaultLangType { get; set; }

    /// <summary>Whether to start without controllers, to look at the screens alone.</summary>
    public bool m_Fastmode { get; set; }

    /// <summary>Whether to save when the player switches to another program.</summary>
    public bool m_AutoSaveData { get; set; } = true;

    // The language has to be known here, because the loading screen awakes next and shows texts.
    protected override void Awake()
    {
        IsComplete = false;
        SavedFiles.ResetWorstReading();
        if (SavedFiles.FindBusy() == null)
            ReadSettings();
        AppSetting.ReadProjectSetting();
        LangModule.GetAPPLangType(langLibrary, appDefaultLangType);
    }

    protected override void Start()
    {
        gameStart = GetComponent<IGameStart>();
        if (gameStart == null)
        {
            CLog.Error("游戏启动失败，缺少游戏启动入口脚本");
            return;
        }
        gameStart.Entry = this;
        GameObject.KeepAcrossScenes();
        Platform.FocusChanged += OnApplicationFocus;
        Platform.Quitting += OnQuitting;
        if (!StoreAssetPack.Use())
            return;
        if (UserDataPrefs.IsReady)
            StartNextModule();
        else
            StartRoutine(WaitForSavedFiles());
    }

    protected override void Update() => GameFrameEntry.Update(Time.DeltaTime, Time.UnscaledDeltaTime);

    protected override void LateUpdate()
    {
        GameFrameEntry.LateUpdate();
        SaveChanges();
    }

    protected override void OnDestroy()
    {
        Platform.FocusChanged -= OnApplicationFocus;
        Platform.Quitting -= OnQuitting;
        GlobalData.IsFirstStartGame = false;
        SaveQueue.Flush();
    }

    /// <summary>
    /// Called when the first screen after the loading screen is open. The start-up has not succeeded if a file with saved data
    /// could not be read.
    /// </summary>
    public static void Complete()
    {
        IsComplete = SavedFiles.WorstReading != SaveReading.Busy;
        PatchManager.Accept();
        ReportManager.ReportGameStartTimes();
    }

    internal void OpenLoadingScreen()
    {
        Trace("LoadingUIOpen");
        GlobalData.Device.EngineGameStart();
        gameStart!.InitConfig();
    }

    internal void EnterGameLogic()
    {
        Trace("开始初始化进游戏前的逻辑");
        gameStart!.SetLayerCollisionMatrix();
        gameStart.MnieGameProjectSetting();
        gameStart.RegisterProcedure();
        gameStart.RegisterLogicCtr();
        AudioManager.Instance.InitAudioManager();
        GameFrameEntry.GetModule<MineGameLogicModule>().InitCtrl(!m_Fastmode);
        Trace("开始游戏");
        GameFrameEntry.CommonSettings();
        GlobalData.Device.StartMineGame(gameId);
        MsgDispatcher.AddEventListener(GlobalEventType.ExitGame, OnExitGame);
        gameStart.StartGame();
    }

    static void ReadSettings()
    {
        SaveQueue.Recover();
        SavedFiles.NoteMissing();
        UserDataPrefs.OnInit();
    }

    /// <summary>Waits while another program, such as a virus scanner, locks a file with saved data.</summary>
    IEnumerator WaitForSavedFiles()
    {
        CLog.Error($"'{SavedFiles.FindBusy()}' cannot be read now: the start waits for it");
        while (SavedFiles.FindBusy() != null)
            yield return Wait.Seconds(0.5f);
        ReadSettings();
        StartNextModule();
    }

    void StartNextModule()
    {
        if (startedModules == modules.Length)
        {
            OnCoreModulesReady();
            return;
        }
        var module = modules[startedModules++]();
        GameFrameEntry.Initialize(module, () =>
        {
            Trace(module.GetType().Name + "初始化完成");
            StartNextModule();
        });
    }

    void OnCoreModulesReady()
    {
        GameFrameEntry.Start();
        Trace("核心模块初始化完成");
        GamePath.FindMineGamePath();
        GameFrameEntry.GetModule<LangModule>().SetLocalLangLibrary(langLibrary, appDefaultLangType);
        gameStart!.InitPatchManager();
    }

    void OnApplicationFocus(bool hasFocus)
    {
        Trace("OnApplicationFocus：" + hasFocus);
        if (!EnterGame)
            return;
        if (!GlobalData.IsLookVideo && GlobalData.IsUseApplicationFocus)
            MsgDispatcher.SendMessage(GlobalEventType.GamePause, !hasFocus);
        if (hasFocus || !m_AutoSaveData)
            return;
        Save();
        Trace("数据存储完成");
    }

    /// <summary>Called when the window closes. Saves even if leaving the game fails.</summary>
    static void OnQuitting()
    {
        if (EnterGame)
            MsgDispatcher.SendMessage(GlobalEventType.ReadyExitGame);
        Save();
    }

    void OnExitGame(object[] args)
    {
        Trace("客户端逻辑退出完成，开始释放资源");
        Save();
        AudioManager.Instance.Destroy();
        GameObject.Destroy();
        UpdateManager.Instance.GameObject.Destroy();
        MsgDispatcher.ClearEvent();
        EnterGame = false;
        IsComplete = false;
    }

    static void Save()
    {
        if (!IsComplete)
            return;
        UserDataPrefs.SaveIfNeeded();
        DataManagerPool.Instance.SaveData();
    }

    /// <summary>Saves all changes of this frame together.</summary>
    static void SaveChanges()
    {
        if (!IsComplete || DataManagerPool.SaveDisabled)
            return;
        UserDataPrefs.OnSave();
        DataManagerPool.Instance.SaveChanges();
        SaveQueue.EndFrame();
    }

    void Trace(string text)
    {
        if (isShowInitGameLog)
            CLog.Log(text);
    }
}

using Zoqa.Engine;

namespace GameFrame;

/// <summary>Holds the framework's modules, and updates them every frame, highest priority first.</summary>
public static partial class GameFrameEntry
{
    /// <summary>
    /// All modules. The array is replaced instead of modified, so that modules can be added and removed during an update.
    /// </summary>
    static GameFrameModule[] modules = [];
    static bool started;

    /// <summary>Clean-up actions that features have added. Called once, at the end of <see cref="Shutdown()"/>.</summary>
    public static Action? disposableActions { get; set; }

    public static bool IsPauseGame => GameFrameMono.IsPaused;

    /// <summary>Gets the module of this type. Creates it on first use.</summary>
    public static T GetModule<T>() where T : GameFrameModule, new() => HaveModule<T>() ?? Create<T>();

    /// <summary>Gets the module of this type, or null if it has not been created.</summary>
    public static T? HaveModule<T>() where T : GameFrameModule
    {
        foreach (var module in modules)
            if (module.GetType() == typeof(T))
                return (T)module;
        return null;
    }

    public static IReadOnlyList<GameFrameModule> GetAllModule() => modules;

    /// <summary>Sets up a module, and calls back when it is ready.</summary>
    public static void Initialize(GameFrameModule module, Action? completion = null, params object[] args)
    {
        module.Completion = completion;
        Safely.Call(module, args, static (module, args) => module.Init(args));
    }

    public static void Start()
    {
        foreach (var module in modules)
            Safely.Call(module, static module => module.Start());
        started = true;
    }

    public static void Update(float elapsed, float realElapsed)
    {
        if (!started)
            return;
        foreach (var module in modules)
            Safely.Call(module, (elapsed, realElapsed), static (module, time) => module.Update(time.elapsed, time.realElapsed));
    }

    public static void LateUpdate()
    {
        if (!started)
            return;
        foreach (var module in modules)
            Safely.Call(module, static module => module.LateUpdate());
    }

    public static void ShutdownModule<T>() where T : GameFrameModule
    {
        if (HaveModule<T>() is not { } module)
            return;
        modules = [.. modules.Where(other => other != module)];
        Shutdown(module);
    }

    /// <summary>Shuts down all modules, lowest priority first.</summary>
    public static void Shutdown()
    {
        foreach (var module in modules.Reverse())
            Shutdown(module);
        modules = [];
        started = false;
        InputManager.Shutdown();
        PermissionMgr.ClearPermissions();
        var actions = disposableActions;
        disposableActions = null;
        Safely.Each(actions, 0, static (action, _) => action());
    }

    public static void PauseGame(bool pause, bool changeTimeScale)
    {
        if (changeTimeScale)
            Time.TimeScale = pause ? 0 : 1;
        GameFrameMono.SetPause(pause, PauseSource.ActiveTriggerPause);
    }

    /// <summary>Initialises the device's services, and switches the log off in a release, unless the device allows it.</summary>
    public static void CommonSettings()
    {
        var device = GlobalData.Device;
        device.InitSDK();
        GameFrameMono.Init();
        ResourceCollection.CheckDomain();
        var showLog = !GlobalData.IsReleaseVersion || device.IsSupportLog;
        CLog.SetIsShowLog(showLog);
        if (!GlobalData.IsReleaseVersion)
            device.ShowToast("请注意，这个包是测试包！！！！");
        if (GlobalData.IsReleaseVersion && showLog)
        {
            device.ShowToast("警告：正式包开启了日志");
            device.ReportGMLogOpen();
        }
    }

    static T Create<T>() where T : GameFrameModule, new()
    {
        if (!typeof(T).FullName!.StartsWith("GameFrame.", StringComparison.Ordinal))
            throw new GameFrameException($"'{typeof(T).FullName}' is not a module of the framework.");
        var module = new T();
        CLog.FrameworkLog("创建模块===" + typeof(T).Name);
        var index = Array.FindIndex(modules, other => other.Priority < module.Priority);
        if (index < 0)
            index = modules.Length;
        modules = [.. modules[..index], module, .. modules[index..]];
        return module;
    }

    static void Shutdown(GameFrameModule module)
    {
        if (module.IsInitialized)
            Safely.Call(module, static module => module.Shutdown());
        else
            CLog.Warning(module.GetType().Name + "模块没有初始化，不进行Shutdown操作");
    }
}

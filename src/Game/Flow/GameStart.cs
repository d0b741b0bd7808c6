using System.Collections;
using System.Reflection;
using Zoqa.Engine.Assets;

namespace Zoqa.Flow;

/// <summary>The part of the start that belongs to this game: its tables, controllers and procedures.</summary>
public sealed class GameStart : IGameStart
{
    protected override void InitPatchManager()
    {
        CLog.Log("补丁覆盖完成");
        if (Engine.GameObject.FindWithTag("GFUICanvas") == null)
            throw new GameFrameException("There is no canvas for the screens");
        BundleStore.Content.Preload(AssetPath.Scene(LevelControl.LevelSceneName));
        StartRoutine(OpenLoadingCanvas());
    }

    // Reads the tables in the background, so that the loading screen keeps moving.
    protected override void InitConfig() => GameFrameEntry.GetModule<ResourcesModule>().LoadAsset(ResourcesModule.Tables, async info =>
    {
        var tables = ConfigMgr.Renew();
        tables.SetConfigABRes(info!);
        await BundleStore.Content.InBackground(() =>
        {
            tables.Initialize();
            return true;
        });
        InitConfigOver();
    });

    protected override void MnieGameProjectSetting()
    {
        var audio = AudioControl.I;
        audio.vibrativeType = Settings.vibrativeType;
        audio.vibrativeTime = Settings.vibrativeTime;
        audio.vibrativeType_click = Settings.vibrativeType_click;
        audio.vibrativeTime_click = Settings.vibrativeTime_click;
        audio.vibrativeType_comit = Settings.vibrativeType_comit;
        audio.vibrativeTime_comit = Settings.vibrativeTime_comit;
    }

    protected override void RegisterProcedure() =>
        GameFrameEntry.GetModule<ProcedureManager>().Register(new ProcedurePreLoad(), new ProcedureStarGame(), new ProcedureExitGame());

    // The first five controllers have a fixed order: the clock, because the statistics need it; the statistics, so that they are
    // up to date for all others; the badges, which count everything that the others give; the items, which look for unopened
    // packages before others add new ones; and the daily gifts, which open before everything else that a new day brings. All
    // other controllers follow, sorted by name.
    protected override void RegisterLogicCtr()
    {
        var logic = GameFrameEntry.GetModule<MineGameLogicModule>();
        foreach (var control in (IControl[])[TimeControl.I, GameStatisticsControl.I, AchieveControl.I, ItemhControl.I, SignInActivityControl.I])
            logic.RegisterLogicCtr(control, false);
        var all = from type in typeof(IControl).Assembly.GetTypes().Concat(typeof(GameStart).Assembly.GetTypes())
            where !type.IsAbstract && type.IsAssignableTo(typeof(IControl))
            orderby type.FullName
            select type;
        const BindingFlags inherited = BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy;
        foreach (var type in all.Except(logic.Controllers))
            logic.RegisterLogicCtr((IControl)type.GetProperty(nameof(TimeControl.I), inherited)!.GetValue(null)!, false);
    }

    protected override void StartGame()
    {
        GameObject.AddComponent<FrameLauncher>().LaunchFrame();
        GameFrameEntry.GetModule<ProcedureManager>().StartProcedure<ProcedurePreLoad>();
    }

    /// <summary>Waits for one frame before the work begins, so that the loading screen of the first scene is drawn.</summary>
    IEnumerator OpenLoadingCanvas()
    {
        CLog.UILog("OpenLoadingUI:");
        yield return null;
        LoadingUIShow();
    }
}

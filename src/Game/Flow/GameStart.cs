using System.Collections;
using Zoqa.Engine.Assets;

namespace Zoqa.Flow;

/// <summary>The game's part in the start-up: its tables, controllers and procedures.</summary>
public sealed class GameStart : IGameStart
{
    protected override void InitPatchManager()
    {
        CLog.Log("补丁覆盖完成");
        if (Engine.GameObject.FindWithTag("GFUICanvas") == null)
            throw new GameFrameException("There is no canvas for the screens to lie on");
        BundleStore.Content.ReadAhead(AssetPath.Scene(LevelControl.LevelSceneName));
        StartRoutine(OpenLoadingCanvas());
    }

    /// <summary>The tables are read beside the frames, so that the loading screen goes on moving.</summary>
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
        var (audio, settings) = (AudioControl.I, ConfigMgr.Instance.settingConfig);
        (audio.vibrativeType, audio.vibrativeTime) = (settings.vibrativeType, settings.vibrativeTime);
        (audio.vibrativeType_click, audio.vibrativeTime_click) = (settings.vibrativeType_click, settings.vibrativeTime_click);
        (audio.vibrativeType_comit, audio.vibrativeTime_comit) = (settings.vibrativeType_comit, settings.vibrativeTime_comit);
    }

    protected override void RegisterProcedure() =>
        GameFrameEntry.GetModule<ProcedureManager>().Register(new ProcedurePreLoad(), new ProcedureStarGame(), new ProcedureExitGame());

    /// <summary>
    /// First the clock, which the counts ask; the counts, so that whoever hears of something finds it counted; the stock, which looks
    /// for closed packages before anybody brings new ones; and the gifts of the morning, which open before all else that a new day
    /// brings. Every other controller follows, by name.
    /// </summary>
    protected override void RegisterLogicCtr()
    {
        var logic = GameFrameEntry.GetModule<MineGameLogicModule>();
        foreach (var control in (IControl[])[TimeControl.I, GameStatisticsControl.I, ItemhControl.I, SignInActivityControl.I])
            logic.RegisterLogicCtr(control, false);
        var all = from type in typeof(IControl).Assembly.GetTypes().Concat(typeof(GameStart).Assembly.GetTypes())
            where !type.IsAbstract && type.IsAssignableTo(typeof(IControl))
            orderby type.FullName
            select type;
        foreach (var type in all.Except(logic.Controllers))
            logic.RegisterLogicCtr((IControl)type.BaseType!.GetProperty(nameof(TimeControl.I))!.GetValue(null)!, false);
    }

    protected override void StartGame()
    {
        GameObject.AddComponent<FrameLauncher>().LaunchFrame();
        GameFrameEntry.GetModule<ProcedureManager>().StartProcedure<ProcedurePreLoad>();
    }

    /// <summary>The loading screen stands in the first scene: it is seen once more before the work begins.</summary>
    IEnumerator OpenLoadingCanvas()
    {
        CLog.UILog("OpenLoadingUI:");
        yield return null;
        LoadingUIShow();
    }
}

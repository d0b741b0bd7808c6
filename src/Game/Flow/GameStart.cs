using System.Collections;
using Zoqa.Engine.Assets;

namespace Zoqa.Flow;

/// <summary>The game's part in the start-up: its tables, controllers and procedures.</summary>
public sealed class GameStart : IGameStart
{
    const string Tables = "data/config";

    protected override void InitPatchManager()
    {
        CLog.Log("补丁覆盖完成");
        if (Engine.GameObject.FindWithTag("GFUICanvas") == null)
            throw new GameFrameException("There is no canvas for the screens to lie on");
        BundleStore.Content.ReadAhead(AssetPath.Scene(LevelControl.LevelSceneName));
        StartRoutine(OpenLoadingCanvas());
    }

    /// <summary>The tables are read beside the frames, so that the loading screen goes on moving.</summary>
    protected override void InitConfig() => GameFrameEntry.GetModule<ResourcesModule>().LoadAsset(Tables, async info =>
    {
        var tables = ConfigMgr.Instance;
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

    /// <summary>These are set up and run in this order. Any other controller of the game follows by itself.</summary>
    protected override void RegisterLogicCtr()
    {
        var logic = GameFrameEntry.GetModule<MineGameLogicModule>();
        foreach (var control in (IControl[])
            [
                TimeControl.I,
                RemoteLogManager.I, LoginControl.I,
                GameStatisticsControl.I,
                UIItemPoolControl.I,
                DynamicDiffControl.I,
                DeleteCarControl.I, ShakeControl.I,
                AudioControl.I,
                ItemhControl.I,
                ActivityControl.I,
                ShopControl.I,
                HangUpProfitControl.I,
                SignInActivityControl.I,
                CoinActivityControl.I, DailyCoinGuideControl.I,
                WeekLimitChallControl.I,
                CityEventControl.I,
                StackActivityControl.I,
                MidAutumnActControl.I,
                ChristmasActControl.I,
                AchieveControl.I,
                LevelModelChangeCtrl.I,
                AdControl.I,
                RPAnimationControl.I,
                MainLevelPlayUICtrl.I,
                PropControl.I,
                ProcessControl.I,
                CharacterInfoControl.I,
                LevelControl.I,
                BoxControl.I,
                GuideControl.I,
                WeakGuideControl.I,
                FlashGuidControl.I,
                StartUICtrl.I, ProgramNews.I, LaunchIntent.I,
                ShareControl.I,
                EmailControl.I,
                RedDotSystem.I,
                PersonalInfoControl.I,
                CustomizationControl.I,
                IllustrateControl.I,
            ])
            logic.RegisterLogicCtr(control, false);
        foreach (var type in typeof(GameStart).Assembly.GetExportedTypes().Except(logic.Controllers))
            if (type is { IsAbstract: false, BaseType: { } control } && type.IsAssignableTo(typeof(IControl)))
                logic.RegisterLogicCtr((IControl)control.GetProperty(nameof(TimeControl.I))!.GetValue(null)!, false);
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

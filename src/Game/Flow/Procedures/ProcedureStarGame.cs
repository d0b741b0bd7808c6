using Zoqa.Container;
using Zoqa.Engine;

namespace Zoqa.Flow;

/// <summary>Logs the player in, opens the first screen, and runs until the player leaves the game.</summary>
[ProcedureType(typeof(ProcedureStarGame))]
public sealed class ProcedureStarGame : ProcedureBase
{
    IFsm<ProcedureManager>? owner;

    /// <summary>Whether the game opens the level instead of the start screen, as it does for new players.</summary>
    static bool StartsInLevel => !ITutorial.Current.GuideIsOver || LevelControl.I.isFirstEnterGame;

    protected override void OnEnter(IFsm<ProcedureManager> procedureOwner)
    {
        base.OnEnter(procedureOwner);
        owner = procedureOwner;
        MsgDispatcher.AddEventListener(GlobalEventType.ReadyExitGame, OnReadyExitGame);
        ReportManager.StartGameModel(MineGameModel.None);
        GameStartEntry.EnterGame = true;
        GlobalData.CheckNewDay();
        ShowMainUI();
    }

    protected override void OnLeave(IFsm<ProcedureManager> procedureOwner, bool isShutdown)
    {
        base.OnLeave(procedureOwner, isShutdown);
        MsgDispatcher.RemoveEventListener(GlobalEventType.ReadyExitGame, OnReadyExitGame);
    }

    void ShowMainUI()
    {
        CLog.Log("显示主UI");
        if (!StartsInLevel)
            MapControl.Preload();
        CustomizationControl.I.PlayMapBGM();
        Screens.UIWindowCanvasSortingOrderBy300 = true;
        LoginControl.I.InitUserNetModule(OnUserNetReady);
    }

    void OnUserNetReady()
    {
        CLog.Log("在线参数最佳获取时机");
        CLog.Log($"所有的在线参数值:[{AppInfoManager.GetAllOnlineConfigParamsStatic()}]");
        ProcessControl.I.InitChannelData();
        GuideControl.I.DataCheck();
        Tables.DealZoqaConfigControl_Online(OnConfigOnlineReady);
    }

    /// <summary>
    /// Makes the features check their records, and loads the scene. Called when the tables for this player are complete.
    /// </summary>
    void OnConfigOnlineReady()
    {
        CharacterInfoControl.I.DataCheck();
        // Called again, because the grade of an older record is only known now.
        GuideControl.I.DataCheck();
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);
        WXStartUI.instance?.ShowSeason();
        LevelControl.I.DataCheck();
        App.Make<IRedDotSystem>().StartSystem();
        BoxControl.I.DataCheck();
        GameFrameEntry.GetModule<ResourcesModule>().LoadScene(LevelControl.LevelSceneName, _ => OnLevelSceneLoaded());
    }

    void OnLevelSceneLoaded()
    {
        // If the scene is damaged, the start stays incomplete, so that the title informs the player.
        if (Scenes.Current != LevelControl.LevelSceneName)
            return;
        if (StartsInLevel)
            LevelControl.I.RestartLevel();
        else
            IStartScreen.Current.Show(StartOpenReason.LoginEnter);
    }

    void OnReadyExitGame(object[] args)
    {
        MsgDispatcher.SendMessage(GlobalEventType.MineGameExitLogic);
        ChangeState<ProcedureExitGame>(owner!);
    }
}

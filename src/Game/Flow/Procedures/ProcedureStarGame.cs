using Zoqa.Container;

namespace Zoqa.Flow;

/// <summary>The whole time of play, from the login to the level's scene and on.</summary>
[ProcedureType(typeof(ProcedureStarGame))]
public sealed class ProcedureStarGame : ProcedureBase
{
    IFsm<ProcedureManager>? owner;

    /// <summary>New players begin to play at once.</summary>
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
            MapControl.ReadAhead();
        CustomizationControl.I.PlayMapBGM();
        GameFrameEntry.GetModule<UIModule>().UIWindowCanvasSortingOrderBy300 = true;
        LoginControl.I.InitUserNetModule(OnUserNetReady);
    }

    void OnUserNetReady()
    {
        CLog.Log("在线参数最佳获取时机");
        CLog.Log($"所有的在线参数值:[{AppInfoManager.GetAllOnlineConfigParamsStatic()}]");
        ProcessControl.I.InitChannelData();
        GuideControl.I.DataCheck();
        ConfigMgr.Instance.DealZoqaConfigControl_Online(OnConfigOnlineReady);
    }

    /// <summary>Each feature looks through its record once the tables of this player are there.</summary>
    void OnConfigOnlineReady()
    {
        CharacterInfoControl.I.DataCheck();
        // The grade of an older record is known only now.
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

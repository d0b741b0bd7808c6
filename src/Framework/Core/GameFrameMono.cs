using Zoqa.Engine;

namespace GameFrame;

/// <summary>Who asks for a pause, the weakest first: only an equal or stronger one can end it.</summary>
public enum PauseSource { AppFocus, AppPause, ActiveTriggerPause }

/// <summary>Tells the game by messages when it is paused or loses the player's attention.</summary>
public static class GameFrameMono
{
    static PauseSource pauseSource;
    static int homeUiCount;

    public static bool IsPaused { get; private set; }

    /// <summary>The player looks at the game.</summary>
    public static bool HasFocus { get; private set; } = true;

    /// <summary>From now on it counts whether the player looks at the window, and whether he has put it away.</summary>
    public static void Init()
    {
        CLog.Sys("初始化GameFrameMono");
        Platform.FocusChanged -= OnFocusChanged;
        Platform.FocusChanged += OnFocusChanged;
        Platform.VisibilityChanged -= OnVisibilityChanged;
        Platform.VisibilityChanged += OnVisibilityChanged;
    }

    /// <summary>The player has come home: the device may ask him for something, or tell of a newer program.</summary>
    public static void EnterHomeUI()
    {
        PermissionMgr.TryRequestPermission(++homeUiCount, (float)Time.UnscaledNow);
        AppUserManager.ShowUpdateDalogStatic();
    }

    public static void SetPause(bool pause, PauseSource source)
    {
        if (pause && IsPaused)
            pauseSource = source > pauseSource ? source : pauseSource;
        else if (pause)
            Change(true, source);
        else if (IsPaused && source >= pauseSource)
        {
            CLog.Log(source == pauseSource
                ? $"GamePause：游戏继续  来源[{source}]"
                : $"GamePause：被更高优先级来源解除暂停  来源[{source}]  当前状态来源[{pauseSource}]");
            Change(false, pauseSource);
        }
    }

    static void OnFocusChanged(bool focus)
    {
        if (HasFocus != focus)
        {
            HasFocus = focus;
            MsgDispatcher.SendMessage(GlobalEventType.GameFocus, focus);
        }
        if (GlobalData.IsUseApplicationFocus)
            SetPause(!focus, PauseSource.AppFocus);
    }

    static void OnVisibilityChanged(bool visible) => SetPause(!visible, PauseSource.AppPause);

    static void Change(bool pause, PauseSource source)
    {
        (IsPaused, pauseSource) = (pause, pause ? source : default);
        MsgDispatcher.SendMessage(GlobalEventType.NewGamePause, pause, source);
    }
}

using Zoqa.Engine;

namespace GameFrame;

/// <summary>The causes of a pause, weakest first. A pause can only be ended by its own cause or a stronger one.</summary>
public enum PauseSource { AppFocus, AppPause, ActiveTriggerPause }

/// <summary>Sends messages when the game pauses or continues, and when its window gains or loses the focus.</summary>
public static class GameFrameMono
{
    static PauseSource pauseSource;
    static int homeUiCount;

    public static bool IsPaused { get; private set; }

    /// <summary>Whether the game's window has the focus.</summary>
    public static bool HasFocus { get; private set; } = true;

    /// <summary>From now on, the game pauses while its window has no focus or is hidden.</summary>
    public static void Init()
    {
        CLog.Sys("初始化GameFrameMono");
        Platform.FocusChanged -= OnFocusChanged;
        Platform.FocusChanged += OnFocusChanged;
        Platform.VisibilityChanged -= OnVisibilityChanged;
        Platform.VisibilityChanged += OnVisibilityChanged;
    }

    /// <summary>Called when the start screen opens. Lets the device ask for a permission or offer a newer version.</summary>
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
        IsPaused = pause;
        pauseSource = pause ? source : default;
        MsgDispatcher.SendMessage(GlobalEventType.NewGamePause, pause, source);
    }
}

namespace GameFrame;

/// <summary>Names of the messages that the framework sends or listens to.</summary>
public abstract partial class GlobalEventType
{
    /// <summary>A short break with a reward begins.</summary>
    public const string ShowAdsVideo = "GF_ShowAdsVideo";

    /// <summary>A short break with a reward is over. Argument: whether the player gets the reward.</summary>
    public const string AdsPlayCallBack = "GF_AdsPlayCallBack";

    /// <summary>The game asks the device for a short break without a reward.</summary>
    public const string ShowInterst = "GF_ShowInterst";

    /// <summary>The device was asked for a short break without a reward. Argument: whether it is shown.</summary>
    public const string InterstPlayCallBack = "GF_InterstPlayCallBack";

    /// <summary>A short break without a reward is over.</summary>
    public const string InterstCloseCallBack = "GF_InterstCloseCallBack";

    /// <summary>The player has set a volume. Arguments: the <see cref="VoiceType"/>, and the volume from 0 to 1.</summary>
    public const string GlobalVolumeChange = "GlobalVolumeChange";

    /// <summary>The window has lost or regained the focus. Argument: whether it has lost it.</summary>
    public const string GamePause = "GamePause";

    /// <summary>The game pauses or continues. Arguments: whether it pauses, and the <see cref="PauseSource"/>.</summary>
    public const string NewGamePause = "GF_NewGamePause";

    /// <summary>The window has gained or lost the focus. Argument: whether it has the focus.</summary>
    public const string GameFocus = "GF_GameFocus";

    /// <summary>A sound starts. Argument: its number, as in <see cref="AudioActionBase.GetAudioGuid"/>.</summary>
    public const string AudioPlayStart = "AudioPlayStart";

    /// <summary>A sound has ended. Argument: its number, as in <see cref="AudioActionBase.GetAudioGuid"/>.</summary>
    public const string AudioPlayEnd = "AudioPlayEnd";

    /// <summary>The player closes the window during the game.</summary>
    public const string ReadyExitGame = "ReadyExitGame";

    /// <summary>The game is about to end. Features can still use everything.</summary>
    public const string MineGameExitLogic = "MineGameExitLogic";

    /// <summary>The game ends. The framework saves, and then removes its objects and all listeners.</summary>
    public const string ExitGame = "ExitGame";

    /// <summary>The player has pressed Escape. The framework then goes back one screen, or asks whether to quit.</summary>
    public const string AndroidBackKey = "AndroidBackKey";

    /// <summary>A screen has opened. Argument: the <see cref="BaseUI"/>.</summary>
    public const string OpenUI = "OpenUI";

    /// <summary>A screen closes. Argument: the <see cref="BaseUI"/>.</summary>
    public const string CloseUI = "CloseUI";

    /// <summary>A new day has begun. Arguments: the days since the first start, and those at the last check.</summary>
    public const string GameEnterNewDay = "GameEnterNewDay";

    /// <summary>The player has clicked a button. Argument: the button.</summary>
    public const string GF_UIButtonClick = "GF_UIButtonClick";

    /// <summary>The objects of a screen are available. Argument: the <see cref="BaseUI"/>.</summary>
    public const string GF_LoadUIOver = "GF_LoadUIOver";

    /// <summary>A screen was shown or hidden. Arguments: the <see cref="BaseUI"/>, and whether it is visible.</summary>
    public const string GF_VisibleUI = "GF_VisibleUI";

    /// <summary>The developer tools have been loaded.</summary>
    public const string GMWindowShow = "GF_GMWindowShow";

    /// <summary>The login has reached the next step. Argument: the <see cref="LoginState"/>.</summary>
    public const string LoginProgress = "LoginProgress";

    /// <summary>The server has not answered. Arguments: the error message, the address and the number of the request.</summary>
    public const string HttpWebRequestError = "GF_HttpWebRequestError";

    /// <summary>The server has refused a request. Arguments: the error code, its message and the number of the request.</summary>
    public const string HttpServerErrorCode = "GF_HttpServerErrorCode";

    /// <summary>The download of newer content begins. Argument: a <see cref="DownPatchInfo"/> with its size.</summary>
    public const string PatchEvent_SendDownSumCount = "PatchEvent_SendDownSumCount";

    /// <summary>The download of newer content has made progress. Argument: a <see cref="DownPatchInfo"/>.</summary>
    public const string PatchEvent_DownOverUpdate = "PatchEvent_DownOverUpdate";
}

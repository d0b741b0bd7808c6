namespace GameFrame;

/// <summary>Names of the messages that the framework sends or listens to.</summary>
public abstract partial class GlobalEventType
{
    public const string ShowAdsVideo = "GF_ShowAdsVideo";
    public const string AdsPlayCallBack = "GF_AdsPlayCallBack";
    public const string ShowInterst = "GF_ShowInterst";

    /// <summary>The device was asked for a short break without a reward. Argument: whether it is shown.</summary>
    public const string InterstPlayCallBack = "GF_InterstPlayCallBack";

    /// <summary>A short break without a reward is over.</summary>
    public const string InterstCloseCallBack = "GF_InterstCloseCallBack";
    public const string GlobalVolumeChange = "GlobalVolumeChange";
    public const string GamePause = "GamePause";
    public const string NewGamePause = "GF_NewGamePause";
    public const string GameFocus = "GF_GameFocus";
    public const string AudioPlayStart = "AudioPlayStart";
    public const string AudioPlayEnd = "AudioPlayEnd";
    public const string ReadyExitGame = "ReadyExitGame";
    public const string MineGameExitLogic = "MineGameExitLogic";
    public const string ExitGame = "ExitGame";
    public const string AndroidBackKey = "AndroidBackKey";
    public const string OpenUI = "OpenUI";
    public const string CloseUI = "CloseUI";
    public const string GameEnterNewDay = "GameEnterNewDay";
    public const string GF_UIButtonClick = "GF_UIButtonClick";
    public const string GF_LoadUIOver = "GF_LoadUIOver";
    public const string GF_VisibleUI = "GF_VisibleUI";

    /// <summary>The developer tools have been loaded.</summary>
    public const string GMWindowShow = "GF_GMWindowShow";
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

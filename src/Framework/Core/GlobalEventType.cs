namespace GameFrame;

/// <summary>The messages that the framework itself sends or expects.</summary>
public abstract partial class GlobalEventType
{
    public const string ShowAdsVideo = "GF_ShowAdsVideo";
    public const string AdsPlayCallBack = "GF_AdsPlayCallBack";
    public const string ShowInterst = "GF_ShowInterst";

    /// <summary>Whether a break that pays nothing has come.</summary>
    public const string InterstPlayCallBack = "GF_InterstPlayCallBack";

    /// <summary>It is over.</summary>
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

    /// <summary>The developers' tools are there.</summary>
    public const string GMWindowShow = "GF_GMWindowShow";
    public const string LoginProgress = "LoginProgress";

    /// <summary>The server has not answered: the error's text, the address and the number of what was asked.</summary>
    public const string HttpWebRequestError = "GF_HttpWebRequestError";

    /// <summary>It has refused: its code, its words and the number of what was asked.</summary>
    public const string HttpServerErrorCode = "GF_HttpServerErrorCode";

    /// <summary>Newer content begins to come: a <see cref="DownPatchInfo"/> tells how much it is.</summary>
    public const string PatchEvent_SendDownSumCount = "PatchEvent_SendDownSumCount";

    /// <summary>It comes: a <see cref="DownPatchInfo"/> tells how much of it.</summary>
    public const string PatchEvent_DownOverUpdate = "PatchEvent_DownOverUpdate";
}

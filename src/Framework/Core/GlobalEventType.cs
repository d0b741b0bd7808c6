namespace GameFrame;

/// <summary>
/// Names of the messages that the framework itself sends or expects. Some are only reserved: whoever waits for one looks who
/// sends it. A login, an upload and a request tell their end to whoever began them, not by a message.
/// </summary>
public abstract class GlobalEventType
{
    public const string VideoButtonStatus = "VideoButtonStatus";
    public const string ApplicationWillResignActive = "GF_ApplicationWillResignActive";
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
    public const string PreLoadStart = "PreLoadStart";
    public const string AudioPlayStart = "AudioPlayStart";
    public const string AudioPlayEnd = "AudioPlayEnd";
    public const string SceneLoadOver = "SceneLoadOver";
    public const string EnterGame = "EnterGame";
    public const string ReadyExitGame = "ReadyExitGame";
    public const string MineGameExitLogic = "MineGameExitLogic";
    public const string ExitGame = "ExitGame";
    public const string BackGameCollection = "BackGameCollection";
    public const string AndroidBackKey = "AndroidBackKey";

    /// <summary>Nobody hears it: tools come only with the program's start.</summary>
    public const string AppChangeTestMode = "AppChangeTestMode";

    public const string OpenUI = "OpenUI";
    public const string CloseUI = "CloseUI";
    public const string GameEnterNewDay = "GameEnterNewDay";
    public const string CutoverLoginSuccess = "GF_CutoverLoginSuccess";
    public const string GF_UIButtonClick = "GF_UIButtonClick";
    public const string GF_CloseBefore = "GF_CloseBefore";
    public const string GF_LoadUIOver = "GF_LoadUIOver";
    public const string GF_VisibleUI = "GF_VisibleUI";

    /// <summary>The developers' tools are there.</summary>
    public const string GMWindowShow = "GF_GMWindowShow";
    public const string HttpWebRequestError = "GF_HttpWebRequestError";
    public const string HttpServerErrorCode = "GF_HttpServerErrorCode";
    public const string ReceiveServerTime = "GF_ReceiveServerTime";
    public const string ReceiveLogin = "GF_ReceiveLogin";
    public const string ReceiveLoginOut = "GF_ReceiveLoginOut";
    public const string ReceiveGameDataVer = "GF_ReceiveGameDataVer";
    public const string LoginSynDataOver = "GF_LoginSynDataOver";
    public const string ReceiveDataUploaded = "GF_ReceiveDataUploaded";
    public const string ReceiveGetOtherGameData = "GF_ReceiveGetOtherGameData";
    public const string ReceiveUserAttachment = "GF_ReceiveUserAttachment";
    public const string ServerBindOver = "GF_ServerBindOver";
    public const string LoginForcedbind = "GF_LoginForcedbind";
    public const string LoginProgress = "LoginProgress";

    /// <summary>Newer content comes: a <see cref="DownPatchInfo"/> tells how much of it.</summary>
    public const string PatchEvent_DownOverUpdate = "PatchEvent_DownOverUpdate";
}

namespace GameFrame;

// Messages that are never sent. Their names stay, because other code may rely on them, but the compiler warns whoever listens to
// them. The results of a login and an upload are passed to callbacks instead.
public abstract partial class GlobalEventType
{
    const string Reserved = "This message is never sent.";

    [Obsolete(Reserved)] public const string VideoButtonStatus = "VideoButtonStatus";
    [Obsolete(Reserved)] public const string ApplicationWillResignActive = "GF_ApplicationWillResignActive";
    [Obsolete(Reserved)] public const string PreLoadStart = "PreLoadStart";
    [Obsolete(Reserved)] public const string SceneLoadOver = "SceneLoadOver";
    [Obsolete(Reserved)] public const string EnterGame = "EnterGame";
    [Obsolete(Reserved)] public const string BackGameCollection = "BackGameCollection";
    [Obsolete(Reserved)] public const string AppChangeTestMode = "AppChangeTestMode";
    [Obsolete(Reserved)] public const string CutoverLoginSuccess = "GF_CutoverLoginSuccess";
    [Obsolete(Reserved)] public const string GF_CloseBefore = "GF_CloseBefore";
    [Obsolete(Reserved)] public const string ReceiveServerTime = "GF_ReceiveServerTime";
    [Obsolete(Reserved)] public const string ReceiveLogin = "GF_ReceiveLogin";
    [Obsolete(Reserved)] public const string ReceiveLoginOut = "GF_ReceiveLoginOut";
    [Obsolete(Reserved)] public const string ReceiveGameDataVer = "GF_ReceiveGameDataVer";
    [Obsolete(Reserved)] public const string LoginSynDataOver = "GF_LoginSynDataOver";
    [Obsolete(Reserved)] public const string ReceiveDataUploaded = "GF_ReceiveDataUploaded";
    [Obsolete(Reserved)] public const string ReceiveGetOtherGameData = "GF_ReceiveGetOtherGameData";
    [Obsolete(Reserved)] public const string ReceiveUserAttachment = "GF_ReceiveUserAttachment";
    [Obsolete(Reserved)] public const string ServerBindOver = "GF_ServerBindOver";
    [Obsolete(Reserved)] public const string LoginForcedbind = "GF_LoginForcedbind";
}

namespace GameFrame;

/// <summary>
/// Names that nobody sends: whoever listened to one would wait for ever, so the compiler warns of it. Others may rely on them, and they stay.
/// A login and an upload tell their end to whoever began them, not by a message.
/// </summary>
public abstract partial class GlobalEventType
{
    const string Reserved = "Nobody sends it.";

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

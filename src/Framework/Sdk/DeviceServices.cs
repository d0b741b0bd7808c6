using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Passes calls of the framework on to the services of the device.</summary>
public sealed class DeviceServices : IDeviceServices
{
    /// <summary>Range of valid game ids.</summary>
    const int FirstGame = 3000, LastGame = 5000;

    /// <summary>
    /// Closes whatever is in front of all screens. Returns false if there is nothing. Called first when the player presses
    /// Escape.
    /// </summary>
    public static Func<bool>? CloseFrontmost { get; set; }

    public int LocaleLanguageCode => SdkBridge.Call<int>("getLocaleLanguageCode");

    public int SystemLanguage => SdkBridge.Call<int>("getSystemLanguage");

    public bool IsDebugVer => SdkBridge.Call<bool>("isDebugVersion");

    public bool IsVideoOpen => SdkBridge.Call<bool>("isShowVideoStatic");

    public int DaysByFirstLaunch => SdkBridge.Call<int>("getDaysByFirstLaunch");

    public bool IsSupportLog => SdkBridge.Call<bool>("isSupportLogStatic");

    public string? GetOnlineConfigParams(string key) => AppInfoManager.GetOnlineConfigParams(key);

    public void InitSDK()
    {
        VideoBtnManager.ResetVideoBtnTable();
        InputManager.Instance.KeyDown += OnKeyDown;
    }

    public void EngineGameStart() => SdkBridge.Call("engineGameStart");

    public void StartMineGame(int gameId)
    {
        if (gameId is < FirstGame or > LastGame)
        {
            CLog.Error($"GameID=[{gameId}]错误");
            ShowToast($"GameID=[{gameId}]错误");
        }
        SdkBridge.Call("setGameId", gameId);
        AdsManager.Reset();
        ReportManager.StartMineGame();
    }

    public void ReportGMLogOpen() => ReportManager.ReportTool("gmtool_showlog");

    public void ShowToast(string text) => SdkBridge.Call("showToast", text);

    static void OnKeyDown(Key key)
    {
        if (key != Key.Escape || EventSystem.CancelDrags() || CloseFrontmost?.Invoke() == true)
            return;
        MsgDispatcher.SendMessage(GlobalEventType.AndroidBackKey);
        if (ConfirmTips.IsAsking || !GameFrameEntry.GetModule<UIModule>().GoBack())
            SDKToolManager.ShowExitDialog();
    }
}

/*
 * Connects the features of SDKOpenFunction with the calls that the device understands. IsOpen asks
 * whether a feature is available, Open starts it, and BindFunctionBtn uses both for a button. Most
 * questions go through SdkBridge, while the network type and the video states come from
 * AppInfoManager and AdsManager. No answer is stored here, so each check asks again.
 */
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Features that a device may lack, so that the game does not offer them, and a few other facts about the device.
/// </summary>
public enum SDKOpenFunction
{
    /// <summary>
    /// A new member needs its own case in IsOpen, or it counts as unavailable and its button stays
    /// hidden. Open passes the member's own name to the device if it has no case there, as with
    /// ShowFollow, so renaming such a member changes the call.
    /// </summary>
    InstallVersion, FirstStartVer, IsWifi, isRootSystem, AdsVideo, VideoIsReady, DrawVideo, ShowShare, ShowLogin, ShowFeedback,
    ShowPolicy, ShowUserProtocol, ShowEvaluate, ShowFollow, ShowGameBanHao, GDPRUser, ShowMoreSetting,
}

public static class SDKExtension
{
    /// <summary>
    /// The privacy policy and the user agreement share one check, so they are available together,
    /// although Open leads to a different page for each.
    /// </summary>
    public static bool IsOpen(SDKOpenFunction function) => function switch
    {
        SDKOpenFunction.InstallVersion => SdkBridge.Call<bool>("isInstallVersion"),
        SDKOpenFunction.FirstStartVer => SdkBridge.Call<bool>("isFirstStartVer"),
        SDKOpenFunction.IsWifi => AppInfoManager.GetNetworkTypeStatic() == "wifi",
        SDKOpenFunction.isRootSystem => SdkBridge.Call<bool>("isRootSystem"),
        SDKOpenFunction.AdsVideo => AdsManager.IsCanShowVideo,
        SDKOpenFunction.VideoIsReady => AdsManager.isVideoReady,
        SDKOpenFunction.DrawVideo => AdsManager.IsDrawVideoReady,
        SDKOpenFunction.ShowShare => SdkBridge.Call<bool>("isShowShare"),
        SDKOpenFunction.ShowLogin => SdkBridge.Call<bool>("showLogin"),
        SDKOpenFunction.ShowFeedback => SdkBridge.Call<bool>("isShowFeedback"),
        SDKOpenFunction.ShowPolicy or SDKOpenFunction.ShowUserProtocol => SdkBridge.Call<bool>("isShowPolicy"),
        SDKOpenFunction.ShowEvaluate => SdkBridge.Call<bool>("isShowEvaluate"),
        SDKOpenFunction.ShowFollow => SdkBridge.Call<bool>("isShowFollow"),
        SDKOpenFunction.ShowGameBanHao => SdkBridge.Call<bool>("isShowGameBanHao"),
        SDKOpenFunction.GDPRUser => SdkBridge.Call<bool>("isGDPRUser"),
        SDKOpenFunction.ShowMoreSetting => SdkBridge.Call<bool>("isShowMoreSetting"),
        _ => false,
    };

    /// <summary>Opens the device's page for a feature.</summary>
    public static void Open(SDKOpenFunction function) => SdkBridge.Call(function switch
    {
        SDKOpenFunction.DrawVideo => "showDrawVideoStatic",
        SDKOpenFunction.ShowShare => "shareApp",
        SDKOpenFunction.ShowFeedback => "showFeedback",
        SDKOpenFunction.ShowPolicy => "gotoPrivacyPolicyStatic",
        SDKOpenFunction.ShowUserProtocol => "gotoTermsServiceStatic",
        SDKOpenFunction.ShowEvaluate => "showEvaluate",
        SDKOpenFunction.ShowGameBanHao => "showGameBanHao",
        SDKOpenFunction.GDPRUser => "showGDPR",
        SDKOpenFunction.ShowMoreSetting => "showMoreSetting",
        _ => function.ToString(),
    });

    /// <summary>Lets a button open the device's page for a feature, or hides the button if the device lacks it.</summary>
    public static void BindFunctionBtn(SDKOpenFunction function, Button button)
    {
        // Each call adds another handler, so bind a button only once; after a second call, one
        // click would open the page twice.
        button.Clicked += () => Open(function);
        // Checked only at this moment. If the answer can change later, as with VideoIsReady, the
        // caller has to update the button itself.
        button.GameObject.SetActive(IsOpen(function));
    }
}

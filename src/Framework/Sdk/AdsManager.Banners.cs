using Zoqa.Engine;

namespace GameFrame;

public enum BannerPos { Top, Bottom }

/// <summary>Adverts beside the game, where the device has such. They pay nothing, and nobody has to wait for their end.</summary>
public static partial class AdsManager
{
    /// <summary>There are videos to look on for whoever likes to.</summary>
    public static bool IsDrawVideoReady => !IsRunning && SdkBridge.Call<int>("getDrawVideoButtonStatusStatic") == 1;

    /// <summary>Lays a narrow one over an edge of the screen. It stays until the player leaves the game, or <see cref="HideBanner"/>.</summary>
    public static void ShowBanner(BannerPos place) => SdkBridge.Call("showBannerStatic", (int)place);

    public static void HideBanner() => SdkBridge.Call("hideBannerStatic");

    /// <summary>The share of the screen's height that a banner covers; 0 where there are none.</summary>
    public static float GetBannerSizeScale(BannerPos place) => SdkBridge.Call<float>("getBannerSizeScale", (int)place);

    /// <summary>Lets one fill a place on a screen, and go with it.</summary>
    /// <returns>False where there is none: the place keeps what it shows.</returns>
    public static bool ShowInformationFlow(RectTransform place) => SdkBridge.Call<bool>("showAdsStatic", place);

    public static void RemoveInformationFlow(RectTransform place) => SdkBridge.Call("removeAdsWidgetStatic", place);

    public static void ShowDrawVideo()
    {
        if (IsDrawVideoReady)
            SDKExtension.Open(SDKOpenFunction.DrawVideo);
    }
}

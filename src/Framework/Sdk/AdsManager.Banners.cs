using Zoqa.Engine;

namespace GameFrame;

public enum BannerPos { Top, Bottom }

// Adverts beside the game, if the device has any. The player gets no reward for them and can ignore them.
public static partial class AdsManager
{
    /// <summary>Whether the device offers a video that the player can watch without a reward.</summary>
    public static bool IsDrawVideoReady => !IsRunning && SdkBridge.Call<int>("getDrawVideoButtonStatusStatic") == 1;

    /// <summary>
    /// Shows a banner at an edge of the screen. It stays until <see cref="HideBanner"/>, or until the player leaves the game.
    /// </summary>
    public static void ShowBanner(BannerPos place) => SdkBridge.Call("showBannerStatic", (int)place);

    public static void HideBanner() => SdkBridge.Call("hideBannerStatic");

    /// <summary>Height of a banner as a share of the screen's height; 0 if the device has no banners.</summary>
    public static float GetBannerSizeScale(BannerPos place) => SdkBridge.Call<float>("getBannerSizeScale", (int)place);

    /// <summary>Fills a rectangle on a screen with an advert. It is removed together with the rectangle.</summary>
    /// <returns>False if there is no advert. The rectangle then stays as it is.</returns>
    public static bool ShowInformationFlow(RectTransform place) => SdkBridge.Call<bool>("showAdsStatic", place);

    public static void RemoveInformationFlow(RectTransform place) => SdkBridge.Call("removeAdsWidgetStatic", place);

    public static void ShowDrawVideo()
    {
        if (IsDrawVideoReady)
            SDKExtension.Open(SDKOpenFunction.DrawVideo);
    }
}

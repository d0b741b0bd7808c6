using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace Zoqa.Flow;

// Invented adverts for the game's own cities, which are only shown in tests. Taps go through them.
public partial class GameServices
{
    /// <summary>Height of a banner, as a fraction of the screen's height.</summary>
    const float BannerHeight = 0.08f;

    const double SecondsBetweenBreaks = 180;

    GameObject? banner;
    double nextBreak;

    public override bool showTimerInterstitial(string place)
    {
        if (!HasAdverts || Time.RealNow < nextBreak)
            return false;
        nextBreak = Time.RealNow + SecondsBetweenBreaks;
        Screens.Show<VideoBreakUI>(place);
        return true;
    }

    // Creates a rectangle in front of all screens and fills it with an advert.
    public override void showBannerStatic(int place)
    {
        hideBannerStatic();
        if (!HasAdverts)
            return;
        banner = GameObject.Rect("banner", Screens._GetUINode(nameof(EUINode.UIMessage)));
        var bottom = (BannerPos)place == BannerPos.Top ? 1 - BannerHeight : 0;
        banner.RectTransform.AnchorMin = new(0, bottom);
        banner.RectTransform.AnchorMax = new(1, bottom + BannerHeight);
        banner.RectTransform.SizeDelta = Vector2.Zero;
        showAdsStatic(banner.RectTransform);
    }

    public override void hideBannerStatic()
    {
        banner?.Destroy();
        banner = null;
    }

    public override float getBannerSizeScale(int place) => HasAdverts ? BannerHeight : 0;

    public override bool showAdsStatic(RectTransform place)
    {
        if (HasAdverts)
            BundleStore.Content.Load<Template>(AssetPath.Template("UI/Ads/Advert")).Instantiate(place);
        return HasAdverts;
    }

    public override void removeAdsWidgetStatic(RectTransform place) => place.GameObject.GetComponentInChildren<Advert>()?.GameObject.Destroy();

    public override int getDrawVideoButtonStatusStatic() => HasAdverts ? 1 : 0;

    public void showDrawVideoStatic() => Screens.Show<VideoBreakUI>(nameof(showDrawVideoStatic));
}

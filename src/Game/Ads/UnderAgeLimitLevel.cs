using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.UI;

namespace Zoqa.Ads;

/// <summary>Says on a button for whom the game is made, and tells more at a tap. Hidden where everybody may play, or the device says it itself.</summary>
public sealed class UnderAgeLimitLevel : Component, IUILang
{
    const int PageVersion = 2;

    /// <summary>In another language it may be another age.</summary>
    public void Refresh()
    {
        var age = SdkBridge.Call<int>("getAppInfoPageVersion") == PageVersion ? 0 : SdkBridge.Call<int>("getUnderAgeLimitLevelStatic");
        GameObject.SetActive(age != 0);
        GetComponent<Image>()?.Sprite = BundleStore.Content.Sprite(age switch { 16 => "pearl/age-16", 12 => "pearl/age-12", _ => "pearl/age-8" });
    }

    protected override void Start()
    {
        GetComponent<Button>()?.AddClick(static () => SdkBridge.Call("showEligibleAgeAlertStatic"));
        Refresh();
    }
}

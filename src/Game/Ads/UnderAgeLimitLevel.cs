using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.UI;

namespace Zoqa.Ads;

/// <summary>
/// A button with the minimum age for the game, which explains it when tapped. Hidden if there is none or if the device shows it.
/// </summary>
public sealed class UnderAgeLimitLevel : Component, IUILang
{
    const int PageVersion = 2;

    /// <summary>Updates the age, which depends on the language.</summary>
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

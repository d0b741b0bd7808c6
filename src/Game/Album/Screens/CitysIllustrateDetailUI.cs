/*
 * Shows one place, given as the argument, with its picture, story and drinks. Everything is filled
 * once in Awake, so another place needs a newly opened screen.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The description of a place and its drinks. The game opens <see cref="NewCitysIllustrateDetailUI"/> instead.
/// </summary>
public sealed class CitysIllustrateDetailUI : BaseUI
{
    /// <summary>
    /// Fraction of the screen height that ViewRect may reach before StoryPanel shrinks the text
    /// instead.
    /// </summary>
    const float MaxHeight = 0.8f;

    public CitysIllustrateDetailUI()
    {
        OpenAnim = EUIAnim.ScaleIn;
        CloseAnim = EUIAnim.ScaleOut;
        OpenSound = AudioDefine.page;
    }

    protected override void Awake()
    {
        CloseBy("BlockBtn");
        var place = GetArg<CityConfig>()!;
        // Cities of the main game have their pictures in an atlas. Other places load a texture of
        // their own by its path.
        var isCity = ConfigMgr.GetTypeByID(place.id) == MilkType.MainGame;
        if (isCity)
            Get<Image>("CityIcon").SetSpriteNew(place.imageName, AtlasConst.CityIconAtlasName);
        else
            Get<Image>("CityIcon").SetTexturesSprite("CityEventIcon/" + place.imageName);
        Get<Text>("CityName").SetLang(place.name);
        new StoryPanel(Get<Text>("Describe"), MaxHeight, Get<RectTransform>("ViewRect")).Show(Lang.Text(place.cityDescript));
        Get<CityIllustrateMilkTeaScrollView>("MilkTeaScrollView").Init(place);
        Get("btn_wxShare").SetActive(ShareControl.I.IsOpen);
        Get<Button>("btn_wxShare").AddClick(() => ShareControl.I.Share(nameof(CitysIllustrateDetailUI), Get<RectTransform>("card")));
    }
}

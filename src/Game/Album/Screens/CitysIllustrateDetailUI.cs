using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A single place with its story, and with its drinks in one row. A tap beside it closes it. No door of this game leads here.</summary>
public sealed class CitysIllustrateDetailUI : BaseUI
{
    const float Highest = 0.8f;

    public CitysIllustrateDetailUI() => (OpenAnim, CloseAnim, OpenSound) = (EUIAnim.ScaleIn, EUIAnim.ScaleOut, AudioDefine.page);

    protected override void Awake()
    {
        CloseBy("BlockBtn");
        var place = GetArg<CityConfig>()!;
        var isCity = ConfigMgr.GetTypeByID(place.id) == MilkType.MainGame;
        if (isCity)
            Get<Image>("CityIcon").SetSpriteNew(place.imageName, AtlasConst.CityIconAtlasName);
        else
            Get<Image>("CityIcon").SetTexturesSprite("CityEventIcon/" + place.imageName);
        Get<Text>("CityName").SetLang(place.name);
        new StoryPanel(Get<Text>("Describe"), Highest, Get<RectTransform>("ViewRect")).Show(Lang.Text(place.cityDescript));
        Get<CityIllustrateMilkTeaScrollView>("MilkTeaScrollView").Init(place);
        Get("btn_wxShare").SetActive(ShareControl.I.IsOpen);
        Get<Button>("btn_wxShare").AddClick(() => ShareControl.I.Share(nameof(CitysIllustrateDetailUI), Get<RectTransform>("card")));
    }
}

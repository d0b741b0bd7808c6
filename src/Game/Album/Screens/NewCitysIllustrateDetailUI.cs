using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A postcard: a place, what is written about it, and what one drinks there. Who sees it has read it.</summary>
public sealed class NewCitysIllustrateDetailUI : AlbumCard<CityConfig>
{
    readonly DynamicListProvider<MilkTeaConfig> menu = new();

    protected override List<CityConfig> All => GetArg<List<CityConfig>>()!;

    protected override void Awake()
    {
        Get<DynamicList>("dynamicList").InitRendererList<CityMilkTeaItem>(menu);
        var (story, pearl) = (Get<ScrollRect>("TexScrollView"), Get<ScrollViewVerticalBar>("TexHandleBar"));
        pearl.ScrollEvent += story.ScrollVertically;
        story.ValueChanged += position => pearl.UpdateBar(position.Y);
        Get("btn_wxShare").SetActive(ShareControl.I.IsOpen);
        Get<Button>("btn_wxShare").AddClick(() => ShareControl.I.Share(nameof(NewCitysIllustrateDetailUI), Get<RectTransform>("card")));
        base.Awake();
    }

    protected override bool IsKnown(CityConfig place) => Places.IsKnown(place);

    protected override void Show(CityConfig place)
    {
        IllustrateControl.I.VisitedCityById(place.id);
        var (name, story, picture) = (Get<Text>("cityName"), Get<Text>("Describe"), Get<Image>("imgCityIcon"));
        name.SetLang(place.name);
        story.SetLang(place.cityDescript);
        story.RectTransform.SetSize(Axis.Vertical, story.PreferredHeight);
        Get<ScrollRect>("TexScrollView").ScrollVertically(1);
        Get("TextBar").SetActive(story.PreferredHeight > Get<RectTransform>("TexScrollView").Size.Y);
        if (ConfigMgr.GetTypeByID(place.id) == MilkType.MainGame)
            picture.SetSpriteNew(place.imageName, AtlasConst.CityIconAtlasName);
        else
            picture.SetTexturesSprite("CityEventIcon/" + place.imageName);
        Get<Image>("imgCityView").ShowCity(place.BareBg);
        menu.datas = ConfigMgr.Instance.GetCityMilkTeaConfigListByTypeID(place.id) ?? [];
        menu.UpdateList();
        MsgDispatcher.SendMessage(GlobalEventType.NewCitysIllDetail_Locat, place);
    }
}

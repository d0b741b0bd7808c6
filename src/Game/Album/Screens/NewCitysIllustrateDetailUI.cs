/*
 * Shows one place from the list that is passed as the argument. Awake connects the list of drinks
 * and the scroll bar, and Show then replaces the contents for each place. At its end, Show sends a
 * message with the place, by which the album screens scroll to the same postcard.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The postcard of a place, with a description and the drinks. Opening it marks it as read.</summary>
public sealed class NewCitysIllustrateDetailUI : AlbumCard<CityConfig>
{
    readonly DynamicListProvider<MilkTeaConfig> menu = new();

    protected override List<CityConfig> All => GetArg<List<CityConfig>>()!;

    protected override void Awake()
    {
        Get<DynamicList>("dynamicList").InitRendererList<CityMilkTeaItem>(menu);
        var story = Get<ScrollRect>("TexScrollView");
        var bar = Get<ScrollViewVerticalBar>("TexHandleBar");
        // The bar and the text drive each other: dragging the bar scrolls the text, and scrolling
        // the text moves the bar.
        bar.ScrollEvent += story.ScrollVertically;
        story.ValueChanged += position => bar.UpdateBar(position.Y);
        Get("btn_wxShare").SetActive(ShareControl.I.IsOpen);
        Get<Button>("btn_wxShare").AddClick(() => ShareControl.I.Share(nameof(NewCitysIllustrateDetailUI), Get<RectTransform>("card")));
        base.Awake();
    }

    protected override bool IsKnown(CityConfig place) => Places.IsKnown(place);

    protected override void Show(CityConfig place)
    {
        // The visit is recorded before the message at the end, so that albums which redraw on the
        // message already find it.
        IllustrateControl.I.VisitedCityById(place.id);
        var name = Get<Text>("cityName");
        var story = Get<Text>("Describe");
        var picture = Get<Image>("imgCityIcon");
        name.SetLang(place.name);
        story.SetLang(place.cityDescript);
        story.RectTransform.SetSize(Axis.Vertical, story.PreferredHeight);
        Get<ScrollRect>("TexScrollView").ScrollVertically(1);
        // The bar appears only if the text is higher than its window.
        Get("TextBar").SetActive(story.PreferredHeight > Get<RectTransform>("TexScrollView").Size.Y);
        if (ConfigMgr.GetTypeByID(place.id) == MilkType.MainGame)
            picture.SetSpriteNew(place.imageName, AtlasConst.CityIconAtlasName);
        else
            picture.SetTexturesSprite("CityEventIcon/" + place.imageName);
        Get<Image>("imgCityView").ShowCity(place.BareBg);
        // A place without drinks gives null, which becomes an empty list, so the drinks of the
        // previous place disappear.
        menu.datas = Tables.GetCityMilkTeaConfigListByTypeID(place.id) ?? [];
        menu.UpdateList();
        MsgDispatcher.SendMessage(GlobalEventType.NewCitysIllDetail_Locat, place);
    }
}

/*
 * Adds a page of fairs and a row of tabs to the list of cities. The base class fills the cities
 * and follows their postcards, while Follow does the same for the fairs. Both listen to the same
 * message, and each skips places that are not in its own list.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The album with the postcards of all cities and, on a second page, of the fairs.</summary>
public sealed class NewCitysIllustrateUI : CitysIllustrateUI
{
    readonly DynamicListProvider<AlbumFair> fairs = new();

    protected override void Awake()
    {
        base.Awake();
        var pages = Get<PageSlider>("window");
        var tabs = new TabRow(pages, Get<RectTransform>("TabIcon"));
        // A tab turns to the page with its own number, so pages and tabs must be added in the same
        // order. The first page needs no action, because the base class has already filled it.
        pages.Add(Get<RectTransform>("CityScrollView"));
        pages.Add(Get<RectTransform>("ActivityScrollView"), ShowFairs);
        tabs.Add(Get<Button>("MainCityBtn"), Get("mainCityTextSelect"), Get("mainCityTextUnselect"));
        tabs.Add(Get<Button>("ActivityBtn"), Get("activityTextSelect"), Get("activityTextUnselect"));
        tabs.Begin();
        pages.Open(0);
        Listen(GlobalEventType.NewCitysIllDetail_Locat, args => Follow((CityConfig)args[0]));
    }

    void ShowFairs()
    {
        var list = Get<ScrollRect>("ActivityScrollView");
        var bar = Get<ScrollViewVerticalBar>("HandleBar_activity");
        bar.ScrollEvent += list.ScrollVertically;
        list.ValueChanged += position => bar.UpdateBar(position.Y);
        fairs.datas = AlbumFair.All();
        Get<DynamicList>("dynamicList").InitRendererList<NewIlluMilkTeaItem>(fairs);
        // Starts at the first fair with an unread postcard. Without one, FindIndex gives -1, which
        // becomes 0, the start of the list. The places of a fair can contain null.
        var first = fairs.datas.FindIndex(static fair => fair.Places.Any(static place => place != null && Places.IsNew(place)));
        fairs.CenteredWithIndex(Math.Max(0, first));
    }

    /// <summary>Scrolls to the fair whose postcard the player has just read.</summary>
    void Follow(CityConfig place)
    {
        var index = fairs.datas.FindIndex(fair => fair.Places.Any(other => other?.id == place.id));
        if (index < 0)
            return;
        fairs.RefreshSoft();
        fairs.CenteredWithIndex(index);
    }
}

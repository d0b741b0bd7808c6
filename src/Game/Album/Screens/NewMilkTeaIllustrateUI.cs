/*
 * Replaces the plain drink and guest grids of the base class with pages that contain smaller pages
 * of their own. The Awake of the base class calls AddPages, which registers AddDrinks and
 * AddGuests as the actions that fill the two outer pages. Each of them builds its inner lists and
 * tabs through ListPages. One hint bubble serves the whole screen: a message shows it, and any
 * scrolling or page movement hides it.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The album of drinks, guests and dancers. Drinks are grouped by city and event, and guests also have lists by kind.
/// </summary>
public sealed class NewMilkTeaIllustrateUI : MilkTeaIllustrateUI
{
    /// <summary>Maximum distance of a hint from the centre. Farther out, it would not fit on the screen.</summary>
    const float MaxTipDistance = 310;

    TipBubble tip = null!;

    static IllustrateControl Album => IllustrateControl.I;

    protected override void Awake()
    {
        tip = new(Get("unlockTipAnim"), Get<Text>("texUnlockCharacterTip"));
        base.Awake();
        // The bubble does not move with the lists, so it would point at the wrong place after
        // scrolling. Inactive objects are included, because lists on hidden pages can scroll
        // later.
        foreach (var list in gameObject.GetComponentsInChildren<ScrollRect>(includeInactive: true))
            list.ValueChanged += _ => tip.Hide();
        foreach (var pages in gameObject.GetComponentsInChildren<PageSlider>(includeInactive: true))
            pages.Moved += _ => tip.Hide();
        Listen(GlobalEventType.ShowCharacterUnlockTip, args =>
        {
            var bubble = Get<RectTransform>("unlockTipAnim");
            // The message carries the text first and the position second. The bubble is placed
            // there, and then its distance from its anchor is limited: an X of 400 becomes 310,
            // and -400 becomes -310.
            bubble.Position = (Vector3)args[1];
            bubble.AnchoredPosition = bubble.AnchoredPosition with { X = Math.Clamp(bubble.AnchoredPosition.X, -MaxTipDistance, MaxTipDistance) };
            tip.Show((string)args[0]);
        });
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        // The guide sets this flag itself when it opens, so it is not shown again while the flag
        // stays set.
        if (!GuideControl.I.IsHasPopWXCollectionUI)
            Screens.Show<WXCollectionGuideUI>();
    }

    /// <summary>
    /// The order is fixed: the base class adds the dancers after this call and opens a page by the
    /// number of its PageType, so drinks must come first and guests second. Exactly one page is
    /// added for the guests, whichever way the setting goes.
    /// </summary>
    protected override void AddPages(PageSlider pages)
    {
        pages.Add(Get<RectTransform>("MilkTeaScrollViewContent"), AddDrinks);
        if (new ZoqaNewCharHandbookParam().ReadConfig().isOpen)
            pages.Add(Get<RectTransform>("CharacterScrollViewContent"), AddGuests);
        else
            pages.Add(Get<RectTransform>("CharactorScrollView"), Get<CharacterScrollView>("CharactorScrollView").Init);
    }

    void AddDrinks()
    {
        var pages = new ListPages(this, Get<PageSlider>("MilkTeaScrollViewContent"), Get<RectTransform>("TabMilkIcon"));
        // The list starts at the first drink with an unclaimed reward, even if the player does not
        // know that drink yet.
        pages.Add("MilkTeaScrollViewRect", "MilkTeaScrollBar", () =>
            ShowDrinks("dynamicList", "objBgContent", DrinkGroup.OfCities(), static drink => !Album.IsClaimMilkTeaRewardById(drink.id)));
        var hasEvents = DrinkGroup.OfEvents().Any();
        Get("Tabs").SetActive(hasEvents);
        if (hasEvents)
            AddEvents(pages);
        else
            FillPlaceOfTabs("MilkTeaScrollViewRect", "MilkTeaScrollBar");
        pages.Begin();
    }

    /// <summary>Makes objects higher, because there are no tabs above them.</summary>
    void FillPlaceOfTabs(params ReadOnlySpan<string> names)
    {
        var height = Get<RectTransform>("Tabs").Size.Y;
        foreach (var name in names)
        {
            var area = Get<RectTransform>(name);
            // With the pivot in the middle, extra height spreads both ways. If the tabs are 80
            // high, the area grows by 80 and moves up by 40, so its lower edge stays where it was.
            area.SetSize(Axis.Vertical, area.Size.Y + height);
            area.AnchoredPosition += new Vector2(0, height / 2);
        }
    }

    /// <summary>Adds a list with the drinks of fairs, festivals and the rooftop, beside the list of the cities.</summary>
    void AddEvents(ListPages pages)
    {
        // Unlike the list of cities, this one starts at a drink that the player already knows and
        // whose reward is still unclaimed.
        pages.Add("EvMilkTeaScrollViewRect", "MilkTeaScrollBar_ev", () => ShowDrinks(
            "dynamicList_ev", "objBgContent_ev", DrinkGroup.OfEvents(),
            static drink => Album.IsUnlockMilkTeaById(drink.id) && !Album.IsClaimMilkTeaRewardById(drink.id)));
        pages.AddTab("MainCityMilkBtn", "mainCityTextSelect", "mainCityTextUnselect");
        pages.AddTab("ActivityMilkBtn", "activityTextSelect", "activityTextUnselect");
    }

    /// <param name="isFirst">The list starts at the first drink for which this returns true.</param>
    void ShowDrinks(string list, string backgrounds, IEnumerable<DrinkGroup> groups, Predicate<MilkTeaConfig> isFirst)
    {
        var drinks = new DrinkPages();
        drinks.Show(Get<DynamicList>(list), Get(backgrounds).Transform, groups);
        drinks.GoTo(isFirst);
    }

    void AddGuests()
    {
        var guests = AlbumGuest.All();
        var pages = new ListPages(this, Get<PageSlider>("CharacterScrollViewContent"), null);
        // The other three lists share out the guests of this one without overlap. A guest who is
        // both famous and a visitor appears only among the famous ones.
        Add("Total", "TotalCharDynamicList", "total", static _ => true);
        Add("Normal", "normalCharDynamicList", "normal", static guest => !guest.IsVisitor && !guest.IsFamous);
        Add("Activity", "activityChardynamicList", "activity", static guest => guest.IsVisitor && !guest.IsFamous);
        Add("Specail", "specailChardynamicList", "specail", static guest => guest.IsFamous, "SpecialCharBtn");
        pages.Begin();

        // Builds the object names from the parts: "Total" gives TotalCharScrollViewRect,
        // TotalCharScrollBar and TotalCharBtn, and "total" gives totalOn and totalOff. The
        // spelling must match the objects, so a button that does not follow the pattern is passed
        // as the tab.
        void Add(string page, string list, string word, Predicate<AlbumGuest> isIncluded, string? tab = null)
        {
            var photos = new DynamicListProvider<AlbumGuest> { datas = guests.FindAll(isIncluded) };
            pages.Add(page + "CharScrollViewRect", page + "CharScrollBar",
                () => Get<DynamicList>(list).InitRendererList<NewCharIllustreateItem>(photos));
            pages.AddTab(tab ?? page + "CharBtn", word + "On", word + "Off");
        }
    }
}

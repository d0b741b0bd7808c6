using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

public enum PageType { MilkTea, Character, DaceRole }

/// <summary>
/// The album with a page for drinks, one for guests, and one for dancers while there is a party to dance at. It can be opened at
/// each of them. This one shows plain grids, and no door of this game leads here: its album is <see cref="NewMilkTeaIllustrateUI"/>.
/// </summary>
public class MilkTeaIllustrateUI : AlbumUI
{
    /// <summary>Where tabs stand when there are only two, from the middle.</summary>
    const float PlaceOfTwo = 189;

    static bool HasDancers => IllustrateControl.HasDancers;

    protected override void Awake()
    {
        CloseBy("BackBtn");
        Get("DaceRoleBtn").SetActive(HasDancers);
        Get("DaceRoleScrollView").SetActive(HasDancers);
        if (!HasDancers)
            foreach (var (tab, place) in ((string, float)[])[("MilkTeaBtn", -PlaceOfTwo), ("CharacterBtn", PlaceOfTwo)])
                Get<RectTransform>(tab).AnchoredPosition = new(place, 0);
        var pages = Get<PageSlider>("window");
        var tabs = new TabRow(pages, Get<RectTransform>("TabIcon"));
        AddPages(pages);
        tabs.Add(Get<Button>("MilkTeaBtn"), Get("MilkTeaTextSelect"), Get("MilkTeaTextUnselect"));
        tabs.Add(Get<Button>("CharacterBtn"), Get("CharacterTextSelect"), Get("CharacterTextUnselect"));
        if (HasDancers)
        {
            pages.Add(Get<RectTransform>("DaceRoleScrollView"), Get<DanceRoleScrollView>("DaceRoleScrollView").Init);
            tabs.Add(Get<Button>("DaceRoleBtn"), Get("DaceRoleTextSelect"), Get("DaceRoleTextUnselect"));
        }
        tabs.Begin();
        pages.Turned += ShowDots;
        ShowDots(pages.Page);
        pages.Open((int)GetArg<PageType>());
    }

    protected virtual void AddPages(PageSlider pages)
    {
        pages.Add(Get<RectTransform>("MilkTeaScrollView"), Get<MilkTeaScrollView>("MilkTeaScrollView").Init);
        pages.Add(Get<RectTransform>("CharactorScrollView"), Get<CharacterScrollView>("CharactorScrollView").Init);
    }

    /// <summary>Who is on a page sees himself what is new there.</summary>
    void ShowDots(int page)
    {
        Get("RedDotTabControlNode_Milk").SetActive(page != (int)PageType.MilkTea);
        Get("RedDotTabControlNode_Role").SetActive(page != (int)PageType.DaceRole);
    }
}

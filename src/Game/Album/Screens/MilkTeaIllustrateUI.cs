using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The pages of the album.</summary>
public enum PageType { MilkTea, Character, DaceRole }

/// <summary>
/// The album with pages for drinks, guests and, if the game has the party, dancers. The argument is the page to open. This class
/// has simple grids. The game opens <see cref="NewMilkTeaIllustrateUI"/>, which replaces them with grouped lists.
/// </summary>
public class MilkTeaIllustrateUI : AlbumUI
{
    /// <summary>Distance of the tabs from the centre if there are only two.</summary>
    const float TabDistance = 189;

    static bool HasDancers => IllustrateControl.HasDancers;

    protected override void Awake()
    {
        CloseBy("BackBtn");
        Get("DaceRoleBtn").SetActive(HasDancers);
        Get("DaceRoleScrollView").SetActive(HasDancers);
        if (!HasDancers)
            foreach (var (tab, place) in ((string, float)[])[("MilkTeaBtn", -TabDistance), ("CharacterBtn", TabDistance)])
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

    /// <summary>Hides the red dot of the open page, because the player already sees what is new there.</summary>
    void ShowDots(int page)
    {
        Get("RedDotTabControlNode_Milk").SetActive(page != (int)PageType.MilkTea);
        Get("RedDotTabControlNode_Role").SetActive(page != (int)PageType.DaceRole);
    }
}

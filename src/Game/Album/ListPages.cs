using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>Lists side by side on a sheet of the album, each with a tab, and with a pearl beside it where it is longer than the sheet.</summary>
/// <param name="mark">See <see cref="TabRow"/>.</param>
sealed class ListPages(UIObject screen, PageSlider pages, RectTransform? mark)
{
    readonly TabRow tabs = new(pages, mark);
    readonly List<(ScrollRect List, GameObject Rail)> lists = [];

    public void Add(string view, string rail, Action fill)
    {
        var (list, way) = (screen.Get<ScrollRect>(view), screen.Get(rail));
        var pearl = way.GetComponentInChildren<ScrollViewVerticalBar>(includeInactive: true)!;
        pearl.ScrollEvent += list.ScrollVertically;
        list.ValueChanged += position => pearl.UpdateBar(position.Y);
        lists.Add((list, way));
        pages.Add(list.GameObject.RectTransform, fill);
    }

    public void AddTab(string tab, string open, string closed) => tabs.Add(screen.Get<Button>(tab), screen.Get(open), screen.Get(closed));

    /// <summary>Call it when all lists are there.</summary>
    public void Begin()
    {
        tabs.Begin();
        pages.Moved += _ => ShowRail();
        pages.Open(0);
    }

    void ShowRail()
    {
        for (var i = 0; i < lists.Count; i++)
            lists[i].Rail.SetActive(i == pages.Page && lists[i].List.Vertical);
    }
}

using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>The lists on a page of the album. Each has a tab, and a scroll bar if it does not fit.</summary>
/// <param name="mark">The mark of the <see cref="TabRow"/>.</param>
sealed class ListPages(UIObject screen, PageSlider pages, RectTransform? mark)
{
    readonly TabRow tabs = new(pages, mark);
    readonly List<(ScrollRect List, GameObject Bar)> lists = [];

    /// <param name="view">Name of the object with the list.</param>
    /// <param name="bar">Name of the object with its scroll bar.</param>
    /// <param name="fill">Called before the list is shown for the first time.</param>
    public void Add(string view, string bar, Action fill)
    {
        var list = screen.Get<ScrollRect>(view);
        var rail = screen.Get(bar);
        var handle = rail.GetComponentInChildren<ScrollViewVerticalBar>(includeInactive: true)!;
        handle.ScrollEvent += list.ScrollVertically;
        list.ValueChanged += position => handle.UpdateBar(position.Y);
        lists.Add((list, rail));
        pages.Add(list.GameObject.RectTransform, fill);
    }

    public void AddTab(string tab, string open, string closed) => tabs.Add(screen.Get<Button>(tab), screen.Get(open), screen.Get(closed));

    /// <summary>Opens the first list. Call this after adding all lists and tabs.</summary>
    public void Begin()
    {
        tabs.Begin();
        pages.Moved += _ => ShowBar();
        pages.Open(0);
    }

    void ShowBar()
    {
        for (var i = 0; i < lists.Count; i++)
            lists[i].Bar.SetActive(i == pages.Page && lists[i].List.Vertical);
    }
}

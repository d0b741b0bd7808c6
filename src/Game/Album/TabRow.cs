using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>
/// The tabs of a <see cref="PageSlider"/>, in the order of its pages. A mark moves to the tab of the open page.
/// </summary>
/// <param name="mark">Null if the tabs need no mark.</param>
sealed class TabRow(PageSlider pages, RectTransform? mark)
{
    readonly List<(float Place, GameObject Open, GameObject Closed)> tabs = [];

    /// <param name="open">Visible while the page of the tab is open.</param>
    /// <param name="closed">Visible while another page is open.</param>
    public void Add(Button tab, GameObject open, GameObject closed)
    {
        var page = tabs.Count;
        tabs.Add((tab.GameObject.RectTransform.AnchoredPosition.X, open, closed));
        tab.AddClick(() => pages.TurnTo(page));
    }

    /// <summary>Connects the tabs with the pages. Call this after adding all tabs.</summary>
    public void Begin()
    {
        Show(pages.Page);
        pages.Moved += Follow;
        pages.Turned += page =>
        {
            AudioControl.I.PlayAudio(AudioDefine.page);
            Show(page);
        };
    }

    void Show(int page)
    {
        for (var i = 0; i < tabs.Count; i++)
        {
            tabs[i].Open.SetActive(i == page);
            tabs[i].Closed.SetActive(i != page);
        }
    }

    void Follow(float position)
    {
        if (tabs.Count == 0)
            return;
        var left = Math.Min((int)position, tabs.Count - 1);
        var right = Math.Min(left + 1, tabs.Count - 1);
        mark?.AnchoredPosition = mark.AnchoredPosition with { X = float.Lerp(tabs[left].Place, tabs[right].Place, position - left) };
    }
}

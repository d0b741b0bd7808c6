using System.Numerics;
using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>The pages of a shop, each with a tab.</summary>
/// <param name="first">Number of the page that is open at first; 0 for none.</param>
/// <param name="show">Called when another page was opened, to show its products.</param>
public sealed class StorePages(BaseUI stall, int first, Action show)
{
    readonly OrderedDictionary<int, StorePage2Item> tabs = [];

    public int OpenPage { get; private set; } = first;

    public void Add(int page, string name, int[] stores)
    {
        var tab = new StorePage2Item(name, stores, () => TurnTo(page));
        tab.Instantiate(stall.Get("StorePage2Item"), stall.Get("TabGroup").Transform);
        tab.SetSelected(page == OpenPage);
        tabs.Add(page, tab);
    }

    /// <summary>Adds the pages of the sweet shop.</summary>
    public void AddSweets()
    {
        foreach (var page in ShopControl.I.Pages)
            Add(page, $"store_pageName{page}", ShopControl.StoresOf(page));
    }

    /// <summary>The tab of a page; null if there is no such page.</summary>
    public StorePage2Item? Find(int page) => tabs.GetValueOrDefault(page);

    /// <param name="page">Number of the page. If it does not exist, the first page opens.</param>
    public void TurnTo(int page)
    {
        page = tabs.ContainsKey(page) ? page : tabs.Keys.FirstOrDefault();
        if (OpenPage == page)
            return;
        OpenPage = page;
        foreach (var (number, tab) in tabs)
            tab.SetSelected(number == page);
        show();
        var shelves = stall.Get<ScrollRect>("ShopPage");
        shelves.StopMovement();
        shelves.NormalizedPosition = Vector2.UnitY;
    }

    /// <summary>Updates the red dots.</summary>
    public void Refresh()
    {
        foreach (var tab in tabs.Values)
            tab.Refresh();
    }

    public void Dispose()
    {
        foreach (var tab in tabs.Values)
            tab.Dispose();
    }
}

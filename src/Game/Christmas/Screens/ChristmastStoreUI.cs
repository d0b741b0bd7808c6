using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The gingerbread house. Behind its own shelf there are the pages of the sweet shop.</summary>
public sealed class ChristmastStoreUI() : FestivalStoreUI(House, ItemHConst.Item_Gingerbread, "Store_ChristmasStore_Exchange", LackOfGingerbread)
{
    /// <summary>Its own shelf, and the number of that page.</summary>
    const int House = 3001;

    const string LackOfGingerbread = "Store_ChristmasStore_NotEnough";

    readonly OrderedDictionary<int, StorePage2Item> tabs = [];
    int page = House;

    protected override int[] Stores => page == House ? base.Stores : ShopControl.StoresOf(page);

    protected override long TimeLeft => ChristmasActControl.Until(ChristmasActControl.I.Timeline.EntryCloseTime);

    public override void Dispose()
    {
        foreach (var tab in tabs.Values)
            tab.Dispose();
        base.Dispose();
    }

    protected override void Awake()
    {
        base.Awake();
        AddTab(House, "store_3001", base.Stores);
        foreach (var other in ShopControl.I.Pages)
            AddTab(other, $"store_pageName{other}", ShopControl.StoresOf(other));
        tabs[House].Choose(true);
    }

    protected override void ShowGoods(object[] args)
    {
        base.ShowGoods(args);
        foreach (var tab in tabs.Values)
            tab.Refresh();
    }

    /// <summary>The other pages take stickers and coins.</summary>
    protected override void ShowPurse(object[] args)
    {
        base.ShowPurse(args);
        Get("wallet").SetActive(page != House);
        Get<Text>("txt_stickers").Value = ItemhControl.I.GetItemCount(ItemHConst.Item_Tiezhi).ToBigNumExtension();
        Get<Text>("txt_coins").Value = ItemhControl.I.GetItemCount(ItemHConst.ItemId_Gold).ToBigNumExtension();
    }

    void AddTab(int number, string name, int[] stores)
    {
        var tab = new StorePage2Item(name, stores, () => ShowPage(number));
        tab.Instantiate(Get("StorePage2Item"), Get("TabGroup").Transform);
        tabs.Add(number, tab);
    }

    void ShowPage(int shown)
    {
        if (page == shown)
            return;
        page = shown;
        Choice.LackText = page == House ? LackOfGingerbread : null;
        foreach (var (number, tab) in tabs)
            tab.Choose(number == page);
        ShowGoods([]);
        ShowPurse([]);
        Shelves.StopMovement();
        Shelves.NormalizedPosition = Vector2.UnitY;
    }
}

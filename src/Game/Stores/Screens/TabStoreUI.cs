/*
 * Offers a tab for each listed store of type 0 that has goods, and shows the products of the
 * chosen one. Awake prepares the cells, buttons and listeners, then Refresh adds the tabs and
 * opens the first suitable store. OpenStall switches stores, while ShowGoods redraws the current
 * one and also answers product and shop events.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The market: a stall for each store, with its products in a list.</summary>
public sealed class TabStoreUI : BaseUI
{
    readonly List<StorePageItem> tabs = [];
    ProductCells<ShopItem>? cells;
    RefreshButtons buttons = null!;
    Store? store;

    public override void Refresh()
    {
        foreach (var open in ActivityControl.I.All<Store>())
        {
            if (open.StoreConfig.type != 0 || !ShopControl.I.HasGoods(open.StoreConfig.id))
                continue;
            var tab = new StorePageItem(open, OpenStall);
            tab.Instantiate(Get("StorePageItem"), Get("TabGroup").Transform);
            tabs.Add(tab);
            // The tab is already in the list here, so OpenStall colours it as well. Later tabs
            // only need to learn which store is open.
            if (store == null)
                OpenStall(open);
            tab.ShowSelection(store!);
        }
        this.ShowPurses();
    }

    public override void Dispose()
    {
        cells?.Dispose();
        foreach (var tab in tabs)
            tab.Dispose();
        // Closes the report of the last open stall; OpenStall does the same for each stall it
        // leaves.
        store?.SendReport(Report.activity_complete);
        base.Dispose();
    }

    protected override void Awake()
    {
        var dialog = new PurchaseDialog(this);
        cells = new(() => new(dialog), Get("ShopItem"), Get("content").Transform);
        buttons = new(this);
        Get<Button>("btnClose").AddClick(CloseSelf);
        Listen(GlobalEventType.Item_ItemChange, _ => this.ShowPurses());
        Listen(GlobalEventType.ItemUI_ProductReward, _ => ShowGoods());
        Listen(GlobalEventType.ItemUI_ProductReset, _ => ShowGoods());
        Listen(GlobalEventType.CommonGameModule_Store_RefreshShopList, _ => ShowGoods());
        EverySecond(buttons.Tick);
    }

    void OpenStall(Store chosen)
    {
        // Tapping the open stall again must not send another pair of reports or scroll the list
        // back to the top.
        if (store == chosen)
            return;
        store?.SendReport(Report.activity_complete);
        store = chosen;
        store.SendReport(Report.activity_enter);
        Get<Text>("title").SetLang(store.StoreConfig.name.key);
        foreach (var tab in tabs)
            tab.ShowSelection(chosen);
        ShowGoods();
        Get<ScrollRect>("list").NormalizedPosition = Vector2.UnitY;
    }

    /// <summary>Shows the products of the current stall. Those that the player can pay for come first.</summary>
    void ShowGoods()
    {
        // Events can arrive before a stall is open, or when no store qualified.
        if (store == null)
            return;
        cells!.Show(store.Goods.OrderByDescending(CanPay).ThenBy(static product => product.Config.id));
        buttons.Show(store);

        static bool CanPay(Product product) => product.Way is { } way && ItemhControl.I.CanPay(product.PriceOf(way, 1));
    }
}

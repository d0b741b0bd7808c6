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
        foreach (var open in ActivityControl.I.All<Store>().Where(static store => store.StoreConfig.type == 0 && ShopControl.I.HasGoods(store.StoreConfig.id)))
        {
            var tab = new StorePageItem(open, Choose);
            tab.Instantiate(Get("StorePageItem"), Get("TabGroup").Transform);
            tabs.Add(tab);
            if (store == null)
                Choose(open);
            tab.Choose(store!);
        }
        this.ShowPurses();
    }

    public override void Dispose()
    {
        cells?.Dispose();
        foreach (var tab in tabs)
            tab.Dispose();
        store?.SendReport(Report.activity_complete);
        base.Dispose();
    }

    protected override void Awake()
    {
        cells = new(static () => new(), Get("ShopItem"), Get("content").Transform);
        buttons = new(this);
        Get<Button>("btnClose").AddClick(CloseSelf);
        Listen(GlobalEventType.Item_ItemChange, _ => this.ShowPurses());
        foreach (var change in (string[])[GlobalEventType.ItemUI_ProductReward, GlobalEventType.ItemUI_ProductReset, GlobalEventType.CommonGameModule_Store_RefreshShopList])
            Listen(change, _ => ShowGoods());
        EverySecond(buttons.Tick);
    }

    void Choose(Store chosen)
    {
        if (store == chosen)
            return;
        store?.SendReport(Report.activity_complete);
        store = chosen;
        store.SendReport(Report.activity_enter);
        Get<Text>("title").SetLang(store.StoreConfig.name.key);
        foreach (var tab in tabs)
            tab.Choose(chosen);
        ShowGoods();
        Get<ScrollRect>("list").NormalizedPosition = Vector2.UnitY;
    }

    /// <summary>Shows the products of the current stall. Those that the player can pay for come first.</summary>
    void ShowGoods()
    {
        if (store == null)
            return;
        cells!.Show(store.Goods.OrderByDescending(static good => good.Way is { } way && ItemhControl.I.CanPay(good.PriceOf(way, 1))).ThenBy(static good => good.Config.id));
        buttons.Show(store);
    }
}

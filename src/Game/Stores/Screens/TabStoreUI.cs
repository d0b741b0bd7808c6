using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The market: a stall for each store, with all goods in a list.</summary>
public sealed class TabStoreUI : BaseUI
{
    readonly List<StorePageItem> tabs = [];
    readonly List<ShopItem> cells = [];
    RefreshButtons buttons = null!;
    Store? store;

    public override void Refresh()
    {
        foreach (var open in ActivityControl.I.All<Store>().Where(static store => store.IsLaunched && store.StoreConfig.type == 0))
        {
            var tab = new StorePageItem(open, Choose);
            tab.Instantiate(Get("StorePageItem"), Get("TabGroup").Transform);
            tabs.Add(tab);
            if (store == null)
                Choose(open);
            tab.Choose(store!);
        }
        ShowPurse([]);
    }

    public override void Dispose()
    {
        foreach (var cell in cells)
            cell.Dispose();
        foreach (var tab in tabs)
            tab.Dispose();
        base.Dispose();
    }

    protected override void Awake()
    {
        buttons = new(this);
        Get<Button>("btnClose").AddClick(CloseSelf);
        Listen(GlobalEventType.Item_ItemChange, ShowPurse);
        foreach (var change in (string[])[GlobalEventType.ItemUI_ProductReward, GlobalEventType.ItemUI_ProductReset, GlobalEventType.CommonGameModule_Store_RefreshShopList])
            Listen(change, _ => ShowGoods());
        World.Current.Routines.Start(Ticking(), this);
    }

    void Choose(Store chosen)
    {
        if (store == chosen)
            return;
        store = chosen;
        foreach (var tab in tabs)
            tab.Choose(chosen);
        ShowGoods();
        Get<ScrollRect>("list").NormalizedPosition = Vector2.UnitY;
    }

    /// <summary>What the player can buy now comes first.</summary>
    void ShowGoods()
    {
        if (store == null)
            return;
        var goods = store.Goods.Where(static good => ShopControl.I.IsShown(good.Config) && (good.Way != null || good.Config.unEnoughShow != 0))
            .OrderByDescending(static good => good.Way is { } way && ItemhControl.I.CanPay(good.PriceOf(way, 1))).ThenBy(static good => good.Config.id).ToList();
        for (var i = 0; i < goods.Count; i++)
        {
            if (i == cells.Count)
            {
                cells.Add(new());
                cells[i].Instantiate(Get("ShopItem"), Get("content").Transform);
            }
            cells[i].gameObject.SetActive(true);
            cells[i].SetData(goods[i]);
        }
        foreach (var unused in cells.Skip(goods.Count))
            unused.gameObject.SetActive(false);
        buttons.Show(store);
    }

    void ShowPurse(object[] args) => Get<Text>("goldTxt").Value = ItemhControl.I.GetItemCount(ItemHConst.ItemId_Gold).ToBigNumExtension();

    IEnumerator Ticking()
    {
        for (; ; )
        {
            buttons.Tick();
            yield return Wait.RealSeconds(1);
        }
    }
}

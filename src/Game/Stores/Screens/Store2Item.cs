/*
 * Shows one store as a block of product cells with its restocking buttons. Awake creates the cells
 * and buttons and then fills them through Refresh, so Refresh and Tick may only run after it.
 */
using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>The shelves of one store.</summary>
public sealed class Store2Item(Store store, bool hasTitle, Action<Shop2Item> onProductClick) : BaseItem
{
    ProductCells<Shop2Item> cells = null!;
    RefreshButtons buttons = null!;

    public IReadOnlyList<Shop2Item> Cells => cells.All;

    // Products that can be bought come first, then locked ones, then those that are sold out.
    public override void Refresh()
    {
        // False sorts before true, so a sold-out product with order 1 still lands behind a buyable
        // one with order 9; order decides only within each group.
        cells.Show(store.Goods.OrderBy(static product => product.Way == null)
            .ThenBy(static product => product.Way != null && !ShopControl.I.IsUnlocked(product.Config))
            .ThenBy(static product => product.Config.order));
        buttons.Show(store);
    }

    public void Tick() => buttons.Tick();

    public override void Dispose()
    {
        cells.Dispose();
        base.Dispose();
    }

    protected override void Awake()
    {
        cells = new(() => new(onProductClick), Get("Shop2Item"), Get("content").Transform);
        buttons = new(this);
        Get("img_title").SetActive(hasTitle);
        Get<Text>("storeTitle").SetLang(store.StoreConfig.name.key);
        Refresh();
    }
}

using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>The shelves of one store.</summary>
public sealed class Store2Item(Store store, bool hasTitle, Action<Shop2Item> onGoodClick) : BaseItem
{
    readonly List<Shop2Item> cells = [];
    RefreshButtons buttons = null!;

    public IReadOnlyList<Shop2Item> Cells => cells;

    /// <summary>What can be bought comes first, and of that what is unlocked.</summary>
    public override void Refresh()
    {
        var goods = store.Goods.Where(static good => ShopControl.I.IsShown(good.Config) && (good.Way != null || good.Config.unEnoughShow != 0))
            .OrderBy(static good => good.Way == null).ThenBy(static good => good.Way != null && !ShopControl.I.IsUnlocked(good.Config)).ThenBy(static good => good.Config.order).ToList();
        for (var i = 0; i < goods.Count; i++)
        {
            if (i == cells.Count)
                AddCell();
            cells[i].gameObject.SetActive(true);
            cells[i].SetData(goods[i]);
        }
        foreach (var unused in cells.Skip(goods.Count))
            unused.gameObject.SetActive(false);
        buttons.Show(store);
    }

    public void Tick() => buttons.Tick();

    public override void Dispose()
    {
        foreach (var cell in cells)
            cell.Dispose();
        base.Dispose();
    }

    protected override void Awake()
    {
        buttons = new(this);
        Get("img_title").SetActive(hasTitle);
        Get<Text>("storeTitle").SetLang(store.StoreConfig.name.key);
        Refresh();
    }

    void AddCell()
    {
        var cell = new Shop2Item(onGoodClick);
        cell.Instantiate(Get("Shop2Item"), Get("content").Transform);
        cells.Add(cell);
    }
}

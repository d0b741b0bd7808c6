using Zoqa.Engine;

namespace Zoqa.Stores;

/// <summary>As many cells as there are goods to see.</summary>
public sealed class GoodsCells<T>(Func<T> create, GameObject template, Transform parent) where T : GoodsCell
{
    readonly List<T> cells = [];

    public IReadOnlyList<T> All => cells;

    /// <summary>Most goods are out of sight once they are sold out.</summary>
    public void Show(IEnumerable<Product> goods)
    {
        var shown = 0;
        foreach (var good in goods.Where(static good => ShopControl.I.IsShown(good.Config) && (good.Way != null || good.Config.unEnoughShow != 0)))
        {
            if (shown == cells.Count)
            {
                cells.Add(create());
                cells[shown].Instantiate(template, parent);
            }
            cells[shown].gameObject.SetActive(true);
            cells[shown++].SetData(good);
        }
        foreach (var unused in cells.Skip(shown))
            unused.gameObject.SetActive(false);
    }

    public void Dispose()
    {
        foreach (var cell in cells)
            cell.Dispose();
    }
}

using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>Creates a cell for each visible product.</summary>
public sealed class ProductCells<T>(Func<T> create, GameObject template, Transform parent) where T : ProductCell
{
    const float MoveTime = 0.35f;

    /// <summary>
    /// Seconds after a movement in which taps have no effect, until the player has noticed which product is under the finger.
    /// </summary>
    const float StrayTapSeconds = 0.15f;

    readonly List<T> cells = [];
    readonly CanvasGroup shelf = parent.GameObject.GetOrAddComponent<CanvasGroup>();
    List<Product> shown = [];
    Routine? change;

    public IReadOnlyList<T> All => cells;

    /// <summary>Whether the player is looking at new items, or will be as soon as they close the current pop-up.</summary>
    static bool IsCovered =>
        ItemhControl.I.HasMore || Screens.UIList.Values.Any(static screen => screen is GetItemPopUI { IsLeaving: false });

    /// <summary>
    /// Shows products; most of them disappear when they are sold out. If only the order has changed, because the player has
    /// bought something, the cells move when the player closes the pop-up with the new item.
    /// </summary>
    public void Show(IEnumerable<Product> goods)
    {
        List<Product> wanted = [.. goods.Where(static product =>
            ShopControl.I.IsShown(product.Config) && (product.Way != null || product.Config.unEnoughShow != 0))];
        change?.Stop();
        var hasOtherProducts = !wanted.ToHashSet().SetEquals(shown);
        // Complete running movements, because they would end at the places of the old products.
        if (hasOtherProducts)
            Tween.KillAll(shelf, complete: true);
        if (hasOtherProducts || wanted.SequenceEqual(shown))
        {
            Fill(wanted);
            return;
        }
        Fill(shown);
        change = World.Current.Routines.Start(Rearrange(wanted), parent);
    }

    public void Dispose()
    {
        change?.Stop();
        foreach (var cell in cells)
            cell.Dispose();
    }

    void Fill(List<Product> goods)
    {
        shown = goods;
        while (cells.Count < goods.Count)
        {
            cells.Add(create());
            cells[^1].Instantiate(template, parent);
        }
        foreach (var (i, cell) in cells.Index())
        {
            cell.gameObject.SetActive(i < goods.Count);
            if (i < goods.Count)
                cell.SetData(goods[i]);
        }
    }

    IEnumerator Rearrange(List<Product> wanted)
    {
        yield return Wait.Frames(1);
        yield return Wait.For(static () => !IsCovered);
        Tween.KillAll(shelf, complete: true);
        var before = shown;
        var places = cells.ConvertAll(static cell => cell.rectTransform.AnchoredPosition);
        Fill(wanted);
        shelf.BlocksRaycasts = false;
        Tween.Call(MoveTime + StrayTapSeconds, () => shelf.BlocksRaycasts = true).Unscaled().OwnedBy(shelf);
        foreach (var (i, product) in wanted.Index())
        {
            var from = before.IndexOf(product);
            if (from == i)
                continue;
            cells[i].rectTransform.AnchoredPosition = places[from];
            cells[i].rectTransform.AnchoredMoveTo(places[i], MoveTime).Eased(Ease.InOutQuad).Unscaled().OwnedBy(shelf);
        }
    }
}

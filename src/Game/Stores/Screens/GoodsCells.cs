using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>As many cells as there are goods to see.</summary>
public sealed class GoodsCells<T>(Func<T> create, GameObject template, Transform parent) where T : GoodsCell
{
    const float MoveTime = 0.35f;

    /// <summary>After so long the player has seen which good lies under his finger now.</summary>
    const float TimeToSee = 0.15f;

    readonly List<T> cells = [];
    readonly CanvasGroup shelf = parent.GameObject.GetOrAddComponent<CanvasGroup>();
    List<Product> shown = [];
    Routine? change;

    public IReadOnlyList<T> All => cells;

    /// <summary>
    /// Most goods are out of sight once they are sold out. When the same ones come in another order, because the player has
    /// bought something, they keep their places until he has seen what he got, and then he sees them go.
    /// </summary>
    public void Show(IEnumerable<Product> goods)
    {
        List<Product> wanted = [.. goods.Where(static good => ShopControl.I.IsShown(good.Config) && (good.Way != null || good.Config.unEnoughShow != 0))];
        change?.Stop();
        var areOthers = !wanted.ToHashSet().SetEquals(shown);
        // Cells that still glide would end where the goods before them had their places.
        if (areOthers)
            Tween.KillAll(shelf, complete: true);
        if (areOthers || wanted.SequenceEqual(shown))
        {
            Put(wanted);
            return;
        }
        Put(shown);
        change = World.Current.Routines.Start(Rearrange(wanted), parent);
    }

    public void Dispose()
    {
        change?.Stop();
        foreach (var cell in cells)
            cell.Dispose();
    }

    void Put(List<Product> goods)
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
        yield return Wait.For(static () => !ItemhControl.IsShowing);
        Tween.KillAll(shelf, complete: true);
        var (before, places) = (shown, cells.ConvertAll(static cell => cell.rectTransform.AnchoredPosition));
        Put(wanted);
        shelf.BlocksRaycasts = false;
        Tween.Call(MoveTime + TimeToSee, () => shelf.BlocksRaycasts = true).Unscaled().OwnedBy(shelf);
        foreach (var (i, good) in wanted.Index())
            if (before.IndexOf(good) is var from && from != i)
            {
                cells[i].rectTransform.AnchoredPosition = places[from];
                cells[i].rectTransform.AnchoredMoveTo(places[i], MoveTime).Eased(Ease.InOutQuad).Unscaled().OwnedBy(shelf);
            }
    }
}

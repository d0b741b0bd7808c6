using System.Collections;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Fills a container with pooled cells, one for each entry of a list.</summary>
/// <param name="path">Path of the cell's template.</param>
/// <param name="loadPerFrame">Whether only one cell is created per frame. The game then keeps running smoothly, even if filling a
/// cell takes long.</param>
public sealed class LoadTemplate<TItem, TData>(string path, IEnumerable<TData> entries, bool loadPerFrame) : IDisposable
    where TItem : BaseItem, new()
{
    readonly TData[] data = [.. entries];
    readonly List<TItem> items = [];
    Transform? parent;
    Routine? routine;
    Action<TItem, TData>? afterLoadOne;
    Action? onAllLoaded;
    int finishedCount;

    static NormalPool Pool => GameFrameEntry.GetModule<ObjectPoolManager>().NormalPool;

    /// <summary>The cells that have been created so far, in the order of their creation.</summary>
    public IReadOnlyList<TItem> Items => items;

    /// <param name="afterLoadOne">Called for every cell that has been placed, with the entry for it.</param>
    /// <param name="onAllLoaded">Called after the last cell.</param>
    public void StartLoadItem(Transform parent, Action<TItem, TData>? afterLoadOne = null, Action? onAllLoaded = null)
    {
        this.parent = parent;
        this.afterLoadOne = afterLoadOne;
        this.onAllLoaded = onAllLoaded;
        if (loadPerFrame)
            routine = UpdateManager.Instance.StartRoutine(SpawnOneByOne());
        else
            foreach (var entry in data)
                Spawn(entry);
    }

    /// <summary>Disposes of all cells. Those that are still loading will be returned to the pool.</summary>
    public void Dispose()
    {
        routine?.Stop();
        parent = null;
        foreach (var item in items)
            item.Dispose();
        items.Clear();
    }

    IEnumerator SpawnOneByOne()
    {
        foreach (var entry in data)
        {
            Spawn(entry);
            yield return Wait.EndOfFrame;
        }
    }

    void Spawn(TData entry) => Pool.Spawn(path, cell =>
    {
        if (!parent.Exists())
        {
            if (cell.Exists())
                Pool.UnSpawn(cell);
            return;
        }
        if (cell != null)
            Bind(cell, entry);
        if (++finishedCount == data.Length)
            onAllLoaded?.Invoke();
    });

    void Bind(GameObject cell, TData entry)
    {
        cell.Transform.SetParentAtOrigin(parent);
        var item = new TItem();
        item.InstantiateNoNewItem(cell);
        items.Add(item);
        afterLoadOne?.Invoke(item, entry);
    }
}

using System.Collections;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Fills a container with pooled cells, one for each entry of a list.</summary>
/// <param name="path">The path of the cell's template.</param>
/// <param name="loadPerFrame">One cell a frame instead of all at once: what is costly to fill then does not halt the game.</param>
public sealed class LoadTemplate<TItem, TData>(string path, IEnumerable<TData> entries, bool loadPerFrame) : IDisposable
    where TItem : BaseItem, new()
{
    readonly TData[] data = [.. entries];
    readonly List<TItem> items = [];
    Transform? parent;
    Routine? routine;
    Action<TItem, TData>? afterLoadOne;
    Action? onAllLoaded;
    int answered;

    static NormalPool Pool => GameFrameEntry.GetModule<ObjectPoolManager>().NormalPool;

    /// <summary>The cells that are there, in the order in which they came.</summary>
    public IReadOnlyList<TItem> Items => items;

    /// <param name="afterLoadOne">Called with every cell that is in its place and the entry that it is for.</param>
    /// <param name="onAllLoaded">Called behind the last cell.</param>
    public void StartLoadItem(Transform parent, Action<TItem, TData>? afterLoadOne = null, Action? onAllLoaded = null)
    {
        (this.parent, this.afterLoadOne, this.onAllLoaded) = (parent, afterLoadOne, onAllLoaded);
        if (loadPerFrame)
            routine = UpdateManager.Instance.StartRoutine(SpawnOneByOne());
        else
            foreach (var entry in data)
                Spawn(entry);
    }

    /// <summary>Disposes of the cells; those on their way go back to the pool.</summary>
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
        if (++answered == data.Length)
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

namespace GameFrame;

/// <summary>Pool of empty lists. Return each list after use.</summary>
public static class ListPool<T>
{
    static readonly CollectionPool<List<T>, T> pool = new();

    public static List<T> Get() => pool.Get();

    public static void Release(List<T> list) => pool.Release(list);
}

/// <summary>Pool of empty hash sets. Return each set after use.</summary>
public static class HashSetPool<T>
{
    static readonly CollectionPool<HashSet<T>, T> pool = new();

    public static HashSet<T> Get() => pool.Get();

    public static void Release(HashSet<T> set) => pool.Release(set);
}

sealed class CollectionPool<TCollection, T> where TCollection : ICollection<T>, new()
{
    readonly Stack<TCollection> free = new();

    public TCollection Get() => free.TryPop(out var collection) ? collection : new();

    public void Release(TCollection collection)
    {
        collection.Clear();
        free.Push(collection);
    }
}

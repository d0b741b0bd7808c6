namespace GameFrame;

public static class ListExtensions
{
    /// <summary>For what is asked in every frame: a lambda that remembers what it looks for would be made anew each time.</summary>
    public static T? Find<T, TKey>(this List<T> list, TKey key, Func<T, TKey, bool> isMeant) where T : class
    {
        foreach (var item in list)
            if (isMeant(item, key))
                return item;
        return null;
    }
}

namespace GameFrame;

public static class ListExtensions
{
    /// <summary>
    /// Finds an item without allocating memory, for use in every frame. A lambda that captures a variable would be allocated
    /// again with each call.
    /// </summary>
    public static T? Find<T, TKey>(this List<T> list, TKey key, Func<T, TKey, bool> isMatch) where T : class
    {
        foreach (var item in list)
            if (isMatch(item, key))
                return item;
        return null;
    }
}

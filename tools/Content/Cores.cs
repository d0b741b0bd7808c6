namespace Zoqa.Content;

static class Cores
{
    /// <summary>
    /// Like <c>Select</c>, but works on all cores. Calls can be nested, because a waiting thread takes part in the work.
    /// </summary>
    public static TResult[] SelectOnAllCores<T, TResult>(this IReadOnlyList<T> items, Func<T, TResult> work)
    {
        var results = new TResult[items.Count];
        Parallel.For(0, items.Count, i => results[i] = work(items[i]));
        return results;
    }
}

namespace Zoqa.Content;

static class Cores
{
    /// <summary>Works on all cores and keeps the order. May be used inside itself: whoever waits lends a hand.</summary>
    public static TResult[] SelectOnAllCores<T, TResult>(this IReadOnlyList<T> items, Func<T, TResult> work)
    {
        var results = new TResult[items.Count];
        Parallel.For(0, items.Count, i => results[i] = work(items[i]));
        return results;
    }
}

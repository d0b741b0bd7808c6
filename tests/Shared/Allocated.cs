namespace Zoqa;

static class Allocated
{
    const int Tries = 4;

    /// <summary>
    /// Number of bytes that each call of an action allocates. Takes the lowest of several tries, because the runtime sometimes
    /// allocates for itself.
    /// </summary>
    public static long By(Action action)
    {
        var least = long.MaxValue;
        for (var i = 0; i < Tries && least > 0; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            action();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}

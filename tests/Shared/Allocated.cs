namespace Zoqa;

static class Allocated
{
    const int Tries = 4;

    /// <summary>The bytes that something allocates each time. What the runtime allocates for itself now and then does not count.</summary>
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

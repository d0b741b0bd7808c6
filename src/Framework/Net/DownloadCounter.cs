namespace GameFrame;

/// <summary>Measures the download speed over the last ten seconds. Can be used from any thread.</summary>
/// <param name="clock">Returns the time in milliseconds. By default, the clock of the computer.</param>
public sealed class DownloadCounter(Func<long>? clock = null)
{
    const int Second = 1000, RecordInterval = 10 * Second;

    readonly Queue<(long Time, int Length)> pieces = [];
    readonly Func<long> clock = clock ?? (static () => Environment.TickCount64);
    long sum;

    /// <summary>Bytes per second.</summary>
    public float CurrentSpeed
    {
        get
        {
            lock (pieces)
            {
                RemoveOld();
                return pieces.TryPeek(out var oldest) ? (float)sum * Second / Math.Max(clock() - oldest.Time, Second) : 0;
            }
        }
    }

    public void Add(int length)
    {
        lock (pieces)
        {
            pieces.Enqueue((clock(), length));
            sum += length;
            RemoveOld();
        }
    }

    void RemoveOld()
    {
        while (pieces.TryPeek(out var oldest) && clock() - oldest.Time >= RecordInterval)
            sum -= pieces.Dequeue().Length;
    }
}

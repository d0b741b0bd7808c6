namespace GameFrame;

/// <summary>Tells how fast something comes, by what has come in the last seconds. May be used from any thread.</summary>
/// <param name="clock">Milliseconds; the machine's own by default.</param>
public sealed class DownloadCounter(Func<long>? clock = null)
{
    const int Second = 1000, RecordInterval = 10 * Second;

    readonly Queue<(long Time, int Length)> pieces = [];
    readonly Func<long> clock = clock ?? (static () => Environment.TickCount64);
    long sum;

    /// <summary>Bytes a second.</summary>
    public float CurrentSpeed
    {
        get
        {
            lock (pieces)
            {
                Forget();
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
            Forget();
        }
    }

    void Forget()
    {
        while (pieces.TryPeek(out var oldest) && clock() - oldest.Time >= RecordInterval)
            sum -= pieces.Dequeue().Length;
    }
}

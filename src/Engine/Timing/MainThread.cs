using System.Collections.Concurrent;

namespace Zoqa.Engine;

/// <summary>Runs work from other threads, and the code after an await, within a frame.</summary>
public sealed class MainThread : SynchronizationContext
{
    static MainThread context = new();

    readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> waiting = new();

    /// <summary>
    /// Makes the current thread the one that runs the frames. Call it before the first frame. Work that was posted for an earlier
    /// main thread is dropped, even if it arrives later.
    /// </summary>
    public static void Claim()
    {
        context = new();
        Enter();
    }

    /// <summary>Makes code after an await on this thread continue within a frame, whatever context was set before.</summary>
    public static void Enter() => SetSynchronizationContext(context);

    public static void Post(Action call) => context.waiting.Enqueue((static state => ((Action)state!)(), call));

    public override void Post(SendOrPostCallback d, object? state) => waiting.Enqueue((d, state));

    internal static void RunWaiting()
    {
        var waiting = context.waiting;
        for (var count = waiting.Count; count > 0 && waiting.TryDequeue(out var work); count--)
            Safely.Call(work.Call, work.State, static (call, state) => call(state));
    }
}

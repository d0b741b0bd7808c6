using System.Collections.Concurrent;

namespace Zoqa.Engine;

/// <summary>Brings work from other threads, and everything behind an await, back into the frame.</summary>
public sealed class MainThread : SynchronizationContext
{
    static readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> waiting = new();

    /// <summary>Call once on the thread that runs the frames.</summary>
    public static void Claim() => SetSynchronizationContext(new MainThread());

    public static void Post(Action call) => waiting.Enqueue((static state => ((Action)state!)(), call));

    public override void Post(SendOrPostCallback d, object? state) => waiting.Enqueue((d, state));

    internal static void RunWaiting()
    {
        for (var count = waiting.Count; count > 0 && waiting.TryDequeue(out var work); count--)
            World.Guard(work.Call, work.State, static (call, state) => call(state));
    }
}

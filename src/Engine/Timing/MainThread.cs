using System.Collections.Concurrent;

namespace Zoqa.Engine;

/// <summary>Brings work from other threads, and everything behind an await, back into the frame.</summary>
public sealed class MainThread : SynchronizationContext
{
    static MainThread context = new();

    readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> waiting = new();

    /// <summary>
    /// Call on the thread that runs the frames, before the first one. What an earlier host left waiting is forgotten, and so
    /// is what its other threads have to say later.
    /// </summary>
    public static void Claim()
    {
        context = new();
        Enter();
    }

    /// <summary>From here on the answers to what this thread starts come in a frame, whatever context its caller had.</summary>
    public static void Enter() => SetSynchronizationContext(context);

    public static void Post(Action call) => context.waiting.Enqueue((static state => ((Action)state!)(), call));

    public override void Post(SendOrPostCallback d, object? state) => waiting.Enqueue((d, state));

    internal static void RunWaiting()
    {
        var waiting = context.waiting;
        for (var count = waiting.Count; count > 0 && waiting.TryDequeue(out var work); count--)
            World.Guard(work.Call, work.State, static (call, state) => call(state));
    }
}

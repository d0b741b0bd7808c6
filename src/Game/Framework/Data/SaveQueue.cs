using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Writes the player's records beside the frames, so that no tap waits for the disk. Of a record that changes faster than
/// it can be written only the newest state counts.
/// </summary>
public static class SaveQueue
{
    static readonly Lock gate = new();
    static readonly OrderedDictionary<string, Action> waiting = [];
    static Task worker = Task.CompletedTask;
    static bool isWorking;

    [ThreadStatic] static bool isWorker;

    /// <summary>While frames run. Otherwise everything is written at once.</summary>
    public static bool IsOn { get; set; }

    /// <param name="path">The file; a write of it that still waits is given up.</param>
    /// <param name="write">Answers whether the file is on the disk.</param>
    /// <param name="onFailed">Called on the main thread.</param>
    public static void Add(string path, Func<bool> write, Action onFailed)
    {
        if (!IsOn)
        {
            if (!write())
                onFailed();
            return;
        }
        lock (gate)
        {
            waiting[path] = () =>
            {
                if (!write())
                    MainThread.Post(onFailed);
            };
            if (isWorking)
                return;
            isWorking = true;
            worker = Task.Run(Work);
        }
    }

    /// <summary>Returns when everything is on the disk.</summary>
    public static void Flush()
    {
        while (isWorking && !isWorker)
            worker.Wait();
    }

    /// <summary>What the player or the interface is told belongs to the main thread.</summary>
    internal static void Tell(Action call)
    {
        if (isWorker)
            MainThread.Post(call);
        else
            call();
    }

    static void Work()
    {
        isWorker = true;
        while (Next() is { } write)
            Safely.Call(write, static write => write());
        isWorker = false;
    }

    static Action? Next()
    {
        lock (gate)
        {
            if (waiting.Count == 0)
            {
                isWorking = false;
                return null;
            }
            var next = waiting.GetAt(0).Value;
            waiting.RemoveAt(0);
            return next;
        }
    }
}

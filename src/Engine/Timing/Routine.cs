using System.Collections;
using Zoqa.Engine.Motion;

namespace Zoqa.Engine;

/// <summary>A running routine. Can be stopped, and other routines can wait for it.</summary>
public sealed class Routine
{
    /// <summary>The routine, and on top of it the nested one that is running.</summary>
    readonly Stack<IEnumerator> steps = new();

    /// <summary>What the routine has last yielded; null if it only waits for the next frame.</summary>
    object? waitingFor;

    /// <summary>Number of the frame in which it has yielded that.</summary>
    int waitingSince = -1;

    internal Routine(IEnumerator steps, object? owner)
    {
        this.steps.Push(steps);
        Owner = owner;
    }

    public bool IsDone { get; private set; }

    internal object? Owner { get; }

    internal bool WaitsForEndOfFrame => waitingFor == Wait.EndOfFrame;

    /// <summary>Ends the routine, and executes its "finally" blocks.</summary>
    public void Stop()
    {
        IsDone = true;
        while (steps.TryPop(out var step))
            Safely.Call(Owner ?? step, step as IDisposable, static (_, step) => step?.Dispose());
    }

    /// <summary>Continues the routine until it has to wait again. An exception is logged and ends it.</summary>
    internal void Advance()
    {
        if (IsDone)
            return;
        try
        {
            if (!IsReady())
                return;
            if (waitingFor is Task { IsFaulted: true } failed)
                throw failed.Exception!;
            waitingFor = null;
            while (!IsDone && steps.TryPeek(out var step))
            {
                if (!step.MoveNext())
                {
                    if (!IsDone)
                        steps.Pop();
                    continue;
                }
                if (step.Current is not IEnumerator nested)
                {
                    waitingFor = step.Current;
                    waitingSince = Time.FrameCount;
                    return;
                }
                steps.Push(nested);
            }
        }
        catch (Exception error)
        {
            Log.Error(Owner ?? steps.LastOrDefault(), error);
            Stop();
        }
        IsDone = true;
    }

    bool IsReady() => waitingFor switch
    {
        Wait wait => wait.IsOver,
        Routine routine => routine.IsDone,
        Tween tween => !tween.IsRunning,
        Task task => task.IsCompleted,
        _ => Time.FrameCount != waitingSince,
    };
}

using System.Collections;
using Zoqa.Engine.Motion;

namespace Zoqa.Engine;

/// <summary>A running routine: a handle to wait for it or to stop it.</summary>
public sealed class Routine
{
    readonly Stack<IEnumerator> steps = new();
    object? waitingFor;
    int waitingSince = -1;

    internal Routine(IEnumerator steps, object? owner)
    {
        this.steps.Push(steps);
        Owner = owner;
    }

    public bool IsDone { get; private set; }

    internal object? Owner { get; }

    internal bool WaitsForEndOfFrame => waitingFor == Wait.EndOfFrame;

    /// <summary>Whatever the steps do at their end in any case is done now.</summary>
    public void Stop()
    {
        IsDone = true;
        while (steps.TryPop(out var step))
            World.Guard(Owner ?? step, step as IDisposable, static (_, step) => step?.Dispose());
    }

    /// <summary>Goes on as far as it can; an error ends it and is logged.</summary>
    internal void Advance()
    {
        if (IsDone)
            return;
        try
        {
            if (!Ready())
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
                    (waitingFor, waitingSince) = (step.Current, Time.FrameCount);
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

    bool Ready() => waitingFor switch
    {
        Wait wait => wait.IsOver,
        Routine routine => routine.IsDone,
        Tween tween => !tween.IsRunning,
        Task task => task.IsCompleted,
        _ => Time.FrameCount != waitingSince,
    };
}

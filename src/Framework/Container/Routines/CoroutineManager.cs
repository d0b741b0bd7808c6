/*
 * Keeps the started coroutines in a list and steps them in start order on each LocalUpdate. Step
 * completes a coroutine that is done or throws, and Complete queues it through SetRecycle. The
 * queue is emptied at the start of the next update, so finished coroutines do not shift the list
 * while it is walked.
 */
using System.Collections;
using System.Runtime.ExceptionServices;

namespace Zoqa.Container;

public sealed class CoroutineManager : ICoroutineManager
{
    readonly List<ICoroutine> running = [];
    readonly Queue<ICoroutine> finished = [];

    internal int Tick { get; private set; }

    public void Init() => Terminate();

    public ICoroutine CreateCoroutine(IEnumerator routine) => new Coroutine(this, routine);

    public ICoroutine StartCoroutine(IEnumerator routine)
    {
        var coroutine = CreateCoroutine(routine);
        running.Add(coroutine);
        coroutine.Resume();
        return coroutine;
    }

    public void PauseCoroutine(ICoroutine coroutine) => coroutine.Pause();

    public void ResumeCoroutine(ICoroutine coroutine) => coroutine.Resume();

    public void StopCoroutine(ICoroutine coroutine) => coroutine.Complete();

    public void SetRecycle(ICoroutine coroutine) => finished.Enqueue(coroutine);

    /// <summary>
    /// Runs one step of each coroutine. An exception ends only the coroutine that has thrown it, and is thrown again after all
    /// others have run.
    /// </summary>
    public void LocalUpdate(float deltaTime)
    {
        Tick++;
        // Children of coroutines are queued here too, but they are not in the list, so Remove
        // changes nothing for them.
        while (finished.TryDequeue(out var coroutine))
            running.Remove(coroutine);

        List<Exception>? errors = null;
        // Taken once, so this loop does not reach coroutines started during it. The second test
        // ends the loop if a step calls Terminate, which empties the list.
        var count = running.Count;
        for (var i = 0; i < count && i < running.Count; i++)
        {
            try
            {
                Step(running[i]);
            }
            catch (Exception error)
            {
                (errors ??= []).Add(error);
            }
        }

        if (errors is [var only])
            ExceptionDispatchInfo.Throw(only);
        if (errors is not null)
            throw new AggregateException(errors);
    }

    /// <summary>
    /// Forgets the coroutines without completing them, so Completed is not raised here.
    /// </summary>
    public void Terminate()
    {
        running.Clear();
        finished.Clear();
    }

    static void Step(ICoroutine coroutine)
    {
        if (coroutine.State != CoroutineState.Working)
            return;

        var isRunning = false;
        try
        {
            isRunning = !coroutine.IsDone;
        }
        finally
        {
            // The flag is still false if IsDone threw, so a failed coroutine is completed before
            // LocalUpdate catches the error.
            if (!isRunning)
                coroutine.Complete();
        }
    }
}

/*
 * Drives one IEnumerator step by step and waits for what it yields. Reading IsDone leads through
 * Advance to Step, which moves the routine on or polls the child that wraps a yielded instruction
 * or enumerator. A new coroutine is paused, Resume lets it step, and Complete ends it for good.
 */
using System.Collections;

namespace Zoqa.Container;

sealed class Coroutine(CoroutineManager manager, IEnumerator routine) : YieldInstruction, ICoroutine
{
    Coroutine? child;
    int steppedAt = -1;
    bool ended;

    public event Action? Completed;

    public CoroutineState State { get; private set; } = CoroutineState.Yied;

    public void Pause() => Switch(CoroutineState.Yied);

    public void Resume() => Switch(CoroutineState.Working);

    public void Complete()
    {
        if (State == CoroutineState.Reset)
            return;

        child?.Complete();
        child = null;
        // Set before Completed is raised, because an awaiting continuation calls GetResult, which
        // throws in any other state.
        State = CoroutineState.Reset;
        manager.SetRecycle(this);
        Completed?.Invoke();
        Completed = null;
    }

    public CoroutineAwaiter GetAwaiter() => new(this);

    // Runs at most one step per tick, even though the manager and every coroutine that waits for this one call it.
    protected override bool Advance()
    {
        if (State != CoroutineState.Working)
            return State == CoroutineState.Reset;

        if (steppedAt != manager.Tick)
        {
            // Recorded before the step, so a routine that reads its own IsDone gets the last
            // result instead of recursing.
            steppedAt = manager.Tick;
            ended = Step();
        }

        return ended;
    }

    bool Step()
    {
        if (child is null)
        {
            if (!routine.MoveNext())
                return true;
            child = StartChild(routine.Current);
        }

        // A new child is polled in the same tick. With WaitForFrames(1) yielded in tick 1, the
        // child ends in tick 2 and this routine moves on in tick 3.
        if (child is { IsDone: true })
        {
            child.Complete();
            child = null;
        }

        return false;
    }

    Coroutine? StartChild(object? yielded)
    {
        var steps = yielded is YieldInstruction instruction ? WaitFor(instruction) : yielded as IEnumerator;
        return steps is null ? null : new Coroutine(manager, steps) { State = CoroutineState.Working };
    }

    static IEnumerator WaitFor(YieldInstruction instruction)
    {
        while (!instruction.IsDone)
            yield return false;
        yield return true;
    }

    void Switch(CoroutineState state)
    {
        if (State != CoroutineState.Reset)
            State = state;
    }
}

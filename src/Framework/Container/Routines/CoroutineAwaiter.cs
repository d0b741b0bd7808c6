/*
 * Resumes an await from the coroutine's Completed event, or at once if the coroutine has already
 * ended.
 */
using System.Runtime.CompilerServices;

namespace Zoqa.Container;

/// <summary>Makes it possible to <c>await</c> the end of a coroutine.</summary>
public readonly struct CoroutineAwaiter(ICoroutine coroutine) : ICriticalNotifyCompletion
{
    public bool IsCompleted => coroutine.State == CoroutineState.Reset;

    public void OnCompleted(Action continuation)
    {
        ArgumentNullException.ThrowIfNull(continuation);
        if (IsCompleted)
            continuation();
        else
            coroutine.Completed += continuation;
    }

    public void UnsafeOnCompleted(Action continuation) => OnCompleted(continuation);

    /// <summary>
    /// Reports no error for a coroutine that threw or was stopped; LocalUpdate of the manager
    /// throws the exception instead.
    /// </summary>
    public void GetResult()
    {
        if (!IsCompleted)
            throw new InvalidOperationException("The task is not finished yet.");
    }
}

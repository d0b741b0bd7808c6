using System.Runtime.CompilerServices;

namespace Zoqa.Container;

/// <summary>Lets code await a routine's end.</summary>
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

    public void GetResult()
    {
        if (!IsCompleted)
            throw new InvalidOperationException("The task is not finished yet.");
    }
}

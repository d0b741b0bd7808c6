using System.Collections;

namespace Zoqa.Container;

/// <summary>
/// Runs routines, one step a tick. A routine yields a <see cref="YieldInstruction"/> or further steps to wait for
/// them, and anything else to wait for the next tick. Flying coins use it; components start their routines with StartRoutine.
/// </summary>
public interface ICoroutineManager
{
    void Init();

    /// <summary>Makes a paused routine that only steps when another one waits for it.</summary>
    ICoroutine CreateCoroutine(IEnumerator routine);

    ICoroutine StartCoroutine(IEnumerator routine);

    void PauseCoroutine(ICoroutine coroutine);

    void ResumeCoroutine(ICoroutine coroutine);

    /// <summary>Ends a routine early; whoever waits for it goes on.</summary>
    void StopCoroutine(ICoroutine coroutine);

    /// <summary>Has a finished routine taken out at the next tick.</summary>
    void SetRecycle(ICoroutine coroutine);

    void LocalUpdate(float deltaTime);

    void Terminate();
}

using System.Collections;

namespace Zoqa.Container;

/// <summary>
/// Runs coroutines, one step per tick. A coroutine yields a <see cref="YieldInstruction"/> or an IEnumerator to wait until that
/// is finished, and anything else to wait for the next tick. Only the flying coins use it, because components start their
/// coroutines with StartRoutine.
/// </summary>
public interface ICoroutineManager
{
    void Init();

    /// <summary>Creates a paused coroutine. Once resumed, it runs only while another coroutine waits for it.</summary>
    ICoroutine CreateCoroutine(IEnumerator routine);

    ICoroutine StartCoroutine(IEnumerator routine);

    void PauseCoroutine(ICoroutine coroutine);

    void ResumeCoroutine(ICoroutine coroutine);

    /// <summary>Ends a coroutine early. Code that waits for it continues.</summary>
    void StopCoroutine(ICoroutine coroutine);

    /// <summary>Removes a finished coroutine at the start of the next tick.</summary>
    void SetRecycle(ICoroutine coroutine);

    void LocalUpdate(float deltaTime);

    void Terminate();
}

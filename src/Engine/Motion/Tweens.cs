namespace Zoqa.Engine.Motion;

/// <summary>Updates all running tweens in every frame.</summary>
public sealed class Tweens
{
    readonly List<TweenRun?> running = [];

    public int Count => running.Count;

    /// <summary>Ends all tweens that change or belong to the given game object, component or other object.</summary>
    /// <param name="complete">Whether to set final values first and call the functions of <see cref="Tween.OnComplete"/>.</param>
    public void KillAll(object targetOrOwner, bool complete = false)
    {
        for (var i = 0; i < running.Count; i++)
            if (running[i] is { IsOver: false } run)
                run.KillOf(targetOrOwner, complete);
    }

    /// <summary>Ends all tweens. Code that awaits one of them does not continue.</summary>
    public void StopAll()
    {
        foreach (var run in running)
        {
            run?.Awaiting = null;
            run?.End();
        }
    }

    internal Tween Add(TweenRun run)
    {
        running.Add(run);
        return new(run);
    }

    /// <summary>Stops updating a tween, because a sequence does so from now on.</summary>
    internal void Release(TweenRun run) => running[running.LastIndexOf(run)] = null;

    internal void RunFrame()
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
            if (running[i] is { IsOver: false } run)
                run.Step();
        RemoveEnded();
    }

    void RemoveEnded()
    {
        var kept = 0;
        var count = running.Count;
        for (var i = 0; i < count; i++)
            if (running[i] is { IsOver: false } run)
                running[kept++] = run;
            else
                running[i]?.Recycle();
        running.RemoveRange(kept, count - kept);
    }
}

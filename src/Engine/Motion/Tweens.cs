namespace Zoqa.Engine.Motion;

/// <summary>Moves all running tweens once a frame.</summary>
public sealed class Tweens
{
    readonly List<TweenRun?> running = [];

    public int Count => running.Count;

    /// <summary>Ends what moves or belongs to a component, a game object or any other owner.</summary>
    public void KillAll(object of, bool complete = false)
    {
        for (var i = 0; i < running.Count; i++)
            if (running[i] is { IsOver: false } run)
                run.KillOf(of, complete);
    }

    /// <summary>Ends all, as if they had never been: nothing that waits for one goes on.</summary>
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

    /// <summary>From now on a sequence moves it.</summary>
    internal void Release(TweenRun run) => running[running.LastIndexOf(run)] = null;

    internal void RunFrame()
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
            if (running[i] is { IsOver: false } run)
                run.Step();
        Sweep();
    }

    void Sweep()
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

using System.Collections;

namespace Zoqa.Engine;

/// <summary>Runs all routines, each until it has to wait. <see cref="Start"/> already executes the first part.</summary>
public sealed class Routines
{
    readonly List<Routine> running = [];

    public Routine Start(IEnumerator steps, object? owner = null)
    {
        var routine = new Routine(steps, owner);
        routine.Advance();
        if (!routine.IsDone)
            running.Add(routine);
        return routine;
    }

    public void StopAll()
    {
        for (var i = 0; i < running.Count; i++)
            running[i].Stop();
    }

    /// <summary>Stops all routines of a component, or of all components of a game object.</summary>
    public void StopAll(object owner)
    {
        for (var i = 0; i < running.Count; i++)
            if (running[i].Owner is { } of && (of == owner || (of as Component)?.GameObject == owner))
                running[i].Stop();
    }

    internal void RunFrame() => Run(false);

    internal void RunEndOfFrame() => Run(true);

    void Run(bool endOfFrame)
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
            if (running[i].WaitsForEndOfFrame == endOfFrame)
                running[i].Advance();
        if (endOfFrame)
            running.RemoveAll(static r => r.IsDone);
    }
}

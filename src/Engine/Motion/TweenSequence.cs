/*
 * Plays other tweens on one shared timeline whose length grows as parts are inserted. Insert takes
 * a tween away from World.Current.Tweens, so from then on only the sequence advances, rewinds and
 * recycles it. The base class turns frame time into progress; Show converts that to a second and
 * plays the parts forwards or backwards, depending on the second shown before.
 */
namespace Zoqa.Engine.Motion;

/// <summary>
/// Several tweens that run one after the other or at the same time. Ends when all objects that they change are destroyed.
/// </summary>
sealed class TweenSequence : TweenRun
{
    static readonly Stack<TweenSequence> free = new();

    readonly List<Part> parts = [];

    /// <summary>Second of the sequence that was last shown.</summary>
    float lastTime;

    readonly record struct Part(float Start, float End, TweenRun Run);

    public static Tween Start()
    {
        var run = free.TryPop(out var used) ? used : new();
        run.Reset(null, 0, Ease.Linear);
        run.LatestStart = 0;
        run.lastTime = 0;
        return World.Current.Tweens.Add(run);
    }

    /// <summary>Second at which the part that was added last starts.</summary>
    public float LatestStart { get; private set; }

    public void Insert(float at, TweenRun run)
    {
        if (double.IsInfinity(run.Length))
            throw new InvalidOperationException("An endless tween cannot be part of a sequence");
        // Must follow the check above, so that a rejected tween stays in the running list and
        // keeps playing.
        World.Current.Tweens.Release(run);
        var part = new Part(at, at + (float)run.Length, run);
        var index = parts.Count;
        // Keeps parts sorted by start, and equal starts in order of insertion: with starts 0, 2,
        // 2, a part at 2 goes last.
        while (index > 0 && parts[index - 1].Start > at)
            index--;
        parts.Insert(index, part);
        LatestStart = at;
        Duration = Math.Max(Duration, part.End);
    }

    public override bool? HasSubject
    {
        get
        {
            if (base.HasSubject == false)
                return false;
            // Stays null if no part needs an object.
            bool? any = null;
            // One living subject is enough for true; false and null together give false.
            foreach (var part in parts)
                if (part.Run.HasSubject is { } has)
                    any = has || any == true;
            return any;
        }
    }

    public override void KillOf(object targetOrOwner, bool complete)
    {
        base.KillOf(targetOrOwner, complete);
        for (var i = 0; i < parts.Count && !IsOver; i++)
            parts[i].Run.KillOf(targetOrOwner, complete);
    }

    protected override void Begin() { }

    protected override void Show(float progress)
    {
        var now = Math.Clamp(progress, 0, 1) * Duration;
        // A new loop without yoyo shows progress 0, which rewinds the parts so that they can play
        // again.
        if (now >= lastTime)
            PlayForwards(now);
        else
            PlayBackwards(now);
        lastTime = now;
    }

    void PlayForwards(float now)
    {
        for (var i = 0; i < parts.Count && parts[i].Start <= now && !IsOver; i++)
        {
            var (start, end, run) = parts[i];
            // For a part from 1 to 3, second 2.5 advances it to 1.5, and second 3.2 to its full
            // length, so it finishes exactly.
            if (run.HasSubject != false)
                run.Advance(now >= end ? run.Length : now - start);
        }
    }

    void PlayBackwards(float now)
    {
        // Runs in reverse so that, where parts change the same value, the earliest has the last
        // word.
        for (var i = parts.Count - 1; i >= 0; i--)
        {
            var (start, end, run) = parts[i];
            if (end >= now && run.HasSubject != false)
                run.GoBack(now - start);
        }
    }

    public override void Recycle()
    {
        // Awaiting code runs in here, before this object is back in the pool, so a sequence
        // started there cannot take it.
        base.Recycle();
        foreach (var part in parts)
        {
            part.Run.End();
            part.Run.Recycle();
        }
        parts.Clear();
        free.Push(this);
    }
}

using System.Runtime.CompilerServices;

namespace Zoqa.Engine.Motion;

/// <summary>
/// Changes a value over time. A tween starts by itself in the next frame. It ends when its time is over, or when its target is
/// destroyed. A variable of this type can be kept after that; calls on it then have no effect.
/// </summary>
public readonly record struct Tween
{
    readonly TweenRun? run;
    readonly int life;

    internal Tween(TweenRun run)
    {
        this.run = run;
        life = run.Life;
    }

    TweenRun? Run => run?.Life == life ? run : null;

    public bool IsRunning => Run is { IsFinished: false };

    /// <summary>Changes a property of an object. Allocates nothing if both functions are static.</summary>
    public static Tween To<TSubject, T>(TSubject subject, Func<TSubject, T> get, Action<TSubject, T> set, T to, float seconds)
        where TSubject : class =>
        ValueTween<TSubject, T>.Start(subject, get, set, default!, to, seconds, subject);

    /// <summary>Changes a value from one to another, and passes it to a function in every frame.</summary>
    public static Tween Value<T>(T from, T to, float seconds, Action<T> set) =>
        ValueTween<Action<T>, T>.Start(set, null, static (set, value) => set(value), from, to, seconds, null);

    /// <summary>Calls a function after some time.</summary>
    public static Tween Call(float seconds, Action call) => Interval.Start(seconds, call);

    /// <summary>Creates an empty sequence, to which other tweens and calls can be added.</summary>
    public static Tween Sequence() => TweenSequence.Start();

    /// <inheritdoc cref="Tweens.KillAll"/>
    public static void KillAll(object targetOrOwner, bool complete = false) => World.Current.Tweens.KillAll(targetOrOwner, complete);

    /// <summary>Ends the tween immediately.</summary>
    /// <param name="complete">Whether to set the final value first, and call the functions of <see cref="OnComplete"/>.</param>
    public void Kill(bool complete = false) => Run?.Kill(complete);

    public Tween Eased(Ease ease, float overshoot = Eases.Overshoot)
    {
        if (Run is { } run)
        {
            run.Ease = ease;
            run.Overshoot = overshoot;
            run.Curve = null;
        }
        return this;
    }

    /// <summary>Uses a curve of your own. It converts progress in time into progress of the change, both from 0 to 1.</summary>
    public Tween Eased(Func<float, float> curve)
    {
        if (Run is { } run)
            run.Curve = curve;
        return this;
    }

    public Tween Delayed(float seconds)
    {
        if (Run is { } run)
            run.Delay = seconds;
        return this;
    }

    /// <summary>Repeats the tween.</summary>
    /// <param name="times">How often it runs in total; -1 for endlessly.</param>
    /// <param name="yoyo">Whether every second run goes backwards.</param>
    public Tween Looped(int times = -1, bool yoyo = false)
    {
        if (Run is { } run)
        {
            run.Loops = times == 0 ? 1 : times;
            run.Yoyo = yoyo;
        }
        return this;
    }

    /// <summary>Adds the end value to the value at the start, instead of replacing it.</summary>
    public Tween Relative()
    {
        if (Run is { } run)
            run.Relative = true;
        return this;
    }

    /// <summary>Ignores the time scale, so that the tween continues while the game is paused.</summary>
    public Tween Unscaled(bool unscaled = true)
    {
        if (Run is { } run)
            run.Unscaled = unscaled;
        return this;
    }

    /// <summary>Ends the tween when its owner is destroyed, or passed to <see cref="KillAll"/>.</summary>
    public Tween OwnedBy(object owner)
    {
        if (Run is { } run)
            run.Owner = owner;
        return this;
    }

    public Tween Pause() => Pause(true);

    public Tween Resume() => Pause(false);

    Tween Pause(bool paused)
    {
        if (Run is { } run)
            run.Paused = paused;
        return this;
    }

    /// <summary>Calls a function when the delay is over and the change begins.</summary>
    public Tween OnStart(Action call)
    {
        if (Run is { } run)
            run.Started += call;
        return this;
    }

    /// <summary>Calls a function in every frame, after the value was changed.</summary>
    public Tween OnUpdate(Action call)
    {
        if (Run is { } run)
            run.Updated += call;
        return this;
    }

    /// <summary>Calls a function when the tween has reached its end, but not when it ends early.</summary>
    public Tween OnComplete(Action call)
    {
        if (Run is { } run)
            run.Completed += call;
        return this;
    }

    /// <summary>Adds a tween that starts after everything else in this sequence.</summary>
    public Tween Append(Tween next) => Insert(RunningSequence?.Duration ?? 0, next);

    public Tween Append(Action call) => Append(Interval.Start(0, call));

    public Tween AppendInterval(float seconds) => Append(Interval.Start(seconds));

    /// <summary>Adds a tween that starts together with the one added last.</summary>
    public Tween Join(Tween next) => Insert(RunningSequence?.LatestStart ?? 0, next);

    /// <summary>Adds a tween that starts at the given second of this sequence.</summary>
    public Tween Insert(float at, Tween next)
    {
        if (RunningSequence is { } sequence && next.Run is { } part)
            sequence.Insert(at, part);
        return this;
    }

    public Tween Insert(float at, Action call) => Insert(at, Interval.Start(0, call));

    /// <summary>This tween as a sequence; null if it has ended. Throws if it is another kind of tween.</summary>
    TweenSequence? RunningSequence => Run switch
    {
        null => null,
        TweenSequence sequence => sequence,
        _ => throw new InvalidOperationException("Only a sequence takes further tweens: begin with Tween.Sequence()"),
    };

    public Awaiter GetAwaiter() => new(this);

    public readonly struct Awaiter(Tween tween) : INotifyCompletion
    {
        public bool IsCompleted => !tween.IsRunning;

        public void GetResult() { }

        public void OnCompleted(Action continuation)
        {
            if (tween.Run is { } run)
                run.Awaiting += continuation;
            else
                continuation();
        }
    }
}

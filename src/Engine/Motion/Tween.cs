using System.Runtime.CompilerServices;

namespace Zoqa.Engine.Motion;

/// <summary>
/// A running change of a value. It starts by itself in the next frame, and ends by itself when it is through or its
/// target is destroyed. The handle may be kept as long as you like: once the tween is over it does nothing, like a default one.
/// </summary>
public readonly record struct Tween
{
    readonly TweenRun? run;
    readonly int life;

    internal Tween(TweenRun run) => (this.run, life) = (run, run.Life);

    TweenRun? Run => run?.Life == life ? run : null;

    public bool IsRunning => Run is { IsFinished: false };

    /// <summary>Changes a value of a subject; with static functions it allocates nothing.</summary>
    public static Tween To<TSubject, T>(TSubject subject, Func<TSubject, T> get, Action<TSubject, T> set, T to, float seconds)
        where TSubject : class =>
        ValueTween<TSubject, T>.Start(subject, get, set, default!, to, seconds, subject);

    /// <summary>Runs through the values between two and hands each to a function.</summary>
    public static Tween Value<T>(T from, T to, float seconds, Action<T> set) =>
        ValueTween<Action<T>, T>.Start(set, null, static (set, value) => set(value), from, to, seconds, null);

    /// <summary>A call after a while.</summary>
    public static Tween Call(float seconds, Action call) => Interval.Start(seconds, call);

    /// <summary>An empty time line to append, join and insert tweens and calls.</summary>
    public static Tween Sequence() => TweenSequence.Start();

    /// <summary>Ends what moves or belongs to a component, a game object or any other owner.</summary>
    public static void KillAll(object of, bool complete = false) => World.Current.Tweens.KillAll(of, complete);

    /// <summary>Ends it where it is, or at its end with all end calls.</summary>
    public void Kill(bool complete = false) => Run?.Kill(complete);

    public Tween Eased(Ease ease, float overshoot = Eases.Overshoot)
    {
        if (Run is { } run)
            (run.Ease, run.Overshoot, run.Curve) = (ease, overshoot, null);
        return this;
    }

    /// <summary>A curve of your own, from share of time to share of change.</summary>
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

    /// <summary>Plays several times, -1 for ever; with <paramref name="yoyo"/> there and back, each way counting as one.</summary>
    public Tween Looped(int times = -1, bool yoyo = false)
    {
        if (Run is { } run)
            (run.Loops, run.Yoyo) = (times == 0 ? 1 : times, yoyo);
        return this;
    }

    /// <summary>The end value is a change from the value found at the start.</summary>
    public Tween Relative()
    {
        if (Run is { } run)
            run.Relative = true;
        return this;
    }

    /// <summary>Blind to the time scale: goes on while the game is paused.</summary>
    public Tween Unscaled(bool unscaled = true)
    {
        if (Run is { } run)
            run.Unscaled = unscaled;
        return this;
    }

    /// <summary>Ends with its owner too, and <see cref="KillAll"/> finds it by him.</summary>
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

    /// <summary>When it first moves, after its delay.</summary>
    public Tween OnStart(Action call)
    {
        if (Run is { } run)
            run.Started += call;
        return this;
    }

    public Tween OnUpdate(Action call)
    {
        if (Run is { } run)
            run.Updated += call;
        return this;
    }

    /// <summary>At the end of each loop.</summary>
    public Tween OnStep(Action call)
    {
        if (Run is { } run)
            run.Stepped += call;
        return this;
    }

    public Tween OnComplete(Action call)
    {
        if (Run is { } run)
            run.Completed += call;
        return this;
    }

    /// <summary>After everything in this sequence.</summary>
    public Tween Append(Tween next) => Insert(Line?.Duration ?? 0, next);

    public Tween Append(Action call) => Append(Interval.Start(0, call));

    public Tween AppendInterval(float seconds) => Append(Interval.Start(seconds));

    /// <summary>Together with what came last.</summary>
    public Tween Join(Tween next) => Insert(Line?.Latest ?? 0, next);

    public Tween Insert(float at, Tween next)
    {
        if (Line is { } line && next.Run is { } part)
            line.Insert(at, part);
        return this;
    }

    public Tween Insert(float at, Action call) => Insert(at, Interval.Start(0, call));

    TweenSequence? Line => Run switch
    {
        null => null,
        TweenSequence line => line,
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

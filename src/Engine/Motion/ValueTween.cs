namespace Zoqa.Engine.Motion;

/// <summary>Changes one value of a subject. Without a getter it starts from the value it was given.</summary>
sealed class ValueTween<TSubject, T> : TweenRun where TSubject : class
{
    static readonly Stack<ValueTween<TSubject, T>> free = new();

    TSubject subject = null!;
    Func<TSubject, T>? get;
    Action<TSubject, T> set = null!;
    T from = default!, to = default!;

    public static Tween Start(TSubject subject, Func<TSubject, T>? get, Action<TSubject, T> set, T from, T to, float seconds, object? target)
    {
        var run = free.TryPop(out var used) ? used : new();
        run.Reset(target ?? subject, seconds, Ease.OutQuad);
        (run.subject, run.get, run.set, run.from, run.to) = (subject, get, set, from, to);
        return World.Current.Tweens.Add(run);
    }

    protected override void Begin()
    {
        if (get != null)
            from = get(subject);
        if (Relative)
            to = Blend<T>.Add(from, to);
    }

    protected override void Show(float share) => set(subject, Blend<T>.Mix(from, to, share));

    public override void Recycle()
    {
        base.Recycle();
        (subject, get, set, from, to) = (null!, null, null!, default!, default!);
        free.Push(this);
    }
}

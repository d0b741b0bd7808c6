namespace Zoqa.Engine.Motion;

/// <summary>
/// Changes one value of an object. Starts from the object's current value, or without a getter from a given one.
/// </summary>
sealed class ValueTween<TSubject, T> : TweenRun where TSubject : class
{
    static readonly Stack<ValueTween<TSubject, T>> free = new();

    TSubject subject = null!;
    Func<TSubject, T>? get;
    Action<TSubject, T> set = null!;
    T from = default!, to = default!;

    /// <param name="get">Returns the value to start from; null to start from <paramref name="from"/>.</param>
    /// <param name="target">The object that the tween changes, if it is not the subject itself. The tween ends with it.</param>
    public static Tween Start(
        TSubject subject, Func<TSubject, T>? get, Action<TSubject, T> set, T from, T to, float seconds, object? target)
    {
        var run = free.TryPop(out var used) ? used : new();
        run.Reset(target ?? subject, seconds, Ease.OutQuad);
        run.subject = subject;
        run.get = get;
        run.set = set;
        run.from = from;
        run.to = to;
        return World.Current.Tweens.Add(run);
    }

    protected override void Begin()
    {
        if (get != null)
            from = get(subject);
        if (Relative)
            to = Blend<T>.Add(from, to);
    }

    protected override void Show(float progress) => set(subject, Blend<T>.Mix(from, to, progress));

    public override void Recycle()
    {
        base.Recycle();
        subject = null!;
        get = null;
        set = null!;
        from = default!;
        to = default!;
        free.Push(this);
    }
}

namespace Zoqa.Engine.Motion;

/// <summary>A tween that changes nothing: a pause, after which a function can be called.</summary>
sealed class Interval : TweenRun
{
    static readonly Stack<Interval> free = new();

    public static Tween Start(float seconds, Action? call = null)
    {
        var run = free.TryPop(out var used) ? used : new();
        run.Reset(call, seconds, Ease.Linear);
        run.Completed = call;
        return World.Current.Tweens.Add(run);
    }

    public override bool? HasSubject => base.HasSubject == false ? false : null;

    protected override void Begin() { }

    protected override void Show(float progress) { }

    public override void Recycle()
    {
        base.Recycle();
        free.Push(this);
    }
}

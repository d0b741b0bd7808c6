namespace Zoqa.Engine.Motion;

/// <summary>Moves nothing: a pause in a sequence, or a call at its end.</summary>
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

    protected override void Show(float share) { }

    public override void Recycle()
    {
        base.Recycle();
        free.Push(this);
    }
}

namespace Zoqa.Engine.Motion;

/// <summary>What stands behind a <see cref="Tween"/>. Runs are used again; <see cref="Life"/> tells old handles from new ones.</summary>
abstract class TweenRun
{
    object? target, owner;
    Component? targetLife, ownerLife;
    double moment;
    int bornIn, cycle;
    bool begun;

    public int Life { get; private set; }
    public bool IsOver { get; private set; }
    public bool IsFinished { get; private set; }

    public float Duration { get; set; }
    public float Delay { get; set; }
    public int Loops { get; set; }
    public bool Yoyo { get; set; }
    public bool Unscaled { get; set; }
    public bool Paused { get; set; }
    public bool Relative { get; set; }
    public Ease Ease { get; set; }
    public float Overshoot { get; set; }
    public Func<float, float>? Curve { get; set; }
    public Action? Started { get; set; }
    public Action? Updated { get; set; }
    public Action? Stepped { get; set; }
    public Action? Completed { get; set; }
    public Action? Awaiting { get; set; }

    public object? Owner
    {
        get => owner;
        set => (owner, ownerLife) = (value, LifeOf(value));
    }

    /// <summary>Delay and all loops; infinite when it loops for ever.</summary>
    public double Length => Loops < 0 ? double.PositiveInfinity : Delay + (double)Duration * Loops;

    /// <summary>Whether what it moves is still there; null when it moves nothing.</summary>
    public virtual bool? HasSubject => !IsOver && targetLife is not { IsDestroyed: true } && ownerLife is not { IsDestroyed: true };

    protected void Reset(object? target, float duration, Ease ease)
    {
        (this.target, targetLife, Owner) = (target, LifeOf(target), null);
        (Duration, Delay, Loops, Ease, Overshoot) = (duration, 0, 1, ease, Eases.Overshoot);
        Yoyo = Unscaled = Paused = Relative = begun = IsOver = IsFinished = false;
        (moment, cycle, bornIn) = (0, 0, Time.FrameCount);
    }

    protected abstract void Begin();

    protected abstract void Show(float share);

    /// <summary>Back to where the next one is taken from. What waits for it goes on here, so that killing one never runs foreign code.</summary>
    public virtual void Recycle()
    {
        var waiting = Awaiting;
        (Curve, Started, Updated, Stepped, Completed, Awaiting) = (null, null, null, null, null, null);
        (target, targetLife, Owner) = (null, null, null);
        if (waiting != null)
            World.Guard(waiting, static call => call());
    }

    public void Step()
    {
        if (HasSubject == false)
            End();
        else if (!Paused && bornIn != Time.FrameCount)
            Advance(moment + (Unscaled ? Time.UnscaledDeltaTime : Time.DeltaTime));
        if (IsFinished)
            End();
    }

    public void Kill(bool complete)
    {
        if (complete && Loops >= 0 && HasSubject != false)
            Advance(Length);
        End();
    }

    /// <summary>Ends what moves or belongs to this object, component or other owner.</summary>
    public virtual void KillOf(object of, bool complete)
    {
        if (target == of || owner == of || targetLife?.GameObject == of || ownerLife?.GameObject == of)
            Kill(complete);
    }

    public void End()
    {
        if (IsOver)
            return;
        IsOver = true;
        Life++;
    }

    /// <summary>Plays on to a moment of its own time; an error ends it.</summary>
    public void Advance(double to)
    {
        moment = to;
        if (to < Delay || IsFinished)
            return;
        try
        {
            if (!begun)
            {
                begun = true;
                Begin();
                Started?.Invoke();
            }
            Play(to);
            if (!IsOver)
                Updated?.Invoke();
            if (IsFinished && !IsOver)
                Completed?.Invoke();
        }
        catch (Exception error)
        {
            Log.Error(owner ?? target ?? Completed, error);
            End();
        }
    }

    void Play(double to)
    {
        while (!IsOver && !IsFinished)
        {
            var share = Duration > 0 && to < Length ? (float)((to - Delay) / Duration - cycle) : 1;
            ShowEased(Math.Min(share, 1));
            if (share < 1)
                return;
            IsFinished = ++cycle == Loops || Duration <= 0;
            Stepped?.Invoke();
            if (!IsFinished && !Yoyo)
                ShowEased(0);
        }
    }

    /// <summary>Shows an earlier moment, silently.</summary>
    public void GoBack(double to)
    {
        if (!begun)
            return;
        moment = Math.Max(to, 0);
        IsFinished = false;
        var played = Duration > 0 ? Math.Max(to - Delay, 0) / Duration : 0;
        cycle = Math.Min((int)played, Loops - 1);
        ShowEased((float)(played - cycle));
    }

    void ShowEased(float share)
    {
        if (Yoyo && (cycle & 1) == 1)
            share = 1 - share;
        Show(Curve?.Invoke(share) ?? Ease.At(share, Overshoot));
    }

    static Component? LifeOf(object? thing) => thing as Component ?? (thing as GameObject)?.Transform;
}

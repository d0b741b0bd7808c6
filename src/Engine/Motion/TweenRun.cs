namespace Zoqa.Engine.Motion;

/// <summary>The state of a <see cref="Tween"/>. These objects are reused.</summary>
abstract class TweenRun
{
    object? target, owner;

    /// <summary>Show whether the target and the owner still exist; null for objects that are never destroyed.</summary>
    Component? targetComponent, ownerComponent;

    /// <summary>Seconds for which the tween has played, including its delay.</summary>
    double time;

    /// <summary>Number of the frame in which the tween was created. It starts to play in the next one.</summary>
    int startFrame;

    /// <summary>Number of completed loops.</summary>
    int loop;

    /// <summary>Whether the delay is over.</summary>
    bool hasBegun;

    /// <summary>Increases whenever a tween ends. Shows a <see cref="Tween"/> whether this object still belongs to it.</summary>
    public int Life { get; private set; }

    /// <summary>Whether the tween has ended in any way.</summary>
    public bool IsOver { get; private set; }

    /// <summary>Whether the tween has reached its end.</summary>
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
    public Action? Completed { get; set; }

    /// <summary>Continues the code that awaits the tween.</summary>
    public Action? Awaiting { get; set; }

    public object? Owner
    {
        get => owner;
        set
        {
            owner = value;
            ownerComponent = ComponentOf(value);
        }
    }

    /// <summary>Seconds that the delay and all loops take together; infinite for an endless tween.</summary>
    public double Length => Loops < 0 ? double.PositiveInfinity : Delay + (double)Duration * Loops;

    /// <summary>Whether the objects that the tween needs still exist; null if it needs none.</summary>
    public virtual bool? HasSubject =>
        !IsOver && targetComponent is not { IsDestroyed: true } && ownerComponent is not { IsDestroyed: true };

    protected void Reset(object? target, float duration, Ease ease)
    {
        this.target = target;
        targetComponent = ComponentOf(target);
        Owner = null;
        Duration = duration;
        Delay = 0;
        Loops = 1;
        Ease = ease;
        Overshoot = Eases.Overshoot;
        Yoyo = false;
        Unscaled = false;
        Paused = false;
        Relative = false;
        hasBegun = false;
        IsOver = false;
        IsFinished = false;
        time = 0;
        loop = 0;
        startFrame = Time.FrameCount;
    }

    /// <summary>Called once, when the delay is over.</summary>
    protected abstract void Begin();

    /// <param name="progress">Progress of the change, after the ease was applied.</param>
    protected abstract void Show(float progress);

    /// <summary>
    /// Makes this object available for the next tween. Code that awaits the tween continues here, and not in <see cref="Kill"/>,
    /// so that killing a tween never runs other code.
    /// </summary>
    public virtual void Recycle()
    {
        var waiting = Awaiting;
        Curve = null;
        Started = null;
        Updated = null;
        Completed = null;
        Awaiting = null;
        target = null;
        targetComponent = null;
        Owner = null;
        if (waiting != null)
            Safely.Call(waiting, static call => call());
    }

    public void Step()
    {
        if (HasSubject == false)
            End();
        else if (!Paused && startFrame != Time.FrameCount)
            Advance(time + (Unscaled ? Time.UnscaledDeltaTime : Time.DeltaTime));
        if (IsFinished)
            End();
    }

    public void Kill(bool complete)
    {
        if (complete && Loops >= 0 && HasSubject != false)
            Advance(Length);
        End();
    }

    /// <summary>Ends the tween if it changes or belongs to the given game object, component or other object.</summary>
    public virtual void KillOf(object targetOrOwner, bool complete)
    {
        if (target == targetOrOwner || owner == targetOrOwner
            || targetComponent?.GameObject == targetOrOwner || ownerComponent?.GameObject == targetOrOwner)
            Kill(complete);
    }

    public void End()
    {
        if (IsOver)
            return;
        IsOver = true;
        Life++;
    }

    /// <summary>
    /// Plays the tween up to a time, counted in seconds from its start. If something fails, logs the error and ends the tween.
    /// </summary>
    public void Advance(double to)
    {
        time = to;
        if (to < Delay || IsFinished)
            return;
        try
        {
            if (!hasBegun)
            {
                hasBegun = true;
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
            var progress = Duration > 0 && to < Length ? (float)((to - Delay) / Duration - loop) : 1;
            ShowEased(Math.Min(progress, 1));
            if (progress < 1)
                return;
            IsFinished = ++loop == Loops || Duration <= 0;
            if (!IsFinished && !Yoyo)
                ShowEased(0);
        }
    }

    /// <summary>Returns to an earlier time, without calling any functions.</summary>
    public void GoBack(double to)
    {
        if (!hasBegun)
            return;
        time = Math.Max(to, 0);
        IsFinished = false;
        var played = Duration > 0 ? Math.Max(to - Delay, 0) / Duration : 0;
        loop = Math.Min((int)played, Loops - 1);
        ShowEased((float)(played - loop));
    }

    void ShowEased(float progress)
    {
        if (Yoyo && (loop & 1) == 1)
            progress = 1 - progress;
        Show(Curve?.Invoke(progress) ?? Ease.At(progress, Overshoot));
    }

    /// <summary>The component that shows whether an object still exists; null for objects that are never destroyed.</summary>
    static Component? ComponentOf(object? target) => target as Component ?? (target as GameObject)?.Transform;
}

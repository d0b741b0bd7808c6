namespace Zoqa.Engine;

/// <summary>What a routine can yield besides null (the next frame), another routine's steps, a <see cref="Routine"/>, a tween or a task.</summary>
public abstract class Wait
{
    public static readonly Wait EndOfFrame = new AtEndOfFrame();

    public static Wait Seconds(float seconds) => new Until(Time.Now + seconds, static () => Time.Now);

    /// <summary>Blind to the time scale: goes on while the game is paused.</summary>
    public static Wait RealSeconds(float seconds) => new Until(Time.UnscaledNow + seconds, static () => Time.UnscaledNow);

    public static Wait Frames(int frames) => new Until(Time.FrameCount + frames, static () => Time.FrameCount);

    public static Wait For(Func<bool> condition) => new Condition(condition);

    internal abstract bool IsOver { get; }

    sealed class AtEndOfFrame : Wait
    {
        internal override bool IsOver => true;
    }

    sealed class Until(double end, Func<double> clock) : Wait
    {
        internal override bool IsOver => clock() >= end;
    }

    sealed class Condition(Func<bool> condition) : Wait
    {
        internal override bool IsOver => condition();
    }
}

namespace Zoqa.Engine;

/// <summary>
/// Something that a routine can wait for. A routine can also yield another enumerator, a <see cref="Routine"/>, a tween, a task,
/// or null to wait for the next frame.
/// </summary>
public abstract class Wait
{
    public static readonly Wait EndOfFrame = new AtEndOfFrame();

    public static Wait Seconds(float seconds) => new Until(Time.Now + seconds, static () => Time.Now);

    /// <summary>Waits for some seconds. Ignores the time scale, so that they also pass while the game is paused.</summary>
    public static Wait UnscaledSeconds(float seconds) => new Until(Time.UnscaledNow + seconds, static () => Time.UnscaledNow);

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

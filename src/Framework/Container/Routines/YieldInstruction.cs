using Zoqa.Engine;

namespace Zoqa.Container;

/// <summary>Something that a coroutine can wait for.</summary>
public abstract class YieldInstruction
{
    /// <summary>Whether the wait is over. Reading it advances the wait, so read it once per tick.</summary>
    public bool IsDone => Advance();

    protected abstract bool Advance();
}

public sealed class WaitForFrames(int frames) : YieldInstruction
{
    int counter;

    protected override bool Advance() => ++counter >= frames;
}

/// <summary>Waits for some seconds of game time.</summary>
public sealed class WaitForSeconds(float seconds) : YieldInstruction
{
    float elapsed;

    protected override bool Advance() => (elapsed += Time.DeltaTime) >= seconds;
}

/// <summary>Waits for a span of real time, which also passes while the game is paused.</summary>
public sealed class WaitForTimeSpan(TimeSpan timeSpan) : YieldInstruction
{
    readonly double deadline = Time.RealNow + timeSpan.TotalSeconds;

    protected override bool Advance() => Time.RealNow >= deadline;
}

public sealed class WaitUtil(Func<bool> predicate) : YieldInstruction
{
    protected override bool Advance() => predicate();
}

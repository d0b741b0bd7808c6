namespace GameFrame;

/// <summary>Decides whether the red dots of a type are visible. Each subclass needs a <see cref="RedDotTrigger"/>.</summary>
public abstract class RedDotTriggerBase
{
    public virtual bool ShowRedDot(RedDotArgsBase? args) => false;
}

/// <summary>Base class for data that <see cref="RedDotModule.NotifyAll"/> passes to a trigger.</summary>
public abstract class RedDotArgsBase;

/// <summary>Makes a class the trigger for a type of red dots in one of the games.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RedDotTrigger(string gameName, int redDotType) : Attribute
{
    public string GameName { get; } = gameName;

    public int RedDotType { get; } = redDotType;
}

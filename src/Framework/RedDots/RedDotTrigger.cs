namespace GameFrame;

/// <summary>Says whether the dots of one kind have something to tell. Its class carries a <see cref="RedDotTrigger"/>.</summary>
public abstract class RedDotTriggerBase
{
    public virtual bool ShowRedDot(RedDotArgsBase? args) => false;
}

/// <summary>What a notification tells the triggers.</summary>
public abstract class RedDotArgsBase;

/// <summary>Makes a class the trigger of a kind of dot in one of the games.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RedDotTrigger(string gameName, int redDotType) : Attribute
{
    public string GameName { get; } = gameName;

    public int RedDotType { get; } = redDotType;
}

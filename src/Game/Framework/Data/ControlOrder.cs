namespace GameFrame;

/// <summary>The place of a controller among those that depend on each other.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ControlOrder(int order) : Attribute
{
    public int Order { get; } = order;

    public Type? ControlType { get; init; }
}

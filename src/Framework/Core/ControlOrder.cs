namespace GameFrame;

/// <summary>The place of a controller among those on which others build: the lower ones come first wherever all are listed. It is not the order in which they are set up.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ControlOrder(int order) : Attribute
{
    public int Order { get; } = order;

    /// <summary>Stands for the controller where it is found by another type.</summary>
    public Type? ControlType { get; init; }
}

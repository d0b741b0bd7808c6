namespace GameFrame;

/// <summary>
/// Position of a controller in <see cref="MineGameLogicModule.Controllers"/>, lowest number first. It does not affect the order
/// in which controllers are set up.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ControlOrder(int order) : Attribute
{
    public int Order { get; } = order;

    /// <summary>Type of the controller. Currently not used.</summary>
    public Type? ControlType { get; init; }
}

namespace GameFrame;

/// <summary>
/// Position of a controller in <see cref="MineGameLogicModule.Controllers"/>, lowest number first. Controllers are set up in a
/// different order.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ControlOrder(int order) : Attribute
{
    public int Order { get; } = order;

    /// <summary>Type of the controller. Currently not used.</summary>
    public Type? ControlType { get; init; }
}

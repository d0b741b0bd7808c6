namespace Zoqa.Level;

/// <summary>The props that help the player on the board.</summary>
public sealed class PropControl : ControlBase<PropControl>
{
    /// <summary>While a prop acts, the board is not touched.</summary>
    public bool ItemIsUsing { get; internal set; }
}

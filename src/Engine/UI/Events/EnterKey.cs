namespace Zoqa.Engine.UI;

/// <summary>Marks a large button, or what else the player is asked to tap: Enter and Space press it when it is the only one within reach.</summary>
public sealed class EnterKey : Component
{
    /// <summary>It costs something or leads away. The player decides about it himself, and about all that stands beside it.</summary>
    public bool Asks { get; set; }

    /// <summary>The part of it that is pressed, if it is not its middle.</summary>
    public GameObject? Part { get; set; }
}

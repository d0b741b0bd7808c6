namespace Zoqa.Engine.UI;

/// <summary>
/// Marks a default button. Enter and Space press it if no other default button can be clicked at the moment. Disable this
/// component while a key may still be meant for something else, such as a screen that has just closed.
/// </summary>
public sealed class DefaultButton : Component
{
    /// <summary>
    /// Whether the button costs something or leaves the screen. While it can be clicked, Enter and Space press no button at all,
    /// because the player has to decide.
    /// </summary>
    public bool NeedsDecision { get; set; }

    /// <summary>Object at whose centre the button is pressed; null for the button itself.</summary>
    public GameObject? ClickTarget { get; set; }
}

namespace Zoqa.MainMenu;

/// <summary>
/// The button of a feature on the start screen. The controller of the feature passes it to <see cref="StartUICtrl.AddFuncEntry"/>
/// in <c>OnInit</c>. Its position and icon are in the table.
/// </summary>
/// <param name="Open">Called when the player taps the button.</param>
public sealed record StartEntry(DynamicBtn Id, Action Open)
{
    /// <summary>Whether to show the button. Called once per second.</summary>
    public Func<bool> IsOpen { get; init; } = static () => true;

    /// <summary>Whether the feature is not available yet, so that the button only announces it.</summary>
    public Func<bool> IsAnnounced { get; init; } = static () => false;

    /// <summary>Whether the feature has content to show. Otherwise, it is not explained to new players yet.</summary>
    public Func<bool> HasContent { get; init; } = static () => true;

    /// <summary>The city in which an announced feature will open, shown if <see cref="TimeLeft"/> is empty.</summary>
    public Func<string> Place { get; init; } = static () => "";

    /// <summary>
    /// Whether the button has a red dot. Null if the feature registers triggers for it below the path of the button.
    /// </summary>
    public Func<bool>? HasNews { get; init; }

    /// <summary>Whether the button only appears after all waiting pop-ups have closed.</summary>
    public Func<bool> WaitsForPopUps { get; init; } = static () => false;

    /// <summary>Progress from 0 to 1 that fills the icon; null for an ordinary icon.</summary>
    public Func<float>? Fill { get; init; }

    /// <summary>The text below the button, usually the remaining time of an event; null for none.</summary>
    public Func<string>? TimeLeft { get; init; }

    /// <summary>
    /// The key of a text such as "{0} left", which contains <see cref="TimeLeft"/>. It is used where there is more space. Empty
    /// if <see cref="TimeLeft"/> needs no other words.
    /// </summary>
    public Func<string> TimeText { get; init; } = static () => "";
}

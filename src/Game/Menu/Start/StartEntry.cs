namespace Zoqa.MainMenu;

/// <summary>
/// A feature's button on the start screen. The feature hands it to <see cref="StartUICtrl.AddFuncEntry"/> when it is set up;
/// place and picture come from the table.
/// </summary>
/// <param name="Open">What a tap does.</param>
public sealed record StartEntry(DynamicBtn Id, Action Open)
{
    /// <summary>Whether there is a way to the feature now. Asked once a second.</summary>
    public Func<bool> IsOpen { get; init; } = static () => true;

    /// <summary>Its button is there already, but leads nowhere yet.</summary>
    public Func<bool> IsAnnounced { get; init; } = static () => false;

    /// <summary>Whether a new player who is told of it finds something there.</summary>
    public Func<bool> HasToShow { get; init; } = static () => true;

    /// <summary>Where it will be, while it is only announced.</summary>
    public Func<string> Place { get; init; } = static () => "";

    /// <summary>Whether something waits behind it. Unsaid when triggers of its own say so, at places below the button's.</summary>
    public Func<bool>? HasNews { get; init; }

    /// <summary>Whether its button waits until no window does.</summary>
    public Func<bool> ComesLast { get; init; } = static () => false;

    /// <summary>For a picture that fills: how much of it is full.</summary>
    public Func<float>? Fill { get; init; }

    /// <summary>For events: how long they last.</summary>
    public Func<string>? TimeLeft { get; init; }

    /// <summary>The text that says what happens after <see cref="TimeLeft"/>, where there is room for it. Empty when that is a word already.</summary>
    public Func<string> TimeText { get; init; } = static () => "";
}

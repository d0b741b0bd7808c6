using Zoqa.Engine;

namespace Zoqa.Guide;

/// <summary>The speech bubble that replaces the few words beside the finger.</summary>
public enum SpecailGuideTexType { None, StartBtnGuide }

/// <summary>A target of the tutorial, either on a canvas or on the board.</summary>
/// <param name="Part">The part to highlight, in the target's local coordinates; null for its whole rectangle.</param>
public readonly record struct GuideSpot(Transform Target, Rect? Part = null)
{
    /// <summary>Whether the highlight is a circle.</summary>
    public bool IsRound { get; init; }

    public static implicit operator GuideSpot(Transform target) => new(target);
}

/// <summary>
/// A step that <see cref="MainMenu.ForceGuideUI"/> shows. It highlights a target, and darkens and locks everything else.
/// </summary>
/// <param name="OnTap">Called when the player taps the target. The target itself does not receive the tap.</param>
public sealed record ForceGuideData(GuideSpot Spot, Action OnTap)
{
    /// <summary>A second target, which is highlighted as well.</summary>
    public GuideSpot? Second { get; init; }

    /// <summary>Returns what the finger points at when it appears; null for the whole target.</summary>
    public Func<GuideSpot>? Hand { get; init; }

    /// <summary>The words beside the finger.</summary>
    public string Text { get; init; } = "";

    public SpecailGuideTexType Speech { get; init; }

    /// <summary>Opacity of the darkness around the target, from 0 to 1.</summary>
    public float Darkness { get; init; } = 0.5f;

    /// <summary>Number of the drink that the guest in the speech bubble asks for; 0 for any.</summary>
    public int Drink { get; init; }

    /// <summary>Called when the player taps beside the target; null if that does nothing.</summary>
    public Action? OnElsewhere { get; init; }

    /// <summary>Whether the target receives taps itself. The step then does not wait for a tap on it.</summary>
    public bool TargetTakesTaps { get; init; }
}

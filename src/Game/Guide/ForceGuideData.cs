using Zoqa.Engine;

namespace Zoqa.Guide;

/// <summary>Who speaks in a bubble instead of a few words beside the finger.</summary>
public enum SpecailGuideTexType { None, StartBtnGuide }

/// <summary>What a guide shows: something on a canvas, or on the board.</summary>
/// <param name="Part">What is shown of it, in its own space; by default its whole rectangle.</param>
public readonly record struct GuideSpot(Transform Target, Rect? Part = null)
{
    /// <summary>A circle goes around it.</summary>
    public bool IsRound { get; init; }

    public static implicit operator GuideSpot(Transform target) => new(target);
}

/// <summary>One thing that <see cref="MainMenu.ForceGuideUI"/> points at. All else is dark and out of reach.</summary>
/// <param name="OnTap">What a tap on it does; it does not hear of the tap by itself.</param>
public sealed record ForceGuideData(GuideSpot Spot, Action OnTap)
{
    /// <summary>Another thing that belongs to it.</summary>
    public GuideSpot? Second { get; init; }

    /// <summary>What the finger points at as it comes, where it is not the whole of what is lit.</summary>
    public Func<GuideSpot>? Hand { get; init; }

    /// <summary>A few words beside the finger.</summary>
    public string Text { get; init; } = "";

    public SpecailGuideTexType Speech { get; init; }

    /// <summary>Of all else; 1 is black.</summary>
    public float Darkness { get; init; } = 0.5f;

    /// <summary>The drink that the guest asks for who speaks; 0 for any.</summary>
    public int Drink { get; init; }

    /// <summary>What a tap beside it does; by default nothing.</summary>
    public Action? OnElsewhere { get; init; }

    /// <summary>Who likes can use at once what he sees; nobody waits for a tap on it.</summary>
    public bool IsWithinReach { get; init; }
}

namespace Zoqa.Party;

/// <summary>A step of the party's tutorial, with the words of its host.</summary>
/// <param name="OnTap">Called when the player taps: on the spot if <see cref="MustTouch"/> is set, otherwise anywhere.</param>
public sealed record PartyGuideStep(string Text, Action OnTap)
{
    /// <summary>The part of the screen that stays bright; null if there is none.</summary>
    public GuideSpot? Spot { get; init; }

    /// <summary>Whether the player has to tap the spot.</summary>
    public bool MustTouch { get; init; }

    /// <summary>Number of stickers that the host gives at the first tap. They are shown until the next tap.</summary>
    public int Gift { get; init; }

    /// <summary>Called when the host gives the stickers.</summary>
    public Action? OnGift { get; init; }
}

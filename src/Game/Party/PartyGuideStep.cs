namespace Zoqa.Party;

/// <summary>What the host of the party says.</summary>
/// <param name="OnTap">What a tap does: on the spot where something is to be done, else anywhere.</param>
public sealed record PartyGuideStep(string Text, Action OnTap)
{
    /// <summary>What stays light.</summary>
    public GuideSpot? Spot { get; init; }

    /// <summary>The player has to touch the spot.</summary>
    public bool MustTouch { get; init; }

    /// <summary>So many stickers he gives with the first tap. They are seen until the second.</summary>
    public int Gift { get; init; }

    /// <inheritdoc cref="Gift"/>
    public Action? OnGift { get; init; }
}

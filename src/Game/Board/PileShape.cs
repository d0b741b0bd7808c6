namespace Zoqa.Board;

/// <summary>
/// The distances between the cards of a pile. To keep a high pile within its limit, equal cards move closer together. If that
/// is not enough, some of them are hidden completely, so that every colour in the pile stays visible.
/// </summary>
/// <param name="Equal">The distance between two visible cards of the same kind.</param>
/// <param name="Seen">The share of equal cards that are visible, from 0 to 1.</param>
/// <param name="Other">The distance between two different cards.</param>
public readonly record struct PileShape(float Equal, float Seen, float Other)
{
    const float Gap = 0.1f;
    const float MinGap = 0.055f;

    public static PileShape Of(List<Card> cards, float highest)
    {
        var equal = 0;
        var others = 0;
        for (var i = 1; i < cards.Count; i++)
            if (cards[i].funID == cards[i - 1].funID)
                equal++;
            else
                others++;
        var rest = highest - Gap * others;
        if (rest <= 0 || equal == 0)
            return new(0, 0, Math.Min(Gap, highest / Math.Max(1, others)));
        var gap = Math.Clamp(rest / equal, MinGap, Gap);
        return new(gap, Math.Min(1, rest / (gap * equal)), Gap);
    }

    /// <summary>Returns the distance between a card and the one below it.</summary>
    /// <param name="visible">
    /// Adds up <see cref="Seen"/> from card to card. A card is visible whenever the sum reaches 1. Starts at 0.
    /// </param>
    public float Rise(bool isEqual, ref float visible)
    {
        if (!isEqual)
            return Other;
        visible += Seen;
        if (visible < 0.999f)
            return 0;
        visible -= 1;
        return Equal;
    }
}

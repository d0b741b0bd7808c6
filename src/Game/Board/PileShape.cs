namespace Zoqa.Board;

/// <summary>
/// How far apart the cards of a pile lie. A high pile stays below its limit: equal cards close up first, then some of them
/// lie exactly on each other, so that the edges of all colours in it can still be told apart.
/// </summary>
/// <param name="Equal">Between two cards of a kind.</param>
/// <param name="Seen">The share of those that show an edge at all.</param>
/// <param name="Other">Between different cards.</param>
public readonly record struct PileShape(float Equal, float Seen, float Other)
{
    const float Gap = 0.1f;
    const float LeastGap = 0.055f;

    public static PileShape Of(List<Card> cards, float highest)
    {
        var (equal, others) = (0, 0);
        for (var i = 1; i < cards.Count; i++)
            if (cards[i].funID == cards[i - 1].funID)
                equal++;
            else
                others++;
        var rest = highest - Gap * others;
        if (rest <= 0 || equal == 0)
            return new(0, 0, Math.Min(Gap, highest / Math.Max(1, others)));
        var gap = Math.Clamp(rest / equal, LeastGap, Gap);
        return new(gap, Math.Min(1, rest / (gap * equal)), Gap);
    }

    /// <summary>How much higher a card lies than the one below it.</summary>
    /// <param name="hidden">Carries from card to card what was not seen yet.</param>
    public float Rise(bool isEqual, ref float hidden)
    {
        if (!isEqual)
            return Other;
        if ((hidden += Seen) < 0.999f)
            return 0;
        hidden -= 1;
        return Equal;
    }
}

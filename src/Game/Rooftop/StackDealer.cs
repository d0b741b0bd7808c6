namespace Zoqa.Rooftop;

/// <summary>
/// Draws new cards: some of the ingredients that are frequent on the columns, some others, and a few that the guests collect. The
/// same ingredient often comes several times in a row.
/// </summary>
/// <param name="kinds">The ingredients on the columns, the most frequent first.</param>
/// <param name="collected">The ingredients in the trays of the guests.</param>
sealed class StackDealer(StackLevelConfig level, IEnumerable<int> kinds, IEnumerable<int> collected)
{
    readonly int[] frequent = [.. kinds.Take(Tables.GetStackSelectCardTypeCount)];

    int[] Collected => field ??= [.. collected.Distinct().Except(frequent)];

    int[] Rare => field ??= [.. level.AllFormulationOnTarget.Except(frequent).Except(Collected)];

    public List<int> Draw(int count)
    {
        var cards = new List<int>(count);
        for (var repeats = 0; cards.Count < count;)
            if (cards.Count > 0 && repeats < level.ContinuitySame.Length && RandomHelper.RandomPercent(level.ContinuitySame[repeats]))
            {
                cards.Add(cards[^1]);
                repeats++;
            }
            else
            {
                cards.Add(DrawKind());
                repeats = 0;
            }
        return cards;
    }

    int DrawFrequent()
    {
        var weights = level.HightWeightInnerRatio;
        return frequent[WeightedDraw.Index(weights.AsSpan(0, Math.Min(frequent.Length, weights.Length)))];
    }

    int DrawKind()
    {
        if (StackActivityControl.I.PutCards_GM is { Count: > 0 } chosen)
            return RandomHelper.Random<int>(chosen);
        if (frequent.Length == 0)
            return RandomHelper.Random<int>(level.AllFormulationOnTarget);
        var weights = level.typeWeightRatio;
        return WeightedDraw.Index([weights[0], Rare.Length > 0 ? weights[1] : 0, Collected.Length > 0 ? weights[2] : 0]) switch
        {
            1 => RandomHelper.Random<int>(Rare),
            2 => RandomHelper.Random<int>(Collected),
            _ => DrawFrequent(),
        };
    }
}

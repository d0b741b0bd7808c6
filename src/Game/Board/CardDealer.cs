namespace Zoqa.Board;

/// <summary>A card, and the number of the tray that it is dealt to.</summary>
public readonly record struct DealtCard(int Box, int Card);

/// <summary>Chooses the cards of a deal, and the trays for them.</summary>
public static class CardDealer
{
    const int FallbackCard = 1001;

    /// <summary>Adds some of the waiting cards to every open tray that has room, and saves the level.</summary>
    /// <returns>The cards in the order in which they are dealt; empty if none are waiting or no tray has room.</returns>
    public static List<DealtCard> Deal(this LevelModel level)
    {
        var fixedDeal = ITutorial.Current.FixedDeal;
        var dealt = fixedDeal == null ? level.Arrange(level.CountsPerBox()) : [.. fixedDeal.SelectMany(static box => box.Value.Select(card => new DealtCard(box.Key, card)))];
        if (dealt.Count == 0)
            return dealt;
        foreach (var (box, card) in dealt)
            level.Boxes[box].CardIDs.Add(card);
        level.Save();
        if (fixedDeal == null)
            level.Supply.AddWaitCardNum(-dealt.Count);
        DynamicDiffControl.I.ChangeParam(DynamicDiffParamType.putCardNum_afterlogin, 1, true);
        return dealt;
    }

    static List<(int Box, int Count)> CountsPerBox(this LevelModel level)
    {
        var counts = new List<(int, int)>();
        var waiting = level.Supply.WaitCardNum;
        for (var i = 0; i < BoxControl.FirstcommitBoxIndex && waiting > 0; i++)
            if (level.Boxes[i] is { IsUnlock: true } box
                && Math.Min(waiting, Math.Min(Settings.perAddPutMaxNum, Settings.putMaxNum - box.CardIDs.Count)) is > 0 and var count)
            {
                counts.Add((i, count));
                waiting -= count;
            }
        return counts;
    }

    /// <summary>
    /// Draws the cards and distributes them. Within a tray, a card is likely to be followed by another of its kind.
    /// </summary>
    static List<DealtCard> Arrange(this LevelModel level, List<(int Box, int Count)> counts)
    {
        var cards = level.DrawCards(counts.Sum(static box => box.Count));
        var chances = DynamicDiffControl.I.GetSameProbConfigs(level, Settings.sameProbConfigs);
        var dealt = new List<DealtCard>(cards.Count);
        foreach (var (box, count) in counts)
        {
            var run = 0;
            var last = 0;
            for (var i = 0; i < count; i++)
            {
                var repeats = run > 0 && chances.Length > 0 && RandomHelper.RandomPercent(chances[Math.Min(run, chances.Length) - 1]);
                var next = repeats ? cards.IndexOf(last) : -1;
                run = next < 0 ? 1 : run + 1;
                if (next < 0)
                    next = RandomHelper.Random(0, cards.Count - 1);
                last = cards[next];
                dealt.Add(new(box, last));
                cards.RemoveAt(next);
            }
        }
        return dealt;
    }

    /// <summary>Draws random cards: some that the orders need, and some of the other ingredients of the level.</summary>
    internal static List<int> Draw(LevelModel level, int count)
    {
        var needed = new List<int>();
        var collected = new List<int>();
        var orders = level.Orders;
        for (var slot = 0; slot < orders.Count; slot++)
            if (level.Boxes[BoxControl.BoxOfOrder(slot)] is { IsUnlock: true } seat)
            {
                if (seat.TopCard > 0)
                    collected.Add(seat.TopCard);
                needed.AddRange(!orders[slot].IsAny ? orders[slot].Recipe : seat.TopCard > 0 ? [seat.TopCard] : []);
            }
        int[] asked = [.. Known(needed).Distinct()];
        List<int> others = [.. Known(level.Ingredients).Distinct()];
        DynamicDiffControl.I.DealPutCard_C(level, others, asked.Length == 0);
        int[] rest = [.. others.Except(asked), .. Known(collected)];
        return [.. Enumerable.Range(0, count).Select(_ => Draw(level, asked, rest))];
    }

    static int Draw(LevelModel level, int[] asked, int[] others)
    {
        var weights = level.CardWeights;
        var first = asked.Length == 0 ? 0 : DynamicDiffControl.I.GetPutCardABWeight(level, weights.ElementAtOrDefault(0));
        var second = others.Length == 0 ? 0 : weights.ElementAtOrDefault(1);
        var pool = first + second > 0 ? WeightedDraw.Index([first, second]) == 0 ? asked : others
            : asked.Length > 0 ? asked : others;
        return pool.Length == 0 ? FallbackCard : RandomHelper.Random<int>(pool);
    }

    static IEnumerable<int> Known(IEnumerable<int> cards) => cards.Where(Tables.dicFormulation.ContainsKey);
}

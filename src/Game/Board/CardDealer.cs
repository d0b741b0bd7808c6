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
        var dealt = fixedDeal == null
            ? level.Arrange(level.CountsPerBox())
            : [.. fixedDeal.SelectMany(static box => box.Value.Select(card => new DealtCard(box.Key, card)))];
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

    /// <summary>Decides how many of the waiting cards each open tray gets.</summary>
    static List<(int Box, int Count)> CountsPerBox(this LevelModel level)
    {
        var counts = new List<(int, int)>();
        var waiting = level.Supply.WaitCardNum;
        for (var i = 0; i < BoxControl.FirstcommitBoxIndex && waiting > 0; i++)
        {
            var room = level.Boxes[i].IsUnlock ? Settings.putMaxNum - level.Boxes[i].CardIDs.Count : 0;
            var count = Math.Min(waiting, Math.Min(Settings.perAddPutMaxNum, room));
            if (count <= 0)
                continue;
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
        var ordered = new List<int>();
        var collected = new List<int>();
        for (var slot = 0; slot < level.Orders.Count; slot++)
        {
            var order = level.Orders[slot];
            var seat = level.Boxes[BoxControl.BoxOfOrder(slot)];
            if (!seat.IsUnlock)
                continue;
            if (seat.TopCard > 0)
                collected.Add(seat.TopCard);
            if (!order.IsAny)
                ordered.AddRange(order.Recipe);
            else if (seat.TopCard > 0)
                ordered.Add(seat.TopCard);
        }
        int[] needed = [.. Known(ordered).Distinct()];
        List<int> available = [.. Known(level.Ingredients).Distinct()];
        DynamicDiffControl.I.DealPutCard_C(level, available, mustKeep: needed.Length == 0);
        // Ingredients that guests are already collecting belong to both groups, so they are drawn more often.
        int[] others = [.. available.Except(needed), .. Known(collected)];
        return [.. Enumerable.Range(0, count).Select(_ => Draw(level, needed, others))];
    }

    static int Draw(LevelModel level, int[] needed, int[] others)
    {
        var weights = level.CardWeights;
        var neededWeight = needed.Length == 0 ? 0 : DynamicDiffControl.I.GetPutCardABWeight(level, weights.ElementAtOrDefault(0));
        var otherWeight = others.Length == 0 ? 0 : weights.ElementAtOrDefault(1);
        var isNeeded = neededWeight + otherWeight > 0 ? WeightedDraw.Index([neededWeight, otherWeight]) == 0 : needed.Length > 0;
        var pool = isNeeded ? needed : others;
        return pool.Length == 0 ? FallbackCard : RandomHelper.Random<int>(pool);
    }

    /// <summary>Leaves out ingredients that are not in the tables.</summary>
    static IEnumerable<int> Known(IEnumerable<int> cards) => cards.Where(Tables.dicFormulation.ContainsKey);
}

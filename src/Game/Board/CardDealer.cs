namespace Zoqa.Board;

/// <summary>A card on its way into a box.</summary>
public readonly record struct DealtCard(int Box, int Card);

/// <summary>Chooses the cards of a deal and the boxes that they go to.</summary>
public static class CardDealer
{
    const int FallbackCard = 1001;

    static SettingConfig Settings => ConfigMgr.Instance.settingConfig;

    /// <summary>Gives every open play box some of the waiting cards; empty when there is no card or no room.</summary>
    /// <returns>The cards in the order in which they are dealt.</returns>
    public static List<DealtCard> Deal(this LevelModel level)
    {
        var gift = ITutorial.Current.FixedDeal;
        var places = gift == null ? level.Arrange(level.Places()) : [.. gift.SelectMany(static box => box.Value.Select(card => new DealtCard(box.Key, card)))];
        if (places.Count == 0)
            return places;
        foreach (var (box, card) in places)
            level.Boxes[box].CardIDs.Add(card);
        level.Save();
        if (gift == null)
            level.Supply.AddWaitCardNum(-places.Count);
        DynamicDiffControl.I.ChangeParam(DynamicDiffParamType.putCardNum_afterlogin, 1, true);
        return places;
    }

    /// <summary>How many cards each box gets, as long as there are any.</summary>
    static List<(int Box, int Count)> Places(this LevelModel level)
    {
        var places = new List<(int, int)>();
        var waiting = level.Supply.WaitCardNum;
        for (var i = 0; i < BoxControl.FirstcommitBoxIndex && waiting > 0; i++)
            if (level.Boxes[i] is { IsUnlock: true } box
                && Math.Min(waiting, Math.Min(Settings.perAddPutMaxNum, Settings.putMaxNum - box.CardIDs.Count)) is > 0 and var count)
            {
                places.Add((i, count));
                waiting -= count;
            }
        return places;
    }

    /// <summary>Within a box a card likes to repeat the one before, as long as the deal has another of its kind.</summary>
    static List<DealtCard> Arrange(this LevelModel level, List<(int Box, int Count)> places)
    {
        var cards = level.DrawCards(places.Sum(static place => place.Count));
        var chances = DynamicDiffControl.I.GetSameProbConfigs(level, Settings.sameProbConfigs);
        var dealt = new List<DealtCard>(cards.Count);
        foreach (var (box, count) in places)
            for (int i = 0, run = 0, last = 0; i < count; i++)
            {
                var repeats = run > 0 && chances.Length > 0 && RandomHelper.RandomPercent(chances[Math.Min(run, chances.Length) - 1]);
                var next = repeats ? cards.IndexOf(last) : -1;
                run = next < 0 ? 1 : run + 1;
                if (next < 0)
                    next = RandomHelper.Random(0, cards.Count - 1);
                dealt.Add(new(box, last = cards[next]));
                cards.RemoveAt(next);
            }
        return dealt;
    }

    /// <summary>Draws cards: some that the orders need, some others that the level knows.</summary>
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

    static IEnumerable<int> Known(IEnumerable<int> cards) => cards.Where(ConfigMgr.Instance.dicFormulation.ContainsKey);
}

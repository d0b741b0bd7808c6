namespace Zoqa.Props;

/// <summary>Collects the cards of all open play boxes and deals them back, one ingredient after the other.</summary>
public sealed class ArrangeCardIProp : PropBase
{
    public override bool isUsing => GameControl.I?.arrangeShow.IsPlaying ?? false;

    public override int Item => ItemHConst.Item_Sort;

    public override bool IsUnlocked => CharacterInfoControl.I.IsUnlockArrangeProp;

    /// <summary>A board that is in order already would only cost the player a sorter.</summary>
    protected override bool HasTarget => PlayBoxes.Zip(Result).Any(static pair => !pair.First.Box.CardIDs.SequenceEqual(pair.Second));

    protected override List<List<int>> Result => Sort([.. PlayBoxes.SelectMany(static box => box.Box.CardIDs)], PlayBoxes.Count());

    public override void Use()
    {
        var sorted = new List<DealtCard>();
        foreach (var ((index, box), pile) in PlayBoxes.Zip(Result).ToList())
        {
            box.CardIDs.Clear();
            box.AddCard(pile);
            sorted.AddRange(pile.Select(card => new DealtCard(index, card)));
        }
        Level.Save();
        GameControl.I?.arrangeShow.Play(sorted);
    }

    /// <summary>Fills one box after the other, ingredient by ingredient. The last one stays empty, so that there is always a way on.</summary>
    static List<List<int>> Sort(int[] cards, int boxes)
    {
        int[] kinds = [.. cards.Distinct().Order()];
        // The same cards come back in the same order: what a sorter would do is known beforehand, and a second one would do nothing.
        new Random(cards.Sum()).Shuffle(kinds);
        var height = Math.Max(ConfigMgr.Instance.settingConfig.putMaxNum, (int)Math.Ceiling(cards.Length / Math.Max(1.0, boxes - 1)));
        List<List<int>> piles = [.. cards.OrderBy(card => Array.IndexOf(kinds, card)).Chunk(height).Select(static pile => pile.ToList())];
        piles.AddRange(Enumerable.Range(piles.Count, boxes - piles.Count).Select(static _ => new List<int>()));
        return piles;
    }
}

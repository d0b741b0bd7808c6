namespace Zoqa.Props;

/// <summary>Collects the cards of all open play boxes and deals them back, one ingredient after the other.</summary>
public sealed class ArrangeCardIProp : PropBase
{
    public override bool isUsing => GameControl.I?.arrangeShow.IsPlaying ?? false;

    public override int Item => ItemHConst.Item_Sort;

    public override PropTexts Texts => new("propRemindUI_arrangeText", "arrangeProDesc", "clearRemindUI_texArr", "clearRemindUI_btnTextArr", "Tip_NoCard");

    public override string Button => "arrangePropBtn";

    public override string Picture => "imgArrangeIcon";

    public override int VideoPlace => Level.Kind.Videos.Arrange;

    public override int OfferPlace => VideoPlaces.OfferedArrange;

    public override bool IsUnlocked { get => CharacterInfoControl.I.IsUnlockArrangeProp; set => CharacterInfoControl.I.IsUnlockArrangeProp = value; }

    public override int UnlockGrade => CharacterInfoControl.I.unlockArraGrade;

    /// <summary>A board that is in order already would only cost the player a sorter.</summary>
    protected override bool HasTarget(LevelModel level) => level.PlayBoxes().Zip(Result(level)).Any(static pair => !pair.First.CardIDs.SequenceEqual(pair.Second));

    public override void Use()
    {
        var sorted = new List<DealtCard>();
        foreach (var (box, pile) in Level.PlayBoxes().Zip(Result(Level)))
        {
            box.CardIDs.Clear();
            box.AddCard(pile);
            sorted.AddRange(pile.Select(card => new DealtCard(Array.IndexOf(Level.Boxes, box), card)));
        }
        Level.Save();
        GameControl.I?.arrangeShow.Play(sorted);
    }

    /// <summary>The cards of the open play boxes as it leaves them.</summary>
    static List<List<int>> Result(LevelModel level) => Sort([.. level.PlayBoxes().SelectMany(static box => box.CardIDs)], level.PlayBoxes().Count());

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

namespace Zoqa.Props;

/// <summary>Collects the cards of all open play boxes and deals them back, one ingredient after the other.</summary>
public sealed class ArrangeCardIProp : PropBase
{
    public override bool isUsing => GameControl.I?.arrangeShow.IsPlaying ?? false;

    protected override bool HasTarget => PlayBoxes.Any(static box => box.Box.TopCard != 0);

    public override void Use()
    {
        var sorted = Sort();
        GameControl.I?.arrangeShow.Play(sorted);
    }

    /// <summary>Fills one box after the other. Should there be more cards than that takes, all boxes get higher.</summary>
    static List<DealtCard> Sort()
    {
        var boxes = PlayBoxes.ToArray();
        var cards = boxes.SelectMany(static box => box.Box.CardIDs).ToArray();
        var kinds = cards.Distinct().ToList();
        RandomHelper.Shuffle(kinds);
        var height = Math.Max(ConfigMgr.Instance.settingConfig.putMaxNum, (cards.Length + boxes.Length - 1) / Math.Max(1, boxes.Length));
        List<DealtCard> sorted = [.. cards.OrderBy(kinds.IndexOf).Select((card, i) => new DealtCard(boxes[i / height].Index, card))];
        foreach (var (index, box) in boxes)
        {
            box.CardIDs.Clear();
            box.AddCard(sorted.Where(dealt => dealt.Box == index).Select(static dealt => dealt.Card));
        }
        Level.Save();
        return sorted;
    }
}

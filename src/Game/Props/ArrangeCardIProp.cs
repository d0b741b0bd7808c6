namespace Zoqa.Props;

/// <summary>Collects the cards of all open play boxes and deals them back, a pile for each ingredient while there is room.</summary>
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

    /// <summary>
    /// What is needed, and what there is most of, gets a pile first. The other ingredients go below, where the least lies.
    /// Boxes that are left take what a deal could not have laid on one pile.
    /// </summary>
    static List<List<int>> Sort(int[] cards, int boxes)
    {
        var piles = new List<List<int>>();
        foreach (var kind in cards.GroupBy(static card => card).OrderByDescending(static kind => Level.IsNeeded(kind.Key)).ThenByDescending(static kind => kind.Count()))
            if (piles.Count < boxes)
                piles.Add([.. kind]);
            else
                piles.MinBy(static pile => pile.Count)!.InsertRange(0, kind);
        while (piles.Count < boxes)
        {
            var (highest, most) = (piles.MaxBy(static pile => pile.Count) ?? [], ConfigMgr.Instance.settingConfig.putMaxNum);
            var surplus = Math.Clamp(highest.Count - most, 0, most);
            piles.Add(highest[^surplus..]);
            highest.RemoveRange(highest.Count - surplus, surplus);
        }
        return piles;
    }
}

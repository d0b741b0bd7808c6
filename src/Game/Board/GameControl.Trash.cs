using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Board;

/// <summary>Cards that leave the board for good: into the bin, or by a bomb.</summary>
public sealed partial class GameControl
{
    const float TrashScale = 0.4f;
    const float FuseTime = 0.45f;
    const float BlastTime = 1.5f;
    const float ScatterTime = 0.4f;
    const float ScatterWidth = 3;

    /// <summary>Between two cards that fly apart, so that they spread evenly however many there are.</summary>
    const float GoldenAngle = 2.4f;

    public Transform trash { get; set; } = null!;

    public GameObject bomb { get; set; } = null!;

    /// <summary>How many cards are on their way into the bin.</summary>
    [Runtime] public int flyingToTrash { get; private set; }

    /// <summary>Cards are on their way into the bin, or the raised ones could go there.</summary>
    public bool NeedsTrash => flyingToTrash > 0 || (curSelectBoxIndex != Nothing && Level.CanMove(curSelectBoxIndex, LevelModel.Bin));

    /// <summary>Throws the raised cards away, if they are enough and nobody needs them; else says what the bin is for.</summary>
    public void ClickGarbage()
    {
        if (!CheckCanOperaCards())
            return;
        if (curSelectBoxIndex == Nothing)
        {
            ILevelScreen.Current.ShowTip("Tip_Trash", BoardRules.GroupSize);
            return;
        }
        if (!Level.CanMove(curSelectBoxIndex, LevelModel.Bin))
        {
            var isNeeded = Level.IsNeeded(boxes[curSelectBoxIndex].boxInfo.TopCard);
            ILevelScreen.Current.ShowTip(isNeeded ? "Tip_TrashNeeded" : "Tip_TrashFew", BoardRules.GroupSize);
            AudioControl.I.PlayAudio(AudioDefine.wrongClick);
            DownCurUpCard();
            return;
        }
        var (box, count) = (boxes[curSelectBoxIndex], boxes[curSelectBoxIndex].upNum);
        Level.Move(curSelectBoxIndex, LevelModel.Bin);
        Select(Nothing);
        ThrowAway(Enumerable.Range(0, count).Select(_ => box.RemoveTopCard()));
    }

    /// <summary>Cards that left their boxes fly into the bin, one after the other.</summary>
    public void ThrowAway(IEnumerable<Card> cards)
    {
        var thrown = PileUp(cards);
        var (seconds, gap) = GetCurMoveT(thrown.Count);
        flyingToTrash += thrown.Count;
        for (var i = 0; i < thrown.Count; i++)
        {
            thrown[i].Transform.SetParent(Transform);
            thrown[i].Landed = OnThrown;
            thrown[i].Go(trash.Position, new(seconds, i * gap, MoveCurH, Vector3.UnitY, AudioDefine.litter, TrashScale));
        }
        mustCheck = true;
    }

    /// <summary>A bomb empties a box.</summary>
    public void Blast(int box)
    {
        var cards = PileUp(boxes[box].RemoveCards(static _ => true));
        var blast = bomb.Clone(boxes[box].Transform);
        blast.SetActive(true);
        Tween.Call(FuseTime, () => Scatter(cards));
        Tween.Call(BlastTime, blast.Destroy);
        mustCheck = true;
    }

    /// <summary>Cards without a box lie over all others, the first one on top.</summary>
    static List<Card> PileUp(IEnumerable<Card> cards)
    {
        List<Card> pile = [.. cards];
        for (var i = 0; i < pile.Count; i++)
            pile[i].SetLayer(BoardLayer.Name, BoardLayer.Thrown - 2 * i);
        return pile;
    }

    void OnThrown(Card card)
    {
        flyingToTrash--;
        Recycle(card);
    }

    void Scatter(List<Card> cards)
    {
        AudioControl.I.PlayAudio(AudioDefine.litter);
        for (var i = 0; i < cards.Count; i++)
        {
            var card = cards[i];
            var way = new Vector3(MathF.Cos(GoldenAngle * i), MathF.Sin(GoldenAngle * i), 0) * ScatterWidth;
            card.Transform.LocalMoveTo(card.Place + way, ScatterTime).Eased(Ease.OutQuad);
            card.Transform.ScaleTo(0, ScatterTime).Eased(Ease.InQuad).OnComplete(() => Recycle(card));
        }
    }
}

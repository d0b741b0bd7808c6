using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Board;

// Moves cards off the board: into the bin, into another place beside the slots, or away from a bomb.
public sealed partial class GameControl
{
    const float TrashScale = 0.4f;
    const float FuseTime = 0.45f;
    const string Bomb = "Effect/Scene/zoqa_effect_zhadan";
    const float ScatterTime = 0.4f;
    const float ScatterWidth = 3;

    /// <summary>
    /// The angle between the directions of two scattered cards, in radians. It spreads any number of cards evenly.
    /// </summary>
    const float GoldenAngle = 2.4f;

    /// <summary>The cards that are flying to places beside the slots.</summary>
    readonly List<(Card Card, int Place)> flyingAway = [];

    /// <summary>
    /// The places beside the slots to which cards can fly, by their numbers. The screen of a level adds those that the level has
    /// besides the bin.
    /// </summary>
    [Runtime] public Dictionary<int, Transform> Places { get; } = [];

    public Transform trash { get => Places[LevelModel.Bin]; set => Places[LevelModel.Bin] = value; }

    public int flyingToTrash => FlyingTo(LevelModel.Bin);

    /// <summary>Returns the number of cards on their way to a place beside the slots.</summary>
    public int FlyingTo(int place)
    {
        var count = 0;
        foreach (var (_, target) in flyingAway)
            if (target == place)
                count++;
        return count;
    }

    /// <summary>
    /// Raised when all cards for a place beside the slots have arrived, with the number of the place and the ingredient.
    /// </summary>
    [Runtime] public Signal<(int Place, int Card)> Arrived { get; set; } = new();

    /// <summary>Whether cards are on their way to the bin, or the raised cards can go there.</summary>
    public bool NeedsTrash => FlyingTo(LevelModel.Bin) > 0 || Accepts(LevelModel.Bin);

    /// <summary>Whether the raised cards can go to a place beside the slots.</summary>
    public bool Accepts(int place) => curSelectBoxIndex != Nothing && (Level.CanMove(curSelectBoxIndex, place) || CanFollow(place));

    /// <summary>Throws the raised cards away, or tells the player why the bin does not take them.</summary>
    public void ClickGarbage()
    {
        if (!CheckCanOperaCards())
            return;
        if (curSelectBoxIndex == Nothing)
        {
            ILevelScreen.Current.ShowTip("Tip_Trash", BoardRules.GroupSize);
            return;
        }
        var isNeeded = Level.IsNeeded(boxes[curSelectBoxIndex].boxInfo.TopCard);
        if (!ClickPlace(LevelModel.Bin))
            ILevelScreen.Current.ShowTip(isNeeded ? Level.Kind.NeededText : "Tip_TrashFew", BoardRules.GroupSize);
    }

    /// <summary>Puts the raised cards into a place beside the slots.</summary>
    /// <returns>Whether the place takes them. Otherwise the cards are lowered.</returns>
    public bool ClickPlace(int place)
    {
        if (curSelectBoxIndex == Nothing || !CheckCanOperaCards())
            return false;
        if (!Accepts(place))
        {
            AudioControl.I.PlayAudio(AudioDefine.wrongClick);
            DownCurUpCard();
            return false;
        }
        var box = boxes[curSelectBoxIndex];
        var count = box.upNum;
        Level.Move(curSelectBoxIndex, place);
        Select(Nothing);
        SendAway(Enumerable.Range(0, count).Select(_ => box.RemoveTopCard()), place);
        ITutorial.Current.OnAction(BoardAction.Put, place);
        return true;
    }

    /// <summary>Moves cards that were removed from their slots to a place beside the slots, one after the other.</summary>
    public void SendAway(IEnumerable<Card> cards, int place)
    {
        var sent = PileUp(cards);
        var (seconds, gap) = GetCurMoveT(sent.Count);
        var sound = place == LevelModel.Bin ? AudioDefine.litter : AudioDefine.deal;
        flyingAway.AddRange(sent.Select(card => (card, place)));
        for (var i = 0; i < sent.Count; i++)
        {
            sent[i].Transform.SetParent(Transform);
            sent[i].Landed = card => OnArrived(card, place);
            sent[i].StartMove(Places[place].Position, new(seconds, i * gap, MoveCurH, Vector3.UnitY, sound, TrashScale));
        }
        mustCheck = true;
    }

    /// <summary>Plays a bomb that scatters all cards of a slot.</summary>
    public void Blast(int box)
    {
        var cards = PileUp(boxes[box].RemoveCards(static _ => true));
        GameFrameEntry.GetModule<ObjectPoolManager>().NormalPool.Spawn(Bomb, blast => blast?.Transform.SetParentAtOrigin(boxes[box].Transform));
        Tween.Call(FuseTime, () => Scatter(cards));
        mustCheck = true;
    }

    /// <summary>Draws cards above all others, the first one on top.</summary>
    static List<Card> PileUp(IEnumerable<Card> cards)
    {
        List<Card> pile = [.. cards];
        for (var i = 0; i < pile.Count; i++)
            pile[i].SetLayer(BoardLayer.Name, BoardLayer.Thrown - 2 * i);
        return pile;
    }

    /// <summary>Whether the raised cards can follow others of the same kind that are still on their way to a place.</summary>
    bool CanFollow(int place)
    {
        if (!Level.TakesFollowers)
            return false;
        var raised = boxes[curSelectBoxIndex].boxInfo.TopCard;
        foreach (var (card, target) in flyingAway)
            if (target == place && card.funID == raised)
                return true;
        return false;
    }

    void OnArrived(Card card, int place)
    {
        Recycle(card);
        flyingAway.Remove((card, place));
        if (FlyingTo(place) == 0)
            Arrived.Raise((place, card.funID));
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

using System.Collections;
using System.Numerics;
using Zoqa.Engine;

namespace Zoqa.Board;

/// <summary>New cards.</summary>
public sealed partial class GameControl
{
    const float BornScale = 0.2f;

    /// <summary>Deals cards to all boxes that have room.</summary>
    public void PutCards()
    {
        if (!CheckCanOperaCards())
            return;
        DownCurUpCard();
        DeleteCarControl.I.StopCheckClearRemindUI(false);
        var dealt = CardDealer.Deal();
        if (dealt.Count == 0)
            ILevelScreen.Current.ShowTip("Tip_NoBox");
        else
            StartRoutine(DealCards(dealt));
    }

    /// <summary>A level that has just begun deals by itself.</summary>
    public void DealFirstCards()
    {
        var level = LevelModelChangeCtrl.I.Current;
        if (!level.IsNeedAutoPutCards || !ITutorial.Current.GuideIsOver)
            return;
        level.IsNeedAutoPutCards = false;
        PutCards();
    }

    /// <summary>A box was emptied by force.</summary>
    public void Blast(int box)
    {
        boxes[box].Build(box);
        mustCheck = true;
    }

    IEnumerator DealCards(List<DealtCard> dealt)
    {
        isDealing = true;
        foreach (var (box, id) in dealt)
        {
            var card = SpawnCard(id);
            (card.Transform.Position, card.Transform.LocalScale) = (putCard.Position, new(BornScale));
            boxes[box].AddCard(card, new(moveTime, 0, MoveCurH, Vector3.UnitY, BoardSound.Deal));
            yield return null;
        }
        isDealing = false;
        mustCheck = true;
        ITutorial.Current.OnDealt();
    }
}

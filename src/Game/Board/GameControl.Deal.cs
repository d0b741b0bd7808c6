using System.Collections;
using System.Numerics;
using Zoqa.Engine;

namespace Zoqa.Board;

/// <summary>New cards.</summary>
public sealed partial class GameControl
{
    /// <summary>The size of cards at the deal button.</summary>
    public const float BornScale = 0.2f;

    const float CardsPerSecond = 60;

    bool hasDealt, mustDeal;

    /// <summary>
    /// Deals cards to all boxes that have room; says so when none has. Who asks while others are still on their way gets them
    /// as soon as those have come. While new ones come it is the second half of a double click.
    /// </summary>
    public void PutCards()
    {
        var isAtRest = CheckCanUseProp();
        mustDeal = !isAtRest && !hasDealt && CheckCanOperaCards();
        mustCheck |= mustDeal;
        if (!isAtRest)
            return;
        Level.DealsFirst = false;
        var dealt = Level.Deal();
        if (dealt.Count == 0)
        {
            SayWhatMakesRoom();
            return;
        }
        DownCurUpCard();
        DeleteCarControl.I.StopCheckClearRemindUI(false);
        StartRoutine(DealCards(dealt, dealt.Count / CardsPerSecond));
        ITutorial.Current.OnAction(BoardAction.Deal);
    }

    void SayWhatMakesRoom()
    {
        if (!PointAtWayOut())
            ILevelScreen.Current.ShowTip(
                MoveAdvice.Best() != null ? Level.Kind.NoRoomText
                : MoveAdvice.ForBin() != null ? "Tip_Trash"
                : Level.HasUntouchedSeat() ? "Tip_NoBoxOrder" : Level.Kind.NoRoomText, BoardRules.GroupSize);
    }

    /// <summary>A level that has just begun deals by itself.</summary>
    public void DealFirstCards()
    {
        if (Level.DealsFirst && Level == LevelModelChangeCtrl.I.Current && ITutorial.Current.GuideIsOver)
            PutCards();
    }

    /// <summary>The cards leave the deal button one after the other, the last one after so many seconds.</summary>
    public IEnumerator DealCards(List<DealtCard> dealt, float seconds)
    {
        isDealing = hasDealt = true;
        if (dealt.Count >= BoardRules.GroupSize)
            AudioControl.I.PlayAudio(AudioDefine.flutter);
        var begin = Time.Now;
        for (var i = 0; i < dealt.Count; i++)
        {
            while (Time.Now - begin < seconds * i / dealt.Count)
                yield return null;
            var card = SpawnCard(dealt[i].Card);
            (card.Transform.Position, card.Transform.LocalScale) = (putCard.Position, new(BornScale));
            boxes[dealt[i].Box].AddCard(card, new(moveTime, 0, MoveCurH, Vector3.UnitY, AudioDefine.deal));
        }
        isDealing = false;
        mustCheck = true;
    }
}

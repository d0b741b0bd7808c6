using System.Collections;
using System.Numerics;
using Zoqa.Engine;

namespace Zoqa.Board;

// Deals new cards.
public sealed partial class GameControl
{
    /// <summary>The scale of a card at the deal button.</summary>
    public const float ScaleAtDealButton = 0.2f;

    const float CardsPerSecond = 60;

    /// <summary>Whether cards were dealt since the last check of the board.</summary>
    bool hasDealt;

    /// <summary>Whether the player has asked for a deal that has to wait until the cards have stopped moving.</summary>
    bool mustDeal;

    /// <summary>
    /// Deals cards to all trays that have room, or tells the player how to make room. If cards are still moving, the deal
    /// follows as soon as they have landed. During a deal the call is ignored, because it probably comes from a double click.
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
            TellHowToMakeRoom();
            return;
        }
        DownCurUpCard();
        DeleteCarControl.I.StopCheckClearRemindUI(false);
        StartRoutine(DealCards(dealt, dealt.Count / CardsPerSecond));
        ITutorial.Current.OnAction(BoardAction.Deal);
    }

    void TellHowToMakeRoom()
    {
        if (SuggestSlotIfJammed())
            return;
        var tip = Level.Kind.NoRoomText;
        if (MoveAdvice.Best() == null)
            tip = MoveAdvice.ForBin() != null ? "Tip_Trash" : Level.HasUntouchedSeat() ? "Tip_NoBoxOrder" : tip;
        ILevelScreen.Current.ShowTip(tip, BoardRules.GroupSize);
    }

    /// <summary>Deals the first cards of a new level.</summary>
    public void DealFirstCards()
    {
        if (Level.DealsFirst && Level == LevelModelChangeCtrl.I.Current && ITutorial.Current.GuideIsOver)
            PutCards();
    }

    /// <summary>Moves dealt cards from the deal button to their trays, one after the other.</summary>
    /// <param name="seconds">The time in which all cards leave the button.</param>
    public IEnumerator DealCards(List<DealtCard> dealt, float seconds)
    {
        isDealing = true;
        hasDealt = true;
        if (dealt.Count >= BoardRules.GroupSize)
            AudioControl.I.PlayAudio(AudioDefine.flutter);
        var begin = Time.Now;
        for (var i = 0; i < dealt.Count; i++)
        {
            while (Time.Now - begin < seconds * i / dealt.Count)
                yield return null;
            var card = SpawnCard(dealt[i].Card);
            card.Transform.Position = putCard.Position;
            card.Transform.LocalScale = new(ScaleAtDealButton);
            boxes[dealt[i].Box].AddCard(card, new(moveTime, 0, MoveCurH, Vector3.UnitY, AudioDefine.deal));
        }
        isDealing = false;
        mustCheck = true;
    }
}

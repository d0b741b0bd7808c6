using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;

namespace Zoqa.Board;

/// <summary>The player's finger on the board.</summary>
public sealed partial class GameControl
{
    /// <summary>So far beside a card it can still be touched.</summary>
    const float Reach = 1;

    /// <summary>Raised cards did not fit this box: its number, and the ingredient.</summary>
    [Runtime] public Signal<(int Box, int Card)> Refused { get; set; } = new();

    /// <summary>Taps the boxes, and drags their cards.</summary>
    [Runtime] public PileHand<Box> Hand { get; private set; } = null!;

    public Box? Raised => curSelectBoxIndex == Nothing ? null : boxes[curSelectBoxIndex];

    /// <summary>The front-most box under the finger; beside all of them the one with the nearest card.</summary>
    public Box? TouchedAt(Vector2 point)
    {
        var (place, nearest, distance) = (Camera.Main!.ScreenToWorld(point), (Box?)null, Reach);
        for (var i = boxes.Count - 1; i >= 0; i--)
        {
            if (!boxes[i].GameObject.ActiveInHierarchy)
                continue;
            var local = boxes[i].Transform.LocalPoint(place);
            if (boxes[i].TouchArea.Contains(local))
                return boxes[i];
            if (boxes[i].cards.Count > 0 && Vector2.Distance(local, boxes[i].Top) is var away && away < distance)
                (nearest, distance) = (boxes[i], away);
        }
        return nearest;
    }

    public Box? TargetAt(Vector2 point) => TouchedAt(point) is { } box && Level.CanMove(curSelectBoxIndex, box.index) ? box : null;

    public IEnumerable<(Box Pile, Rect Room)> Targets =>
        boxes.Where(box => box.GameObject.ActiveInHierarchy && Level.CanMove(curSelectBoxIndex, box.index)).Select(static box => (box, box.Room));

    public Rect Held => Raised!.Held;

    public void Tap(Box box) => ClickBox(box.index);

    public void Refuse(Box box)
    {
        Refuse(box.index);
        Refused.Raise((box.index, Raised!.boxInfo.TopCard));
    }

    public void Pull(Vector2 from, Vector2 to) => Raised!.Pull(Camera.Main!.ScreenToWorld(from), Camera.Main.ScreenToWorld(to));

    public void Return(bool staysRaised)
    {
        if (staysRaised)
            Raised!.TopCardUp();
        else
            DownCurUpCard();
    }

    /// <summary>Finds what lies under a point of the screen: a box with its cards, the nearest card, or the slot that the caller knows.</summary>
    /// <returns>Whether it fell to the caller's slot.</returns>
    public bool CheckClickBoxCard(float screenX, float screenY, int slotIndex, bool doClick)
    {
        var touched = TouchedAt(new(screenX, screenY))?.index;
        var isSlot = slotIndex >= 0 && (touched == null || touched == slotIndex);
        if (doClick && (isSlot ? slotIndex : touched) is { } box)
            ClickBox(box);
        return isSlot;
    }

    /// <summary>Raises cards, puts them into this box, or puts them down again when they do not fit.</summary>
    public void ClickBox(int index)
    {
        if (!CheckCanOperaCards())
            return;
        mustDeal = false;
        if (Raised == null ? boxes[index].AllCardIsWaitMove() : !Raised.IsPulled)
            AudioControl.PlayClickAudio();
        if (curSelectBoxIndex == Nothing)
            Touch(index);
        else if (Level.CanMove(curSelectBoxIndex, index))
            Move(curSelectBoxIndex, index);
        else
        {
            if (index != curSelectBoxIndex)
                Refuse(boxes[index]);
            DownCurUpCard();
        }
    }

    /// <summary>A level that is over rests, once nothing can follow its last cards any more.</summary>
    public bool CheckCanOperaCards() => !isDealing && !PropControl.I.ItemIsUsing && (!Level.IsEnding || (Level.TakesFollowers && flyingAway.Count > 0));

    /// <summary>Puts the raised cards down.</summary>
    public void DownCurUpCard()
    {
        if (curSelectBoxIndex == Nothing)
            return;
        var box = curSelectBoxIndex;
        boxes[box].TopCardDown();
        Select(Nothing);
        AudioControl.I.PlayAudio(AudioDefine.putdown);
        ITutorial.Current.OnAction(BoardAction.PutBack, box);
    }

    /// <summary>A tap while nothing is raised. Cards that are still on their way can be seen, but not taken yet.</summary>
    void Touch(int index)
    {
        if (!boxes[index].AllCardIsWaitMove())
            return;
        var box = boxes[index].boxInfo;
        if (!box.IsUnlock)
        {
            // What is for sale is sold by the display.
            if (!box.IsForSale)
                Refuse(index);
        }
        else if (BoxControl.IsCommitBox(index))
        {
            if (box.TopCard == 0)
                ILevelScreen.Current.ShowTip("Tip_Set", BoardRules.GroupSize);
            else if (BoxControl.I.IsOpenCommitCardTip)
                Pulse(box.TopCard);
        }
        else if (box.TopCard > 0)
        {
            boxes[index].TopCardUp();
            Select(index);
            ITutorial.Current.OnAction(BoardAction.Raise, index);
            if (BoxControl.I.IsOpenUpCardTip)
                Pulse(box.TopCard);
        }
    }

    void Move(int from, int to)
    {
        var delivery = Level.Move(from, to);
        boxes[from].PutTopCardsTo(boxes[to], GetCurMoveT(boxes[from].upNum), MoveCurH);
        if (BoxControl.IsCommitBox(to))
            AudioControl.I.PlayVibrative(AudioControl.I.vibrativeTime_comit, AudioControl.I.vibrativeType_comit);
        if (delivery != null)
            ((CommitBox)boxes[to]).Finish(delivery);
        Select(Nothing);
        ITutorial.Current.OnAction(BoardAction.Put, to);
        mustCheck = true;
    }

    /// <summary>Only a customer who wants something else says no aloud.</summary>
    public void Refuse(int index)
    {
        boxes[index].PlayNoCanAnim();
        if (BoxControl.IsCommitBox(index) && boxes[index].boxInfo.TopCard == 0)
            AudioControl.I.PlayAudio(AudioDefine.wrongClick);
        AudioControl.I.PlayVibrative(AudioControl.I.vibrativeTime, AudioControl.I.vibrativeType);
    }

    void Select(int index)
    {
        curSelectBoxIndex = index;
        MsgDispatcher.SendMessage(GlobalEventType.RefreshBoxStateShow);
        ShowHints();
    }

    /// <summary>The places where the raised cards fit glow, if the player likes such hints. Customers who come or go change them.</summary>
    internal void ShowHints()
    {
        var isShown = curSelectBoxIndex != Nothing && BoxControl.I.IsOpenUpCardTip;
        for (var i = 0; i < boxes.Count; i++)
            boxes[i].ShowHint(isShown && Level.CanMove(curSelectBoxIndex, i) && (boxes[i].cards.Count > 0 || BoxControl.IsCommitBox(i)));
    }

    /// <summary>Shows where cards of an ingredient lie, beside the raised ones.</summary>
    void Pulse(int id)
    {
        foreach (var box in boxes[..BoxControl.FirstcommitBoxIndex])
            foreach (var card in box.cards.SkipLast(box.upNum))
                if (card.funID == id)
                    card.PlayTip();
    }
}

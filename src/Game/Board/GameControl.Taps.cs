using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Board;

/// <summary>The player's finger on the board.</summary>
public sealed partial class GameControl
{
    /// <summary>So far beside a card it can still be touched.</summary>
    const float Reach = 1;

    /// <summary>The finger has touched cards that were raised already.</summary>
    bool isHeld;

    /// <summary>Raised cards did not fit this box.</summary>
    [Runtime] public Signal<int> Refused { get; set; } = new();

    /// <summary>Raised cards may be dragged now: they are put down when the finger leaves them where they are.</summary>
    public void OnPointerDown(PointerEvent e)
    {
        isHeld = curSelectBoxIndex != Nothing && TouchedAt(e.Position) == curSelectBoxIndex;
        if (!isHeld)
            CheckClickBoxCard(e.Position.X, e.Position.Y, Nothing, true);
    }

    public void OnPointerUp(PointerEvent e)
    {
        if (curSelectBoxIndex == Nothing || TouchedAt(e.PressPosition) != curSelectBoxIndex)
            return;
        if (e.IsAway)
            Drop(e);
        else if (isHeld)
            ClickBox(curSelectBoxIndex);
    }

    /// <summary>Finds what lies under a point of the screen: a box with its cards, the nearest card, or the slot that the caller knows.</summary>
    /// <returns>Whether it fell to the caller's slot.</returns>
    public bool CheckClickBoxCard(float screenX, float screenY, int slotIndex, bool doClick)
    {
        var touched = TouchedAt(new(screenX, screenY));
        var isSlot = slotIndex >= 0 && (touched < 0 || touched == slotIndex);
        if (doClick && (isSlot ? slotIndex : touched) is >= 0 and var box)
            ClickBox(box);
        return isSlot;
    }

    /// <summary>Raises cards, puts them into this box, or puts them down again when they do not fit.</summary>
    public void ClickBox(int index)
    {
        if (!CheckCanOperaCards())
            return;
        if (curSelectBoxIndex == Nothing)
            Touch(index);
        else if (Level.CanMove(curSelectBoxIndex, index))
            Move(curSelectBoxIndex, index);
        else
        {
            if (index != curSelectBoxIndex)
            {
                Refuse(index);
                Refused.Raise(index);
            }
            DownCurUpCard();
        }
    }

    /// <summary>Cards that were dragged go into the box below them if they fit, or to a <see cref="CardTaker"/>.</summary>
    void Drop(PointerEvent e)
    {
        if (!EventSystem.Send(EventSystem.HandlerOf<IDropHandler>(e.Hit), e, static (IDropHandler taker, PointerEvent e) => taker.OnDrop(e))
            && TouchedAt(e.Position) is >= 0 and var to && Level.CanMove(curSelectBoxIndex, to))
            ClickBox(to);
    }

    /// <summary>A level that is over rests, once nothing can follow its last cards any more.</summary>
    public bool CheckCanOperaCards() => !isDealing && !PropControl.I.ItemIsUsing && (!Level.IsEnding || (Level.TakesFollowers && flyingAway.Count > 0));

    /// <summary>Puts the raised cards down.</summary>
    public void DownCurUpCard()
    {
        if (curSelectBoxIndex == Nothing)
            return;
        boxes[curSelectBoxIndex].TopCardDown();
        Select(Nothing);
        AudioControl.I.PlayAudio(AudioDefine.putdown);
    }

    int TouchedAt(Vector2 screenPoint) => Touched(Camera.Main!.ScreenToWorld(screenPoint));

    /// <summary>The front-most box under the finger; beside all of them the one with the nearest card.</summary>
    int Touched(Vector3 point)
    {
        var (nearest, distance) = (Nothing, Reach);
        for (var i = boxes.Count - 1; i >= 0; i--)
        {
            if (!boxes[i].GameObject.ActiveInHierarchy)
                continue;
            var local = boxes[i].Transform.LocalPoint(point);
            if (boxes[i].TouchArea.Contains(local))
                return i;
            if (boxes[i].cards is [.., var top] && Vector2.Distance(local, new(top.Place.X, top.Place.Y)) is var away && away < distance)
                (nearest, distance) = (i, away);
        }
        return nearest;
    }

    /// <summary>A tap while nothing is raised.</summary>
    void Touch(int index)
    {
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
            AudioControl.PlayClickAudio();
            boxes[index].TopCardUp();
            Select(index);
            ITutorial.Current.OnBoxUsed(index);
            if (BoxControl.I.IsOpenUpCardTip)
                Pulse(box.TopCard);
        }
    }

    void Move(int from, int to)
    {
        var count = boxes[from].upNum;
        var delivery = Level.Move(from, to);
        boxes[from].PutTopCardTo(boxes[to], count);
        if (BoxControl.IsCommitBox(to))
            AudioControl.I.PlayVibrative(AudioControl.I.vibrativeTime_comit, AudioControl.I.vibrativeType_comit);
        if (delivery != null)
            ((CommitBox)boxes[to]).Finish(delivery);
        Select(Nothing);
        ITutorial.Current.OnBoxUsed(to);
        mustCheck = true;
    }

    void Refuse(int index)
    {
        boxes[index].PlayNoCanAnim();
        AudioControl.I.PlayAudio(AudioDefine.wrongClick);
        AudioControl.I.PlayVibrative(AudioControl.I.vibrativeTime, AudioControl.I.vibrativeType);
    }

    /// <summary>The places where the raised cards fit glow.</summary>
    void Select(int index)
    {
        curSelectBoxIndex = index;
        for (var i = 0; i < boxes.Count; i++)
            boxes[i].ShowHint(index != Nothing && Level.CanMove(index, i) && (boxes[i].cards.Count > 0 || BoxControl.IsCommitBox(i)));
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

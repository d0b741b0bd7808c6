using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;

namespace Zoqa.Board;

// Handles taps and drags on the board.
public sealed partial class GameControl
{
    /// <summary>The distance from the centre of a card, in world units, at which a touch beside it still counts.</summary>
    const float Reach = 1;

    /// <summary>
    /// Raised when a slot has refused the cards that the player put there, with its number and their ingredient.
    /// </summary>
    [Runtime] public Signal<(int Box, int Card)> Refused { get; set; } = new();

    [Runtime] public PileHand<Box> Hand { get; private set; } = null!;

    public Box? Raised => curSelectBoxIndex == Nothing ? null : boxes[curSelectBoxIndex];

    /// <summary>
    /// Returns the frontmost slot at a point of the screen. Beside all slots, returns the one with the nearest top card, if it is
    /// close enough.
    /// </summary>
    public Box? TouchedAt(Vector2 point)
    {
        var place = Camera.Main!.ScreenToWorld(point);
        Box? nearest = null;
        var distance = Reach;
        for (var i = boxes.Count - 1; i >= 0; i--)
        {
            var box = boxes[i];
            if (!box.GameObject.ActiveInHierarchy)
                continue;
            var local = box.Transform.LocalPoint(place);
            if (box.TouchArea.Contains(local))
                return box;
            var away = Vector2.Distance(local, box.Top);
            if (box.cards.Count == 0 || away >= distance)
                continue;
            nearest = box;
            distance = away;
        }
        return nearest;
    }

    public Box? TargetAt(Vector2 point) => TouchedAt(point) is { } box && Level.CanMove(curSelectBoxIndex, box.index) ? box : null;

    public IEnumerable<(Box Pile, Rect Area)> Targets =>
        boxes.Where(box => box.GameObject.ActiveInHierarchy && Level.CanMove(curSelectBoxIndex, box.index)).Select(static box => (box, box.Area));

    public Rect RaisedArea => Raised!.Held;

    public void Tap(Box box) => ClickBox(box.index);

    public void RejectDrop(Box box)
    {
        Refuse(box.index);
        Refused.Raise((box.index, Raised!.boxInfo.TopCard));
    }

    public void Drag(Vector2 from, Vector2 to) => Raised!.Pull(Camera.Main!.ScreenToWorld(from), Camera.Main.ScreenToWorld(to));

    public void ReturnRaised(bool staysRaised)
    {
        if (staysRaised)
            Raised!.TopCardUp();
        else
            DownCurUpCard();
    }

    /// <summary>Decides whether a touch is meant for a certain slot or for another slot whose cards cover it.</summary>
    /// <param name="doClick">Whether to tap the slot that is meant.</param>
    /// <returns>Whether the slot is meant.</returns>
    public bool CheckClickBoxCard(float screenX, float screenY, int slotIndex, bool doClick)
    {
        var touched = TouchedAt(new(screenX, screenY))?.index;
        var isSlot = slotIndex >= 0 && (touched == null || touched == slotIndex);
        if (doClick && (isSlot ? slotIndex : touched) is { } box)
            ClickBox(box);
        return isSlot;
    }

    /// <summary>
    /// Handles a tap on a slot: raises its cards, puts raised cards there, or lowers them again if they do not fit.
    /// </summary>
    public void ClickBox(int index)
    {
        if (!CheckCanOperaCards())
            return;
        mustDeal = false;
        var isClick = Raised == null ? boxes[index].AllCardIsWaitMove() : !Raised.IsPulled;
        if (isClick)
            AudioControl.PlayClickAudio();
        if (curSelectBoxIndex == Nothing)
            Touch(index);
        else if (Level.CanMove(curSelectBoxIndex, index))
            Move(curSelectBoxIndex, index);
        else
        {
            if (index == curSelectBoxIndex)
                boxes[index].PlayNoCanAnim();
            else
                RejectDrop(boxes[index]);
            DownCurUpCard();
        }
    }

    /// <summary>
    /// Whether the player can move cards now. After the end of a level, this is possible only while the last cards still fly and
    /// others may follow them.
    /// </summary>
    public bool CheckCanOperaCards()
    {
        var canSendFollowers = Level.TakesFollowers && flyingAway.Count > 0;
        return !isDealing && !PropControl.I.ItemIsUsing && (!Level.IsEnding || canSendFollowers);
    }

    /// <summary>Lowers the raised cards.</summary>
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

    /// <summary>Handles a tap while no cards are raised. Ignores a slot whose cards are still moving.</summary>
    void Touch(int index)
    {
        if (!boxes[index].AllCardIsWaitMove())
            return;
        var box = boxes[index].boxInfo;
        if (!box.IsUnlock)
        {
            // If the slot is for sale, the screen around the board handles the tap.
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

    /// <summary>
    /// Shakes a slot that does not take the cards. There is a sound only if the cards are wrong for the order of a guest.
    /// </summary>
    public void Refuse(int index)
    {
        boxes[index].PlayNoCanAnim();
        if (BoxControl.IsCommitBox(index) && boxes[index].boxInfo is { IsUnlock: true, TopCard: 0 })
            AudioControl.I.PlayAudio(AudioDefine.wrongClick);
        AudioControl.I.PlayVibrative(AudioControl.I.vibrativeTime, AudioControl.I.vibrativeType);
    }

    void Select(int index)
    {
        curSelectBoxIndex = index;
        MsgDispatcher.SendMessage(GlobalEventType.RefreshBoxStateShow);
        ShowHints();
    }

    /// <summary>
    /// Highlights the piles and the guests' seats where the raised cards fit, unless the player has switched this off. Must be
    /// called again when a guest arrives or leaves.
    /// </summary>
    internal void ShowHints()
    {
        var isShown = curSelectBoxIndex != Nothing && BoxControl.I.IsOpenUpCardTip;
        for (var i = 0; i < boxes.Count; i++)
        {
            // An empty tray takes any cards, so there is nothing to point out.
            var isEmptyTray = boxes[i].cards.Count == 0 && !BoxControl.IsCommitBox(i);
            boxes[i].ShowHint(isShown && !isEmptyTray && Level.CanMove(curSelectBoxIndex, i));
        }
    }

    /// <summary>Makes all cards of an ingredient pulse, except for raised ones.</summary>
    void Pulse(int id)
    {
        foreach (var box in boxes[..BoxControl.FirstcommitBoxIndex])
            foreach (var card in box.cards.SkipLast(box.upNum))
                if (card.funID == id)
                    card.PlayTip();
    }
}

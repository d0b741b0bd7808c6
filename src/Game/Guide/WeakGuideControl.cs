using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Guide;

/// <summary>
/// Shows a move to a beginner who has not moved for a while. A finger points at the cards to raise, and then at the place for
/// them. If there is no move, it points at a slot to buy, or at the deal button.
/// </summary>
public sealed class WeakGuideControl : ControlBase<WeakGuideControl>
{
    /// <summary>Value that means the deal button instead of a slot number.</summary>
    const int Deal = -2;

    /// <summary>Offset from the middle of a card to its corner, where the finger does not cover the picture.</summary>
    static readonly Vector3 corner = new(0.5f, -0.8f, 0);

    /// <summary>Offset from the middle of a price plate to its corner.</summary>
    static readonly Vector3 plateCorner = new(0.55f, -0.2f, 0);

    ZoqaWeakGuideParamData weakGuideParam = new();
    RectTransform? guideFinger;
    Animation? fingerAnim;
    (int From, int To)? hint;
    Vector3? shownAt;
    bool isSearchDue;
    float idleTime;

    bool IsIdle => idleTime >= weakGuideParam.guideCD;

    bool PointsAtSlot => hint is var (from, to) && from == to && from != Deal;

    public override void OnInit()
    {
        MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, RefreshWeakGuideParam);
        MsgDispatcher.AddEventListener(GlobalEventType.GradeRaised, OnGradeRaised);
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, RefreshWeakGuideParam);
        MsgDispatcher.RemoveEventListener(GlobalEventType.GradeRaised, OnGradeRaised);
        base.OnDispose();
    }

    /// <summary>Sets the finger to use. It belongs to the current display.</summary>
    public void RegistCheckWeakGuide(RectTransform finger, Animation animation)
    {
        guideFinger = finger;
        fingerAnim = animation;
        shownAt = null;
        animation.Ended += clip =>
        {
            if (clip == "guidFinger_end")
                finger.GameObject.SetActive(false);
        };
        StopGuide();
    }

    public void UnRegistCheckWeakGuide() => guideFinger = null;

    /// <summary>Hides the finger, and starts the waiting time again.</summary>
    public void StopGuide()
    {
        hint = null;
        isSearchDue = false;
        idleTime = 0;
    }

    /// <summary>
    /// Points at a slot immediately, because the player can only continue by buying it. Experienced players see this, too.
    /// </summary>
    public void PointAt(int slot)
    {
        hint = (slot, slot);
        isSearchDue = false;
    }

    /// <summary>
    /// Updates the finger after an action of the player. Raising other cards is not a move yet, and if the finger points at the
    /// deal button, it stays there until new cards are dealt.
    /// </summary>
    public void OnAction(BoardAction action, int place)
    {
        var onlyMovesCards = action is BoardAction.Raise or BoardAction.PutBack or BoardAction.Put;
        if (onlyMovesCards && hint?.From == Deal)
            return;
        if (action == BoardAction.PutBack)
            isSearchDue = IsIdle && hint == null;
        else if (action != BoardAction.Raise)
            StopGuide();
        else if (place != hint?.From)
            hint = null;
    }

    public override void Updata(float elapsed, float realElapsed)
    {
        if (guideFinger == null || GameControl.I is not { } board)
            return;
        if (!IsHelpAllowed(board.Level) && !PointsAtSlot)
            StopGuide();
        else if (!IsIdle)
        {
            idleTime += realElapsed;
            isSearchDue = IsIdle;
        }
        // A new order can make the move impossible.
        if (hint is var (from, to) && from != to && !board.Level.CanMove(from, to))
        {
            hint = null;
            isSearchDue = true;
        }
        if (isSearchDue && board.curSelectBoxIndex < 0 && board.CheckCanUseProp())
        {
            hint = Search(board.Level);
            isSearchDue = false;
        }
        Show(hint is { } found && MainLevelPlayUICtrl.I is { IsFree: true, Shown: { } display } ? PlaceOf(found, board, display) : null);
    }

    /// <summary>
    /// Whether the level and the player's grade allow help: after the tutorial, and up to the grade at which players know the
    /// game.
    /// </summary>
    bool IsHelpAllowed(LevelModel level) =>
        weakGuideParam.isOpen && level.Kind.IsGuided && ITutorial.Current.GuideIsOver && CharacterInfoControl.I.ChaGrade <= weakGuideParam.limitGrade;

    /// <summary>Returns the next move; null if only props and other help can continue.</summary>
    static (int, int)? Search(LevelModel level) =>
        FingerMove.Find(level) is { } move ? move
        : FingerMove.SlotToBuy(level, CharacterInfoControl.I.ChaCoin) is { } slot ? (slot, slot)
        : level.HasRoom() ? (Deal, Deal)
        : MoveAdvice.ForBin() is { } box ? (box, LevelModel.Bin)
        : null;

    /// <summary>Returns where the finger points: first at the cards to raise, then at the place for them.</summary>
    static Vector3 PlaceOf((int From, int To) hint, GameControl board, LevelDisplay display)
    {
        var target = board.curSelectBoxIndex < 0 ? hint.From : hint.To;
        return target switch
        {
            >= 0 when hint.From == hint.To => display.PriceOf(target).Position + plateCorner,
            Deal => board.putCard.Position,
            LevelModel.Bin => board.trash.Position,
            _ => board.Boxes[target].TopCardPosition + corner,
        };
    }

    void Show(Vector3? target)
    {
        if (shownAt == target)
            return;
        shownAt = target;
        if (target is not { } place)
        {
            fingerAnim!.Play("guidFinger_end");
            return;
        }
        guideFinger!.Position = place;
        guideFinger.GameObject.SetActive(true);
        fingerAnim!.Play("guidFinger_start");
        fingerAnim.Queue("guidFinger_idle");
    }

    void OnGradeRaised(object[] args) => StopGuide();

    void RefreshWeakGuideParam(object[] args) => weakGuideParam = new ZoqaWeakGuideParam().ReadConfig();
}

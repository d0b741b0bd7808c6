using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Guide;

/// <summary>
/// A finger that shows a move to a beginner who has made none for a while: first the cards to raise, then the place for them. When
/// there is none, it points at what he could buy, or at new cards.
/// </summary>
public sealed class WeakGuideControl : ControlBase<WeakGuideControl>
{
    /// <summary>Stands for the button that deals, in place of a box.</summary>
    const int Deal = -2;

    /// <summary>From the middle of a card to its corner, so that the finger leaves the picture free.</summary>
    static readonly Vector3 corner = new(0.5f, -0.8f, 0);

    /// <summary>The same for a plate with a price.</summary>
    static readonly Vector3 plateCorner = new(0.55f, -0.2f, 0);

    ZoqaWeakGuideParamData weakGuideParam = new();
    RectTransform? guideFinger;
    Animation? fingerAnim;
    (int From, int To)? hint;
    Vector3? shownAt;
    bool isSearchDue;
    float cdTime;

    bool IsCdOver => cdTime >= weakGuideParam.guideCD;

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

    /// <summary>The display of a level hands its finger over.</summary>
    public void RegistCheckWeakGuide(RectTransform finger, Animation animation)
    {
        (guideFinger, fingerAnim, shownAt) = (finger, animation, null);
        animation.Ended += clip =>
        {
            if (clip == "guidFinger_end")
                finger.GameObject.SetActive(false);
        };
        StopGuide();
    }

    public void UnRegistCheckWeakGuide() => guideFinger = null;

    /// <summary>The time begins anew.</summary>
    public void StopGuide() => (hint, isSearchDue, cdTime) = (null, false, 0);

    /// <summary>Nothing but this slot leads on: also who knows the game is shown it, and at once.</summary>
    public void PointAt(int slot) => (hint, isSearchDue) = ((slot, slot), false);

    /// <summary>The player has done something. Who only raises other cards has not moved yet; who was sent for new ones is to take them.</summary>
    public void OnAction(BoardAction action, int place)
    {
        var onlyMovesCards = action is BoardAction.Raise or BoardAction.PutBack or BoardAction.Put;
        if (onlyMovesCards && hint?.From == Deal)
            return;
        if (action == BoardAction.PutBack)
            isSearchDue = IsCdOver && hint == null;
        else if (action != BoardAction.Raise)
            StopGuide();
        else if (place != hint?.From)
            hint = null;
    }

    public override void Updata(float elapsed, float realElapsed)
    {
        if (guideFinger == null || GameControl.I is not { } board)
            return;
        if (!IsWelcome(board.Level) && !PointsAtSlot)
            StopGuide();
        else if (!IsCdOver)
        {
            cdTime += realElapsed;
            isSearchDue = IsCdOver;
        }
        // A guest may have changed his mind.
        if (hint is var (from, to) && from != to && !board.Level.CanMove(from, to))
            (hint, isSearchDue) = (null, true);
        if (isSearchDue && board.curSelectBoxIndex < 0 && board.CheckCanUseProp())
            (hint, isSearchDue) = (Search(board.Level), false);
        Show(hint is { } found && MainLevelPlayUICtrl.I is { IsFree: true, Shown: { } display } ? PlaceOf(found, board, display) : null);
    }

    /// <summary>On the journey, between the first steps and the grade from which everybody knows the game.</summary>
    bool IsWelcome(LevelModel level) =>
        weakGuideParam.isOpen && level.Kind.IsGuided && ITutorial.Current.GuideIsOver && CharacterInfoControl.I.ChaGrade <= weakGuideParam.limitGrade;

    /// <summary>Null on a board where nothing but help is left.</summary>
    static (int, int)? Search(LevelModel level) =>
        FingerMove.Find(level) is { } move ? move
        : FingerMove.ToBuy(level) is { } slot ? (slot, slot)
        : level.HasRoom() ? (Deal, Deal)
        : MoveAdvice.ForBin() is { } box ? (box, LevelModel.Bin)
        : null;

    static Vector3 PlaceOf((int From, int To) hint, GameControl board, LevelDisplay display) => (board.curSelectBoxIndex < 0 ? hint.From : hint.To) switch
    {
        >= 0 and var slot when hint.From == hint.To => display.PriceOf(slot).Position + plateCorner,
        Deal => board.putCard.Position,
        LevelModel.Bin => board.trash.Position,
        var box => board.Boxes[box].TopCardPosition + corner,
    };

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

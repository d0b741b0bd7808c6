using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Guide;

/// <summary>
/// A finger that points at the best move when the player does nothing for a while; without any, at what he could buy, or at
/// new cards. After the tutorial it comes soon; later it leaves him more time to find out himself.
/// </summary>
public sealed class WeakGuideControl : ControlBase<WeakGuideControl>
{
    const float FirstPause = 4, LaterPause = 30;

    /// <summary>From the middle of a card to its corner, so that the finger leaves the picture free.</summary>
    static readonly Vector3 corner = new(0.5f, -0.8f, 0);

    ZoqaWeakGuideParamData weakGuideParam = new();
    RectTransform? guideFinger;
    Animation? fingerAnim;
    (int From, int To)? hint;
    Vector3? shownAt;
    bool isSearched, isDealUseful;
    bool? isCornered;
    float cdTime;

    static CharacterInfoControl Player => CharacterInfoControl.I;

    /// <summary>No customer and no box takes any cards, and no new ones can come.</summary>
    bool IsCornered => isCornered ??= !GameControl.I!.Level.HasRoom() && MoveAdvice.Best() == null;

    float Pause => Player.ChaGrade == 1 || IsCornered ? FirstPause : Player.ChaGrade > weakGuideParam.limitGrade ? LaterPause : weakGuideParam.guideCD;

    public override void OnInit() => MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, RefreshWeakGuideParam);

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, RefreshWeakGuideParam);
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

    /// <summary>The player has done something, so he knows what to do.</summary>
    public void StopGuide() => (isSearched, cdTime, isCornered) = (false, 0, null);

    public override void Updata(float elapsed, float realElapsed)
    {
        if (guideFinger == null || GameControl.I is not { } board)
            return;
        var isAtRest = board.CheckAllBoxCardWaitMove();
        if (!weakGuideParam.isOpen || !BoxControl.I.IsOpenUpCardTip || !board.Level.Kind.IsGuided
            || ITutorial.Current.LeadsPlayer || !board.CheckCanOperaCards()
            || (board.curSelectBoxIndex < 0 ? !isAtRest : IsAstray(board.curSelectBoxIndex)))
            StopGuide();
        else if (isAtRest && (cdTime += realElapsed) >= Pause && !isSearched)
            Search(board);
        Show(isSearched && MainLevelPlayUICtrl.I.IsFree ? TargetOf(board) : null);
    }

    /// <summary>The player has raised other cards than those that the finger points at.</summary>
    bool IsAstray(int raised) => isSearched && raised >= 0 && raised != hint?.From;

    /// <summary>Raised cards are to go somewhere useful, or back to where they lay. On a full board the bin may be all that is left.</summary>
    void Search(GameControl board)
    {
        var raised = board.curSelectBoxIndex;
        isDealUseful = raised < 0 && board.Level.HasRoom();
        hint = MoveAdvice.Best(raised);
        if (raised < 0 && MoveAdvice.ToBuy() is { } slot)
            hint ??= (slot, slot);
        if (!board.Level.HasRoom() && MoveAdvice.ForBin(raised) is { } box)
            hint ??= (box, LevelModel.Bin);
        if (raised >= 0)
            hint ??= (raised, raised);
        (isSearched, cdTime) = (hint != null || isDealUseful, 0);
    }

    /// <summary>First the cards to raise, then the place for them; without any move the button that brings new cards.</summary>
    Vector3? TargetOf(GameControl board) => hint is not var (from, to) ? board.putCard.Position
        : board.curSelectBoxIndex >= 0 && to == LevelModel.Bin ? board.trash.Position
        : board.Boxes[board.curSelectBoxIndex < 0 ? from : to].TopCardPosition + corner;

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

    void RefreshWeakGuideParam(object[] args) => weakGuideParam = new ZoqaWeakGuideParam().ReadConfig();
}

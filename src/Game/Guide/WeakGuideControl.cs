using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Guide;

/// <summary>
/// A finger that points at a useful move when the player does nothing for a while. New players see it at once, until they
/// have served their first customer.
/// </summary>
public sealed class WeakGuideControl : ControlBase<WeakGuideControl>
{
    const float FirstPause = 0.6f;

    ZoqaWeakGuideParamData weakGuideParam = new();
    RectTransform? guideFinger;
    Animation? fingerAnim;
    (int From, int To)? hint;
    Vector3? shownAt;
    bool isSearched;
    float cdTime;

    static CharacterInfoControl Player => CharacterInfoControl.I;

    static bool IsFirstOrder => Player is { ChaGrade: 1, ChaEx: 0 };

    float Pause => IsFirstOrder ? FirstPause : weakGuideParam.guideCD;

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
        StopGuide();
    }

    public void UnRegistCheckWeakGuide() => guideFinger = null;

    /// <summary>The board has changed, so the player knows what to do.</summary>
    public void StopGuide() => (isSearched, cdTime) = (false, 0);

    public override void Updata(float elapsed, float realElapsed)
    {
        if (guideFinger == null || GameControl.I is not { } board)
            return;
        var isAtRest = board.CheckAllBoxCardWaitMove();
        if (!weakGuideParam.isOpen || Player.ChaGrade > weakGuideParam.limitGrade || LevelModelChangeCtrl.I.IsOtherLevelModel
            || !ITutorial.Current.GuideIsOver || !board.CheckCanOperaCards() || (!isAtRest && board.curSelectBoxIndex < 0))
            StopGuide();
        else if (isAtRest && (cdTime += realElapsed) >= Pause && !isSearched)
            Search(board.curSelectBoxIndex);
        Show(isSearched && MainLevelPlayUICtrl.I.popUITool.checkPopSwift ? TargetOf(board) : null);
    }

    /// <summary>The board may come to rest with cards raised: those are to go somewhere, or the player puts them down again.</summary>
    void Search(int raised)
    {
        hint = (IsFirstOrder ? MoveAdvice.Best(raised, onlyOrders: true) : null) ?? MoveAdvice.Best(raised);
        (isSearched, cdTime) = (hint != null || raised < 0, 0);
    }

    /// <summary>First the cards to raise, then the place for them; without any move the button for new cards.</summary>
    Vector3? TargetOf(GameControl board)
    {
        if (hint is not var (from, to))
            return LevelModelChangeCtrl.I.GetWaitCardNumInGame() > 0 ? board.putCard.Position : null;
        return board.curSelectBoxIndex < 0 ? board.Boxes[from].TopCardPosition
            : board.curSelectBoxIndex == from ? board.Boxes[to].TopCardPosition
            : null;
    }

    void Show(Vector3? target)
    {
        if (shownAt == target)
            return;
        shownAt = target;
        guideFinger!.GameObject.SetActive(target != null);
        if (target is not { } place)
            return;
        guideFinger.Position = place;
        fingerAnim!.Play("guidFinger_start");
        fingerAnim.Queue("guidFinger_idle");
    }

    void RefreshWeakGuideParam(object[] args) => weakGuideParam = new ZoqaWeakGuideParam().ReadConfig();
}

using Zoqa.Engine.Motion;

namespace Zoqa.MainMenu;

/// <summary>A pop-up that shows new items, even while the game is paused. When it closes, the next one opens.</summary>
public abstract class GetItemPopUI : BaseUI
{
    protected GetItemPopUI() => UINode = EUINode.UITip;

    /// <summary>Whether the player has closed the pop-up. The items can still be flying to their counters.</summary>
    public bool IsLeaving { get; private set; }

    // Only the first pop-up, which the queue of a level opens. The others follow a tap of the player.
    protected override bool OpensAutomatically => MainLevelPlayUICtrl.I is { IsOpen: true, IsFree: false };

    protected Animation Clips => gameObject.GetComponent<Animation>()!;

    /// <summary>Closes the pop-up. Further taps have no effect.</summary>
    protected void LeaveOnce()
    {
        if (IsLeaving)
            return;
        IsLeaving = true;
        Leave();
    }

    protected abstract void Leave();

    protected override void CloseBefore()
    {
        base.CloseBefore();
        MainLevelPlayUICtrl.I.popUITool.RemoveStartUIPopType(MainFunUIPopType.GetItemUI, true);
        MsgDispatcher.SendMessage(GlobalEventType.FreshCointext);
    }

    public override void Dispose()
    {
        base.Dispose();
        MsgDispatcher.SendMessage(GlobalEventType.GetItemComplete);
        ItemhControl.I.ShowNext();
    }
}

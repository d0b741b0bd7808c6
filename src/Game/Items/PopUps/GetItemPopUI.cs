using Zoqa.Engine.Motion;

namespace Zoqa.MainMenu;

/// <summary>Shows what the player has got, also while the game stands still. The next things come when it closes.</summary>
public abstract class GetItemPopUI : BaseUI
{
    bool isLeaving;

    protected GetItemPopUI() => UINode = EUINode.UITip;

    /// <summary>The queue of a level has opened it. What follows it follows a tap.</summary>
    protected override bool ComesByItself => MainLevelPlayUICtrl.I is { IsOpen: true, IsFree: false };

    protected Animation Clips => gameObject.GetComponent<Animation>()!;

    /// <summary>Goes on after one tap, however many follow.</summary>
    protected void Go()
    {
        if (isLeaving)
            return;
        isLeaving = true;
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

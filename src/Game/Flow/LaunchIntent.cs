using Zoqa.MainMenu;

namespace Zoqa.Flow;

/// <summary>Leads a player who was called, or who has started the game for something, to what it is about, as soon as his map is free.</summary>
public sealed class LaunchIntent : ControlBase<LaunchIntent>
{
    public override void Updata(float elapsed, float realElapsed)
    {
        if (SDKToolManager.GlobeIntent == "" || !GameFrameMono.HasFocus || WXStartUI.instance != null || !StartUICtrl.I.CheckComPop || ConfirmTips.IsAsking)
            return;
        var wanted = SDKToolManager.GetNotifyParams()?.CM_ACTION;
        SDKToolManager.GlobeIntent = "";
        if (Enum.TryParse<DynamicBtn>(wanted, out var id) && StartUICtrl.I.Find(id) is { } entry && StartUICtrl.I.IsShown(entry))
            StartUICtrl.I.Enter(entry);
    }
}

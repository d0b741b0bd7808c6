namespace Zoqa.Flow;

/// <summary>
/// Opens the feature that a notification or the start of the program has named, as soon as the start screen is free.
/// </summary>
public sealed class LaunchIntent : ControlBase<LaunchIntent>
{
    static bool IsStartScreenFree =>
        GameFrameMono.HasFocus && WXStartUI.instance == null && Home.CheckComPop && !ConfirmTips.IsAsking;

    public override void Updata(float elapsed, float realElapsed)
    {
        if (SDKToolManager.GlobeIntent == "" || !IsStartScreenFree)
            return;
        var wanted = SDKToolManager.GetNotifyParams()?.CM_ACTION;
        SDKToolManager.GlobeIntent = "";
        if (Enum.TryParse<DynamicBtn>(wanted, out var id) && Home.Find(id) is { } entry && Home.IsShown(entry))
            Home.OpenFeature(entry);
    }
}

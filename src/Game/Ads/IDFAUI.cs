using Zoqa.Engine;

namespace Zoqa.Ads;

/// <summary>Invites the player to let adverts remember what he likes. It comes by itself where a device has such adverts.</summary>
public sealed class IDFAUI : BaseUI
{
    const int Thanks = 100;
    const float Interval = 1;

    readonly IDFAMono panel = new(static () => ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, Thanks, display: true));
    float sinceCheck;

    protected override void InitializeComponent()
    {
        CloseBy("close", "img_mask");
        panel.InstantiateNoNewItem(Get("panel"));
        panel.Refresh();
        IDFAHelper.ClickIDFAEnterBtn();
        UpdateManager.AddHandle(Update);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        UpdateManager.RemoveHandle(Update);
    }

    /// <summary>The player answers the device, not this screen.</summary>
    void Update()
    {
        if ((sinceCheck += Time.UnscaledDeltaTime) < Interval)
            return;
        sinceCheck = 0;
        panel.Check();
    }
}

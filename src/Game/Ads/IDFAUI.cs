using Zoqa.Engine;

namespace Zoqa.Ads;

/// <summary>Asks whether adverts may track the player. Opens by itself on devices with such adverts.</summary>
public sealed class IDFAUI : BaseUI
{
    const int RewardCoins = 100;
    const float SecondsBetweenChecks = 1;

    readonly IDFAMono panel = new(static () => ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, RewardCoins, display: true));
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

    /// <summary>
    /// Checks regularly whether the player has answered, because the question comes from the device and not from this screen.
    /// </summary>
    void Update()
    {
        if ((sinceCheck += Time.UnscaledDeltaTime) < SecondsBetweenChecks)
            return;
        sinceCheck = 0;
        panel.Check();
    }
}

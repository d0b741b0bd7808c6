namespace Zoqa.MainMenu;

/// <summary>The stall of the Moon Fair, where the player pays with moon cakes.</summary>
public sealed class MidAutumnStoreUI()
    : FestivalStoreUI(Stall, ItemHConst.Item_MoonCake, "Store_MidAutumnStore_Exchange", "Store_MidAutumnStore_NotEnough")
{
    /// <summary>The number of the stall in the table of stores.</summary>
    public const int Stall = 3000;

    /// <summary>The name of the stall in reports.</summary>
    public const string NameInReports = "midaut_store";

    protected override string ReportName => NameInReports;

    protected override long TimeLeft => MidAutumnActControl.I.GetRemainingTimeToClose();

    protected override void Awake()
    {
        base.Awake();
        Listen(GlobalEventType.MidAutumnActStateChange, ShowGoods);
    }

    // After the fair, lantern coins are useless.
    protected override bool IsOfUse(Product good) => MidAutumnActControl.I.IsActive || good.Config.itemId != ItemHConst.Item_LanternCoin;
}

namespace Zoqa.MainMenu;

/// <summary>The moon cake stall.</summary>
public sealed class MidAutumnStoreUI() : FestivalStoreUI(Stall, ItemHConst.Item_MoonCake, "Store_MidAutumnStore_Exchange", "Store_MidAutumnStore_NotEnough")
{
    /// <summary>In the table of stores.</summary>
    public const int Stall = 3000;

    protected override long TimeLeft => MidAutumnActControl.I.GetRemainingTimeToClose();

    protected override void Awake()
    {
        base.Awake();
        Listen(GlobalEventType.MidAutumnActStateChange, ShowGoods);
    }

    /// <summary>After the fair no lantern takes a coin any more.</summary>
    protected override bool IsOfUse(Product good) => MidAutumnActControl.I.IsActive || good.Config.itemId != ItemHConst.Item_LanternCoin;
}

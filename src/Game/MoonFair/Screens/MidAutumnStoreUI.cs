namespace Zoqa.MainMenu;

/// <summary>The moon cake stall.</summary>
public sealed class MidAutumnStoreUI() : FestivalStoreUI(3000, ItemHConst.Item_MoonCake, "Store_MidAutumnStore_NotEnough")
{
    protected override long TimeLeft => MidAutumnActControl.I.GetRemainingTimeToClose();
}

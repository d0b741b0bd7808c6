namespace Zoqa.MainMenu;

/// <summary>The gingerbread house.</summary>
public sealed class ChristmastStoreUI() : FestivalStoreUI(3001, ItemHConst.Item_Gingerbread, "Store_ChristmasStore_NotEnough")
{
    protected override long TimeLeft => ChristmasActControl.Until(ChristmasActControl.I.Timeline.EntryCloseTime);
}

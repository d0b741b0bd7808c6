using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>Shows the player's tickets, stickers and coins in a shop, without abbreviating the numbers.</summary>
static class Purses
{
    public static void ShowPurses(this UIObject shop)
    {
        shop.Get("tickets").SetActive(ItemhControl.I.GetItemCount(ItemHConst.Item_SkipAD) > 0);
        foreach (var (text, item) in (ReadOnlySpan<(string, int)>)[("txt_tickets", ItemHConst.Item_SkipAD), ("txt_tzNum", ItemHConst.Item_Tiezhi), ("goldTxt", ItemHConst.ItemId_Gold)])
            shop.Get<Text>(text).Value = ItemhControl.I.GetItemCount(item).ToString();
    }
}

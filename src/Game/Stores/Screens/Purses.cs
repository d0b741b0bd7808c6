using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>Shows the player's tickets, stickers and coins in a shop, without abbreviating the numbers.</summary>
static class Purses
{
    public static void ShowPurses(this UIObject shop)
    {
        shop.Get("tickets").SetActive(ItemhControl.I.GetItemCount(ItemHConst.Item_SkipAD) > 0);
        ShowCount("txt_tickets", ItemHConst.Item_SkipAD);
        ShowCount("txt_tzNum", ItemHConst.Item_Tiezhi);
        ShowCount("goldTxt", ItemHConst.ItemId_Gold);

        void ShowCount(string text, int item) => shop.Get<Text>(text).Value = ItemhControl.I.GetItemCount(item).ToString();
    }
}

using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>A product of the market, with its description.</summary>
/// <param name="dialog">
/// Asks whether to buy a product of which there is only one. For others, <see cref="ShopBuyPopUI"/> asks how many.
/// </param>
public sealed class ShopItem(PurchaseDialog dialog) : ProductCell
{
    GuestPicture guest = null!;

    public override void Refresh()
    {
        base.Refresh();
        if (Way is { Type: ProductBuyType.Ad } way)
            Get<Text>("adDes").Value = RefreshButtons.BreaksText(way.Limit - Product.Left(way), way.Limit);
        Get<Button>("btnItemGet").Interactable = Way != null && Items.CanPay(Product.PriceOf(Way, 1));
        // Without a Way, the product may also just not be offered now. Only a product without any way left is sold out.
        if (Product.Way != null)
            return;
        Get("residueTimes").SetActive(true);
        Get<Text>("residueTimes").Value = Lang.Text(SoldOutKey);
    }

    protected override void Awake()
    {
        guest = new(Get("guest"));
        Get<Button>("btnItemGet").AddClick(() =>
        {
            if (!ShopControl.I.IsUnlocked(Product.Config))
                ILevelScreen.Current.ShowTip("CityTip_texTip", ShopControl.I.CityOf(Product.Config));
            else if (Way!.Limit == 1)
                dialog.Show(Product);
            else
                Screens.Show<ShopBuyPopUI>(Product, Way);
        });
    }

    protected override string LeftText(BuyWay way) => $"{Lang.Text("CommmonGameModule.Store.ResidueTimes")}{Product.Left(way)}/{way.Limit}";

    protected override void ShowGoods()
    {
        base.ShowGoods();
        var item = Product.Config.itemId;
        var isGuest = Items.GetItemType(item) == ItemhType.Role;
        Get("guest").SetActive(isGuest);
        Get("icon").SetActive(!isGuest);
        if (isGuest)
            guest.Show(Items.GetContentId(item));
        else
            Get<Image>("icon").SetItemIcon(item);
        Get<Text>("name").Value = Product.Title;
        Get<Text>("des").SetLang(Product.Config.detail.key);
        Get<Text>("txtTag").Value = Product.Config.tag.key == "" ? "" : Product.Config.tag.Value;
    }
}

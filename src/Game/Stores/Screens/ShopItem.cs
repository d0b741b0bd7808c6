using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>A product of the market, with its description.</summary>
/// <param name="dialog">Asks whether to buy a unique product. For others, <see cref="ShopBuyPopUI"/> asks how many.</param>
public sealed class ShopItem(PurchaseDialog dialog) : ProductCell
{
    ProductPicture picture = null!;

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
        picture = new(this);
        Get<Button>("btnItemGet").AddClick(() =>
        {
            if (!ShopControl.I.IsUnlocked(Product.Config))
                ILevelScreen.Current.ShowTip("CityTip_texTip", ShopControl.I.CityOf(Product.Config));
            else if (Product.IsUnique)
                dialog.Show(Product);
            else
                Screens.Show<ShopBuyPopUI>(Product, Way!);
        });
    }

    protected override string LeftText(BuyWay way) => $"{Lang.Text("CommmonGameModule.Store.ResidueTimes")}{Product.Left(way)}/{way.Limit}";

    protected override void ShowGoods()
    {
        base.ShowGoods();
        picture.Show(Product.Config.itemId);
        Get<Text>("name").Value = Product.Title;
        Get<Text>("des").SetLang(Product.Config.detail.key);
        Get<Text>("txtTag").Value = Product.Config.tag.key == "" ? "" : Product.Config.tag.Value;
    }
}

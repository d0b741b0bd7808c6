using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>A product on sale, with a button for the way in which the player can get it now.</summary>
public abstract class ProductCell : BaseItem
{
    GameObject free = null!, video = null!;
    Text price = null!, left = null!;
    Image payIcon = null!;

    public Product Product { get; private set; } = null!;

    /// <summary>How the player can get the product now; null if it is sold out or not offered.</summary>
    protected BuyWay? Way { get; private set; }

    /// <summary>Whether the cell shows how many the player can still get. A unique product needs no such number.</summary>
    protected bool ShowsLeft => Way is { IsUnlimited: false } && !Product.IsUnique;

    protected GameObject Exchange { get; private set; } = null!;

    /// <summary>Text key for a product that is sold out.</summary>
    protected string SoldOutKey => Items.GetItemType(Product.Config.itemId) == ItemhType.Role ? "Shop2Item_regular" : "Shop2Item_gone";

    protected static ItemhControl Items => ItemhControl.I;

    /// <summary>Shows a product with its current price.</summary>
    public void SetData(Product product)
    {
        var isOther = Product != product;
        Product = product;
        if (isOther)
            ShowGoods();
        Refresh();
    }

    public override void Refresh()
    {
        Way = ShopControl.IsOffered(Product.Config) ? Product.Way : null;
        free.SetActive(Way?.Type == ProductBuyType.Free);
        video.SetActive(Way?.Type == ProductBuyType.Ad);
        Exchange.SetActive(Way?.Type == ProductBuyType.ItemExchange);
        left.GameObject.SetActive(ShowsLeft);
        if (Way == null)
            return;
        left.Value = LeftText(Way);
        if (Product.PriceOf(Way, 1) is [var cost])
        {
            price.Value = cost.itemCount.ToString();
            payIcon.SetPriceIcon(cost.itemId);
        }
    }

    protected override void InitializeComponent()
    {
        free = Get("btnFreeGet");
        Exchange = Get("btnItemGet");
        video = Get("ADF");
        price = Get<Text>("itemDes");
        left = Get<Text>("residueTimes");
        payIcon = Get<Image>("itemIcon");
        Listen(GlobalEventType.Item_ItemChange, OnItemChange);
        Get<Button>("btnFreeGet").AddClick(() => Buy(Product, Way));
        // The cell may show another product when the short break is over.
        var asked = Product;
        var way = Way;
        Get<UIVideoBtn>("btnAD").AddVideoBtnEvent(_ =>
        {
            asked = Product;
            way = Way;
        });
        Get<UIVideoBtn>("btnAD").AddVideoPlayCallBack(success => Buy(asked, success ? way : null));
    }

    protected abstract string LeftText(BuyWay way);

    /// <summary>Shows the picture and the texts, which do not change while the product is on sale.</summary>
    protected virtual void ShowGoods() => Get<UIVideoBtn>("btnAD").ResetVideoBtnData(Product.Config.videoBtnId);

    protected static void Buy(Product product, BuyWay? way)
    {
        if (way != null)
            ShopControl.I.BuyAndShow(product, way);
    }

    /// <summary>Updates the cell when the player has more or less of the item that is used to pay.</summary>
    void OnItemChange(object[] args)
    {
        if (args is [int item, ..] && item == Way?.Item)
            Refresh();
    }
}

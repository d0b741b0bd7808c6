using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>A good on sale, and the button for the way in which it can be had now.</summary>
public abstract class GoodsCell : BaseItem
{
    GameObject free = null!, video = null!;
    Text price = null!, left = null!;
    Image payIcon = null!;

    public Product Product { get; private set; } = null!;

    /// <summary>Null when the good is sold out, or not offered now.</summary>
    protected BuyWay? Way { get; private set; }

    protected GameObject Exchange { get; private set; } = null!;

    /// <summary>The words for what the player has had already.</summary>
    protected string GoneKey => Items.GetItemType(Product.Config.itemId) == ItemhType.Role ? "Shop2Item_regular" : "Shop2Item_gone";

    protected static ItemhControl Items => ItemhControl.I;

    /// <summary>Shows a good as it stands now.</summary>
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
        left.GameObject.SetActive(Way is { IsUnlimited: false });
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
        (free, Exchange, video) = (Get("btnFreeGet"), Get("btnItemGet"), Get("ADF"));
        (price, left, payIcon) = (Get<Text>("itemDes"), Get<Text>("residueTimes"), Get<Image>("itemIcon"));
        Listen(GlobalEventType.Item_ItemChange, OnItemChange);
        Get<Button>("btnFreeGet").AddClick(() => Order(Product, Way));
        // When the break is over, the cell may show another good.
        var (asked, way) = (Product, Way);
        Get<UIVideoBtn>("btnAD").AddVideoBtnEvent(_ => (asked, way) = (Product, Way));
        Get<UIVideoBtn>("btnAD").AddVideoPlayCallBack(success => Order(asked, success ? way : null));
    }

    protected abstract string LeftText(BuyWay way);

    /// <summary>Its picture and texts, which do not change while it is sold.</summary>
    protected virtual void ShowGoods() => Get<UIVideoBtn>("btnAD").ResetVideoBtnData(Product.Config.videoBtnId);

    protected static void Order(Product good, BuyWay? way)
    {
        if (way != null)
            ShopControl.I.Order(good, way);
    }

    /// <summary>The player has more or less of what the good costs.</summary>
    void OnItemChange(object[] args)
    {
        if (args is [int item, ..] && item == Way?.Item)
            Refresh();
    }
}

/*
 * Draws one product as a shelf cell and reacts to taps on it. Refresh sets what depends on the
 * player's progress and purse: the lock or sold-out state, the remaining count and the tint of the
 * price. ShowGoods sets what depends on the product itself, with Kind and Look choosing the niche,
 * ink and picture from the item type. A tap passes an exchange product to onClick and buys a free
 * one at once; with any other way, or none, it does nothing.
 */
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>A product in its niche on a shelf.</summary>
/// <param name="onClick">Called when the player taps a product that has a price. Free products are given immediately.</param>
public sealed class Shop2Item(Action<Shop2Item> onClick) : ProductCell
{
    const float GuestSize = 0.6f;

    /// <summary>Colour of the price tag if the player cannot pay. The price stays readable.</summary>
    static readonly Color tooDear = Color.Parse("#EBD9CA");

    /// <summary>
    /// Must hold every name that Look can return, because ShowGoods switches on only the listed
    /// niche that matches and switches off the others.
    /// </summary>
    static readonly string[] niches = ["img_di_default", "img_di_music", "img_di_role", "img_di_role_act", "img_di_role_spe", "img_di_skin"];

    UIRoleItem? guest;

    ItemhType Kind => Items.GetItemType(Product.Config.itemId);

    /// <summary>Name of the niche, and colour of the price.</summary>
    (string Niche, string Ink) Look => Kind switch
    {
        ItemhType.Role => Product.Config.tag.key switch
        {
            "Role_Events" => ("img_di_role_act", "#8387BB"),
            "Role_Special" => ("img_di_role_spe", "#BE7FD6"),
            _ => ("img_di_role", "#D07A7A"),
        },
        ItemhType.SkinTopic or ItemhType.SkinBox => ("img_di_skin", "#8387BB"),
        ItemhType.BgmMap or ItemhType.BgmGame => ("img_di_music", "#D06940"),
        _ => ("img_di_default", "#BB6C1F"),
    };

    public override void Refresh()
    {
        base.Refresh();
        var isUnlocked = ShopControl.I.IsUnlocked(Product.Config);
        // The lock is tested first, so a locked product with no way left shows "lock", not
        // "saleout".
        Get<StateComponent>("state").SetState(!isUnlocked ? "lock" : Product.Way == null ? "saleout" : "normal");
        Get("img_remaining").SetActive(ShowsLeft);
        // Without a Way there is no price to compare, so the tag stays white. The tint is only a
        // hint: the tap handler does not check it.
        Get<Image>("btnItemGet").Color = Way == null || Items.CanPay(Product.PriceOf(Way, 1)) ? Color.White : tooDear;
        Get<Text>("txt_item_num").Value = Product.AmountText;
    }

    protected override void Awake() => gameObject.GetComponent<Button>()!.AddClick(() =>
    {
        if (Way?.Type == ProductBuyType.ItemExchange)
            onClick(this);
        else if (Way?.Type == ProductBuyType.Free)
            Buy(Product, Way);
    });

    protected override string LeftText(BuyWay way) => Lang.Text("Store_TabStore2UI_Remaining", Product.Left(way));

    protected override void ShowGoods()
    {
        base.ShowGoods();
        foreach (var niche in niches)
            Get(niche).SetActive(niche == Look.Niche);
        Get<Text>("itemDes").Color = Color.Parse(Look.Ink);
        Get("guest").SetActive(Kind == ItemhType.Role);
        Get("icon").SetActive(Kind != ItemhType.Role);
        Get<Text>("txtGone").SetLang(SoldOutKey);
        Get("frame").SetActive(Kind == ItemhType.SkinTopic);
        var isMusic = Kind is ItemhType.BgmMap or ItemhType.BgmGame;
        Get("nameNew").SetActive(isMusic);
        Get("name").SetActive(!isMusic);
        Get<Text>("nameNew").Value = Get<Text>("name").Value = Items.GetItemLangName(Product.Config.itemId);
        Get<Text>("adDes").SetLang("store_adget");
        if (Kind == ItemhType.Role)
            ShowGuest(Items.GetContentId(Product.Config.itemId));
        else
            Get<Image>("icon").SetItemIcon(Product.Config.itemId);
    }

    void ShowGuest(int id)
    {
        // Created only for the first role this cell shows, then reused. Later calls skip this
        // block, so the new id has to be assigned and refreshed below.
        if (guest == null)
        {
            (guest = new() { RoleID = id }).InstantiateNoNewItem(Get("UIRoleItem"));
            guest.transform.LocalScale = new(GuestSize);
        }
        guest.RoleID = id;
        guest.RefreshRoleID();
    }
}

using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>Shows a product in detail, and asks whether the player wants to buy it.</summary>
public sealed class PurchaseDialog
{
    const float Width = 860, WindowWidth = 780;

    /// <summary>Height of the question, and of the explanation above it.</summary>
    const float OfferHeight = 112, HelpHeight = 64;

    const int MaxAmount = 999;

    readonly UIObject screen;
    readonly bool canChooseAmount;
    UIRoleItem? guest;
    Product? chosen;
    RewardData[] price = [];
    int count = 1, most = 1;

    /// <param name="screen">Must contain the panel with its usual object names.</param>
    /// <param name="canChooseAmount">Whether the player can choose how many to buy.</param>
    public PurchaseDialog(UIObject screen, bool canChooseAmount = false)
    {
        this.screen = screen;
        this.canChooseAmount = canChooseAmount;
        screen.Get<Button>("btn_cancel").AddClick(Close);
        screen.Get("img_mask").AddClick(Close);
        screen.Get<Button>("go_tujian").AddClick(() => Screens.Show<NewMilkTeaIllustrateUI>(AlbumPage!));
        screen.Get<Button>("btn_sure").AddClick(Buy);
        if (!canChooseAmount)
            return;
        screen.Get<Button>("btn_sub").AddClick(() => SetAmount(count - 1));
        screen.Get<Button>("btn_add").AddClick(() => SetAmount(count + 1));
        screen.Get<Button>("btn_max").AddClick(() => SetAmount(most));
    }

    /// <summary>
    /// Text key of the question whether to buy; null for the default. Guests, dancers and music have their own question.
    /// </summary>
    public string? OfferKey { get; init; }

    /// <summary>Text key of the message if the player cannot pay; null for the default.</summary>
    public string? LackText { get; set; }

    /// <summary>The page of the album with similar items; null if there is none.</summary>
    PageType? AlbumPage => chosen == null ? null : ItemhControl.I.GetItemType(chosen.Config.itemId) switch
    {
        ItemhType.Role => PageType.Character,
        ItemhType.Brand => PageType.DaceRole,
        _ => null,
    };

    public void Show(Product product)
    {
        chosen = product;
        price = product.Way is { } way ? product.PriceOf(way, 1) : [];
        var item = product.Config.itemId;
        var kind = ItemhControl.I.GetItemType(item);
        ShowParts(kind, product.Config.tag.key);
        screen.Get("go_tujian").SetActive(AlbumPage != null);
        screen.Get("story").SetActive(kind == ItemhType.Role);
        if (kind == ItemhType.Role)
            screen.Get<Text>("txt__roledesc").Value = ItemhControl.I.GetItemLangDetail(item);
        screen.Get<Text>("sure_num").Value = product.AmountText;
        if (kind == ItemhType.Role)
            ShowGuest(ItemhControl.I.GetContentId(item));
        else
            screen.Get<Image>("img_sure_icon").SetItemIcon(item);
        screen.Get("titlePlate").ShowTitle(kind == ItemhType.SkinTitle ? item : 0);
        if (kind == ItemhType.Brand)
            ShowDancer(item);
        var help = HelpFor(kind, item);
        SetSizes(kind, hasAmount: OfferAmount(), hasHelp: help != "");
        ShowQuestion(kind, item, help);
        screen.Get<Button>("btn_sure").SetGray(!ItemhControl.I.CanPay(price));
        screen.Get("ShopSureBuy").SetActive(true);
    }

    /// <summary>Adapts the heights of the panel and its parts to the kind of product.</summary>
    void SetSizes(ItemhType kind, bool hasAmount, bool hasHelp)
    {
        var (window, panel, middle) = kind switch
        {
            _ when hasAmount => (400, 970, -60),
            ItemhType.Role => (512, 985, -60),
            ItemhType.Brand => (435, 840, -122),
            ItemhType.Currencym or ItemhType.GameItem or ItemhType.None => (400, 760, -60),
            _ => (355, 760, -60),
        };
        screen.Get<RectTransform>("img_sure_top").SetSize(new(WindowWidth, window));
        var help = hasHelp ? HelpHeight : 0;
        screen.Get<RectTransform>("sureRoot").SetSize(new(Width, panel + help));
        screen.Get<RectTransform>("img_sure_mid").SetSize(Axis.Vertical, OfferHeight + help);
        screen.Get<RectTransform>("img_sure_mid").AnchoredPosition = new(0, middle - help / 2);
    }

    /// <summary>
    /// Returns what a prop does, where the player will see a look of the shop or, for a dancer, when the party opens; empty for
    /// other products.
    /// </summary>
    static string HelpFor(ItemhType kind, int item) => kind switch
    {
        ItemhType.Brand when WeekLimitChallControl.I is { IsAlreadyUnlock: false } party =>
            Lang.Text("ShopSureBuy_party", party.timeModule.WeekChallUnlockCityName) + "\n",
        ItemhType.GameItem => ItemhControl.I.GetItemLangDetail(item) + "\n",
        ItemhType.SkinTopic or ItemhType.SkinBox => Lang.Text("ShopSureBuy_cities") + "\n",
        _ => "",
    };

    /// <summary>Shows the question, after the explanation and before what the player still needs to pay.</summary>
    void ShowQuestion(ItemhType kind, int item, string help)
    {
        if (price is not [var (payment, cost)])
            return;
        var items = ItemhControl.I;
        var costText = $"<sprite name={UIAtlas.PublickIcon}/{items.GetItemIcon(payment)} size=62> {cost}";
        var question = Lang.Text(QuestionKey(kind), costText, items.GetItemLangName(item), chosen!.AmountText).Replace("  ", " ");
        var missing = items.CanPay(price) ? "" : "\n" + Lang.Text("Store_TabStore2UI_Missing", cost - items.GetItemCount(payment));
        screen.Get<Text>("txt_sure_desc").Value = help + question + missing;
    }

    /// <summary>Lets the player choose an amount: at most what is left, and what they can pay.</summary>
    /// <returns>Whether the player can buy more than one.</returns>
    bool OfferAmount()
    {
        count = 1;
        if (!canChooseAmount)
            return false;
        var canTakeMore = chosen is { IsUnique: false, Way: not null } && chosen.Config.costItemBuyTimesArray.Sum() != 1;
        screen.Get("mul").SetActive(canTakeMore);
        if (!canTakeMore)
            return false;
        most = Math.Max(1, chosen!.MaxUnits(chosen.Way!, MaxAmount));
        SetAmount(1);
        return true;
    }

    void SetAmount(int wanted)
    {
        count = Math.Clamp(wanted, 1, most);
        screen.Get<Text>("txt_totalCount").Value = count.ToString();
        screen.Get<Text>("txt_totalPrice").SetLang("shop_multibuy", chosen!.PriceOf(chosen.Way!, count).Sum(static part => part.itemCount));
        screen.Get<Button>("btn_sub").Interactable = count > 1;
        screen.Get<Button>("btn_add").Interactable = count < most;
    }

    /// <summary>Buys the product. If its price has changed while the player was thinking, asks again.</summary>
    void Buy()
    {
        var product = chosen;
        Close();
        if (product?.Way is not { } way || product.PriceOf(way, 1) is not [_] now)
            return;
        if (now.SequenceEqual(price))
            ShopControl.I.BuyAndShow(product, way, count, LackText);
        else
            Show(product);
    }

    void Close()
    {
        chosen = null;
        screen.Get("ShopSureBuy").SetActive(false);
    }

    /// <summary>
    /// Text key of the question. Guests are invited and dancers are introduced, so the question for them does not mention buying.
    /// </summary>
    string QuestionKey(ItemhType kind) => kind switch
    {
        ItemhType.Role => "Store_Guest_Exchange",
        ItemhType.Brand => "Store_Dancer_Exchange",
        ItemhType.BgmMap or ItemhType.BgmGame => "Store_Record_Exchange",
        _ => OfferKey ?? "Store_TabStore2UI_Exchange",
    };

    void ShowParts(ItemhType kind, string tag)
    {
        screen.Get<Text>("sureTitle").SetLang(kind == ItemhType.Role ? "ShopSureBuy_invite" : "ShopSureBuy_title");
        screen.Get<Text>("sureYes").SetLang(kind == ItemhType.Role ? "ShopSureBuy_come" : "ShopSureBuy_yes");
        screen.Get("role_slot").SetActive(kind == ItemhType.Role);
        screen.Get("img_table").SetActive(kind == ItemhType.Role);
        screen.Get("img_sure_icon").SetActive(kind is not (ItemhType.Role or ItemhType.SkinTitle));
        screen.Get("troupe").SetActive(kind == ItemhType.Brand);
        screen.Get("dancer").SetActive(kind == ItemhType.Brand);
        screen.Get("tag_role_normal").SetActive(tag == "Role_Normal");
        screen.Get("tag_role_act").SetActive(tag == "Role_Events");
        screen.Get("tag_role_spe").SetActive(tag == "Role_Special");
        screen.Get("tag_scene_normal").SetActive(kind is ItemhType.SkinTopic or ItemhType.SkinBox or ItemhType.SkinHeadFrame);
        screen.Get<Text>("look").SetLang(kind switch
        {
            ItemhType.SkinBox => "PersonalizeSettingUI_trays",
            ItemhType.SkinHeadFrame => "ChristmasSignUI_flg5",
            _ => "ShopSureBuy_style",
        });
    }

    void ShowGuest(int id)
    {
        if (guest == null)
            (guest = new() { RoleID = id, state = UIRoleItemState.Happy }).InstantiateNoNewItem(screen.Get("role_slot"));
        guest.RoleID = id;
        guest.RefreshRoleID();
        screen.Get<Text>("role_name").SetLang(Tables.dicCharacterImg.GetValueOrDefault(id)?.name ?? "");
    }

    void ShowDancer(int item)
    {
        screen.Get<Text>("xiaoliaoName").Value = ItemhControl.I.GetItemLangName(item);
        var stage = Tables.dicBrands.GetValueOrDefault(ItemhControl.I.GetContentId(item))?.stageType ?? 0;
        screen.Get<Text>("xiaoliaoTitle").SetLang($"dollstage_{stage}");
    }
}

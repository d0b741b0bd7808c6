using System.Globalization;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Asks how many of a product the player wants to buy.</summary>
public sealed class ShopBuyPopUI : LevelPopUI
{
    const int MaxAmount = 999;

    InputField field = null!;
    int count = 1, max;

    Product Product => GetArg<Product>(0)!;

    BuyWay Way => GetArg<BuyWay>(1)!;

    protected override void Awake()
    {
        CloseBy("btnClose", "dim");
        field = Get<InputField>("InputField");
        field.ValueChanged += OnWritten;
        Get<Button>("btnSub").AddClick(() => SetAmount(count - 1));
        Get<Button>("btnAdd").AddClick(() => SetAmount(count + 1));
        Get<Button>("btnBuy").AddClick(() =>
        {
            ShopControl.I.BuyAndShow(Product, Way, count);
            CloseSelf();
        });
        Listen(GlobalEventType.ItemUI_ProductReset, _ => ShowOffer());
        Listen(GlobalEventType.CommonGameModule_Store_RefreshShopList, _ => ShowOffer());
    }

    public override void Refresh()
    {
        Get<Image>("icon").SetItemIcon(Product.Config.itemId);
        Get<Text>("txtName").Value = Product.Title;
        Get<Text>("des").SetLang(Product.Config.detail.key);
        Get("txtBuyLimit").SetActive(!Way.IsUnlimited);
        Get<Image>("consumeIcon").SetPriceIcon(Way.Item);
        ShowOffer();
    }

    /// <summary>Updates the maximum and the price, which can change while the screen is open.</summary>
    void ShowOffer()
    {
        max = Product.MaxUnits(Way, MaxAmount);
        Get<Text>("txtBuyLimit").Value = $"{Lang.Text("CommmonGameModule.Store.ShopBuyPopUI.buyLimit")}{Way.Limit - Product.Left(Way)}/{Way.Limit}";
        SetAmount(count);
    }

    /// <summary>
    /// Reads the number that the player is typing. An empty text and a minus sign are ignored, because digits may follow.
    /// </summary>
    void OnWritten(string text)
    {
        if (text is not ("" or "-"))
            SetAmount(int.TryParse(text, CultureInfo.InvariantCulture, out var written) ? written : count);
    }

    void SetAmount(int wanted)
    {
        count = Math.Clamp(wanted, 0, max);
        field.Value = count.ToString(CultureInfo.InvariantCulture);
        Get<Text>("consumeNum").Value = Product.PriceOf(Way, count).Sum(static part => part.itemCount).ToString();
        Get<Button>("btnBuy").Interactable = count > 0;
        Get<Button>("btnSub").Interactable = count > 1;
        Get<Button>("btnAdd").Interactable = count < max;
    }
}

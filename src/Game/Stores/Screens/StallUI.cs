using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A shop with shelves that unfold when it opens. The player can scroll them as soon as the animation is over.</summary>
public abstract class StallUI : BaseUI
{
    const float TipHeight = 200;

    readonly string closeClip;

    protected StallUI(string closeClip)
    {
        this.closeClip = closeClip;
        OpenAnim = EUIAnim.Customize;
        CloseAnim = EUIAnim.Customize;
    }

    protected Animation Clips => gameObject.GetComponent<Animation>()!;

    protected ScrollRect Shelves { get; private set; } = null!;

    protected ScrollViewVerticalBar Bar { get; private set; } = null!;

    protected PurchaseDialog Dialog { get; set; } = null!;

    /// <summary>The speech bubble that says where a locked product becomes available.</summary>
    private protected TipBubble Tip { get; private set; } = null!;

    protected abstract void ShowGoods(object[] args);

    protected abstract void ShowPurse(object[] args);

    protected override void Awake()
    {
        Shelves = Get<ScrollRect>("ShopPage");
        Bar = Get<ScrollViewVerticalBar>("HandleBar");
        Shelves.Enabled = false;
        Tip = new(Get("TexBg"), Get<Text>("texTip"));
        Shelves.ValueChanged += _ => Tip.Hide();
        Bar.ScrollEvent += position => Shelves.NormalizedPosition = new(0, position);
        Shelves.ValueChanged += position =>
        {
            Bar.UpdateBar(position.Y);
            Bar.GameObject.SetActive(Shelves.Content!.Size.Y > Shelves.Viewport!.Size.Y);
        };
        Listen(GlobalEventType.Item_ItemChange, ShowPurse);
        Listen(GlobalEventType.ItemUI_ProductReward, ShowGoods);
        Listen(GlobalEventType.ItemUI_ProductReset, ShowGoods);
        Listen(GlobalEventType.CommonGameModule_Store_RefreshShopList, ShowGoods);
    }

    /// <summary>Called when the player taps a product that has a price.</summary>
    protected void OnProductTapped(Shop2Item cell)
    {
        Tip.Hide();
        if (ShopControl.I.IsUnlocked(cell.Product.Config))
            Dialog.Show(cell.Product);
        else
            ShowTip(cell);
    }

    protected override IEnumerator OpenAnimCustomize()
    {
        yield return Wait.For(() => !Clips.IsPlaying);
        Shelves.Enabled = true;
    }

    protected override IEnumerator CloseAnimCustomize()
    {
        Clips.Play(closeClip);
        yield return Wait.For(() => !Clips.IsPlaying);
    }

    /// <summary>Shows the tip above a product, or lower if there is not enough space.</summary>
    void ShowTip(Shop2Item cell)
    {
        var bubble = Get<RectTransform>("TexBg");
        var area = Get<RectTransform>("tips");
        var place = area.ScreenToLocal(cell.rectTransform.LocalToScreen(cell.rectTransform.Rect.Center));
        bubble.LocalPosition = new(place.X, Math.Min(place.Y + TipHeight, area.Rect.Max.Y - TipHeight / 2), 0);
        Tip.Show(Lang.Text("CityTip_texTip", ShopControl.I.CityOf(cell.Product.Config)));
    }
}

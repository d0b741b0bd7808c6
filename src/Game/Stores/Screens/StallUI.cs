using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Shelves with goods, which unfold and fold up again. They can be pushed once they stand.</summary>
public abstract class StallUI : BaseUI
{
    const float TipHeight = 200;

    readonly string closeClip;

    protected StallUI(string closeClip) => (this.closeClip, OpenAnim, CloseAnim) = (closeClip, EUIAnim.Customize, EUIAnim.Customize);

    protected Animation Clips => gameObject.GetComponent<Animation>()!;

    protected ScrollRect Shelves { get; private set; } = null!;

    protected ScrollViewVerticalBar Bar { get; private set; } = null!;

    protected GoodChoice Choice { get; set; } = null!;

    /// <summary>Says over a locked good where it will be sold.</summary>
    private protected TipBubble Tip { get; private set; } = null!;

    protected abstract void ShowGoods(object[] args);

    protected abstract void ShowPurse(object[] args);

    protected override void Awake()
    {
        (Shelves, Bar) = (Get<ScrollRect>("ShopPage"), Get<ScrollViewVerticalBar>("HandleBar"));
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

    /// <summary>A tap on a good that has a price.</summary>
    protected void Ask(Shop2Item cell)
    {
        Tip.Hide();
        if (ShopControl.I.IsUnlocked(cell.Product.Config))
            Choice.Show(cell);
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

    /// <summary>Over the good, as far as there is room.</summary>
    void ShowTip(Shop2Item cell)
    {
        var (bubble, area) = (Get<RectTransform>("TexBg"), Get<RectTransform>("tips"));
        var place = area.ScreenToLocal(cell.rectTransform.LocalToScreen(cell.rectTransform.Rect.Center));
        bubble.LocalPosition = new(place.X, Math.Min(place.Y + TipHeight, area.Rect.Max.Y - TipHeight / 2), 0);
        Tip.Say(Lang.Text("CityTip_texTip", ShopControl.I.CityOf(cell.Product.Config)));
    }
}

using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Shelves with goods, which unfold and fold up again. They can be pushed once they stand.</summary>
public abstract class StallUI : BaseUI
{
    readonly string closeClip;

    protected StallUI(string closeClip) => (this.closeClip, OpenAnim, CloseAnim) = (closeClip, EUIAnim.Customize, EUIAnim.Customize);

    protected Animation Clips => gameObject.GetComponent<Animation>()!;

    protected ScrollRect Shelves { get; private set; } = null!;

    protected ScrollViewVerticalBar Bar { get; private set; } = null!;

    protected abstract void ShowGoods(object[] args);

    protected abstract void ShowPurse(object[] args);

    protected override void Awake()
    {
        (Shelves, Bar) = (Get<ScrollRect>("ShopPage"), Get<ScrollViewVerticalBar>("HandleBar"));
        Shelves.Enabled = false;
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
}

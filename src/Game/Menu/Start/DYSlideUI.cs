using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Slides in from the side: the player can put a way to his shop on his desktop, and is thanked once.</summary>
public sealed class DYSlideUI : BaseUI
{
    const string DYSlideRewardKey = "DYSlideReward";
    const int Stickers = 10;
    const float SlideTime = 0.3f;

    public DYSlideUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIMessage, EUIAnim.Customize, EUIAnim.Customize);

    static bool WasThanked => UserDataPrefs.GetInt(DYSlideRewardKey) == 1;

    protected override void InitializeComponent()
    {
        CloseBy("btn_close", "img_mask");
        Get<Button>("btn_jump").AddClick(MakeLink);
        Get("thanks").SetActive(!WasThanked);
        Get<Text>("stickers").Value = $"+{Stickers}";
    }

    protected override IEnumerator OpenAnimCustomize() => Slide(-Width, 0);

    protected override IEnumerator CloseAnimCustomize() => Slide(0, -Width);

    float Width => Get<RectTransform>("bg").Size.X;

    IEnumerator Slide(float from, float to)
    {
        var panel = Get<RectTransform>("bg");
        panel.AnchoredPosition = panel.AnchoredPosition with { X = from };
        yield return panel.AnchoredMoveTo(panel.AnchoredPosition with { X = to }, SlideTime).Eased(Ease.OutCubic).Unscaled();
    }

    void MakeLink()
    {
        if (!DesktopShortcut.Make(BundleStore.Content.Load<Texture>(AssetPath.Picture("Brand/icon")).Image))
        {
            SDKToolManager.ShowToast(Lang.Text("DYSlideUI_failed"));
            return;
        }
        GameObject.FindObjectOfType<DYSideEnter>()?.Refresh();
        CloseSelf();
        if (WasThanked)
            return;
        UserDataPrefs.SetInt(DYSlideRewardKey, 1);
        ItemhControl.I.AddRewards([new(ItemHConst.Item_Tiezhi, Stickers)], display: true);
    }
}

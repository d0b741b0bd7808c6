/*
 * Slides a panel in from the left and offers a button that creates the desktop shortcut. On
 * success, CreateShortcut updates the start screen's entry button, closes the panel and pays the
 * stickers once, which a flag in the user data records.
 */
using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Offers to create a shortcut to the game on the desktop. The first time, the player gets stickers for it.</summary>
public sealed class DYSlideUI : BaseUI
{
    const string DYSlideRewardKey = "DYSlideReward";
    const int Stickers = 10;
    const float SlideTime = 0.3f;

    public DYSlideUI()
    {
        UINode = EUINode.UIMessage;
        OpenAnim = EUIAnim.Customize;
        CloseAnim = EUIAnim.Customize;
    }

    static bool WasRewarded => UserDataPrefs.GetInt(DYSlideRewardKey) == 1;

    protected override void InitializeComponent()
    {
        CloseBy("btn_close", "img_mask");
        Get<Button>("btn_jump").AddClick(CreateShortcut);
        Get("thanks").SetActive(!WasRewarded);
        Get<Text>("stickers").Value = $"+{Stickers}";
    }

    protected override IEnumerator OpenAnimCustomize() => Slide(-Width, 0);

    protected override IEnumerator CloseAnimCustomize() => Slide(0, -Width);

    float Width => Get<RectTransform>("bg").Size.X;

    IEnumerator Slide(float from, float to)
    {
        var panel = Get<RectTransform>("bg");
        panel.AnchoredPosition = panel.AnchoredPosition with { X = from };
        // Unscaled time lets the panel move even while the game time is stopped.
        yield return panel.AnchoredMoveTo(panel.AnchoredPosition with { X = to }, SlideTime).Eased(Ease.OutCubic).Unscaled();
    }

    void CreateShortcut()
    {
        // On failure the panel stays open and no reward is noted, so the player can try again.
        if (!DesktopShortcut.Make(BundleStore.Content.Load<Texture>(AssetPath.Picture("Brand/icon")).Image))
        {
            SDKToolManager.ShowToast(Lang.Text("DYSlideUI_failed"));
            return;
        }
        // Must follow the creation, because the button decides by the missing shortcut whether to
        // show itself.
        GameObject.FindObjectOfType<DYSideEnter>()?.Refresh();
        CloseSelf();
        if (WasRewarded)
            return;
        UserDataPrefs.SetInt(DYSlideRewardKey, 1);
        ItemhControl.I.AddRewards([new(ItemHConst.Item_Tiezhi, Stickers)], display: true);
    }
}

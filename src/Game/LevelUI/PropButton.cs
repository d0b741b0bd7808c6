using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

/// <summary>
/// The button of a prop. It uses the prop, or offers one if the player has none. A locked prop tells at which grade it is
/// unlocked.
/// </summary>
public sealed class PropButton(PropBase prop) : BaseItem
{
    Text num = null!;
    GameObject numBg = null!, video = null!, locked = null!, face = null!;

    protected override void InitializeComponent()
    {
        face = Get("face");
        numBg = Get("numBg");
        num = Get<Text>("num");
        locked = Get("locked");
        video = Get("video");
        Get<Button>("face").AddClick(OnClick);
        face.AddComponent<HandTool>();
        Get<Button>("locked").AddClick(() => ILevelScreen.Current.ShowTip("shop_lock", prop.UnlockGrade));
        Get<UIVideoBtn>("video").AddVideoPlayCallBack(success =>
        {
            if (success)
                prop.ReceiveAndUse();
        });
    }

    protected override void Awake()
    {
        Listen(GlobalEventType.Item_ItemChange, _ => Refresh());
        Listen(GlobalEventType.UnlockMagentPropShow, _ => Refresh());
        Listen(GlobalEventType.UnlockArraPropShow, _ => Refresh());
    }

    public override void Refresh()
    {
        face.SetActive(prop.IsUnlocked);
        locked.SetActive(!prop.IsUnlocked);
        numBg.SetActive(prop.Count > 0);
        if (prop.Count > 0)
            video.SetActive(false);
        else
            Get<UIVideoBtn>("video").ResetVideoBtnData(prop.VideoPlace);
        num.Value = prop.Count.ToString();
    }

    /// <summary>
    /// Ignores a second tap while the prop is working. Without this, a double tap on the player's last prop would also open the
    /// offer for another one.
    /// </summary>
    void OnClick()
    {
        if (prop.isUsing || (prop.Count == 0 && GameControl.I?.IsServing == true))
            return;
        MainLevelPlayUICtrl.I.Shown?.BeforeButtonAction();
        if (prop.Count > 0)
            prop.UseOwned();
        else if (PropControl.I.IsOpenItemPopup)
            MainLevelPlayUICtrl.I.popUITool.AddStartUIPopType(MainFunUIPopType.clearRemindUI, true, PropControl.I.KindOf(prop));
        else if (!UIVideoBtn.HasTicket || prop.CheckCanUseWithTip())
            Get<UIVideoBtn>("video").ClickVideoBtn();
    }
}

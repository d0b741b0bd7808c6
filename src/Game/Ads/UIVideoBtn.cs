using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.UI;

namespace Zoqa.Ads;

/// <summary>
/// A button that gives something for a watched video. A player who owns tickets gives one of them instead, and gets it at once.
/// </summary>
public sealed class UIVideoBtn : Button
{
    const double ClickCooldownSeconds = 1;

    double clickCooldownEnd;
    Action<bool>? btnClickEvent, playCallBackEvent;
    VideoBtnData? btnData;

    public int videoID { get; private set; }

    /// <summary>Says what the button takes: a break or a ticket.</summary>
    public Image? adImage { get; set; }

    /// <summary>Gives it at once, and for nothing.</summary>
    public bool IsFree
    {
        get;
        set
        {
            field = value;
            ShowPrice([]);
        }
    }

    static bool HasTicket => ItemhControl.I.GetItemCount(ItemHConst.Item_SkipAD) > 0;

    /// <summary>Told at every tap whether a video could be shown.</summary>
    public void AddVideoBtnEvent(Action<bool> listener) => btnClickEvent += listener;

    /// <summary>Told how it ended; a ticket counts as a watched video.</summary>
    public void AddVideoPlayCallBack(Action<bool> listener) => playCallBackEvent += listener;

    /// <summary>Hides the button when the tables know no such place.</summary>
    public void ResetVideoBtnData(int id)
    {
        videoID = id;
        btnData = VideoBtnManager.GetVideoBtnData(id);
        GameObject.SetActive(btnData != null);
    }

    public override void OnPointerClick(PointerEvent e) => ClickVideoBtn();

    public void ClickVideoBtn()
    {
        if (btnData == null || !IsInteractable || Time.UnscaledNow < clickCooldownEnd)
            return;
        clickCooldownEnd = Time.UnscaledNow + ClickCooldownSeconds;
        MsgDispatcher.SendMessage(GlobalEventType.GF_UIButtonClick, this);
        if (IsFree)
            Give();
        else if (HasTicket)
            UseTicket();
        else
            ShowVideo(btnData);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        MsgDispatcher.AddEventListener(GlobalEventType.Item_ItemChange, ShowPrice);
        ShowPrice([]);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        MsgDispatcher.RemoveEventListener(GlobalEventType.Item_ItemChange, ShowPrice);
    }

    void UseTicket()
    {
        ItemhControl.I.CostItem(ItemHConst.Item_SkipAD, 1);
        Give();
    }

    void Give()
    {
        btnClickEvent?.Invoke(true);
        playCallBackEvent?.Invoke(true);
    }

    void ShowVideo(VideoBtnData data)
    {
        var isReady = AdsManager.isVideoReady;
        btnClickEvent?.Invoke(isReady);
        MsgDispatcher.SendMessage(GlobalEventType.BtnVideoClick, isReady, playCallBackEvent);
        if (isReady)
            AdsManager.ShowVide(data.videFlag, OnVideoPlayed);
    }

    void OnVideoPlayed(bool success)
    {
        MsgDispatcher.SendMessage(success ? GlobalEventType.BtnVideoPlaySucess : GlobalEventType.BtnVideoPlayFail);
        if (success && MainLevelPlayUICtrl.I.IsOpen)
        {
            DynamicDiffControl.I.ChangeParam(DynamicDiffParamType.videoNum_InLevel, 1, false);
            DynamicDiffControl.I.ChangeParam(DynamicDiffParamType.videoNum_InOneGame, 1, true);
        }
        playCallBackEvent?.Invoke(success);
    }

    void ShowPrice(object[] args)
    {
        adImage?.Sprite = BundleStore.Content.Sprite(HasTicket ? "CommonAlt/home_icon_ggq" : "CommonAlt/game_img_ad");
        adImage?.GameObject.SetActive(!IsFree);
    }
}

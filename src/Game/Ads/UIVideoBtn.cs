using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace Zoqa.Ads;

/// <summary>
/// A button that gives something for a watched video, on a canvas or in the world. A player who owns tickets gives one of them
/// instead, and gets it at once.
/// </summary>
public sealed class UIVideoBtn : Button
{
    const double ClickCooldownSeconds = 1;

    /// <summary>Between the picture and the words.</summary>
    const float Gap = 14;

    /// <summary>Larger numbers of tickets would be too small to read.</summary>
    const int MostCounted = 99;

    double clickCooldownEnd;
    GameObject? ticketCount;
    Action<bool>? btnClickEvent, playCallBackEvent;
    VideoBtnData? btnData;

    /// <summary>Reports count an offer once, however often it comes and goes.</summary>
    int toldPlace;

    public int videoID { get; private set; }

    /// <summary>Says what the button takes: a break or a ticket.</summary>
    public Image? adImage { get; set; }

    /// <summary>On that picture stands how many tickets there are. Small buttons have no room for it.</summary>
    public bool ShowsTickets { get; set; } = true;

    /// <summary>Gives it at once, and for nothing.</summary>
    static bool IsFree => AdControl.I.isChangeAllVideoBtn;

    /// <summary>The player gives a ticket and need not wait.</summary>
    public static bool HasTicket => Tickets > 0;

    static long Tickets => ItemhControl.I.GetItemCount(ItemHConst.Item_SkipAD);

    /// <summary>Told at every tap whether a video could be shown.</summary>
    public void AddVideoBtnEvent(Action<bool> listener) => btnClickEvent += listener;

    /// <summary>Told once for every tap that was taken how it ended; a ticket counts as a watched video.</summary>
    public void AddVideoPlayCallBack(Action<bool> listener) => playCallBackEvent += listener;

    public void RemoveVideoBtnListeners() => (btnClickEvent, playCallBackEvent) = (null, null);

    /// <summary>Hides the button when the tables know no such place, or there are no videos.</summary>
    public void ResetVideoBtnData(int id)
    {
        videoID = id;
        btnData = VideoBtnManager.GetVideoBtnData(id);
        var canShow = CheckCanShowVideo();
        if (!canShow && btnData != null)
            Tell(Report.video_unable, btnData);
        GameObject.SetActive(canShow);
    }

    /// <summary>Whether there is anything to offer.</summary>
    public bool CheckCanShowVideo() => btnData != null && (IsFree || HasTicket || AdsManager.IsCanShowVideo);

    public override void OnSubmit() => ClickVideoBtn();

    public void ClickVideoBtn()
    {
        if (btnData == null || !IsInteractable || Time.UnscaledNow < clickCooldownEnd)
            return;
        clickCooldownEnd = Time.UnscaledNow + ClickCooldownSeconds;
        MsgDispatcher.SendMessage(GlobalEventType.GF_UIButtonClick, this);
        if (btnData.AudioId >= 0)
            AudioControl.I.PlayAudio(btnData.AudioId);
        if (IsFree)
            Give();
        else if (HasTicket)
            UseTicket();
        else
            ShowVideo(btnData);
    }

    /// <summary>Picture and words lie in the middle together, however short a language is.</summary>
    protected override void Awake()
    {
        if (adImage == null || GameObject.GetComponentsInChildren<Text>(includeInactive: true) is not [var words])
            return;
        var middle = GameObject.GetOrAddComponent<TextImgCenterAlign>();
        (middle.icon, middle.text, middle.gap) = (adImage.RectTransform, words, Gap);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        MsgDispatcher.AddEventListener(GlobalEventType.Item_ItemChange, ShowPrice);
        MsgDispatcher.AddEventListener(GlobalEventType.RefreshChangeAllVideoBtn, ShowPrice);
        ShowPrice([]);
        if (btnData == null || toldPlace == videoID)
            return;
        toldPlace = videoID;
        Tell(AdsManager.isVideoReady ? Report.video_show : Report.video_noAds, btnData);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        MsgDispatcher.RemoveEventListener(GlobalEventType.Item_ItemChange, ShowPrice);
        MsgDispatcher.RemoveEventListener(GlobalEventType.RefreshChangeAllVideoBtn, ShowPrice);
    }

    /// <summary>It counts like the break it stands for: whoever owns tickets cannot take one.</summary>
    void UseTicket()
    {
        ItemhControl.I.Use(ItemHConst.Item_SkipAD);
        AchieveControl.I.AddTaskProgress(AchieveTaskEnum.WatchRewardAD, 1);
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
        Tell(Report.video_click, data);
        btnClickEvent?.Invoke(isReady);
        MsgDispatcher.SendMessage(GlobalEventType.BtnVideoClick, isReady);
        if (!isReady)
        {
            if (playCallBackEvent == null || !AdControl.I.ShareInstead(playCallBackEvent))
                SDKToolManager.ShowToast(GameFrameLang.Get("Sdk_NoAdsTips"));
            return;
        }
        Tell(Report.video_play, data);
        AdsManager.ShowVide(data.videFlag, success => OnVideoPlayed(data, success));
    }

    void OnVideoPlayed(VideoBtnData data, bool success)
    {
        Tell(success ? Report.video_success : Report.video_fail, data);
        MsgDispatcher.SendMessage(success ? GlobalEventType.BtnVideoPlaySucess : GlobalEventType.BtnVideoPlayFail);
        if (success)
            Count(data);
        playCallBackEvent?.Invoke(success);
    }

    static void Count(VideoBtnData data)
    {
        AchieveControl.I.AddTaskProgress(AchieveTaskEnum.WatchRewardAD, 1);
        var kind = data.videFlag switch { VideFlag.Flag1 => "videoreward", VideFlag.Flag2 => "videoalive", _ => "videounlock" };
        ReportManager.Count(kind, AppSetting.MineGameName);
        ReportManager.Count($"{kind}_{AppSetting.MineGameName}", data.ReportLable);
        if (!AdControl.I.CurIsMainLevelIn())
            return;
        DynamicDiffControl.I.ChangeParam(DynamicDiffParamType.videoNum_InLevel, 1, false);
        DynamicDiffControl.I.ChangeParam(DynamicDiffParamType.videoNum_InOneGame, 1, true);
    }

    void ShowPrice(object[] args)
    {
        adImage?.Sprite = BundleStore.Content.Sprite(HasTicket ? "CommonAlt/home_icon_ggq" : "CommonAlt/game_img_ad");
        adImage?.GameObject.SetActive(!IsFree);
        CountTickets();
    }

    void CountTickets()
    {
        if (adImage == null || !ShowsTickets || (ticketCount == null && !HasTicket))
            return;
        ticketCount ??= BundleStore.Content.Load<Template>(AssetPath.Template("widgets/ticket-count")).Instantiate(adImage.Transform);
        ticketCount.SetActive(HasTicket);
        ticketCount.GetComponentInChildren<Text>(includeInactive: true)!.Value = Tickets > MostCounted ? $"{MostCounted}+" : Tickets.ToString();
    }

    static void Tell(Report step, VideoBtnData data) => ReportManager.ReportVideo(step, data.ReportLable, data.Video_param1, data.Video_param2);
}

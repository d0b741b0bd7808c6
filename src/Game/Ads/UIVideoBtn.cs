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

    /// <summary>Who refreshes a screen switches its buttons off and on; that is still one offer.</summary>
    const double BetweenReports = 0.5;

    /// <summary>While the last break rests.</summary>
    const float Pale = 0.65f;

    /// <summary>Between the picture and the words.</summary>
    const float Gap = 14;

    double clickCooldownEnd, nextReport;
    bool isResting;
    int cups;
    GameObject? ticketCount, cupCount;
    Action<bool>? btnClickEvent, playCallBackEvent;
    VideoBtnData? btnData;

    public int videoID { get; private set; }

    /// <summary>Says what the button takes: a break or a ticket.</summary>
    public Image? adImage { get; set; }

    /// <summary>What the words count, where a picture says it.</summary>
    public Image? goods { get; set; }

    /// <summary>On its edge stands that it takes a ticket, and how many there are. Small buttons have no room for it.</summary>
    public bool ShowsTickets { get; set; } = true;

    /// <summary>Off, it costs a break also for who owns tickets.</summary>
    public bool TakesTickets
    {
        get;
        set
        {
            field = value;
            ShowOffer([]);
        }
    } = true;

    /// <summary>A ticket given here counts as a watched break, for whoever counts them.</summary>
    public bool CountsTickets { get; set; }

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

    /// <summary>Shows the button, unless the tables know no such place.</summary>
    public void ResetVideoBtnData(int id)
    {
        var isNew = videoID != id;
        (videoID, btnData) = (id, VideoBtnManager.GetVideoBtnData(id));
        GameObject.SetActive(btnData != null);
        ShowOffer([]);
        if (isNew)
            TellOffer();
    }

    /// <summary>Whether there is anything to offer. Without it the button cannot be seen.</summary>
    public bool CheckCanShowVideo() => btnData != null
        && (IsFree || CanGiveTicket || (btnData.ShowType == BtnShowType.Condition ? AdsManager.isVideoReady : AdsManager.IsCanShowVideo));

    bool CanGiveTicket => TakesTickets && HasTicket;

    public override void OnTap() => ClickVideoBtn();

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
        else if (CanGiveTicket)
            UseTicket();
        else
            ShowVideo(btnData);
    }

    /// <summary>Pictures and words lie in the middle together, however short a language is.</summary>
    protected override void Awake()
    {
        if (adImage == null || GameObject.GetComponentsInChildren<Text>(includeInactive: true) is not [var words])
            return;
        var middle = GameObject.GetOrAddComponent<TextImgCenterAlign>();
        (middle.icon, middle.goods, middle.text, middle.gap) = (adImage.RectTransform, goods?.RectTransform, words, Gap);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        MsgDispatcher.AddEventListener(GlobalEventType.Item_ItemChange, OnItemChange);
        MsgDispatcher.AddEventListener(GlobalEventType.RefreshChangeAllVideoBtn, ShowOffer);
        ShowOffer([]);
        TellOffer();
    }

    protected override void Update()
    {
        if (Set(ref isResting, AdControl.I.IsVideoResting) | Set(ref cups, AdControl.I.CupsOfBreak))
            ShowOffer([]);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        MsgDispatcher.RemoveEventListener(GlobalEventType.Item_ItemChange, OnItemChange);
        MsgDispatcher.RemoveEventListener(GlobalEventType.RefreshChangeAllVideoBtn, ShowOffer);
    }

    void OnItemChange(object[] args)
    {
        if (args is [ItemHConst.Item_SkipAD, ..])
            ShowOffer(args);
    }

    void UseTicket()
    {
        if (!ItemhControl.I.CostItem(ItemHConst.Item_SkipAD, 1))
            return;
        if (CountsTickets)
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
        if (AdControl.I.IsVideoResting)
            return;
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
        AdControl.I.RestVideos();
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

    /// <summary>What the button takes, and whether it can be had now. Whether the object is active stays the business of its screen.</summary>
    void ShowOffer(object[] args)
    {
        if (!IsActiveAndEnabled)
            return;
        var (look, canShow) = (GameObject.GetOrAddComponent<CanvasGroup>(), CheckCanShowVideo());
        (look.Alpha, look.BlocksRaycasts) = (!canShow ? 0 : isResting && !IsFree && !CanGiveTicket ? Pale : 1, canShow);
        adImage?.Sprite = BundleStore.Content.Sprite(CanGiveTicket ? "CommonAlt/home_icon_ggq" : "CommonAlt/game_img_ad");
        adImage?.GameObject.SetActive(!IsFree);
        ShowTicketCount();
        ShowCupCount();
    }

    void ShowTicketCount()
    {
        if (adImage == null || !ShowsTickets || (ticketCount == null && !CanGiveTicket))
            return;
        ticketCount ??= BundleStore.Content.Load<Template>(AssetPath.Template("widgets/ticket-count")).Instantiate(Transform);
        ticketCount.SetActive(CanGiveTicket);
        ticketCount.GetComponentInChildren<Text>(includeInactive: true)!.SetLang("VideoBtn_ticket", Tickets);
    }

    /// <summary>The picture alone stands for one.</summary>
    void ShowCupCount()
    {
        var isLonger = cups > 1 && !CanGiveTicket;
        if (adImage == null || (cupCount == null && !isLonger))
            return;
        cupCount ??= BundleStore.Content.Load<Template>(AssetPath.Template("widgets/cup-count")).Instantiate(adImage.Transform);
        cupCount.SetActive(isLonger);
        cupCount.GetComponent<Text>()!.Value = $"×{cups}";
    }

    void TellOffer()
    {
        if (btnData == null || !IsActiveAndEnabled || Time.Now < nextReport)
            return;
        nextReport = Time.Now + BetweenReports;
        Tell(!CheckCanShowVideo() ? Report.video_unable : AdsManager.isVideoReady ? Report.video_show : Report.video_noAds, btnData);
    }

    static void Tell(Report step, VideoBtnData data)
    {
        if (step is Report.video_unable or Report.video_noAds)
            ReportManager.ReportVideo(step, data.ReportLable);
        else
            ReportManager.ReportVideo(step, data.ReportLable, data.Video_param1, data.Video_param2);
    }
}

using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace Zoqa.Ads;

/// <summary>
/// A button that gives the player something for a short break, on a canvas or in the world. Players with tickets pay with one of
/// them instead and do not have to wait.
/// </summary>
public sealed class UIVideoBtn : Button
{
    const double ClickCooldownSeconds = 1;

    /// <summary>
    /// Seconds in which an offer is reported only once, because a refreshed screen turns its buttons off and on.
    /// </summary>
    const double SecondsBetweenReports = 0.5;

    /// <summary>Opacity while the player has to wait before another short break.</summary>
    const float CooldownAlpha = 0.65f;

    /// <summary>Distance between the icon and the text.</summary>
    const float Gap = 14;

    double clickCooldownEnd, nextReport;
    bool isOnCooldown;
    int cups;
    GameObject? ticketCount;
    Action<bool>? btnClickEvent, playCallBackEvent;
    VideoBtnData? btnData;

    public int videoID { get; private set; }

    /// <summary>Icon for the price: a short break or a ticket.</summary>
    public Image? adImage { get; set; }

    /// <summary>Icon for what the player gets, if the text only says how many.</summary>
    public Image? goods { get; set; }

    /// <summary>Text that says how long the short break takes. Buttons with an <see cref="adImage"/> create it.</summary>
    public GameObject? duration { get; set; }

    /// <summary>
    /// Whether the edge of the button shows how many tickets the player has. Small buttons have no room for this.
    /// </summary>
    public bool ShowsTickets { get; set; } = true;

    /// <summary>Whether the player can pay with a ticket. If not, the button always costs a short break.</summary>
    public bool TakesTickets
    {
        get;
        set
        {
            field = value;
            ShowOffer([]);
        }
    } = true;

    /// <summary>Whether a ticket counts as a watched break for the badges.</summary>
    public bool CountsTickets { get; set; }

    /// <summary>Whether the button costs nothing.</summary>
    static bool IsFree => AdControl.I.isChangeAllVideoBtn;

    /// <summary>Whether the player has a ticket to use instead of a short break.</summary>
    public static bool HasTicket => Tickets > 0;

    static long Tickets => ItemhControl.I.GetItemCount(ItemHConst.Item_SkipAD);

    /// <summary>Adds a listener for accepted taps. Its argument says whether the player can get the offer now.</summary>
    public void AddVideoBtnEvent(Action<bool> listener) => btnClickEvent += listener;

    /// <summary>
    /// Adds a listener for the result of each accepted tap: true if the player has paid with a ticket or a whole short break.
    /// </summary>
    public void AddVideoPlayCallBack(Action<bool> listener) => playCallBackEvent += listener;

    public void RemoveVideoBtnListeners()
    {
        btnClickEvent = null;
        playCallBackEvent = null;
    }

    /// <summary>
    /// Sets what the button offers, by a number in the table "VideoBtnConfig". Hides the button if the number is missing.
    /// </summary>
    public void ResetVideoBtnData(int id)
    {
        var isNew = videoID != id;
        videoID = id;
        btnData = VideoBtnManager.GetVideoBtnData(id);
        GameObject.SetActive(btnData != null);
        ShowOffer([]);
        if (isNew)
            ReportOffer();
    }

    /// <summary>Whether the player can pay for the offer in any way. If not, the button is invisible.</summary>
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
            AcceptOffer();
        else if (CanGiveTicket)
            UseTicket();
        else
            ShowVideo(btnData);
    }

    // Centres the icons and the text together, because the length of the text depends on the language.
    protected override void Awake()
    {
        if (adImage == null || GameObject.GetComponentsInChildren<Text>(includeInactive: true) is not [var words])
            return;
        var middle = GameObject.GetOrAddComponent<TextImgCenterAlign>();
        middle.icon = adImage.RectTransform;
        middle.goods = goods?.RectTransform;
        middle.text = words;
        middle.gap = Gap;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        MsgDispatcher.AddEventListener(GlobalEventType.Item_ItemChange, OnItemChange);
        MsgDispatcher.AddEventListener(GlobalEventType.RefreshChangeAllVideoBtn, ShowOffer);
        ShowOffer([]);
        ReportOffer();
    }

    protected override void Update()
    {
        if (Set(ref isOnCooldown, AdControl.I.IsOnCooldown) | Set(ref cups, AdControl.I.CupsOfBreak))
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
        AcceptOffer();
    }

    void AcceptOffer()
    {
        btnClickEvent?.Invoke(true);
        playCallBackEvent?.Invoke(true);
    }

    void ShowVideo(VideoBtnData data)
    {
        if (AdControl.I.IsOnCooldown)
            return;
        var isReady = AdsManager.isVideoReady;
        ReportStep(Report.video_click, data);
        btnClickEvent?.Invoke(isReady);
        MsgDispatcher.SendMessage(GlobalEventType.BtnVideoClick, isReady);
        if (!isReady)
        {
            if (playCallBackEvent == null || !AdControl.I.ShareInstead(playCallBackEvent))
                SDKToolManager.ShowToast(GameFrameLang.Get("Sdk_NoAdsTips"));
            return;
        }
        ReportStep(Report.video_play, data);
        AdControl.I.StartCooldown();
        AdsManager.ShowVide(data.videFlag, success => OnVideoPlayed(data, success));
    }

    void OnVideoPlayed(VideoBtnData data, bool success)
    {
        ReportStep(success ? Report.video_success : Report.video_fail, data);
        MsgDispatcher.SendMessage(success ? GlobalEventType.BtnVideoPlaySucess : GlobalEventType.BtnVideoPlayFail);
        if (success)
            CountVideo(data);
        playCallBackEvent?.Invoke(success);
    }

    static void CountVideo(VideoBtnData data)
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

    /// <summary>
    /// Shows the price, and whether the offer is available. Leaves the object active, because only its screen turns it off.
    /// </summary>
    void ShowOffer(object[] args)
    {
        if (!IsActiveAndEnabled)
            return;
        var group = GameObject.GetOrAddComponent<CanvasGroup>();
        var canShow = CheckCanShowVideo();
        var mustWait = isOnCooldown && !IsFree && !CanGiveTicket;
        group.Alpha = !canShow ? 0 : mustWait ? CooldownAlpha : 1;
        group.BlocksRaycasts = canShow;
        adImage?.Sprite = BundleStore.Content.Sprite(CanGiveTicket ? "CommonAlt/home_icon_ggq" : "CommonAlt/game_img_ad");
        adImage?.GameObject.SetActive(!IsFree);
        ShowTicketCount();
        ShowDuration();
    }

    void ShowTicketCount()
    {
        if (adImage == null || !ShowsTickets || (ticketCount == null && !CanGiveTicket))
            return;
        ticketCount ??= BundleStore.Content.Load<Template>(AssetPath.Template("widgets/ticket-count")).Instantiate(Transform);
        ticketCount.SetActive(CanGiveTicket);
        ticketCount.GetComponentInChildren<Text>(includeInactive: true)!.SetLang("VideoBtn_ticket", Tickets);
    }

    void ShowDuration()
    {
        var takesTime = !CanGiveTicket && (AdsManager.IsRunning || AdsManager.isVideoReady);
        if (takesTime && adImage != null)
            duration ??= BundleStore.Content.Load<Template>(AssetPath.Template("widgets/break-duration")).Instantiate(adImage.Transform);
        duration?.SetActive(takesTime);
        if (takesTime)
            duration?.GetOrAddComponent<UILangText>().Show("VideoBtn_duration", [AdControl.I.CupsOfBreak * VideoBreakUI.SecondsPerCup]);
    }

    void ReportOffer()
    {
        if (btnData == null || !IsActiveAndEnabled || Time.Now < nextReport)
            return;
        nextReport = Time.Now + SecondsBetweenReports;
        if (!CheckCanShowVideo())
            ReportStep(Report.video_unable, btnData);
        else
            ReportStep(AdsManager.isVideoReady ? Report.video_show : Report.video_noAds, btnData);
    }

    static void ReportStep(Report step, VideoBtnData data)
    {
        if (step is Report.video_unable or Report.video_noAds)
            ReportManager.ReportVideo(step, data.ReportLable);
        else
            ReportManager.ReportVideo(step, data.ReportLable, data.Video_param1, data.Video_param2);
    }
}

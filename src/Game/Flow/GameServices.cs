using System.Collections;
using System.Globalization;
using Zoqa.Engine;
using Zoqa.MainMenu;

namespace Zoqa.Flow;

/// <summary>What a device would lay over the game, the game shows by itself where there is none.</summary>
public partial class GameServices : OfflineServices
{
    readonly Dictionary<string, PivotalTimestampEvent> notices = [];
    readonly ProgramNews news = new();

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    /// <summary>The game's page on the web. Without one nobody is asked for stars or ideas.</summary>
    string Homepage => getOnlineConfigParams("homepage") is not "" and var set ? set : AppContext.GetData("Zoqa.Homepage") as string ?? "";

    public override bool isShowVideoStatic() => true;

    /// <summary>The operator may stop them for a while.</summary>
    public override bool isVideoReadyStatic() => getOnlineConfigParams("videos") != "0";

    public override bool isShowPolicy() => true;

    public override bool isShowEvaluate() => Homepage != "";

    public override bool isShowFeedback() => Homepage != "";

    public override bool isShowFollow() => Homepage != "";

    public override bool isShowShare() => true;

    public void showEvaluate() => openUrl(Homepage);

    public void showFeedback() => openUrl(Homepage);

    public bool showFollow() => openUrl(Homepage);

    public override string getHomepage() => Homepage;

    public void shareApp() => ShareControl.I.Share("");

    /// <summary>The player can paste it anywhere.</summary>
    public override bool gameShareDynamicLinks(string link)
    {
        if (Homepage == "" || Json.ToObject<DynamicLinksData>(link) is not var (title, content, param))
            return false;
        copyMsgToClipboard($"{title}\n{content}\n{Homepage}{(param == "" ? "" : "?" + param)}");
        showToast(Lang.Text("ShareUI_copied"));
        return true;
    }

    /// <summary>They are the badges of the game.</summary>
    public override bool gameServiceShowAchievements()
    {
        if (StartUICtrl.I.Find(DynamicBtn.ArchieveItem) is not { } badges || !StartUICtrl.I.CheckComPop || !badges.IsOpen())
            return false;
        badges.Open();
        return true;
    }

    public void gotoPrivacyPolicyStatic() => Read("Privacy");

    public void gotoTermsServiceStatic() => Read("Terms");

    /// <summary>A short break takes the place of a video.</summary>
    public void showVideoStatic(int videoFlag) => Screens.Show<VideoBreakUI>(videoFlag);

    /// <summary>Between two levels there may be one that pays nothing. The operator says how many a day are enough.</summary>
    public override void showInterstitialResult(string place)
    {
        var most = new NewInterstitialAD().ReadConfig();
        if (!most.isOpen || (most.NaturalUserOpen && GameStatisticsExpansion.EventCount(StatisticsEvent.TodayInsert) <= most.NationalUserDayLimit))
            Screens.Show<VideoBreakUI>(place);
        else
            base.showInterstitialResult(place);
    }

    public void showEligibleAgeAlertStatic() =>
        ConfirmTips.ShowConfirm(GameFrameLang.Get("AntiAddictionAge"), GameFrameLangKey.True, null);

    /// <summary>The licences of all that the game is made of lie beside a packed one.</summary>
    public bool isShowGameBanHao() => Licences != null;

    public void showGameBanHao() => Platform.OpenFile(Licences!);

    /// <summary>Whoever was asked for something may think again.</summary>
    public bool isGDPRUser() => Prefs.Get(Notices) + Prefs.Get(Tracking) != "";

    public void showGDPR() => Ask("Notices_question", Notices, () =>
    {
        if (Prefs.Get(Tracking) != "")
            showAllowedUserATTrackStatic();
    });

    /// <summary>The player's folder: his shop, his pictures, the log.</summary>
    public bool isShowMoreSetting() => Window.Current != null;

    public void showMoreSetting() => Platform.OpenFile(Platform.UserFolder);

    static string? Licences
    {
        get
        {
            const int Depth = 4;
            var folder = AppContext.BaseDirectory;
            for (var i = 0; i < Depth && folder != null; i++, folder = Path.GetDirectoryName(folder))
                if (Path.Combine(folder, "Licences.txt") is var path && File.Exists(path))
                    return path;
            return null;
        }
    }

    static void Ask(string question, string answer, Action? then = null)
    {
        ConfirmTips.ShowConfirm(Lang.Text(question), () => Note("1"), () => Note("0"));

        void Note(string said)
        {
            Prefs.Set(answer, said);
            then?.Invoke();
        }
    }

    /// <summary>Whoever has a server for players answers for it on pages of his own.</summary>
    void Read(string document)
    {
        if (Domains.publish.domain is not { Length: > 0 } host || !openUrl($"https://{host}/"))
            Screens.Show<DocumentUI>(document);
    }

    public void showToast(string text)
    {
        Log.Info("Toast: " + text);
        if (WXStartUI.instance != null)
            World.Current.Routines.Start(SayOnArrival(text));
        else if (Screens.IsInitialized)
            Screens.Show<ToastUI>().Say(text);
    }

    /// <summary>Nobody could read it behind the title, and the map closes all that was open before it.</summary>
    static IEnumerator SayOnArrival(string text)
    {
        yield return Wait.For(static () => WXStartUI.instance == null);
        Screens.Show<ToastUI>().Say(text);
    }

    public override void showAllowedUserATTrackStatic() => Ask("IDFA_question", Tracking);

    public override void showAllowedUserNotificationStatic() => Ask("Notices_question", Notices);

    public override void showUpdateDalogStatic() => news.Tell();

    /// <summary>Comes while the game runs. A player who is elsewhere sees it in his task bar, if he wants that.</summary>
    public void gameShowDelayNotify(string notice)
    {
        if (Json.ToObject<NotifyData>(notice) is not { } news || !DateTime.TryParse(news.startTimeStr, CultureInfo.InvariantCulture, out var time))
            return;
        gameClearLocalNotify(news.notifyId);
        notices[news.notifyId] = TimeControl.I.RegisterTimestampEvent(TimeHelper.ToTimestampLong(time), () =>
        {
            notices.Remove(news.notifyId);
            showToast(string.IsNullOrEmpty(news.title) ? news.content : $"{news.title}\n{news.content}");
            if (!GameFrameMono.HasFocus && PermissionMgr.UserNotificationPermission)
            {
                SDKToolManager.GlobeIntent = news.mParams ?? "";
                Platform.RequestAttention?.Invoke();
            }
            var next = time.AddDays(news.repeatType);
            if (news.repeatType > 0 && (!DateTime.TryParse(news.endTimeStr, CultureInfo.InvariantCulture, out var last) || next <= last))
                gameShowDelayNotify(Json.ToJson(news with { startTimeStr = next.ToString("s", CultureInfo.InvariantCulture) }));
        });
    }

    public void gameClearLocalNotify(string notifyId)
    {
        if (notices.Remove(notifyId, out var notice))
            TimeControl.I.UnregisterTimestampEvent(notice);
    }

    /// <summary>Whoever turns away from an open question says no to that one first.</summary>
    public void showExitDialog()
    {
        if (WXStartUI.instance != null)
            StartTrouble.AskToLeave(Leave);
        else if (!GlobalData.IsLookVideo && !ConfirmTips.Refuse())
            ConfirmTips.ShowConfirm(Lang.Text("ConfirmUI_quit"), Leave, "ConfirmUI_yes", "ConfirmUI_no", isExpected: true);
    }

    /// <summary>Who chose the game from a menu goes back there.</summary>
    static void Leave()
    {
        if (GameFrameEntry.GameMenuSceneName == "")
            Platform.Quit();
        else
            GameFrameEntry.BackToGameGameMenu();
    }
}

using System.Collections;
using System.Globalization;
using Zoqa.Engine;

namespace Zoqa.Flow;

/// <summary>
/// Services of a computer. The game shows its own screens for everything that a phone's system would show on top of it.
/// </summary>
public partial class GameServices : OfflineServices
{
    readonly Dictionary<string, PivotalTimestampEvent> notices = [];
    readonly ProgramNews news = new();

    /// <summary>Address of the game's web page. Without it, players are not asked for ratings or feedback.</summary>
    string Homepage => getOnlineConfigParams("homepage") is not "" and var set ? set : AppContext.GetData("Zoqa.Homepage") as string ?? "";

    public override bool isShowVideoStatic() => true;

    // The operator can turn videos off for a while.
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

    // Copies the link to the clipboard, from where the player can paste it.
    public override bool gameShareDynamicLinks(string link)
    {
        if (Homepage == "" || Json.ToObject<DynamicLinksData>(link) is not var (title, content, param))
            return false;
        copyMsgToClipboard($"{title}\n{content}\n{Homepage}{(param == "" ? "" : "?" + param)}");
        showToast(Lang.Text("ShareUI_copied"));
        return true;
    }

    // Shows the game's badges, which are its achievements.
    public override bool gameServiceShowAchievements()
    {
        if (Home.Find(DynamicBtn.ArchieveItem) is not { } badges || !Home.CheckComPop || !badges.IsOpen())
            return false;
        badges.Open();
        return true;
    }

    public void gotoPrivacyPolicyStatic() => ShowDocument("Privacy");

    public void gotoTermsServiceStatic() => ShowDocument("Terms");

    /// <summary>Shows a short break instead of a video.</summary>
    public void showVideoStatic(int videoFlag) => Screens.Show<VideoBreakUI>(videoFlag);

    // Shows a short break without a reward, up to the number per day that the operator has set.
    public override void showInterstitialResult(string place)
    {
        var limit = new NewInterstitialAD().ReadConfig();
        var breaksToday = GameStatisticsExpansion.EventCount(StatisticsEvent.TodayInsert);
        if (!limit.isOpen || (limit.NaturalUserOpen && breaksToday <= limit.NationalUserDayLimit))
            Screens.Show<VideoBreakUI>(place);
        else
            base.showInterstitialResult(place);
    }

    public void showEligibleAgeAlertStatic() =>
        ConfirmTips.ShowConfirm(GameFrameLang.Get("AntiAddictionAge"), GameFrameLangKey.True, null);

    /// <summary>
    /// Whether there is a file with the licences of everything that the game contains. Only packed versions have it.
    /// </summary>
    public bool isShowGameBanHao() => Licences != null;

    public void showGameBanHao() => Platform.OpenFile(Licences!);

    /// <summary>Whether the player has been asked for a permission, and can therefore change the answer.</summary>
    public bool isGDPRUser() => Prefs.Get(Notices) + Prefs.Get(Tracking) != "";

    public void showGDPR() => AskPermission("Notices_question", Notices, () =>
    {
        if (Prefs.Get(Tracking) != "")
            showAllowedUserATTrackStatic();
    });

    /// <summary>Whether the player can open the data folder, which contains the saved data, the pictures and the log.</summary>
    public bool isShowMoreSetting() => Window.Current != null;

    public void showMoreSetting() => Platform.OpenFile(Platform.UserFolder);

    static string? Licences
    {
        get
        {
            const int Depth = 4;
            var folder = AppContext.BaseDirectory;
            for (var i = 0; i < Depth && folder != null; i++, folder = Path.GetDirectoryName(folder))
            {
                var path = Path.Combine(folder, "Licences.txt");
                if (File.Exists(path))
                    return path;
            }
            return null;
        }
    }

    /// <summary>Asks the player for a permission, and saves the answer.</summary>
    /// <param name="question">Key of the text.</param>
    /// <param name="setting">Name of the setting for the answer.</param>
    static void AskPermission(string question, string setting, Action? then = null)
    {
        ConfirmTips.ShowConfirm(Lang.Text(question), () => Save("1"), () => Save("0"));

        void Save(string answer)
        {
            Prefs.Set(setting, answer);
            then?.Invoke();
        }
    }

    /// <summary>Opens the privacy page of the server's publisher. If there is none, shows a document of the game.</summary>
    void ShowDocument(string document)
    {
        if (Domains.publish.domain is not { Length: > 0 } host || !openUrl($"https://{host}/"))
            Screens.Show<DocumentUI>(document);
    }

    public void showToast(string text)
    {
        Log.Info("Toast: " + text);
        if (WXStartUI.instance != null)
            World.Current.Routines.Start(ShowAfterTitle(text));
        else if (Screens.IsInitialized)
            Screens.Show<ToastUI>().ShowMessage(text);
    }

    /// <summary>Shows the text when the title has closed, because the title would hide it.</summary>
    static IEnumerator ShowAfterTitle(string text)
    {
        yield return Wait.For(static () => WXStartUI.instance == null);
        Screens.Show<ToastUI>().ShowMessage(text);
    }

    public override void showAllowedUserATTrackStatic() => AskPermission("IDFA_question", Tracking);

    public override void showAllowedUserNotificationStatic() => AskPermission("Notices_question", Notices);

    public override void showUpdateDalogStatic() => news.OfferUpdate();

    /// <summary>
    /// Schedules a notification, which only comes while the game runs. If the game's window is not focused and the player allows
    /// notifications, the game also asks for attention in the taskbar.
    /// </summary>
    public void gameShowDelayNotify(string notice)
    {
        if (Json.ToObject<NotifyData>(notice) is not { } data || !DateTime.TryParse(data.startTimeStr, CultureInfo.InvariantCulture, out var time))
            return;
        gameClearLocalNotify(data.notifyId);
        notices[data.notifyId] = TimeControl.I.RegisterTimestampEvent(TimeHelper.ToTimestampLong(time), () =>
        {
            notices.Remove(data.notifyId);
            showToast(string.IsNullOrEmpty(data.title) ? data.content : $"{data.title}\n{data.content}");
            if (!GameFrameMono.HasFocus && PermissionMgr.UserNotificationPermission)
            {
                SDKToolManager.GlobeIntent = data.mParams ?? "";
                Platform.RequestAttention?.Invoke();
            }
            var next = time.AddDays(data.repeatType);
            if (data.repeatType > 0 && (!DateTime.TryParse(data.endTimeStr, CultureInfo.InvariantCulture, out var last) || next <= last))
                gameShowDelayNotify(Json.ToJson(data with { startTimeStr = next.ToString("s", CultureInfo.InvariantCulture) }));
        });
    }

    public void gameClearLocalNotify(string notifyId)
    {
        if (notices.Remove(notifyId, out var notice))
            TimeControl.I.UnregisterTimestampEvent(notice);
    }

    /// <summary>Asks the player whether to leave the game. If another question is open, only answers that one with no.</summary>
    public void showExitDialog()
    {
        if (WXStartUI.instance != null)
            StartTrouble.AskToLeave(LeaveGame);
        else if (!GlobalData.IsLookVideo && !ConfirmTips.Refuse())
            ConfirmTips.ShowConfirm(Lang.Text("ConfirmUI_quit"), LeaveGame, "ConfirmUI_yes", "ConfirmUI_no", isExpected: true);
    }

    /// <summary>Ends the program, or returns to the menu from which the game was started.</summary>
    static void LeaveGame()
    {
        if (GameFrameEntry.GameMenuSceneName == "")
            Platform.Quit();
        else
            GameFrameEntry.BackToGameGameMenu();
    }
}

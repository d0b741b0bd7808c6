/*
 * Checks rewarded videos, the breaks shown for them and the buttons that offer them. The
 * constructor opens the game and enters a level. Requests and buttons then append their name and
 * outcome to results, so its order and length show who was answered, when and how often. Waiting
 * means running frames, either until a condition holds or for a span of game time. Some tests swap
 * SdkBridge.Services for a device without videos or one that stays silent, and put the old one
 * back.
 */
using Zoqa.Achievements;
using Zoqa.Ads;
using Zoqa.Engine;
using Zoqa.Engine.UI;
using Zoqa.MainMenu;
using Zoqa.Statistics;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Sdk;

public sealed class VideoTests : GameRun
{
    readonly List<string> results = [];

    /// <summary>
    /// Reads the services anew on each use, so after a swap it shows the reports of the new ones.
    /// </summary>
    static IReadOnlyCollection<ReportLine> Reports => ((OfflineServices)SdkBridge.Services).Reports.Latest;

    public VideoTests()
    {
        Open();
        Enter();
    }

    [Fact]
    public void Video_is_rewarded_once_despite_other_requests()
    {
        RequestVideo("first");
        RequestVideo("second");
        // This answer comes before the video has begun, the next one carries flag 2 and the last
        // one comes after the end. None of them may add a result: there is one for each request,
        // and the two refused requests are answered first.
        AdsManager.afterVideo("""{"videoFlag": "0", "result": "0"}""");
        RunUntil(static () => GlobalData.IsLookVideo);
        RequestVideo("third");
        AdsManager.afterVideo("""{"videoFlag": "2", "result": "0"}""");
        RunUntil(() => results.Count == 3);
        AdsManager.afterVideo("""{"videoFlag": "0", "result": "0"}""");
        Assert.Equal(["second False", "third False", "first True"], results);
        Assert.False(GlobalData.IsLookVideo);
        Assert.True(AdsManager.isVideoReady);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("no json")]
    [InlineData("[]")]
    [InlineData("{}")]
    [InlineData("""{"result": "1"}""")]
    public void Invalid_answer_gives_no_reward(string answer)
    {
        RequestVideo("video");
        RunUntil(static () => GlobalData.IsLookVideo);
        AdsManager.afterVideo(answer);
        // The refusal must be there as soon as afterVideo returns, as no frame runs in between.
        Assert.Equal(["video False"], results);
        // Closing what is still open must not answer the same request a second time.
        Screens.CloseAllNow();
        Assert.Single(results);
    }

    [Fact]
    public void Break_that_is_closed_early_gives_no_reward()
    {
        RequestVideo("video");
        RunUntil(static () => Screens.GetUI<VideoBreakUI>() is { isInstance: true });
        Screens.Close<VideoBreakUI>();
        RunUntil(() => results.Count > 0);
        Assert.Equal(["video False"], results);
    }

    [Fact]
    public void Breaks_in_quick_succession_take_longer()
    {
        // The left call finishes before the right one begins, so the second break follows the
        // first directly and must last 4 to 7 seconds longer. After 601 seconds without a break,
        // the duration is back at that of the first, give or take a second.
        var (first, second) = (Watch(), Watch());
        RunFor(601);
        Assert.InRange(second, first + 4, first + 7);
        Assert.InRange(Watch(), first - 1, first + 1);

        double Watch()
        {
            // Remembers the number of results, because earlier calls have already left theirs in
            // the list.
            var (begun, count) = (Time.UnscaledNow, results.Count);
            RequestVideo("video");
            RunUntil(() => results.Count > count);
            return Time.UnscaledNow - begun;
        }
    }

    /// <summary>A player who left now would get the reward, such as a new game, on another screen.</summary>
    [Fact]
    public void Player_cannot_leave_the_screen_before_a_break()
    {
        Screens.Show<NewSettingUI>();
        RunUntil(static () => Screens.GetUI<NewSettingUI>() is { isInstance: true });
        RequestVideo("video");
        // Escape is pressed again and again until the break is open. The loading screen must be
        // active each time and keep NewSettingUI from closing. The limit of 100 taps makes the
        // test fail rather than run forever.
        for (var taps = 0; Screens.GetUI<VideoBreakUI>() is not { isInstance: true }; taps++)
        {
            Assert.True(Screens.Loading!.ActiveInHierarchy);
            PressEscape();
            Assert.True(taps < 100);
        }
        Assert.NotNull(Screens.GetUI<NewSettingUI>());
        Assert.False(Screens.Loading!.ActiveInHierarchy);
    }

    [Fact]
    public void Video_fails_if_the_device_does_not_answer()
    {
        var services = SdkBridge.Services;
        SdkBridge.Services = new SilentDevice();
        RequestVideo("silent");
        // After 121 seconds the game must have given up on the silent device. Only then can the
        // next request start and fail for its own reason, which gives the expected order.
        RunFor(121);
        SdkBridge.Services = new OfflineServices();
        RequestVideo("unable");
        RunUntil(() => results.Count > 1);
        SdkBridge.Services = services;
        Assert.Equal(["silent False", "unable False"], results);
        // Only one of the two failures may be logged as an error.
        Assert.Single(Errors);
    }

    [Fact]
    public void Button_costs_a_ticket_or_a_short_break()
    {
        var button = AddButton("offer");
        ItemhControl.I.AddItem(ItemHConst.Item_SkipAD, 1);
        // The first click spends the only ticket and is rewarded at once. The second comes too
        // soon and must neither add a result nor start a break.
        button.ClickVideoBtn();
        button.ClickVideoBtn();
        Assert.Equal((1, 0L), (results.Count, ItemhControl.I.GetItemCount(ItemHConst.Item_SkipAD)));

        // After 1.1 seconds the button accepts clicks again. With no ticket left, the two clicks
        // must lead to a single break.
        RunFor(1.1);
        button.ClickVideoBtn();
        button.ClickVideoBtn();
        RunUntil(() => results.Count == 2);
        Assert.Equal(["offer True", "offer True"], results);
        // Two rewards but one report and one step of the achievement: a reward for a ticket does
        // not count as a watched video.
        Assert.Equal(AppSetting.MineGameName, Assert.Single(Reports, static report => report.Name == "videoreward").Text);
        Assert.Equal(1, AchieveControl.I.GetTaskProgress(AchieveTaskEnum.WatchRewardAD));
        Assert.Empty(Errors);
    }

    [Fact]
    public void After_a_break_buttons_only_accept_tickets()
    {
        var (first, second) = (AddButton("first"), AddButton("second"));
        second.TakesTickets = false;
        first.ClickVideoBtn();
        RunUntil(static () => Screens.GetUI<VideoBreakUI>() is { isInstance: true });
        Screens.Close<VideoBreakUI>();
        RunUntil(() => results.Count == 1);

        ItemhControl.I.AddItem(ItemHConst.Item_SkipAD, 1);
        second.ClickVideoBtn();
        // This is long enough for a button to accept a new click, but second still starts nothing
        // because of the recent break, and it looks paler than first. Five seconds later it works
        // again.
        RunFor(1.1);
        Assert.False(AdsManager.IsRunning);
        Assert.True(second.GetComponent<CanvasGroup>()!.Alpha < first.GetComponent<CanvasGroup>()!.Alpha);
        // A ticket needs no break, so this button is rewarded even during the waiting time.
        first.ClickVideoBtn();
        Assert.Equal(["first False", "first True"], results);

        RunFor(5);
        second.ClickVideoBtn();
        Assert.True(AdsManager.IsRunning);
    }

    [Fact]
    public void Without_videos_a_button_is_visible_if_there_are_tickets()
    {
        var services = SdkBridge.Services;
        SdkBridge.Services = new OfflineServices();
        var look = AddButton("offer").GetComponent<CanvasGroup>()!;
        Assert.Equal(0, look.Alpha);
        ItemhControl.I.AddItem(ItemHConst.Item_SkipAD, 1);
        // No frame runs after the ticket is added, so the button must react to the change itself.
        Assert.Equal(1, look.Alpha);
        SdkBridge.Services = services;
    }

    [Fact]
    public void Offer_is_reported_each_time_it_appears()
    {
        var button = AddButton("offer").GameObject;
        button.SetActive(false);
        // Hiding and showing the button at once counts as the same appearance. After 0.6 seconds
        // it is a new one and is reported again.
        button.SetActive(true);
        Assert.Equal(1, ReportCount());
        RunFor(0.6);
        button.SetActive(false);
        button.SetActive(true);
        Assert.Equal(2, ReportCount());

        static int ReportCount() => Reports.Count(static report => report.Name == "video_show" && report.Text.Contains("\"cards\""));
    }

    [Fact]
    public void Shared_picture_is_rewarded_if_there_is_no_video()
    {
        var services = SdkBridge.Services;
        // Written before the new GameServices is created, so that it finds videos turned off.
        File.WriteAllText(Path.Combine(Platform.UserFolder, "parameters.json"), """{"videos": "0", "ZoqaVideoToShareParam": "1_1"}""");
        SdkBridge.Services = new GameServices();
        var button = AddButton("offer");
        button.ClickVideoBtn();
        RunUntil(static () => Directory.Exists(Platform.PicturesFolder) && Directory.GetFiles(Platform.PicturesFolder).Length > 0);
        // Saving the picture is not enough; the reward comes once ShareUI is closed.
        Assert.Empty(results);
        Screens.Close<ShareUI>();
        RunUntil(() => results.Count > 0);

        RunFor(1.1);
        button.ClickVideoBtn();
        // The next click must not offer sharing again, and the list below still holds a single
        // reward.
        Assert.Null(Screens.GetUI<ShareUI>());
        SdkBridge.Services = services;
        Assert.Equal(["offer True"], results);
        Assert.Equal(1, AchieveControl.I.GetTaskProgress(AchieveTaskEnum.WatchRewardAD));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Breaks_between_levels_have_a_daily_limit()
    {
        // With the values the game starts with, no break appears between levels.
        AdControl.I.ShowGameSettleInsertAD();
        Assert.False(IsBreak());

        ConfigMgr.Instance.dicOnlineValue[1001].defaultValueA = "1";
        ConfigMgr.Instance.dicOnlineValue[1033].defaultValueA = "1;1_1;0_0";
        // While a break that the player has asked for is running, there is no other one.
        RequestVideo("asked for");
        AdControl.I.ShowGameSettleInsertAD();
        RunUntil(static () => GlobalData.IsLookVideo && Screens.GetUI<VideoBreakUI>() is { isInstance: true });
        Screens.Close<VideoBreakUI>();
        RunUntil(() => results.Count > 0);
        // Waits until the first day has begun.
        RunFor(1.1);
        // The listeners are added only now, so the break that the player asked for leaves no
        // "came" or "over" in results.
        MsgDispatcher.AddEventListener(GlobalEventType.InterstPlayCallBack, args => results.Add($"came {args[0]}"));
        MsgDispatcher.AddEventListener(GlobalEventType.InterstCloseCallBack, _ => results.Add("over"));

        AdControl.I.ShowGameSettleInsertAD();
        RunUntil(static () => Screens.GetUI<VideoBreakUI>() is { isInstance: true });
        Screens.Close<VideoBreakUI>();
        RunUntil(() => results.Count == 3);
        // The break above has used up the limit, so this call is answered with "came False" and
        // opens nothing. The closed break still counted as "came True", unlike a break the player
        // asks for, which must be watched to the end.
        AdControl.I.ShowReviveAD();
        Assert.False(IsBreak());
        Assert.Equal(["asked for False", "came True", "over", "came False"], results);
        Assert.Equal(2, GameStatisticsExpansion.EventCount(StatisticsEvent.TodayInsert));
        Assert.Equal(0, GameStatisticsExpansion.EventCount(StatisticsEvent.TodayAD));
        Assert.Empty(Errors);

        static bool IsBreak() => Screens.GetUI<VideoBreakUI>() != null;
    }

    void RunFor(double seconds)
    {
        // Runs on game time and stops at the first frame that reaches the end, so slightly more
        // time than requested may pass.
        for (var end = Time.UnscaledNow + seconds; Time.UnscaledNow < end;)
            RunFrame();
    }

    /// <summary>
    /// The name labels both the object and its results, which keeps several buttons apart.
    /// </summary>
    UIVideoBtn AddButton(string name)
    {
        var button = GameObject.Rect(name).AddComponent<UIVideoBtn>();
        button.ResetVideoBtnData(1001);
        button.AddVideoPlayCallBack(success => results.Add($"{name} {success}"));
        return button;
    }

    void RequestVideo(string name) => AdsManager.ShowVide(VideFlag.Flag1, success => results.Add($"{name} {success}"));

    /// <summary>
    /// Accepts the request but never calls afterVideo, so only a time limit in the game can end it.
    /// </summary>
    sealed class SilentDevice : OfflineServices
    {
        public void showVideoStatic(int videoFlag) { }
    }
}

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
    readonly List<string> heard = [];

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    public VideoTests()
    {
        Open();
        Enter();
    }

    [Fact]
    public void One_video_pays_once_whatever_comes_meanwhile()
    {
        Ask("first");
        Ask("second");
        AdsManager.afterVideo("""{"videoFlag": "0", "result": "0"}""");
        Frames(static () => GlobalData.IsLookVideo);
        Ask("third");
        AdsManager.afterVideo("""{"videoFlag": "2", "result": "0"}""");
        Frames(() => heard.Count == 3);
        AdsManager.afterVideo("""{"videoFlag": "0", "result": "0"}""");
        Assert.Equal(["second False", "third False", "first True"], heard);
        Assert.False(GlobalData.IsLookVideo);
        Assert.True(AdsManager.isVideoReady);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("no json")]
    [InlineData("[]")]
    [InlineData("{}")]
    [InlineData("""{"result": "1"}""")]
    public void An_answer_that_makes_no_sense_pays_nothing(string answer)
    {
        Ask("video");
        Frames(static () => GlobalData.IsLookVideo);
        AdsManager.afterVideo(answer);
        Assert.Equal(["video False"], heard);
        Screens.CloseAllNow();
        Assert.Single(heard);
    }

    [Fact]
    public void A_break_that_is_left_early_pays_nothing()
    {
        Ask("video");
        Frames(static () => Screens.GetUI<VideoBreakUI>() is { isInstance: true });
        Screens.Close<VideoBreakUI>();
        Frames(() => heard.Count > 0);
        Assert.Equal(["video False"], heard);
    }

    [Fact]
    public void Who_comes_back_at_once_has_more_cups_poured()
    {
        var (first, second) = (Watch(), Watch());
        Pass(601);
        Assert.InRange(second, first + 4, first + 7);
        Assert.InRange(Watch(), first - 1, first + 1);

        double Watch()
        {
            var (begun, count) = (Time.UnscaledNow, heard.Count);
            Ask("video");
            Frames(() => heard.Count > count);
            return Time.UnscaledNow - begun;
        }
    }

    /// <summary>A game that was left by then would be begun anew in the wrong place.</summary>
    [Fact]
    public void Whoever_has_asked_for_a_break_can_leave_nothing_before_it_comes()
    {
        Screens.Show<NewSettingUI>();
        Frames(static () => Screens.GetUI<NewSettingUI>() is { isInstance: true });
        Ask("video");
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
    public void A_device_without_videos_or_answers_leaves_nobody_waiting()
    {
        var services = SdkBridge.Services;
        SdkBridge.Services = new SilentDevice();
        Ask("silent");
        Pass(121);
        SdkBridge.Services = new OfflineServices();
        Ask("unable");
        Frames(() => heard.Count > 1);
        SdkBridge.Services = services;
        Assert.Equal(["silent False", "unable False"], heard);
        Assert.Single(Errors);
    }

    [Fact]
    public void A_button_takes_a_ticket_or_a_video_and_pays_once()
    {
        var button = Offer("offer");
        ItemhControl.I.AddItem(ItemHConst.Item_SkipAD, 1);
        button.ClickVideoBtn();
        button.ClickVideoBtn();
        Assert.Equal((1, 0L), (heard.Count, ItemhControl.I.GetItemCount(ItemHConst.Item_SkipAD)));

        Pass(1.1);
        button.ClickVideoBtn();
        button.ClickVideoBtn();
        Frames(() => heard.Count == 2);
        Assert.Equal(["offer True", "offer True"], heard);
        Assert.Equal(AppSetting.MineGameName, Assert.Single(((OfflineServices)SdkBridge.Services).Reports.Latest, static report => report.Name == "videoreward").Text);
        Assert.Equal(1, AchieveControl.I.GetTaskProgress(AchieveTaskEnum.WatchRewardAD));
        Assert.Empty(Errors);
    }

    [Fact]
    public void After_a_break_all_buttons_rest_but_not_for_a_ticket()
    {
        var (first, second) = (Offer("first"), Offer("second"));
        second.TakesTickets = false;
        first.ClickVideoBtn();
        Frames(static () => Screens.GetUI<VideoBreakUI>() is { isInstance: true });
        Screens.Close<VideoBreakUI>();
        Frames(() => heard.Count == 1);

        ItemhControl.I.AddItem(ItemHConst.Item_SkipAD, 1);
        second.ClickVideoBtn();
        Pass(1.1);
        Assert.False(AdsManager.IsRunning);
        Assert.True(second.GetComponent<CanvasGroup>()!.Alpha < first.GetComponent<CanvasGroup>()!.Alpha);
        first.ClickVideoBtn();
        Assert.Equal(["first False", "first True"], heard);

        Pass(5);
        second.ClickVideoBtn();
        Assert.True(AdsManager.IsRunning);
    }

    [Fact]
    public void Without_videos_a_button_is_seen_while_there_are_tickets()
    {
        var services = SdkBridge.Services;
        SdkBridge.Services = new OfflineServices();
        var look = Offer("offer").GetComponent<CanvasGroup>()!;
        Assert.Equal(0, look.Alpha);
        ItemhControl.I.AddItem(ItemHConst.Item_SkipAD, 1);
        Assert.Equal(1, look.Alpha);
        SdkBridge.Services = services;
    }

    [Fact]
    public void An_offer_is_told_each_time_it_appears()
    {
        var button = Offer("offer").GameObject;
        button.SetActive(false);
        button.SetActive(true);
        Assert.Equal(1, Told());
        Pass(0.6);
        button.SetActive(false);
        button.SetActive(true);
        Assert.Equal(2, Told());

        static int Told() => ((OfflineServices)SdkBridge.Services).Reports.Latest.Count(static line => line.Name == "video_show" && line.Text.Contains("\"cards\""));
    }

    [Fact]
    public void Without_a_video_a_shared_picture_pays_as_often_as_the_operator_allows()
    {
        var services = SdkBridge.Services;
        File.WriteAllText(Path.Combine(Platform.UserFolder, "parameters.json"), """{"videos": "0", "ZoqaVideoToShareParam": "1_1"}""");
        SdkBridge.Services = new GameServices();
        var button = Offer("offer");
        button.ClickVideoBtn();
        Frames(static () => Directory.Exists(Platform.PicturesFolder) && Directory.GetFiles(Platform.PicturesFolder).Length > 0);
        Assert.Empty(heard);
        Screens.Close<ShareUI>();
        Frames(() => heard.Count > 0);

        Pass(1.1);
        button.ClickVideoBtn();
        Assert.Null(Screens.GetUI<ShareUI>());
        SdkBridge.Services = services;
        Assert.Equal(["offer True"], heard);
        Assert.Equal(1, AchieveControl.I.GetTaskProgress(AchieveTaskEnum.WatchRewardAD));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Between_two_levels_there_are_as_many_breaks_a_day_as_the_operator_wants()
    {
        AdControl.I.ShowGameSettleInsertAD();
        Assert.False(IsBreak());

        ConfigMgr.Instance.dicOnlineValue[1001].defaultValueA = "1";
        ConfigMgr.Instance.dicOnlineValue[1033].defaultValueA = "1;1_1;0_0";
        // One that the player has asked for, and that pays, comes first.
        Ask("asked for");
        AdControl.I.ShowGameSettleInsertAD();
        Frames(static () => GlobalData.IsLookVideo && Screens.GetUI<VideoBreakUI>() is { isInstance: true });
        Screens.Close<VideoBreakUI>();
        Frames(() => heard.Count > 0);
        // The first day begins.
        Pass(1.1);
        MsgDispatcher.AddEventListener(GlobalEventType.InterstPlayCallBack, args => heard.Add($"came {args[0]}"));
        MsgDispatcher.AddEventListener(GlobalEventType.InterstCloseCallBack, _ => heard.Add("over"));

        AdControl.I.ShowGameSettleInsertAD();
        Frames(static () => Screens.GetUI<VideoBreakUI>() is { isInstance: true });
        Screens.Close<VideoBreakUI>();
        Frames(() => heard.Count == 3);
        AdControl.I.ShowReviveAD();
        Assert.False(IsBreak());
        Assert.Equal(["asked for False", "came True", "over", "came False"], heard);
        Assert.Equal(2, GameStatisticsExpansion.EventCount(StatisticsEvent.TodayInsert));
        Assert.Equal(0, GameStatisticsExpansion.EventCount(StatisticsEvent.TodayAD));
        Assert.Empty(Errors);

        static bool IsBreak() => Screens.GetUI<VideoBreakUI>() != null;
    }

    void Pass(double seconds)
    {
        for (var end = Time.UnscaledNow + seconds; Time.UnscaledNow < end;)
            Frame();
    }

    UIVideoBtn Offer(string name)
    {
        var button = GameObject.Rect(name).AddComponent<UIVideoBtn>();
        button.ResetVideoBtnData(1001);
        button.AddVideoPlayCallBack(success => heard.Add($"{name} {success}"));
        return button;
    }

    void Ask(string name) => AdsManager.ShowVide(VideFlag.Flag1, success => heard.Add($"{name} {success}"));

    sealed class SilentDevice : OfflineServices
    {
        public void showVideoStatic(int videoFlag) { }
    }
}

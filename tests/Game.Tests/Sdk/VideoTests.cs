using Zoqa.Achievements;
using Zoqa.Ads;
using Zoqa.Engine;
using Zoqa.Engine.UI;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Sdk;

public sealed class VideoTests : GameRun
{
    readonly List<string> heard = [];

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
        GameFrameEntry.GetModule<UIModule>().CloseAllNow();
        Assert.Single(heard);
    }

    [Fact]
    public void A_break_that_is_left_early_pays_nothing()
    {
        Ask("video");
        Frames(static () => GameFrameEntry.GetModule<UIModule>().GetUI<VideoBreakUI>() is { isInstance: true });
        GameFrameEntry.GetModule<UIModule>().Close<VideoBreakUI>();
        Frames(() => heard.Count > 0);
        Assert.Equal(["video False"], heard);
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
        var button = GameObject.Rect("offer").AddComponent<UIVideoBtn>();
        button.ResetVideoBtnData(1001);
        button.AddVideoPlayCallBack(success => heard.Add($"{success}"));
        ItemhControl.I.AddItem(ItemHConst.Item_SkipAD, 1);
        button.ClickVideoBtn();
        button.ClickVideoBtn();
        Assert.Equal((1, 0L), (heard.Count, ItemhControl.I.GetItemCount(ItemHConst.Item_SkipAD)));
        Assert.Equal(0, AchieveControl.I.GetTaskProgress(AchieveTaskEnum.WatchRewardAD));

        Pass(1.1);
        button.ClickVideoBtn();
        button.ClickVideoBtn();
        Frames(() => heard.Count == 2);
        Assert.Equal(["True", "True"], heard);
        Assert.Equal(1, AchieveControl.I.GetTaskProgress(AchieveTaskEnum.WatchRewardAD));
        Assert.Empty(Errors);
    }

    void Pass(double seconds)
    {
        for (var end = Time.UnscaledNow + seconds; Time.UnscaledNow < end;)
            Frame();
    }

    void Ask(string name) => AdsManager.ShowVide(VideFlag.Flag1, success => heard.Add($"{name} {success}"));

    sealed class SilentDevice : OfflineServices
    {
        public void showVideoStatic(int videoFlag) { }
    }
}

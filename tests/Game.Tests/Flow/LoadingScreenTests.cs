using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Tests.Flow;

public sealed class LoadingScreenTests : IDisposable
{
    readonly World world = new();
    readonly Text word, percentage;

    public LoadingScreenTests()
    {
        var canvas = GameObject.Rect("canvas");
        canvas.SetActive(false);
        var screen = GameObject.Rect("screen", canvas.Transform).AddComponent<WXStartUI>();
        screen.loadingLogo = word = Part<Text>();
        screen.loadingProgress = percentage = Part<Text>();
        (screen.Tip, screen.Fill, screen.Pearl) = (Part<Text>(), Part<Image>(), Part<Image>());
        canvas.SetActive(true);

        T Part<T>() where T : Component, new() => GameObject.Rect("part", canvas.Transform).AddComponent<T>();
    }

    public void Dispose()
    {
        WXStartUI.instance?.CloseThis();
        GameFrameEntry.Shutdown();
    }

    [Fact]
    public void It_counts_to_100_and_waits_there_until_a_second_login_starts_it_anew()
    {
        Pass(1.05);
        Assert.Equal("10%", percentage.Value);
        Assert.EndsWith("..", word.Value);
        Pass(14);
        Assert.Equal("100%", percentage.Value);

        MsgDispatcher.SendMessage(GlobalEventType.WXStartUI_RefreshLoadShow, 1);
        Pass(0.5);
        Assert.Equal("5%", percentage.Value);
    }

    [Fact]
    public void It_fills_up_and_goes_when_the_next_screen_is_there()
    {
        Pass(1);
        WXStartUI.instance!.Leave();
        Pass(0.15);
        Assert.Equal("100%", percentage.Value);
        Pass(0.2);
        Assert.Null(WXStartUI.instance);
    }

    void Pass(double seconds)
    {
        for (var end = Time.RealNow + seconds; Time.RealNow < end;)
        {
            world.Step(1 / 60.0);
            GameFrameEntry.GetModule<TimeModule>().Update(Time.DeltaTime, Time.UnscaledDeltaTime);
            world.EndFrame();
        }
    }
}

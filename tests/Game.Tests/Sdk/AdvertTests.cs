/*
 * Checks that adverts follow the saved parameter, by counting pictures in the scene and breaks
 * that open. The same steps run with adverts on and off, and the expected counts are multiples of
 * most.
 */
using Zoqa.Ads;
using Zoqa.Engine;
using Zoqa.MainMenu;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Sdk;

public sealed class AdvertTests : GameRun
{
    static int Pictures => World.Current.Roots.Sum(static root => root.GetComponentsInChildren<Advert>().Count);

    [Theory]
    [InlineData("1", 1)]
    [InlineData("0", 0)]
    public void Adverts_only_appear_if_a_parameter_allows_them(string adverts, int most)
    {
        // Written before Open, so that the game finds it when it starts.
        File.WriteAllText(Path.Combine(Platform.UserFolder, "parameters.json"), $$"""{"adverts": "{{adverts}}"}""");
        Open();
        Enter();
        var place = GameObject.Rect("place").RectTransform;
        Assert.Equal(most == 1, AdsManager.ShowInformationFlow(place));
        AdsManager.ShowBanner(BannerPos.Top);
        AdsManager.ShowBanner(BannerPos.Bottom);
        // The second banner replaces the first, so one banner and the information flow make 2.
        Assert.Equal(2 * most, Pictures);
        AdsManager.RemoveInformationFlow(place);
        Assert.Equal(most, Pictures);

        Assert.Equal(most, CountBreaks(AdsManager.ShowDrawVideo));
        Assert.Equal(most, CountBreaks(static () => AdsManager.ShowTimerInterst("first")));
        Assert.Equal(0, CountBreaks(static () => AdsManager.ShowTimerInterst("too early")));

        GameFrameEntry.StartGame("Gallery", "");
        Assert.Equal(0, Pictures);
        Assert.Empty(Errors);
    }

    int CountBreaks(Action ask)
    {
        ask();
        if (Screens.GetUI<VideoBreakUI>() == null)
            return 0;
        // Waits until the break is loaded before closing it, and then until its object is gone, so
        // the next count starts clean.
        RunUntil(static () => Screens.GetUI<VideoBreakUI>() is { isInstance: true });
        Screens.Close<VideoBreakUI>();
        RunUntil(static () => GameObject.Find(nameof(VideoBreakUI)) == null);
        return 1;
    }
}

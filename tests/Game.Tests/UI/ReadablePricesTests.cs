using Zoqa.Engine;
using Zoqa.Play;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.UI;

/// <summary>People save for what they cannot pay yet, so they must be able to read it.</summary>
public sealed class ReadablePricesTests : GameRun
{
    const float Contrast = 4.5f;

    [Fact]
    public void An_empty_purse_pales_no_words()
    {
        using var player = new Player(new() { Data = Platform.UserFolder, Width = 1080, Height = 1920 });
        Assert.Null(player.Wait("foodTransportBtn", 30));
        player.Command("EmptyPurse", "");
        player.Live(1);
        Assert.Null(player.FindFaint(Contrast));

        foreach (var stall in (string[])["TabStoreUI", "TabStore2UI", "ChristmastStoreUI", "MidAutumnStoreUI", "TravelFundUI", "PersonalizeSettingUI", "CityEventHomeUI"])
        {
            player.Command("Show", stall);
            player.Live(2);
            Assert.Equal((stall, null), (stall, player.FindFaint(Contrast)));
            GameFrameEntry.GetModule<UIModule>().CloseForName(stall);
            player.Live(1);
        }
    }
}

/*
 * Looks for texts with too little contrast on the main screen and in a list of shops while the
 * player has no coins. The player's FindLowContrast returns null when nothing falls below the
 * limit.
 */
using Zoqa.Engine;
using Zoqa.Play;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.UI;

/// <summary>Prices must be readable even if the player cannot afford them yet.</summary>
public sealed class ReadablePricesTests : GameRun
{
    const float Contrast = 4.5f;

    static readonly string[] shops =
    [
        "TabStoreUI", "TabStore2UI", "ChristmastStoreUI", "MidAutumnStoreUI", "TravelFundUI", "PersonalizeSettingUI", "CityEventHomeUI",
    ];

    [Fact]
    public void Texts_have_enough_contrast_without_any_coins()
    {
        // Unlike the tiny windows of other tests, this one has full size, as the check depends on
        // how texts are drawn.
        using var player = new Player(new() { Data = Platform.UserFolder, Width = 1080, Height = 1920 });
        Assert.Null(player.Wait("foodTransportBtn", 30));
        player.Command("EmptyPurse", "");
        player.RunFor(1);
        Assert.Null(player.FindLowContrast(Contrast));

        foreach (var shop in shops)
        {
            player.Command("Show", shop);
            player.RunFor(2);
            // The shop's name is compared too, so that a failure shows where the text is.
            Assert.Equal((shop, null), (shop, player.FindLowContrast(Contrast)));
            Screens.CloseForName(shop);
            player.RunFor(1);
        }
    }
}

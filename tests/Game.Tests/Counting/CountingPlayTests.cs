using Zoqa.Counting;
using Zoqa.Engine;
using Zoqa.MainMenu;
using Zoqa.Play;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Counting;

/// <summary>Counts coins on the real table, through taps.</summary>
public sealed class CountingPlayTests : GameRun
{
    [Fact]
    public void A_new_player_is_led_through_his_first_coins_and_plays_to_the_end()
    {
        using var player = new Player(new() { Data = Platform.UserFolder, Width = 54, Height = 96, Seed = 3 });
        var before = ItemhControl.I.GetItemCount(ItemHConst.ItemId_Gold);

        Assert.True(new Script(player).Run(["wait foodTransportBtn", "count 1"]));

        Assert.True(CoinActivityControl.I is { IsCompletedGuide: true, IsCompletedToday: true, IsPlaying: false });
        Assert.True(ItemhControl.I.GetItemCount(ItemHConst.ItemId_Gold) >= before + CoinActivityControl.RewardOf(CoinActivityControl.I.MaxMergeValue));
        Assert.Null(GameFrameEntry.GetModule<UIModule>().GetUI<CoinActivityPlayUI>());
        Assert.Empty(Errors);
    }
}
